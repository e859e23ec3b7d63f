/*
 * Turns a list of words into a player's input for the real program. Run starts it with a temporary
 * folder for its saved game and hands over a callback, which returns where the pointer is and
 * whether it is down. The callback first waits for the town, then takes at most one step a call,
 * and asks the program to quit when none is left. Its place in the list, the pointer and the
 * waiting times live in fields, because they must last from one call to the next. Words that
 * aren't steps here go to the shortcuts.
 */
using System.Numerics;
using Desktop;
using Engine;

namespace Bench;

/// <summary>Plays the real program by a list of steps, as a player would, and pictures what he sees.</summary>
internal sealed class HandMode : IMode
{
    private const double Patience = 60;
    private readonly IShortcuts[] _shortcuts = Discovery.All<IShortcuts>();
    /// <summary>
    /// No step is taken before this time on the real clock; the pointer is up meanwhile.
    /// </summary>
    private double _until;
    /// <summary>
    /// The end of the hold that is running, or 0 when there is none.
    /// </summary>
    private double _holdUntil;
    private int _step;
    /// <summary>
    /// In pixels of the screen; it stays where the last tap was, so a hold before any tap presses
    /// the lower left corner.
    /// </summary>
    private Vector2 _at;

    public string Name => "hand";
    /// <summary>
    /// Guide cuts this at the first ": " into the words and their explanation, and the explanation
    /// at each "; " into lines. Keep both marks where they are, and out of the words themselves.
    /// </summary>
    public string Help =>
        "STEP... [--size WxH] [--language CODE] [--town N] [--first] [--taught]: plays the real program once the town is there; --taught: with its lessons finished; --first: from the first picture on, as somebody who never played; steps: tap=NAME or tap=X,Y (shares of the screen, from its lower left corner), hold=SECONDS (keeps the last tap down), wait=SECONDS, look=NAME[,ZOOM] (at a thing in the town), key=Escape, shot=FILE; and without playing for them: "
        + string.Join(", ", _shortcuts.Select(some => some.Help));

    public int Run(Arguments words)
    {
        if (words.Plain.Count == 0)
            throw new Refusal("Name the steps, and put them before the options.");
        bool first = words.Has("first");
        using var home = new TemporaryFolder(playedBefore: !first);
        List<string> options = ["--save", home.Path];
        // Only options that were given are passed on, so the program keeps its own defaults for
        // the others.
        foreach (string option in new[] { "size", "language", "town" })
        {
            if (words.Text(option) is { } value)
                options.AddRange(["--" + option, value]);
        }
        // Somebody who never played may have things to tap before a town is there, so with --first
        // the steps begin at once.
        bool begun = first;
        Play.Run(
            Options.Read(options) with
            {
                SkipsLessons = words.Has("taught"),
            },
            (host, _) =>
            {
                if (!begun)
                {
                    if (Clock.RealNow > Patience)
                        throw new Refusal("The town did not appear.");
                    begun = GameState.TownIsSeen;
                    return default;
                }
                if (Clock.RealNow < _until)
                    return (_at, false);
                // Stands after the waiting, so that a wait or tap at the end of the list still
                // gets its time before the program quits.
                if (_step == words.Plain.Count)
                {
                    host.Tell(AppEvent.Quit);
                    return default;
                }
                // Cuts at the first = only, so a value may hold another one.
                var parts = words.Plain[_step++].Split('=', 2);
                string value = parts.Length > 1 ? parts[1] : "";
                switch (parts[0])
                {
                    case "tap":
                        _at = Place(value);
                        // The pointer is down for this one call and then up for a tenth of a
                        // second, so that the next step finds the tap finished.
                        _until = Clock.RealNow + 0.1;
                        return (_at, true);
                    case "hold":
                        // Steps back so that the next call reads the same word again. With hold=2
                        // begun at second 10, _holdUntil becomes 12 and each call before that
                        // returns the pointer down; then the mark is cleared, the step is passed
                        // and the pointer goes up.
                        _step--;
                        if (_holdUntil == 0)
                            _holdUntil = Clock.RealNow + Arguments.Number(value);
                        if (Clock.RealNow < _holdUntil)
                            return (_at, true);
                        _holdUntil = 0;
                        _step = _step + 1;
                        break;
                    case "look":
                        Look(value);
                        break;
                    case "wait":
                        _until = Clock.RealNow + Arguments.Number(value);
                        break;
                    case "key":
                        host.Press(Enum.Parse<Key>(value, ignoreCase: true));
                        break;
                    case "shot":
                        Screenshots.Save(value);
                        break;
                    default:
                        var town = Scenes.Find<Game.CompositionRoot>()!.Controllers;
                        // Any stops at the first shortcut that takes the word, so when two know
                        // the same word, the one whose class name sorts first gets it.
                        if (!_shortcuts.Any(some => some.Take(town, parts[0], value)))
                            throw new Refusal($"\"{parts[0]}\" is no step.");
                        break;
                }
                return (_at, false);
            }
        );
        return 0;
    }

    private static void Look(string where)
    {
        string[] words = where.Split(',');
        // Takes the first shown thing with exactly this name; case counts.
        var node =
            Scenes.Shown<Component>().ToArray().Select(one => one.Node).FirstOrDefault(node => node.Name == words[0])
            ?? throw new Refusal($"There is no \"{words[0]}\" in the town.");
        var camera = Scenes.Shown<Game.CompositionRoot>()[0].Controllers.Require<Game.ICamera>();
        camera.LookAtPosition(node.Position, true, true, true, false);
        // Without a second word the zoom isn't set here.
        if (words.Length > 1)
            camera.SetZoom((float)Arguments.Number(words[1]));
    }

    private static Vector2 Place(string where)
    {
        // Exactly two parts are shares: 0.5,0.25 on a screen of 720 by 1280 is the point 360, 320.
        // Anything else is taken for a name.
        if (where.Split(',') is [var x, var y])
            return new((float)Arguments.Number(x) * Screen.Width, (float)Arguments.Number(y) * Screen.Height);
        // Searches from each shown graphic up through its parents, so a button can be named even
        // if only its picture or label is a graphic. The first node of that name must be a Rect,
        // since only that has an area to tap.
        var widget =
            Scenes.Shown<Graphic>().Select(one => one.Node).SelectMany(Above).FirstOrDefault(node => node.Name == where)
                as Rect
            ?? throw new Refusal($"There is no \"{where}\" on the screen.");
        var area = widget.OnScreen;
        // The middle of the widget: one that begins at 100 and is 40 wide is tapped at 120.
        return new(area.X + area.Width / 2, area.Y + area.Height / 2);
    }

    private static IEnumerable<Node> Above(Node node)
    {
        // Begins with the node itself, so a graphic is found by its own name before those above
        // it.
        for (Node? at = node; at is not null; at = at.Parent)
            yield return at;
    }
}
