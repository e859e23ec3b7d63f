using Engine;

namespace Game;

/// <summary>Fits all canvases of its scene to the screen's width on tall screens, else to its height.</summary>
public sealed class FixCanvasScaler : Component
{
    protected override void OnCreated()
    {
        float ratio = (float)Screen.Height / Screen.Width;
        foreach (var canvas in Scenes.Shown<Canvas>())
        {
            if (canvas.Node.Scene == Node.Scene)
                canvas.Match = ratio >= 16 / 9d ? 0 : 1;
        }
    }
}

public enum PaddingOption
{
    Bottom,
    Top,
    TopAndBottom,
}

/// <summary>Leaves room in a layout for the screen's cut-outs.</summary>
public sealed class UIHairLayoutGroupPadding : Component
{
    public required Flow Group { get; init; }
    public PaddingOption PaddingOption { get; init; }
    public bool Minus { get; init; }
    public bool Half { get; init; }

    protected override void OnStarted()
    {
        float room = Screen.Height - Screen.Safe.Height;
        if (room <= 0)
            return;
        float each =
            (Minus ? -room : room) * (Half ? 0.5f : 1) * (PaddingOption == PaddingOption.TopAndBottom ? 0.5f : 1);
        var padding = Group.Padding;
        if (PaddingOption != PaddingOption.Top)
            padding = padding with { Bottom = padding.Bottom + MathF.Truncate(each) };
        if (PaddingOption != PaddingOption.Bottom)
            padding = padding with { Top = padding.Top + MathF.Truncate(each) };
        Group.Padding = padding;
    }
}

/// <summary>Switches between two qualities of the picture.</summary>
public sealed class QualityController : Component
{
    private int _qualitySetting = 1;

    public void ChangeQuality() => Screen.Quality = _qualitySetting = _qualitySetting == 1 ? 0 : 1;
}
