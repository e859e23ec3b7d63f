using System.Numerics;

namespace Engine;

/// <summary>Lays out the shown children: a column, a row or a grid.</summary>
public sealed class Flow : Component
{
    private bool _stale = true;
    private (Vector2 Size, Vector2 Pivot) _laid; // its own, at that time

    /// <summary>1: a column; 0: one row; else a grid.</summary>
    public int Columns
    {
        get;
        set => Change(ref field, value);
    } = 1;

    /// <summary>Above 0 it sets the children's size on that axis.</summary>
    public Vector2 Cell
    {
        get;
        set => Change(ref field, value);
    }
    public Vector2 Gap
    {
        get;
        set => Change(ref field, value);
    }
    public Padding Padding
    {
        get;
        set => Change(ref field, value);
    }
    public Align Align
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Its own rectangle grows and shrinks with the children. What fills its parent from top to bottom keeps its
    /// margins: then the parent grows.
    /// </summary>
    public bool Fits
    {
        get;
        set => Change(ref field, value);
    }

    protected internal override void OnCreated() => Node._flow = this;

    /// <summary>Something that it lays out has come, gone or changed.</summary>
    internal void Disturb() => _stale = true;

    private void Change<T>(ref T field, T value)
    {
        field = value;
        _stale = true;
    }

    /// <summary>Lays out now, also while it is hidden.</summary>
    public void Arrange()
    {
        var rect = (Rect)Node;
        if (!_stale && (rect.Size, rect.Pivot) == _laid)
            return;
        Lay();
        _stale = false;
        _laid = (rect.Size, rect.Pivot);
    }

    private void Lay()
    {
        var rect = (Rect)Node;
        int columns = Columns > 0 ? Columns : int.MaxValue,
            count = 0;
        Vector2 all = default,
            row = default;
        foreach (var child in rect._children)
        {
            if (child is not Rect { Active: true } shown)
                continue;
            shown.Size = new(Cell.X > 0 ? Cell.X : shown.Width, Cell.Y > 0 ? Cell.Y : shown.Height);
            if (count > 0 && count % columns == 0)
            {
                all = new(Math.Max(all.X, row.X), all.Y + row.Y + Gap.Y);
                row = default;
            }
            row = new(row.X + shown.Width + (count++ % columns > 0 ? Gap.X : 0), Math.Max(row.Y, shown.Height));
        }
        all = new(Math.Max(all.X, row.X), all.Y + row.Y);
        if (Fits)
        {
            if (Columns != 1)
                rect.Width = all.X + Padding.Left + Padding.Right;
            Grow(rect, all.Y + Padding.Top + Padding.Bottom - rect.Height);
        }
        float left = -rect.Width * rect.Pivot.X + Padding.Left,
            room = rect.Width - Padding.Left - Padding.Right,
            y = rect.Height * (1 - rect.Pivot.Y) - Padding.Top;
        for (int next = 0; next < rect._children.Count; )
        {
            int start = next;
            row = default;
            for (count = 0; next < rect._children.Count && count < columns; next++)
            {
                if (rect._children[next] is Rect { Active: true } shown)
                    row = new(row.X + shown.Width + (count++ > 0 ? Gap.X : 0), Math.Max(row.Y, shown.Height));
            }
            float x = left + (room - row.X) * (int)Align / 2;
            for (int i = start; i < next; i++)
            {
                if (rect._children[i] is not Rect { Active: true } shown)
                    continue;
                shown.LocalPosition = new(
                    x + shown.Width * shown.Pivot.X,
                    y - (row.Y - shown.Height) / 2 - shown.Height * (1 - shown.Pivot.Y),
                    shown.LocalPosition.Z
                );
                x += shown.Width + Gap.X;
            }
            y -= row.Y + Gap.Y;
        }
    }

    private static void Grow(Rect rect, float more)
    {
        while (rect.AnchorMin.Y != rect.AnchorMax.Y && rect.Parent is Rect outer)
            rect = outer;
        rect.Height += more;
    }
}
