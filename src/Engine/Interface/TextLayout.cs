/*
 * Turns a tagged text into a list of signs with positions, broken into lines and aligned. Lay runs
 * Set once or several times with different line widths; Set reads the text, hands each sign to
 * Add, which wraps when the line is full, and Break finishes a line by aligning it and moving the
 * pen down. The private fields are the pen and line state of the current pass. Each pass clears
 * Signs, Faults and Size, so they describe the last one only.
 */
using System.Numerics;

namespace Engine;

/// <summary>Breaks a text with tags into placed signs.</summary>
internal sealed class TextLayout
{
    public const float IconSize = 1.2f;
    public const float BoldWider = 0.012f;
    /// <summary>
    /// Each try halves the search range, which starts at half the width: after five it is 1/64 of
    /// the width.
    /// </summary>
    private const int Tries = 5;
    private const float RimmedBlankWider = 0.08f; // else the rims of two words close the gap between them
    public readonly List<Sign> Signs = [];
    public readonly List<string> Faults = [];
    public Vector2 Size;
    /// <summary>
    /// Index of the first sign in the current line; those before it have their final place.
    /// </summary>
    private int _line;
    /// <summary>
    /// Index of the sign after which the line may break, -1 for none.
    /// </summary>
    private int _blank;
    private float _x;
    private float _y;
    private float _tall;
    private float _room; // in which a line must end

    public void Lay(
        string text,
        float size,
        float width,
        bool wraps,
        Align align,
        string icons,
        bool bold,
        bool rimmed = false
    )
    {
        SetWithin(width);
        float height = Size.Y;
        // Evening out needs a centred, wrapped text of at least two lines that already fits. An
        // infinite width, as used for measuring, has no half to search from.
        if (!wraps || align != Align.Middle || !float.IsFinite(width) || Size.X > width || height < size * 2)
            return;

        // lines of like length, so that no word is left alone in the last one
        float tooNarrow = width / 2,
            wide = width;
        // Searches for the narrowest room that adds no height. wide is always a room that worked;
        // for a width of 400 the first try is 300, then 250 if that worked or 350 if not.
        for (int i = 0; i < Tries; i++)
        {
            SetWithin((tooNarrow + wide) / 2);
            if (Size.Y > height || Size.X > _room)
                tooNarrow = _room;
            else
                wide = _room;
        }
        // The last try may have failed, and its signs would otherwise stay as the result.
        if (_room != wide)
            SetWithin(wide);

        void SetWithin(float room)
        {
            _room = room;
            // Lines break at the room but are aligned in the full width, so narrowed lines stay
            // centred in the label.
            Set(text, size, width, wraps, align, icons, bold, rimmed);
        }
    }

