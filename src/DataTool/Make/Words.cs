namespace DataTool;

/// <summary>Reads the translators' file: a line for each key, a column for each language.</summary>
internal static class Words
{
    public static void Fill(Tables t, string file)
    {
        string[][] lines = [.. File.ReadLines(file).Where(line => line.Length > 0).Select(line => line.Split('\t'))];
        int Column(string language) => Array.IndexOf(lines[0], language) is >= 0 and var column ? column : throw new InvalidDataException(file + " has no column " + language);
        var (en, ru, de, fr, es, pt) = (Column("en"), Column("ru"), Column("de"), Column("fr"), Column("es"), Column("pt"));
        t.LocalizationData = [.. lines.Skip(1).Select(row => new LocalizationData { ItemID = row[0], ENText = row[en], RUText = row[ru], GrText = row[de], FrText = row[fr], EsText = row[es], PtText = row[pt] })];
    }
}
