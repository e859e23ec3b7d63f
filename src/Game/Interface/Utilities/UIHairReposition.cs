/*
 * Adjusts a rect once, when it starts, to the safe area of the screen. A full-screen window gets
 * anchors that match that area, while other parts are shifted vertically by the height the
 * cut-outs take, and can be made shorter too.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps a part of the interface off the screen's cut-outs.</summary>
public sealed class UIHairReposition : Component
{
    public bool IsFullScreenWindow { get; init; } = true;
    public bool Half { get; init; }
    public bool Minus { get; init; }
    public bool SizeDelta { get; init; }
    public bool HalfSizeDelta { get; init; }

    protected override void OnStarted()
    {
        var own = (Rect)Node;
        var safe = Screen.Safe;
        if (IsFullScreenWindow)
        {
            if (ViewHolder.GetView<MainCanvas>() is not { } main)
                return;
            var canvas = ((Rect)main.Canvas.Node).OnScreen;
            // Anchors are fractions of the canvas: a safe area that begins at 100 on a canvas 2000
            // high gives 0.05.
            own.AnchorMin = new(safe.X / canvas.Width, safe.Y / canvas.Height);
            own.AnchorMax = new((safe.X + safe.Width) / canvas.Width, (safe.Y + safe.Height) / canvas.Height);
            own.InsetMin = Vector2.Zero;
            own.InsetMax = Vector2.Zero;
            return;
        }
        float room = Screen.Height - safe.Height;
        if (room <= 0)
            return;
        // A room of 100 with Half set changes the offset by -50, or by +50 with Minus.
        own.Offset += new Vector2(0, room * (Half ? 0.5f : 1) * (Minus ? 1 : -1));
        if (SizeDelta)
            own.Extra -= new Vector2(0, room * (HalfSizeDelta ? 0.5f : 1));
    }
}
