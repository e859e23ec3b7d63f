namespace DataTool;

/// <summary>Reads the translators' file: a line for each key, a column for each language.</summary>
internal static class Words
{
    private const string Digits = "0123456789";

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
        t.LocalizationData = [.. lines.Skip(1).Select(row => new LocalizationData
        {
            ItemID = row[0],
            ENText = row[en],
            RUText = row[ru],
            GrText = row[de],
            FrText = row[fr],
            EsText = row[es],
            PtText = row[pt],
        })];
        // Hints of the loading screen are told by group: the key without its number.
        t.HintsData = [.. lines.Where(row => row[place] == "hint" && !row[0].Contains('.')).Select(row => new HintsData { HintID = row[0], GroupID = row[0].TrimEnd(Digits.ToCharArray()) })];
    }
}
