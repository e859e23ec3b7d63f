using System.Buffers.Binary;
using System.Numerics;

namespace Engine;

/// <summary>Shapes of letters, as the CFF table of an OpenType file tells them.</summary>
internal sealed class Outlines
{
    private readonly byte[] _file;
    private readonly (int At, int Size)[] _letters;
    private readonly (int At, int Size)[] _shared;
    private readonly (int At, int Size)[] _own = [];

    public Outlines(byte[] file, int start)
    {
        _file = file;
        int at = start + file[start + 2];
        Index(ref at); // names
        var top = Settings(Index(ref at)[0]);
        Index(ref at); // texts
        _shared = Index(ref at);
        at = start + (int)top[17][0];
        _letters = Index(ref at);
        int size = (int)top[18][0];
        int place = start + (int)top[18][1];
        if (!Settings((place, size)).TryGetValue(19, out var own))
            return;
        at = place + (int)own[0];
        _own = Index(ref at);
    }

    /// <summary>Closed outlines as short lines, in the font's units.</summary>
    public List<(Vector2, Vector2)> Read(int glyph)
    {
        var pen = new Pen();
        Run(_letters[glyph], pen);
        pen.Close();
        return pen.Lines;
    }

    /// <summary>How far the middle of every texel is from the edge, positive inside; rows from the bottom.</summary>
    public static float[] Distances(
        List<(Vector2 A, Vector2 B)> lines,
        Vector2 corner,
        float scale,
        int width,
        int height,
        int reach
    )
    {
        var found = new float[width * height];
        var turns = new int[width * height];
        Array.Fill(found, reach * reach);
        foreach (var line in lines)
        {
            Vector2 a = (line.A - corner) * scale - new Vector2(0.5f),
                b = (line.B - corner) * scale - new Vector2(0.5f),
                way = b - a,
                low = Vector2.Min(a, b) - new Vector2(reach),
                high = Vector2.Max(a, b) + new Vector2(reach);
            for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(height - 1, (int)high.Y); y++)
            {
                for (int x = Math.Max(0, (int)low.X); x <= Math.Min(width - 1, (int)high.X); x++)
                {
                    var from = new Vector2(x, y) - a;
                    float away = (
                        from - way * Math.Clamp(Vector2.Dot(from, way) / way.LengthSquared(), 0, 1)
                    ).LengthSquared();
                    if (away < found[y * width + x])
                        found[y * width + x] = away;
                }
                if (a.Y <= y == b.Y <= y)
                    continue;
                float cross = a.X + way.X * (y - a.Y) / way.Y;
                for (int x = 0; x < width && x < cross; x++)
                    turns[y * width + x] += b.Y > a.Y ? 1 : -1;
            }
        }
        for (int i = 0; i < found.Length; i++)
            found[i] = MathF.Sqrt(found[i]) * (turns[i] != 0 ? 1 : -1);
        return found;
    }

    private (int At, int Size)[] Index(ref int at)
    {
        int count = _file[at] << 8 | _file[at + 1],
            wide = _file[at + 2],
            places = at + 3,
            start = places + (count + 1) * wide - 1;
        if (count == 0)
        {
            at += 2;
            return [];
        }
        int Place(int i)
        {
            int value = 0;
            for (int k = 0; k < wide; k++)
                value = value << 8 | _file[places + i * wide + k];
            return start + value;
        }
        at = Place(count);
        return [.. Enumerable.Range(0, count).Select(i => (Place(i), Place(i + 1) - Place(i)))];
    }

    private Dictionary<int, float[]> Settings((int At, int Size) part)
    {
        var found = new Dictionary<int, float[]>();
        var numbers = new List<float>();
        for (int at = part.At; at < part.At + part.Size; )
        {
            int code = _file[at++];
            if (code == 30)
            {
                while ((_file[at] & 15) != 15 && _file[at] >> 4 != 15)
                    at++;
                at++;
                numbers.Add(0);
            } // decimal numbers: none that shapes need
            else if (code == 29)
            {
                numbers.Add(BinaryPrimitives.ReadInt32BigEndian(_file.AsSpan(at)));
                at += 4;
            }
            else if (code >= 28)
                numbers.Add(Number(code, ref at));
            else
            {
                found[code == 12 ? 1200 + _file[at++] : code] = [.. numbers];
                numbers.Clear();
            }
        }
        return found;
    }

    private float Number(int code, ref int at)
    {
        if (code == 28)
        {
            at += 2;
            return (short)(_file[at - 2] << 8 | _file[at - 1]);
        }
        if (code < 247)
            return code - 139;
        if (code < 251)
            return (code - 247) * 256 + _file[at++] + 108;
        if (code < 255)
            return -(code - 251) * 256 - _file[at++] - 108;
        at += 4;
        return BinaryPrimitives.ReadInt32BigEndian(_file.AsSpan(at - 4)) / 65536f;
    }

    private sealed class Pen
    {
        public readonly List<(Vector2, Vector2)> Lines = [];
        public readonly List<float> Stack = [];
        public int Hints;
        private Vector2 _at;
        private Vector2 _start;

        public void Move(float x, float y)
        {
            Close();
            _start = _at += new Vector2(x, y);
        }

        public void Close()
        {
            if (_at != _start)
                Lines.Add((_at, _start));
        } // the pen itself stays: the next move counts from there

        public void Line(float x, float y) => To(_at + new Vector2(x, y));

        public void Curve(float ax, float ay, float bx, float by, float cx, float cy)
        {
            Vector2 from = _at,
                a = from + new Vector2(ax, ay),
                b = a + new Vector2(bx, by),
                c = b + new Vector2(cx, cy);
            for (int i = 1; i <= 8; i++)
            {
                float t = i / 8f,
                    s = 1 - t;
                To(i == 8 ? c : from * (s * s * s) + a * (3 * s * s * t) + b * (3 * s * t * t) + c * (t * t * t));
            }
        }

        private void To(Vector2 next)
        {
            if (next != _at)
                Lines.Add((_at, next));
            _at = next;
        }
    }

    /// <summary>False when the letter has ended.</summary>
    private bool Run((int At, int Size) part, Pen pen)
    {
        var s = pen.Stack;
        for (int at = part.At; at < part.At + part.Size; )
        {
            int code = _file[at++];
            if (code is 28 or >= 32)
            {
                s.Add(Number(code, ref at));
                continue;
            }
            int i = 0;
            switch (code)
            {
                case 1 or 3 or 18 or 23:
                    pen.Hints += s.Count / 2;
                    break;
                case 19 or 20:
                    pen.Hints += s.Count / 2;
                    at += (pen.Hints + 7) / 8;
                    break;
                case 21:
                    pen.Move(s[^2], s[^1]);
                    break;
                case 22:
                    pen.Move(s[^1], 0);
                    break;
                case 4:
                    pen.Move(0, s[^1]);
                    break;
                case 5:
                    for (; i + 1 < s.Count; i += 2)
                        pen.Line(s[i], s[i + 1]);
                    break;
                case 6 or 7:
                    for (; i < s.Count; i++)
                    {
                        if (code == 6 ^ i % 2 == 1)
                            pen.Line(s[i], 0);
                        else
                            pen.Line(0, s[i]);
                    }
                    break;
                case 8 or 24:
                    for (; i + 5 < s.Count; i += 6)
                        pen.Curve(s[i], s[i + 1], s[i + 2], s[i + 3], s[i + 4], s[i + 5]);
                    if (code == 24)
                        pen.Line(s[i], s[i + 1]);
                    break;
                case 25:
                    for (; i + 7 < s.Count; i += 2)
                        pen.Line(s[i], s[i + 1]);
                    pen.Curve(s[i], s[i + 1], s[i + 2], s[i + 3], s[i + 4], s[i + 5]);
                    break;
                case 26 or 27:
                    float side = s.Count % 4 == 1 ? s[i++] : 0;
                    for (; i + 3 < s.Count; i += 4, side = 0)
                    {
                        if (code == 26)
                            pen.Curve(side, s[i], s[i + 1], s[i + 2], 0, s[i + 3]);
                        else
                            pen.Curve(s[i], side, s[i + 1], s[i + 2], s[i + 3], 0);
                    }
                    break;
                case 30 or 31:
                    for (bool flat = code == 31; i + 3 < s.Count; i += 4, flat = !flat)
                    {
                        float last = s.Count - i == 5 ? s[i + 4] : 0;
                        if (flat)
                            pen.Curve(s[i], 0, s[i + 1], s[i + 2], last, s[i + 3]);
                        else
                            pen.Curve(0, s[i], s[i + 1], s[i + 2], s[i + 3], last);
                    }
                    break;
                case 10 or 29:
                    var parts = code == 10 ? _own : _shared;
                    int which =
                        (int)s[^1]
                        + (
                            parts.Length < 1240 ? 107
                            : parts.Length < 33900 ? 1131
                            : 32768
                        );
                    s.RemoveAt(s.Count - 1);
                    if (!Run(parts[which], pen))
                        return false;
                    continue;
                case 11:
                    return true;
                case 14:
                    return false;
                default:
                    throw new NotSupportedException("Letter command " + code + " " + _file[at]);
            }
            s.Clear();
        }
        return true;
    }
}
