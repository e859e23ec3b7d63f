namespace DataTool;

/// <summary>The data files as the game reads them.</summary>
internal static class Files
{
    public static void Write(string folder, Tables tables)
    {
        Directory.CreateDirectory(folder);
        // Texts are read from their own file alone, hints by the loading screen alone.
        Write(folder, GameDataBase.LocalizationDataName, tables.Fill(new LocalizationGameData()));
        Write(folder, GameDataBase.LoadGameDataName, tables.Fill(new LoadGameData { SupportedAppVersionData = tables.Version }, except: [typeof(LocalizationData)]));
        Write(folder, GameDataBase.GameDataName, tables.Fill(new GameData.GameData(), except: [typeof(LocalizationData), typeof(HintsData)]));
    }

    /// <summary>Leaves a file alone that already says the same, so that nothing that holds it is built anew.</summary>
    private static void Write(string folder, string name, GameDataBase store)
    {
        string path = Path.Combine(folder, name + ".bytes");
        byte[] bytes = Nrbf.Write(store);
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes)) File.WriteAllBytes(path, bytes);
    }
}
