/*
 * Turns a glyph into a signed distance field. Read flattens the curves into short lines in font
 * units; Distances scales these onto a grid of texels and gives each texel its distance to the
 * nearest line, with the sign taken from a winding count. The outlines must stay closed between
 * the two steps, or that count goes wrong along whole rows.
 */
using System.Numerics;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine;

/// <summary>Shapes of letters.</summary>
internal static class Outlines
{
    private const int Steps = 8; // straight pieces of a curve

    /// <summary>Closed outlines as short lines, in the font's units.</summary>
    public static unsafe List<(Vector2, Vector2)> Read(stbtt_fontinfo font, int glyph)
    {
        var lines = new List<(Vector2, Vector2)>();
        var at = Vector2.Zero;
        void Line(Vector2 to)
        {
            // Pieces without length are dropped, since Distances divides by the squared length of
            // a line.
            if (to != at)
                lines.Add((at, to));
            at = to;
        }

        stbtt_vertex* points;
        int count = stbtt_GetGlyphShape(font, glyph, &points);
        foreach (var point in new ReadOnlySpan<stbtt_vertex>(points, count))
        {
            var to = new Vector2(point.x, point.y);
            if (point.type == STBTT_vmove)
                at = to;
            else if (point.type == STBTT_vline)
                Line(to);
            else
            {
                Vector2 from = at,
                    a = new(point.cx, point.cy),
                    b = new(point.cx1, point.cy1);
                for (int i = 1; i < Steps; i++)
                {
                    float t = i / (float)Steps,
                        s = 1 - t;
                    Line(from * (s * s * s) + a * (3 * s * s * t) + b * (3 * s * t * t) + to * (t * t * t));
                }
                Line(to);
            }
        }
        stbtt_FreeShape(font, points);
        return lines;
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
        // Squares are compared and the root is taken at the end. Starting at the cap leaves texels
        // beyond reach at plus or minus reach; with no lines all of them end at -reach.
        Array.Fill(found, reach * reach);
        foreach (var line in lines)
        {
            // Taking off half a texel puts the middles on whole numbers: that of texel 3, at 3.5,
            // becomes 3.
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
                // Only one end counts as on its row: a line from Y 2 to 5 crosses rows 2, 3 and 4,
                // so a corner between two rising lines counts once. Level lines are skipped too,
                // which keeps way.Y from being 0 below.
                if (a.Y <= y == b.Y <= y)
                    continue;
                float cross = a.X + way.X * (y - a.Y) / way.Y;
                // Starts at 0 and not at the box, since texels far from the line need the count as
                // well. A hole that runs the other way cancels its surroundings: 1 - 1 = 0,
                // outside.
                for (int x = 0; x < width && x < cross; x++)
                    turns[y * width + x] += b.Y > a.Y ? 1 : -1;
            }
        }
        for (int i = 0; i < found.Length; i++)
            found[i] = MathF.Sqrt(found[i]) * (turns[i] != 0 ? 1 : -1);
        return found;
    }
}
