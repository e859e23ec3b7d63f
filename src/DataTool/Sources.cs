using System.Runtime.CompilerServices;

namespace DataTool;

/// <summary>Finds the line from which a row comes, so that a fault leads there.</summary>
internal static class Sources
{
    private static readonly Dictionary<string, string[]> Files = Directory.Exists(Folder())
        ? Directory.GetFiles(Folder(), "*.cs").ToDictionary(file => file, File.ReadAllLines)
        : [];

    private static string Folder([CallerFilePath] string here = "") =>
        Path.Combine(Path.GetDirectoryName(here)!, "Make");

    /// <summary>Where the row's id stands in the table, else where the table begins.</summary>
    public static string Find(string table, string row)
    {
        foreach (var (file, lines) in Files)
        {
            int start = Array.FindIndex(lines, line => line.Contains("t." + table + " =", StringComparison.Ordinal));
            if (start < 0)
                continue;
            int at =
                row == ""
                    ? -1
                    : Array.FindIndex(
                        lines,
                        line =>
                            line.Contains('"' + row + '"', StringComparison.Ordinal)
                            || line.Contains(row + " = new()", StringComparison.Ordinal)
                    );
            return $"{file}({(at < 0 ? start : at) + 1})";
        }
        return table;
    }
}
