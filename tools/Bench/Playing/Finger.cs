using System.Numerics;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// A player's eye and finger: it finds things on the screen and in the town, taps and drags, and notices when nothing
/// answers.
/// </summary>
internal sealed class Finger(Headless game, PlayLog log)
{
    private const int Across = 12;
    private const int Up = 20;
    private const int MostDrags = 14;
    private const float Reach = 2000;
    private const double Glance = 0.2;
    private const double LongestFlight = 5; // seconds
    private const float AtRest = 0.01f; // metres a frame

    /// <summary>All that a tap in the town can mean.</summary>
    private const int Tappable = 1 << 6 | 1 << 11 | 1 << 12 | 1 << 14 | 1 << 15 | 1 << 17;
    private readonly List<Node> _under = [];

    /// <summary>When this holds after a frame, he lets go and drops whatever he was doing.</summary>
    public Func<bool>? IsInterrupted { get; set; }

    private static bool IsTownCovered => ViewHolder.CurrentPanel is not null || Player.SeesReward;

    /// <summary>It is off while the Derby is seen, and gone while the town starts anew.</summary>
    private static Camera TownCamera => Camera.Main ?? throw new InterruptedException();

    public void Wait(double seconds)
    {
        for (double left = seconds; left > 0; left -= Host.FrameTime)
        {
            Frame();
            log.Look();
            if (IsInterrupted?.Invoke() != true)
                continue;
            game.Host.Pointer(Input.Pointer, false);
            throw new InterruptedException();
        }
    }

    public bool Until(Func<bool> condition, double limit)
    {
        for (double time = 0; !condition(); time += Host.FrameTime)
        {
            if (time > limit)
                return false;
            Wait(Host.FrameTime);
        }
        return true;
    }

    /// <summary>Whether it lies open before the player, with nothing over it.</summary>
    public bool Sees(Node? widget)
    {
        if (widget is not Rect rect || !rect.Exists() || !rect.ActiveInTree)
            return false;
        Ui.Under(Middle(rect), _under);
        return _under.Count > 0 && IsWithin(_under[0], rect);
    }

    /// <summary>The names of what a tap on it would meet, from the window down.</summary>
    public string Over(Node widget) => At(Middle((Rect)widget));

    public string At(Vector2 pixel)
    {
        Ui.Under(pixel, _under);
        var names = new List<string>();
        for (var at = _under.FirstOrDefault(); at?.Parent is not null; at = at.Parent)
            names.Insert(0, at.Name);
        return names.Count == 0 ? "nothing" : string.Join('/', names);
    }

    /// <summary>A tap that must change something on the screen. False: it can't be reached.</summary>
    public bool Press(Node widget, double hold = 0)
    {
        if (!Sees(widget))
            return false;
        var first = Picture();
        Wait(0.2);
        if (!Sees(widget))
            return false;
        var before = Picture();
        string name = Name(widget);
        int pages = (game.Device.Shell as LocalShell)?.Opened.Count ?? 0;
        Tap(Middle((Rect)widget), hold);
        Wait(0.3);
        if (!Differ(before, Picture(), first) && (game.Device.Shell as LocalShell)?.Opened.Count == pages)
            log.Blame($"\"{name}\" was pressed and nothing happened.");
        return true;
    }

    /// <summary>A tap that may go unnoticed.</summary>
    public bool Touch(Node widget, double hold = 0)
    {
        if (!Sees(widget))
            return false;
        Tap(Middle((Rect)widget), hold);
        return true;
    }

    public void Tap(Vector2 at, double hold = 0)
    {
        game.Host.Pointer(at, true);
        Wait(Math.Max(hold, Host.FrameTime));
        game.Host.Pointer(at, false);
        Wait(2 * Host.FrameTime);
    }

    /// <summary>Drags a list until that part of it can be seen.</summary>
    public bool Reveal(Node widget)
    {
        for (int i = 0; i < MostDrags && !Sees(widget); i++)
        {
            if (widget.GetAbove<ScrollView>() is not { } list)
                return false;
            var view = list.View.OnScreen;
            var middle = new Vector2(view.X + view.Width / 2, view.Y + view.Height / 2);
            var way = middle - Middle((Rect)widget);
            way = new(
                list.Across ? Math.Clamp(way.X, -view.Width / 3, view.Width / 3) : 0,
                list.UpDown ? Math.Clamp(way.Y, -view.Height / 3, view.Height / 3) : 0
            );
            if (way.Length() < 1)
                return false;
            Drag(middle - way / 2, middle + way / 2);
        }
        return Sees(widget);
    }

