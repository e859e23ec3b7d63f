/*
 * Turns a fault's table and row into a file path and line number by searching the text of the
 * source files in Make, which are read once into Files. Find looks for the line that fills the
 * table, and RowLine then narrows it to the row by patterns, else keeps the table's line.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using DataTool.Check;

namespace DataTool;

/// <summary>Finds the line from which a row comes, so that a fault leads there.</summary>
internal static class Sources
{
    private static readonly Dictionary<string, string[]> Files = Directory.Exists(Folder())
        ? Directory.GetFiles(Folder(), "*.cs").ToDictionary(file => file, File.ReadAllLines)
        : [];

    /// <summary>
    /// The compiler fills in the path of this source file, so where the sources are absent Files
    /// stays empty and Find returns only the table's name.
    /// </summary>
    private static string Folder([CallerFilePath] string here = "") =>
        Path.Combine(Path.GetDirectoryName(here)!, "Make");

    /// <summary>Where the row stands, else where its table begins.</summary>
    public static string Find(Tables tables, Fault fault)
    {
        foreach (var (file, lines) in Files)
        {
            int start = Array.FindIndex(lines, line => line.Contains($"t.{fault.Table} =", StringComparison.Ordinal));
            if (start >= 0)
                return $"{file}({RowLine(tables, fault, lines, start) + 1})";
        }
        return fault.Table;
    }

    private static int RowLine(Tables tables, Fault fault, string[] lines, int start)
    {
        string row = fault.Row;
        if (row == "")
            return start;
        // TaskLines counts from 1, the indexes here from 0; Find adds the 1 back.
        if (fault.Table == nameof(PlayerTaskData) && tables.TaskLines.TryGetValue(row, out int line))
            return line - 1;
        // The tables beside it know rows of the same name.
        int end = Array.FindIndex(lines, start + 1, BeginsTable),
            before = Array.FindLastIndex(lines, start - 1, BeginsTable);
        // Digits at either end: Level7 gives 7. Without any it is empty, which switches the
        // numbered pattern off below.
        string number = Regex.Match(row, @"^\d+|\d+$").Value;
        var named = new Regex($@"""{Regex.Escape(row)}""|\b{Regex.Escape(row)} = new\(");
        var numbered = new Regex($@"^\s*(\w+\(|new\(\) {{ \w+ = ){number},");
        int at = Array.FindIndex(
            lines,
            start,
            (end < 0 ? lines.Length : end) - start,
            one => named.IsMatch(one) || number != "" && numbered.IsMatch(one)
        );
        // Searches backwards from the table's line, stopping short of the line that begins the
        // previous table.
        if (at < 0 && row != number) // gathered in a list first
            at = Array.FindLastIndex(lines, start, start - before, named.IsMatch);
        return at < 0 ? start : at;
    }

    private static bool BeginsTable(string line) => Regex.IsMatch(line, @"^\s*t\.\w+ =");
}
