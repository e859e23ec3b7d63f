namespace DataTool;

/// <summary>Reads the translators' files: a line for each key, a column for each language.</summary>
internal static class Words
{
    private const string Digits = "0123456789";

    /// <summary>Stands in a cell whose language has the English word.</summary>
    public const string AsInEnglish = "=";

    /// <summary>The tables of all subjects as one, under the head of the first.</summary>
    public static IEnumerable<string> Read(string folder) => Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal).SelectMany((file, place) => File.ReadLines(file).Skip(place == 0 ? 0 : 1));

    /// <summary>
    /// Each task gets the most exact text there is for its kind, object and target, with the target in place of {1} and the object
    /// in place of {2}. The game itself puts a currency's sign for {0}.
    /// </summary>
    private static IEnumerable<LocalizationData> TaskTexts(Tables t)
    {
        var texts = t.LocalizationData.ToLookup(text => text.ItemID);
        foreach (var task in t.PlayerTaskData)
        {
            string target = task.Target.ToString(System.Globalization.CultureInfo.InvariantCulture);
            string kind = "task." + task.Main;
            string pair = task.Object == "" ? kind : kind + "." + task.Object;
            if (texts[pair + "." + target].Concat(texts[pair]).Concat(texts[kind]).FirstOrDefault() is not { } text)
                continue;

            string Filled(string? words) => words!.Replace("{1}", target, StringComparison.Ordinal).Replace("{2}", task.Object, StringComparison.Ordinal);
            yield return new()
            {
                ItemID = "task_" + task.TaskNumber,
                ENText = Filled(text.ENText),
                RUText = Filled(text.RUText),
                GrText = Filled(text.GrText),
                FrText = Filled(text.FrText),
                EsText = Filled(text.EsText),
                PtText = Filled(text.PtText),
            };
        }
    }

    public static void Fill(Tables t, IEnumerable<string> file)
    {
        string[][] lines = [.. file.Where(line => line.Length > 0).Select(line => line.Split('\t'))];
        int Column(string language) => Array.IndexOf(lines[0], language) is >= 0 and var column ? column : throw new InvalidDataException("The texts have no column " + language);
        int place = Column("place");
        int en = Column("en");
int ru = Column("ru");
int de = Column("de");
int fr = Column("fr");
int es = Column("es");
int pt = Column("pt");
        string Text(string[] row, int language) => row[language] == AsInEnglish ? row[en] : row[language];
        t.LocalizationData = [.. lines.Skip(1).Select(row => new LocalizationData
        {
            ItemID = row[0],
            ENText = row[en],
            RUText = Text(row, ru),
            GrText = Text(row, de),
            FrText = Text(row, fr),
            EsText = Text(row, es),
            PtText = Text(row, pt),
        })];
        t.LocalizationData = [.. t.LocalizationData, .. TaskTexts(t)];

        // Hints of the loading screen are told by group: the key without its number.
        t.HintsData = [.. lines.Where(row => row[place] == "hint" && !row[0].Contains('.')).Select(row => new HintsData { HintID = row[0], GroupID = row[0].TrimEnd(Digits.ToCharArray()) })];
    }
}
