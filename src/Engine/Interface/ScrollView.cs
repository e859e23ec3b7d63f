using System.Numerics;

namespace Engine;

public sealed class ScrollView : Component
{
    private Vector2 _total;
    private bool _held;
    private bool _mine;
    private long _dragged;
    private int _page;

    /// <summary>Lies directly in the view.</summary>
    public required Rect Content { get; init; }
    public required Rect View { get; init; }
    public bool Across { get; set; }
    public bool UpDown { get; set; } = true;
    public bool Inertia { get; set; } = true;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Comes to rest on a shown child of the content; Page is its place among them.</summary>
    public bool Snaps { get; set; }

    /// <summary>A new one is glided to.</summary>
    public int Page
    {
        get => _page;
        set => Turn(value);
    }

    /// <summary>The page has changed, by hand or by code.</summary>
    public Signal<int> Turned { get; } = new();

    /// <summary>0..1 on both axes; y 1 is the top. Content smaller than the view stays at its upper left.</summary>
    public Vector2 Position
    {
        get =>
            new(Room.X > 0 ? Math.Clamp(-Low.X / Room.X, 0, 1) : 0, Room.Y > 0 ? Math.Clamp(-Low.Y / Room.Y, 0, 1) : 1);
        set => Move(new Vector2(Room.X > 0 ? -value.X * Room.X : 0, Room.Y > 0 ? -value.Y * Room.Y : -Room.Y) - Low);
    }

    protected internal override void OnPointer(PointerEvent what)
    {
        _held = what.Kind != PointerKind.Up;
        if (what.Kind == PointerKind.Down)
        {
            _mine = false;
            _total = default;
            Velocity = default;
        }
        if (what.Kind != PointerKind.Drag)
            return;
        _total += what.Moved;
        // the way a drag begins decides which of two nested views it moves
        _mine |= _total.Length() > Pointers.Slack && (MathF.Abs(_total.X) > MathF.Abs(_total.Y) ? Across : UpDown);
        if (!_mine)
            return;
        var moved = what.Moved / Scale * new Vector2(Across ? 1 : 0, UpDown ? 1 : 0);
        Move(moved);
        Velocity = Vector2.Lerp(Velocity, moved / Clock.RealDelta, 0.6f);
        _dragged = Clock.Frame;
    }

    protected internal override void OnHidden()
    {
        _held = false;
        Velocity = default;
    }

    protected internal override void OnFrame()
    {
        if (_held)
        {
            if (_dragged != Clock.Frame)
                Velocity = default;
        }
        else if (Snaps)
            Rest();
        else if (!Inertia)
            Velocity = default;
        else
        {
            Move(Velocity * Clock.RealDelta); // at rest too, since the content may have become shorter
            Velocity = Velocity.Length() < 10 ? default : Velocity * MathF.Pow(0.1f, Clock.RealDelta);
        }
    }

    internal void Roll(float steps) => Move(UpDown ? new(0, -steps * 120) : new(steps * 120, 0));

    private Vector2 Room => Content.Size - View.Size;
    private Vector2 Low =>
        new Vector2(Content.LocalPosition.X, Content.LocalPosition.Y)
        - Content.Pivot * Content.Size
        + View.Pivot * View.Size;
    private float Scale => Content.World.Up().Length();

    /// <summary>Never beyond an end. The other axis of a list that goes one way keeps its place.</summary>
    private void Move(Vector2 by)
    {
        Vector2 low = Low,
            next = low + by;
        if (Across || by.X != 0)
            next.X = Room.X > 0 ? Math.Clamp(next.X, -Room.X, 0) : 0;
        if (UpDown || by.Y != 0)
            next.Y = Room.Y > 0 ? Math.Clamp(next.Y, -Room.Y, 0) : -Room.Y;
        if (next != low)
            Content.Offset += next - low;
    }

    private void Turn(int to)
    {
        if (to == _page)
            return;
        _page = to;
        Turned.Raise(to);
    }

    /// <summary>A throw turns one page; else the nearest one is taken.</summary>
    private void Rest()
    {
        int count = 0,
            nearest = 0;
        float best = float.MaxValue,
            goal = 0;
        foreach (var child in Content.Children)
        {
            if (child is not Rect { Active: true } page)
                continue;
            float away =
                (page.LocalPosition.X - page.Pivot.X * page.Width) - (-Content.Pivot.X * Content.Width) + Low.X;
            if (MathF.Abs(away) < best)
            {
                best = MathF.Abs(away);
                nearest = count;
            }
            if (count++ == _page)
                goal = away;
        }
        if (Velocity.X != 0)
        {
            int to = MathF.Abs(Velocity.X) > 300 ? _page - MathF.Sign(Velocity.X) : nearest;
            Velocity = default;
            Turn(Math.Clamp(to, 0, Math.Max(0, count - 1)));
            return;
        }
        if (goal != 0)
            Move(new(MathF.Abs(goal) < 1 ? -goal : -goal * Math.Min(1, 12 * Clock.RealDelta), 0));
    }
}
