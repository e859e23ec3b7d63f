namespace DataTool;

/// <summary>Reads the translators' file: a line for each key, a column for each language. Hints are its keys that consist of a group's name and a number.</summary>
internal static class Words
{
    private static readonly string[] Groups = ["Game", "Lore", "Build", "Machines", "Rewards", "Orders", "Managers", "Rizozor", "Garage"];

    public static void Fill(Tables t, string file)
    {
        var lines = File.ReadLines(file).Where(line => line.Length > 0).Select(line => line.Split('\t')).ToArray();
        var columns = lines[0].Select(name => name.Trim()).ToList();
        t.LocalizationData = [.. lines.Skip(1).Select(cells =>
        {
            string? In(string language) => columns.IndexOf(language) is >= 0 and var at && at < cells.Length ? cells[at].Replace("\\n", "\n") : null;
            return new LocalizationData { ItemID = cells[0], ENText = In("en"), RUText = In("ru"), GrText = In("de"), FrText = In("fr"), EsText = In("es"), PtText = In("pt") };
        })];
        t.HintsData = [.. t.LocalizationData.Select(text => new HintsData { HintID = text.ItemID, GroupID = text.ItemID.TrimEnd("0123456789".ToCharArray()) })
            .Where(hint => hint.GroupID != hint.HintID && Groups.Contains(hint.GroupID))];
    }
}
