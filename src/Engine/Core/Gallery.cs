using System.Numerics;

namespace Engine;

/// <summary>
/// Things to look at alone: windows with sample data, models, effects. Pictures and the text check go through all of
/// them.
/// </summary>
public static class Gallery
{
    private static readonly SortedDictionary<string, Action<Rect, Node>> Pieces = [];

    /// <summary>From the front right above, as models are looked at; their front is z.</summary>
    public static Vector3 View { get; } = new(30, 215, 0);
    public static IEnumerable<string> Names => Pieces.Keys;

    /// <summary>Show builds the piece on a screen canvas or in the world.</summary>
    public static void Add(string name, Action<Rect, Node> show) => Pieces[name] = show;

    /// <summary>Adds a piece to what is there.</summary>
    public static void Put(string name, Rect screen, Node world) => Pieces[name](screen, world);

    /// <summary>
    /// An empty scene with nothing but the piece, before its own camera or one that sees all of it; the canvas comes
    /// back.
    /// </summary>
    public static Rect Show(string name)
    {
        Scenes.Empty("Gallery");
        var screen = new Rect("Screen");
        screen.Add(new Canvas());
        var world = new Node("World");
        Pieces[name](screen, world);
        if (!world.AllBelow<Camera>().Any())
            new Node("Camera") { LocalAngles = View }
                .Add(new Camera { IsMain = true })
                .Fit(world, (float)Screen.Width / Screen.Height);
        return screen;
    }
}