    private void Set(
        string text,
        float size,
        float width,
        bool wraps,
        Align align,
        string icons,
        bool bold,
        bool rimmed
    )
    {
        Signs.Clear();
        Faults.Clear();
        Size = Vector2.Zero;
        _line = 0;
        _blank = -1;
        _x = 0;
        _y = 0;
        _tall = size;
        float now = size;
        Colour? colour = null;
        bool wide = bold,
            struck = false;
        for (int at = 0; at < text.Length; at++)
        {
            // An unclosed or unknown tag is not swallowed: its characters are placed as ordinary
            // letters.
            int end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end > 0)
            {
                var tag = text.AsSpan(at + 1, end - at - 1);
                bool known = true;
                // A closing tag returns to the style passed in, so a text that is bold as a whole
                // stays bold.
                if (tag is "b" or "/b")
                    wide = tag is "b" || bold;
                else if (tag is "s" or "/s")
                    struck = tag is "s";
                else if (tag is "br")
                    Break(size, align, width, Signs.Count);
                else if (tag is "/color")
                    colour = null;
                else if (tag is "/size")
                    now = size;
                else if (
                    tag.StartsWith("color=#")
                    && uint.TryParse(tag[7..], System.Globalization.NumberStyles.HexNumber, null, out uint hex)
                )
                    colour = tag.Length > 13 ? Engine.Colour.Hex(hex >> 8, (hex & 255) / 255f) : Engine.Colour.Hex(hex);
                else if (tag.StartsWith("size=") && tag[^1] == '%' && float.TryParse(tag[5..^1], out float share))
                    now = size * share / 100;
                else if (tag.StartsWith("sprite="))
                    Add(
                        new(0, Icon(tag[7..], icons), default, now, null, false, false, now * IconSize),
                        width,
                        wraps,
                        align,
                        size
                    );
                else
                    known = false;
                if (known)
                {
                    at = end;
                    continue;
                }
            }
            // A no-break space looks and measures like a blank, but the checks on text[at] below
            // don't record it as a place to break.
            int letter = text[at] == '\u00A0' ? ' ' : text[at];
            if (letter == '\n')
            {
                Break(size, align, width, Signs.Count);
                continue;
            }
            if (letter == Label.MayBreak)
            {
                // Adds no sign, so the break place is the sign already there; a real blank instead
                // records the index it is about to get.
                _blank = Signs.Count - 1;
                continue;
            }
            if (!Font.Main.Has(letter))
                Faults.Add("no letter '" + text[at] + "'");
            if (text[at] == ' ')
                _blank = Signs.Count;
            else if (Signs.Count > _line && Signs[^1] is { Letter: 0 } icon) // as far from it as behind a blank
            {
                float gap = Font.Main.Advance(' ') * now;
                Signs[^1] = icon with { Width = icon.Width + gap };
                _x += gap;
            }
            bool isBetweenRims =
                rimmed && letter == ' ' && Signs is [.., { Icon: null }] && !text.AsSpan(at + 1).StartsWith('<');
            float advance = Font.Main.Advance(letter) + (isBetweenRims ? RimmedBlankWider : 0);
            Add(new(letter, null, default, now, colour, wide, struck, advance * now), width, wraps, align, size);
        }
        // Closes the last line, which is still unaligned and not yet in Size. An empty text thus
        // gets the height of one line.
        Break(size, align, width, Signs.Count);
    }

    private void Add(Sign sign, float width, bool wraps, Align align, float size)
    {
        // A blank never wraps, it may hang over the end. A word with no break place before it in
        // the line runs past the room.
        if (wraps && _x + sign.Width > _room + 0.01f && sign.Letter != ' ' && _blank > _line)
        {
            // Carries the begun word to the next line. If it starts at 80, the pen is at 95 and a
            // sign 10 wide exceeds a room of 100, the word moves to 0 and the pen to 15. start
            // must be read before Break, which resets the pen.
            int first = _blank + 1;
            float start = first < Signs.Count ? Signs[first].At.X : _x;
            float rest = _x - start;
            Break(size, align, width, first);
            for (int i = first; i < Signs.Count; i++)
                Signs[i] = Signs[i] with { At = new(Signs[i].At.X - start, _y) };
            _x = rest;
        }
        _tall = Math.Max(_tall, sign.Size);
        Signs.Add(sign with { At = new(_x, _y) });
        _x += sign.Width;
    }

    /// <summary>Ends the line before a sign; blanks at its end don't count.</summary>
    private void Break(float size, Align align, float width, int end)
    {
        int last = end - 1;
        while (last >= _line && Signs[last].Letter == ' ')
            last--;
        // The alignment's number over 2 is the share of free space put in front: 1 with 100 free
        // shifts by 50, 2 by 100. An infinite width has no free space to share.
        float wide = last < _line ? 0 : Signs[last].At.X + Signs[last].Width,
            shift = float.IsFinite(width) ? (width - wide) * (int)align / 2 : 0;
        // Only now is the tallest sign known, so smaller ones are lowered here to stand on a
        // common baseline.
        for (int i = _line; i < end; i++)
            Signs[i] = Signs[i] with
            {
                At = new(Signs[i].At.X + shift, _y + (_tall - Signs[i].Size) * Font.Main.Ascent),
            };
        Size = new(Math.Max(Size.X, wide), _y + _tall);
        _line = end;
        _blank = -1;
        _x = 0;
        _y += _tall;
        _tall = size;
    }

    private Sprite? Icon(ReadOnlySpan<char> tag, string sheet)
    {
        int at = 0;
        if (tag.Length > 0 && tag[0] == '"')
        {
            // Searching behind the first quote and adding 1 gives the closing quote's index in
            // tag; what follows it is the icon's name or index.
            int end = tag[1..].IndexOf('"') + 1;
            sheet = tag[1..end].ToString();
            tag = tag[(end + 1)..].Trim();
        }
        var icons = Assets.Load<IconSheet>("Icons/" + sheet)?.Icons ?? [];
        if (tag.StartsWith("name="))
        {
            while (at < icons.Count && !tag[5..].SequenceEqual(icons[at].Name))
                at++;
        }
        else if (!int.TryParse(tag.StartsWith("index=") ? tag[6..] : tag, out at))
            at = -1;
        // A name not found leaves at equal to the count and an unreadable index makes it -1, so
        // both end as a fault. The caller still places a sign without a picture, which keeps its
        // room.
        if (at >= 0 && at < icons.Count)
            return icons[at].Sprite;
        Faults.Add("no icon " + tag.ToString() + " in sheet '" + sheet + "'");
        return null;
    }
}
