/*
 * Draws one town and prints its costs, once for each look, or once in all if no look is given. The
 * words are applied in a fixed order: the town is made, then grown, then covered with a piece from
 * the gallery, and only then drawn, so that each picture shows all of it.
 */
using Content;
using Engine;

namespace Bench;

/// <summary>
/// A town as a player sees it, from anywhere, with or without a window over it, and what its pictures cost.
/// </summary>
internal sealed class Pictures : IMode
{
    public string Name => "pictures";
    public string Help =>
        "[--town 1] [--after SECONDS] [--growth 50] [--look X,Z,ZOOM ...] [--count 60] [--piece Windows/Orders] [--shot FILE] [--size WxH] [--quality 0] [--rough]: draws a town and says what it costs; several looks write FILE-1.png and so on; --rough leaves edges as they are";

    public int Run(Arguments words)
    {
        using var town = new DrawnTown(
            (int)words.Number("town", 1),
            words.Text("size") ?? "720x1280",
            !words.Has("rough"),
            words.Number("after", 60)
        );
        // Without the word the town stays as DrawnTown made it.
        if (words.Text("growth") is { } growth)
            LivingTown.Grow((int)Arguments.Number(growth));
        Screen.Quality = (int)words.Number("quality", 1);
        if (words.Text("piece") is { } piece)
        {
            // The piece gets a canvas and a world of its own, apart from the town's nodes.
            var front = new Rect("Front");
            front.Add(new Canvas());
            Gallery.Put(piece, front, new Node("World"));
        }
        var looks = words.All("look");
        string? shot = words.Text("shot");
        // No look was given, so the view stays where it is and the file keeps its name.
        if (looks.Count == 0)
            Say(town.Draw((int)words.Number("count", 60), shot));
        foreach (var (turn, look) in looks.Index())
        {
            // A look needs three numbers, such as 4,-2,1.5 for X, Z and zoom. Numbers after the
            // third are ignored.
            var at = look.Split(',').Select(number => (float)Arguments.Number(number)).ToArray();
            town.Look(at[0], at[1], at[2]);
            // With two looks, town.png becomes town-1.png and town-2.png; a single look keeps the
            // name as it is. The number takes its place before .png, so the name must contain
            // that.
            Say(
                town.Draw(
                    (int)words.Number("count", 60),
                    looks.Count == 1 ? shot : shot?.Replace(".png", $"-{turn + 1}.png")
                )
            );
        }
        return 0;
    }

    private static void Say(Cost cost) =>
        Console.WriteLine(
            $"logic frame {cost.Logic:F2} ms, gathering {cost.Gathering:F2} ms, first picture {cost.First:F0} ms, whole picture {cost.Drawing:F1} ms; {cost.Triangles} triangles, {cost.Calls} draw calls, {cost.Instances} instances, {Scenes.Shown<MeshView>().Length} mesh views; {cost.Sent / 1000} KB sent, {cost.Bytes} bytes of garbage a picture"
        );
}
