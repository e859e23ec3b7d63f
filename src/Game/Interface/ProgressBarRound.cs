using Engine;

namespace Game;

/// <summary>A bar whose fill keeps its round end: it appears at a threshold and grows from there.</summary>
public sealed class ProgressBarRound : Component
{
    private bool _isInit;
    private float _minOffsetMaxX;
    public Rect? FillRect { get; init; }

    /// <summary>The picture of a bar that is bent into a ring, in place of a fill that grows in width.</summary>
    public Image? Ring { get; init; }

    /// <summary>The fill's right inset at no progress.</summary>
    public float MinOffsetMaxX
    {
        get => _minOffsetMaxX;
        init => _minOffsetMaxX = value;
    }
    public float VisibilityTreshold { get; init; }
    public float MinX => -_minOffsetMaxX;

    protected override void OnCreated() => Init();

    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        _minOffsetMaxX = MathF.Abs(_minOffsetMaxX);
    }

    public void SetProgress(float progress)
    {
        if (Ring.Exists())
            Ring.Fill = Math.Clamp(progress, 0, 1);
        if (!FillRect.Exists())
            return;
        Init();
        FillRect.Active = progress >= VisibilityTreshold;
        if (!FillRect.Active)
            return;
        float t =
            VisibilityTreshold == 1
                ? 0
                : Math.Clamp((Math.Max(progress, 0) - VisibilityTreshold) / (1 - VisibilityTreshold), 0, 1);
        FillRect.InsetMax = new(_minOffsetMaxX * (t - 1), 0);
    }
}