    /// <summary>
    /// Taps something in the town, after dragging the town until it comes into the picture. False: it never did.
    /// </summary>
    public bool TapInTown(Node thing)
    {
        Wait(Glance); // at a start, one window follows the other
        if (IsTownCovered)
            throw new InterruptedException();
        WaitForCamera();
        for (int i = 0; i < MostDrags; i++)
        {
            if (IsTownCovered)
                throw new InterruptedException();
            if (Spot(thing) is { } spot)
            {
                game.Host.Pointer(spot, true);
                Wait(Host.FrameTime);
                bool isDisturbed = IsTownCovered;
                game.Host.Pointer(spot, false);
                Wait(2 * Host.FrameTime);
                if (isDisturbed)
                    throw new InterruptedException();
                return true;
            }
            var seen = TownCamera.ToScreen(thing.Position);
            var size = new Vector2(Screen.Width, Screen.Height);
            var way = size / 2 - new Vector2(seen.X, seen.Y);
            way = Vector2.Clamp(seen.Z > 0 ? way : -way, size * -0.3f, size * 0.3f);
            if (way.Length() < 20)
                way = new(0, i % 2 == 0 ? 150 : -250); // it's before him, but something covers it
            Drag(size / 2 - way / 2, size / 2 + way / 2);
            Wait(0.5);
        }
        return false;
    }

    public static string Name(Node widget)
    {
        var window = widget.GetAbove<PanelBase>();
        string text = widget.AllBelow<Label>(false).FirstOrDefault(label => label.Text != "")?.Text ?? "";
        return (window is null ? "" : window.GetType().Name + "/")
            + widget.Name
            + (text == "" ? "" : " (" + text + ")");
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        game.Host.Pointer(from, true);
        Wait(Host.FrameTime);
        for (int i = 1; i <= 10; i++)
        {
            game.Host.Pointer(Vector2.Lerp(from, to, i / 10f), true);
            Wait(Host.FrameTime);
        }
        Wait(0.1); // at rest before it lifts, so that nothing glides on
        game.Host.Pointer(to, false);
        Wait(2 * Host.FrameTime);
    }

    private void Frame()
    {
        if (!log.TimesFrames)
        {
            game.Frames();
            return;
        }
        var start = OwnTime.Now;
        game.Frames();
        log.Clock(OwnTime.Now - start);
    }

    /// <summary>While it flies in at a start, the town takes no taps.</summary>
    private void WaitForCamera()
    {
        for (double time = 0; time < LongestFlight; time += Host.FrameTime)
        {
            var before = TownCamera.Node.Position;
            Wait(Host.FrameTime);
            if (Vector3.Distance(TownCamera.Node.Position, before) < AtRest)
                return;
        }
    }

    /// <summary>Where a tap would mean this thing: the place nearest to the middle of all such.</summary>
    private Vector2? Spot(Node thing)
    {
        var sum = Vector2.Zero;
        var spots = new List<Vector2>();
        for (int x = 1; x < Across; x++)
        {
            for (int y = 1; y < Up; y++)
            {
                var pixel = new Vector2(Screen.Width * x / (float)Across, Screen.Height * y / (float)Up);
                if (
                    !Physics.Cast(TownCamera.Through(pixel), Reach, Tappable, out var hit)
                    || !IsWithin(hit.Collider.Node, thing)
                )
                    continue;
                Ui.Under(pixel, _under);
                if (_under.Count == 0 || _under[0].GetAbove<InputView>() is null)
                    continue;
                spots.Add(pixel);
                sum += pixel;
            }
        }
        return spots.Count == 0 ? null : spots.MinBy(spot => Vector2.DistanceSquared(spot, sum / spots.Count));
    }

    private static Vector2 Middle(Rect widget)
    {
        var at = widget.OnScreen;
        return new(at.X + at.Width / 2, at.Y + at.Height / 2);
    }

    private static bool IsWithin(Node inner, Node outer)
    {
        for (Node? at = inner; at is not null; at = at.Parent)
        {
            if (at == outer)
                return true;
        }
        return false;
    }

    /// <summary>What the screen shows, without movement.</summary>
    private static Dictionary<Graphic, int> Picture()
    {
        var picture = new Dictionary<Graphic, int>();
        foreach (var one in Scenes.Shown<Graphic>())
        {
            if (one.Node.GetAbove<Canvas>() is not { InWorld: false })
                continue;
            picture[one] = one switch
            {
                Label label => HashCode.Combine(label.Text, label.Colour, label.Grey),
                Image image => HashCode.Combine(image.Sprite, image.Fill, image.Colour, image.Grey),
                _ => 0,
            };
        }
        return picture;
    }

    /// <summary>Apart from what was changing anyway.</summary>
    private static bool Differ(
        Dictionary<Graphic, int> before,
        Dictionary<Graphic, int> after,
        Dictionary<Graphic, int> earlier
    )
    {
        foreach (var (one, look) in before)
        {
            bool isRestless = !earlier.TryGetValue(one, out int was) || was != look;
            if (!isRestless && (!after.TryGetValue(one, out int now) || now != look))
                return true;
        }
        return after.Keys.Any(one => !before.ContainsKey(one));
    }
}
