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
    public sealed class LocalizationDataContainer : IPartialGameDataContainer
    {
        public StringKeyArray<LocalizationData> Texts = new([]);
    }
}
