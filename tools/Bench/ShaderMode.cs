/*
 * Writes the two halves of each ShaderSource in Shaders to a temporary folder, runs the compiler
 * over the pair, then searches the same text for smoothstep calls with reversed edges. Read yields
 * one sentence per fault, and Run throws them together as one Refusal, so a single run shows what
 * is wrong with all shaders and not just with the first.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Desktop;

namespace Bench;

/// <summary>
/// Reads all shaders more strictly than the driver of this machine does: what one driver lets pass, another refuses or
/// draws differently.
/// </summary>
internal sealed partial class ShaderMode : IMode
{
    private const string Compiler = "glslangValidator"; // of the Debian package glslang-tools

    public string Name => "shaders";
    public string Help => ": has a strict compiler read all shaders; fails with what it says";

    public int Run(Arguments words)
    {
        using var folder = new TemporaryFolder();
        var shaders = typeof(Shaders).GetFields().Where(field => field.FieldType == typeof(ShaderSource)).ToArray();
        // Read is lazy. ToArray runs it once; without it, the count and the join below would each
        // start the compilers again.
        var faults = shaders.SelectMany(field => Read(field, folder.Path)).ToArray();
        if (faults.Length > 0)
            throw new Refusal(string.Join('\n', faults));
        Console.WriteLine("shaders: " + shaders.Length);
        return 0;
    }

    private static IEnumerable<string> Read(FieldInfo field, string folder)
    {
        var source = (ShaderSource)field.GetValue(null)!;
        string points = Path.Combine(folder, field.Name + ".vert"),
            pixels = Path.Combine(folder, field.Name + ".frag");
        File.WriteAllText(points, source.Points);
        File.WriteAllText(pixels, source.Pixels);
        using var compiler = Process.Start(
            new ProcessStartInfo(Compiler, ["-l", points, pixels]) { RedirectStandardOutput = true }
        )!;
        // Reading comes before waiting: a compiler that is blocked on a full pipe would never
        // exit.
        string said = compiler.StandardOutput.ReadToEnd();
        compiler.WaitForExit();
        if (compiler.ExitCode != 0)
            yield return said;
        foreach (Match edges in Edges().Matches(source.Points + source.Pixels))
        {
            // Equal edges count too: "smoothstep(0.8, 0.2" and "smoothstep(0.5, 0.5" are reported,
            // "smoothstep(0.2, 0.8" is not.
            if (Number(edges, 1) >= Number(edges, 2))
                yield return $"{field.Name}: {edges.Value} rises from its higher edge, which no driver need understand";
        }
    }

    private static float Number(Match match, int group) =>
        float.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

    /// <summary>
    /// Finds edges written as plain numbers; calls with names or expressions as edges are not
    /// looked at.
    /// </summary>
    [GeneratedRegex(@"smoothstep\(([\d.]+), ([\d.]+)")]
    private static partial Regex Edges();
}
