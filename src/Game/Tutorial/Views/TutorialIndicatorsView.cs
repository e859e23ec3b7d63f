using System.Numerics;
using Engine;

namespace Game;

/// <summary>The hand that shows what to press. It takes the tap itself; everything else is out of reach meanwhile.</summary>
public sealed class TutorialIndicatorsView : Component
{
    public enum HandAnchor
    {
        Center,
        TopRight,
        BottomLeft,
        TopLeft,
        BottomRight,
        TopCenter,
        BottomCenter,
    }

    public const float FromBottomLeftCornerAngle = 0;
    public const float FromTopLeftCornerAngle = -90;
    public const float FromTopRightCornerAngle = 180;
    public const float FromBottomRightCornerAngle = 90;

    /// <summary>In the order in which the hand gives way to the screen's edges.</summary>
    private static readonly float[] Turns = [0, -90, 90, 180];
    private static readonly Vector2[] AnchorPoints =
    [
        new(0.5f, 0.5f),
        new(1, 1),
        new(0, 0),
        new(0, 1),
        new(1, 0),
        new(0.5f, 1),
        new(0.5f, 0),
    ];

    private float _angle;

    public static Vector2 CenterSize => new(600, 600);

    public required TutorialTapPanel TutorialTapPanel { get; init; }

    /// <summary>
    /// A sheet behind the dialogue and the hand. It swallows clicks and the wheel from a lesson's start to its end.
    /// </summary>
    public required Node Shield { get; init; }

    /// <summary>As large as what is pointed at.</summary>
    public required Rect Root { get; init; }

    /// <summary>Its upper right corner is the fingertip.</summary>
    public required Rect Hand { get; init; }
    public required Rect Effect { get; init; }

    /// <summary>Fills the root.</summary>
    public required Button ClickButton { get; init; }
    public required TutorialPointerEventsDetector? PointerEventsDetector { get; init; }

    /// <summary>The element under the hand; none when it points at a place.</summary>
    public Rect? Target { get; private set; }

    /// <summary>The scene is over, and with it a lesson that was still running.</summary>
    public Signal Destroyed { get; } = new();

    public void ShowTutorialHand(Rect target, float angle)
    {
        Target = FindUnstrechedRect(target);
        Show(angle);
    }

    public void ShowTutorialHand(HandAnchor anchor, Vector2 position, float angle, Vector2 areaClickSize)
    {
        Target = null;
        if (Enum.IsDefined(anchor))
        {
            Root.AnchorMin = AnchorPoints[(int)anchor];
            Root.AnchorMax = Root.AnchorMin;
        }
        Root.Offset = position;
        Root.Size = areaClickSize;
        Show(angle);
    }

    public void ShowTutorialHand(Node worldTransform, Camera camera, Vector2 areaClickSize, float angle)
    {
        ShowTutorialHand(HandAnchor.Center, Vector2.Zero, angle, areaClickSize);
        Root.Position = camera.ToScreen(worldTransform.Position) with { Z = 0 };
    }

    public void HideTutorialHand()
    {
        Target = null;
        Root.Active = false;
        TutorialTapPanel.ToggleVisible(false);
    }

    public void SetOnClickListener(Action callback)
    {
        ClickButton.SetOnlyListener(callback);
        PointerEventsDetector?.SetOnPointerDownCallback(null);
        PointerEventsDetector?.SetOnPointerUpCallback(null);
    }

    public void SetAutoTapCallbacks(Action? onAutoTapBegin, Action? onAutoTapEnd, Action onClick)
    {
        if (PointerEventsDetector is null)
        {
            Log.Error("No pointer events catcher attached, abort setting callbacks");
            return;
        }
        SetOnClickListener(onClick);
        PointerEventsDetector.SetOnPointerDownCallback(_ => onAutoTapBegin?.Invoke());
        PointerEventsDetector.SetOnPointerUpCallback(_ => onAutoTapEnd?.Invoke());
    }

    public void EnableEffectAt(Rect target, bool enable)
    {
        if (enable)
            Cover(Effect, FindUnstrechedRect(target));
        Effect.Active = enable;
    }

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnDestroyed() => Destroyed.Raise();

    /// <summary>Windows move, rows close up and the screen is resized while the hand waits.</summary>
    protected override void OnLate()
    {
        if (Root.Active)
            Place();
    }

    /// <summary>What only fills its parent stands for that parent.</summary>
    private static Rect FindUnstrechedRect(Rect rect)
    {
        while (
            rect is { AnchorMin: { X: < 0.01f, Y: < 0.01f }, AnchorMax: { X: > 0.9f, Y: > 0.9f }, Parent: Rect parent }
            && rect.Extra.Length() < 0.01f
        )
            rect = parent;
        return rect;
    }

    private void Show(float angle)
    {
        _angle = angle;
        Place();
        Root.Active = true;
        TutorialTapPanel.ToggleVisible(true);
    }

    private void Place()
    {
        if (Target.Exists())
            Cover(Root, Target);
        Hand.LocalAngles = new(0, 0, FittingAngle());
    }

    private void Cover(Rect cover, Rect target)
    {
        var area = target.OnScreen;
        var low = Node.ToLocal(new(area.X, area.Y, 0));
        var high = Node.ToLocal(new(area.X + area.Width, area.Y + area.Height, 0));
        cover.Size = new(high.X - low.X, high.Y - low.Y);
        cover.LocalPosition = ((low + high) / 2) with { Z = 0 };
    }

    private float FittingAngle()
    {
        var room = ((Rect)Node).Size / 2;
        foreach (float turn in Turns)
        {
            var wrist =
                Root.LocalPosition
                + Vector3.Transform(new Vector3(-Hand.Size, 0), Maths.Turn(new(0, 0, _angle + turn)));
            if (MathF.Abs(wrist.X) <= room.X && MathF.Abs(wrist.Y) <= room.Y)
                return _angle + turn;
        }
        return _angle;
    }
}
