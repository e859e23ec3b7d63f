/*
 * Plays a short celebration on a piece of interface. Cheer builds a light and a set of crumbs as
 * siblings of the target and returns a ClipPlayer whose clip drives everything from one number,
 * share, which runs from 0 to 1. CrumbsIn makes the crumbs and Throw places them for a given
 * share; both are public, so another animation can use them, CrumbsIn first. Throw keeps no state
 * between calls.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>For moments that should be felt, and need no tap.</summary>
public static partial class Kit
{
    private const float CheerSeconds = 0.9f;
    private const float LargestSwell = 70;
    private const int Crumbs = 12;
    private const float CrumbSize = 42;

    /// <summary>It jumps once and throws crumbs when the player that comes back is played; the others only swell.</summary>
    public static ClipPlayer Cheer(Rect what, float reach, params Rect[] others)
    {
        var behind = Beside("Light", what);
        // Taking the target's index puts the light behind it, while the crumbs' holder is added
        // last and lies in front.
        behind.Index = what.Index;
        var light = Icon(Box("Rays", behind, Middle, 0, 0, 3 * reach, 3 * reach), "Kit/Rays", Colours.Highlight, 0);
        var place = Beside("Cheer", what);
        // Caps the growth at 70 units for wide things: a width of 350 gives 0.2, and below about
        // 155 the 0.45 holds.
        float swell = Math.Min(0.45f, LargestSwell / what.Width);
        var crumbs = CrumbsIn(Box("Middle", place, Middle, 0, 0, 0, 0));
        return place.Add(
            new ClipPlayer
            {
                Default = new(
                    "Cheer",
                    CheerSeconds,
                    (_, share) =>
                    {
                        // One and a half waves that die away: about 0.69 at share 1/6, -0.25 at
                        // 1/2, and 0 at the end, so scale and angle finish at 1 and 0 whatever
                        // they were before.
                        float swing = MathF.Sin(share * MathF.Tau * 1.5f) * (1 - share) * (1 - share);
                        what.LocalScale = new(1 + swell * swing);
                        what.LocalAngles = new(0, 0, 26 * swell * swing);
                        foreach (var other in others)
                            other.LocalScale = new(1 + 0.22f * swing);
                        light.Colour = light.Colour with { A = MathF.Sin(share * MathF.PI) };
                        light.Node.LocalAngles = new(0, 0, -60 * share);
                        Throw(crumbs, share, reach);
                    }
                ),
            }
        );
    }

    /// <summary>Of the same place and size.</summary>
    private static Rect Beside(string name, Rect what) =>
        new(name, what.Parent)
        {
            AnchorMin = what.AnchorMin,
            AnchorMax = what.AnchorMax,
            Pivot = what.Pivot,
            Offset = what.Offset,
            Extra = what.Extra,
        };

    /// <summary>Bits of paper in the colours of the goods, hidden until they are thrown.</summary>
    public static Rect[] CrumbsIn(Node middle)
    {
        uint[] colours = [Colours.Wheat, Colours.Eggs, Colours.Cane, Colours.Milk];
        return
        [
            .. Enumerable
                .Range(0, Crumbs)
                .Select(i =>
                {
                    var crumb = new Rect("Crumb", middle) { Extra = new(CrumbSize), Active = false };
                    Icon(crumb, "Kit/Crumb", colours[i % colours.Length]);
                    return crumb;
                }),
        ];
    }

    /// <summary>In all directions, so far at least; they shrink on the way.</summary>
    public static void Throw(Rect[] crumbs, float share, float reach)
    {
        for (int i = 0; i < crumbs.Length; i++)
        {
            // Both ends hide the crumbs, so a last call with share 1 clears them away.
            crumbs[i].Active = share is > 0 and < 1;
            if (!crumbs[i].Active)
                continue;
            // Shifts each crumb by up to half a step from even spacing: with 12 crumbs, number 2
            // flies at 2.5 steps, or 75 degrees.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.25f * (i * 7 % 5 - 2)) / crumbs.Length);
            // Distances run from 1 to 1.375 times reach, by i % 4.
            float away = reach * (1 + 0.125f * (i * 5 % 4)) * Ease.OutQuad(share);
            crumbs[i].LocalPosition = new Vector3(cos, sin, 0) * away;
            crumbs[i].LocalAngles = new(0, 0, (i % 2 * 2 - 1) * 300 * share);
            // Full size until half way, then down to nothing: 0.5 at share 0.75.
            crumbs[i].LocalScale = new(Math.Min(1, 2 - 2 * share));
        }
    }
}
