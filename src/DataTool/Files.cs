using System.Globalization;
using System.Text;

namespace DataTool;

/// <summary>The data files as the game reads them.</summary>
internal static class Files
{
    public static void Write(string folder, Tables tables)
    {
        Directory.CreateDirectory(folder);
        // Texts are read from their own file alone, hints by the loading screen alone.
        Write(folder, GameDataBase.LocalizationDataName, tables.Fill(new LocalizationGameData()));
        Write(
            folder,
            GameDataBase.LoadGameDataName,
            tables.Fill(
                new LoadGameData { SupportedAppVersionData = tables.Version },
                except: [typeof(LocalizationData)]
            )
        );
        Write(
            folder,
            GameDataBase.GameDataName,
            tables.Fill(new GameData.GameData(), except: [typeof(LocalizationData), typeof(HintsData)])
        );
        var prices = tables.StorePriceData.Select(row =>
            string.Create(
                CultureInfo.InvariantCulture,
                $"{row.ProductID}\t{row.Price}\t{row.Currency}\t{row.PriceText}"
            )
        );
        Write(folder, "storePrices", Encoding.UTF8.GetBytes(string.Join('\n', prices)));
    }

    private static void Write(string folder, string name, GameDataBase store) => Write(folder, name, Nrbf.Write(store));

    /// <summary>Leaves a file alone that already says the same, so that nothing that holds it is built anew.</summary>
    private static void Write(string folder, string name, byte[] bytes)
    {
        string path = Path.Combine(folder, name + ".bytes");
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            File.WriteAllBytes(path, bytes);
    }
}
