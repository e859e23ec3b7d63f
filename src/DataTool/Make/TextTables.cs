namespace DataTool;

/// <summary>Reads the translators' files: a line for each key, a column for each language.</summary>
internal static class TextTables
{
    private const string Digits = "0123456789";

    /// <summary>Stands in a cell whose language has the English word.</summary>
    public const string AsInEnglish = "=";

    /// <summary>
    /// The tables of all subjects as one, under the head of the first. A language that came later may have a file of its own,
    /// with the keys and its words: it becomes the last column.
    /// </summary>
    public static IEnumerable<string> Read(string folder)
    {
        string[][] files =
        [
            .. Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal).Select(File.ReadAllLines),
        ];
        var subjects = files.Where(IsSubject).ToArray();
        var languages = files.Where(file => !IsSubject(file)).Select(ByKey).ToArray();
        return subjects
            .SelectMany((file, place) => file.Skip(place == 0 ? 0 : 1))
            .Where(line => line.Length > 0)
            .Select(line =>
                string.Join(
                    '\t',
                    [line, .. languages.Select(words => words.GetValueOrDefault(line.Split('\t')[0], ""))]
                )
            );

        static bool IsSubject(string[] file) => file[0].Split('\t').Contains("place");
        static Dictionary<string, string> ByKey(string[] file) =>
            file.Where(line => line.Length > 0)
                .Select(line => line.Split('\t'))
                .ToDictionary(row => row[0], row => row[1]);
    }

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
            yield return Text(
                "task_" + task.TaskNumber,
                language =>
                    language
                        .Words(text)!
                        .Replace("{1}", target, StringComparison.Ordinal)
                        .Replace("{2}", task.Object, StringComparison.Ordinal)
            );
        }
    }

    private static LocalizationData Text(string key, Func<LanguageInfo, string> words)
    {
        var text = new LocalizationData { ItemID = key };
        foreach (var language in LanguageInfo.All)
            language.Words(text) = words(language);
        return text;
    }

    public static void Fill(Tables t, IEnumerable<string> file)
    {
        string[][] lines = [.. file.Where(line => line.Length > 0).Select(line => line.Split('\t'))];
        int Column(string name) =>
            Array.IndexOf(lines[0], name) is >= 0 and var column
                ? column
                : throw new InvalidDataException("The texts have no column " + name);
        int place = Column("place");
        int english = Column("en");
        var columns = LanguageInfo.All.ToDictionary(language => language, language => Column(language.Code));
        string Cell(string[] row, int column) => row[column] == AsInEnglish ? row[english] : row[column];
        t.LocalizationData = [.. lines.Skip(1).Select(row => Text(row[0], language => Cell(row, columns[language])))];
        t.LocalizationData = [.. t.LocalizationData, .. TaskTexts(t)];

        // Hints of the loading screen are told by group: the key without its number.
        t.HintsData =
        [
            .. lines
                .Where(row => row[place] == "hint" && !row[0].Contains('.'))
                .Select(row => new HintsData { HintID = row[0], GroupID = row[0].TrimEnd(Digits.ToCharArray()) }),
        ];
    }
}
