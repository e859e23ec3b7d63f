namespace GameData
{
    /// <summary>One text in all languages. Korean and Japanese are carried along but never shown.</summary>
    public sealed class LocalizationData : Game.IGameDataTypeString
    {
        public string ItemID = "";
        public string? RUText;
        public string? ENText;
        public string? GrText;
        public string? FrText;
        public string? KrText;
        public string? JpText;
        public string? EsText;
        public string? PtText;
        public string ID => ItemID;
    }
}

namespace Game
{
    /// <summary>
    /// Numbered as devices number their languages. <see cref="Default"/> reads the English texts.
    /// </summary>
    public enum CurrentLanguage
    {
        English = 10,
        French = 14,
        German = 15,
        Portuguese = 28,
        Russian = 30,
        Spanish = 34,
        Default = 42,
    }

    /// <summary>The place of a language's words in a text.</summary>
    public delegate ref string? WordsOf(LocalizationData text);

    /// <summary>
    /// A language that the game speaks: its code on the command line and in the tables of texts, and its name in its
    /// own words.
    /// </summary>
    public sealed record LanguageInfo(CurrentLanguage Id, string Code, string Name, WordsOf Words)
    {
        /// <summary>In the order in which the player chooses among them.</summary>
        public static IReadOnlyList<LanguageInfo> All { get; } =
        [
            new(CurrentLanguage.English, "en", "English", text => ref text.ENText),
            new(CurrentLanguage.Russian, "ru", "Русский", text => ref text.RUText) { AlsoServes = ["be", "uk"] },
            new(CurrentLanguage.German, "de", "Deutsch", text => ref text.GrText),
            new(CurrentLanguage.French, "fr", "Français", text => ref text.FrText),
            new(CurrentLanguage.Spanish, "es", "Español", text => ref text.EsText),
            new(CurrentLanguage.Portuguese, "pt", "Português", text => ref text.PtText),
        ];

        private static readonly Dictionary<CurrentLanguage, LanguageInfo> ById = All.ToDictionary(one => one.Id);

        /// <summary>The languages of devices whose owners get this one.</summary>
        public IReadOnlyList<string> AlsoServes { get; init; } = [];

        private static LanguageInfo English => All[0];

        public static LanguageInfo Of(CurrentLanguage id) => ById.GetValueOrDefault(id, English);

        /// <summary>By the device's code, such as pt-BR.</summary>
        public static LanguageInfo OfDevice(string code)
        {
            string spoken = code.Split('-', '_')[0].ToLowerInvariant();
            return All.FirstOrDefault(one => one.Code == spoken || one.AlsoServes.Contains(spoken)) ?? English;
        }
    }

    public sealed class LocalizationDataContainer : IPartialGameDataContainer
    {
        public StringKeyArray<LocalizationData> Texts = new([]);
    }
}
