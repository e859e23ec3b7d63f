using Engine;

namespace Game;

/// <summary>A bar in one of three forms: a fill that is cut off, one that grows with round ends, or a slider.</summary>
public sealed class ProgressBar : Component
{
    private const float RoundEnd = 0.85f;
    private float _barParentWidth = -1, _minOffsetX;
    private bool _isInit;
    public Image? FillImg { get; init; }
    public Rect? BarParent { get; init; }
    public Slider? Slider { get; init; }
    public Label? Text { get; init; }

    protected override void OnCreated() => Prepare();

    /// <summary>Grows from the left by moving its right edge.</summary>
    public void SetBarImg(float curr, float max)
    {
        Prepare();
        if (FillImg is not { Node: Rect fill }) return;
        fill.Active = curr > 0;
        if (curr <= 0) return;
        if (_barParentWidth < 0) _barParentWidth = (BarParent?.Width ?? 0) - RoundEnd * fill.Height;
        fill.InsetMax = new(Math.Min((1 - curr / max) * -_barParentWidth, -_minOffsetX), fill.InsetMax.Y);
    }

    public void SetValueImg(float value, float maxValue, bool rise) => SetProgressFillAmount(rise ? value / maxValue : 1 - value / maxValue);

    public void SetProgressFillAmount(float fillAmount)
    {
        if (FillImg.Exists()) FillImg.Fill = fillAmount;
    }

    public void SetValueSlider(float value, float maxValue)
    {
        if (Slider.Exists()) Slider.Value = value / maxValue;
    }

    public void SetValueText(string loadingText)
    {
        if (Text.Exists()) Text.Text = loadingText;
    }

    private void Prepare()
    {
        if (_isInit || FillImg is not { Node: Rect fill }) return;
        (_isInit, _minOffsetX) = (true, fill.InsetMin.X);
    }
}

/// <summary>A bar whose fill keeps its round end: it appears at a threshold and grows from there.</summary>
public sealed class ProgressBarRound : Component
{
    private bool _isInit;
    private float _minOffsetMaxX;
    public Rect? FillRect { get; init; }
    /// <summary>The fill's right inset at no progress.</summary>
    public float MinOffsetMaxX { get => _minOffsetMaxX; init => _minOffsetMaxX = value; }
    public float VisibilityTreshold { get; init; }
    public float MinX => -_minOffsetMaxX;

    protected override void OnCreated() => Init();

    public void Init()
    {
        if (_isInit) return;
        (_isInit, _minOffsetMaxX) = (true, MathF.Abs(_minOffsetMaxX));
    }

    public void SetProgress(float progress)
    {
        if (!FillRect.Exists()) return;
        Init();
        FillRect.Active = progress >= VisibilityTreshold;
        if (!FillRect.Active) return;
        float t = VisibilityTreshold == 1 ? 0 : Math.Clamp((Math.Max(progress, 0) - VisibilityTreshold) / (1 - VisibilityTreshold), 0, 1);
        FillRect.InsetMax = new(_minOffsetMaxX * (t - 1), 0);
    }
}

/// <summary>A button with a value and a fill of its own.</summary>
public sealed class ButtonWithProgressBar : Component
{
    public required Button Button { get; init; }
    public Label? ButtonValueText { get; init; }
    public Image? FillImage { get; init; }

    public void UpdateProgressValue(string text, float progress)
    {
        if (ButtonValueText.Exists()) ButtonValueText.Text = text;
        if (FillImage.Exists()) FillImage.Fill = progress;
    }
}

public enum OprderStates { Gathering, Load, Completed }

/// <summary>Shown in one state of an order.</summary>
public sealed record GOByStates(OprderStates State, Node Go);

/// <summary>A button that follows an order; only a load can be pressed.</summary>
public sealed class ButtonWithStates : Component
{
    public required Button Button { get; init; }
    public required IReadOnlyList<GOByStates> GoByStates { get; init; }
    public Signal onClick => Button.Clicked;

    public void SetState(OprderStates state)
    {
        foreach (var (own, go) in GoByStates) go.Active = own == state;
        Button.Interactable = state == OprderStates.Load;
    }
}

/// <summary>Time that is left, with a clock before it if wanted.</summary>
public sealed class SimpleTimer : Component
{
    public required Label TimeText { get; init; }
    public bool UseSprite { get; init; }
    public Enums.TMPSpriteType SpriteType { get; init; }
    public bool LongText { get; init; }

    /// <summary>Hides the text when no time is left.</summary>
    public void SetTime(long current, string? additionalText, bool showSeconds, TimeFormatter.TimeType timeType)
    {
        TimeText.Node.Active = current > 0;
        if (current > 0) SetText(current, additionalText, showSeconds, timeType);
    }

    public void SetText(long current, string? additionalText, bool showSeconds, TimeFormatter.TimeType timeType)
    {
        string before = string.IsNullOrEmpty(additionalText) ? "" : additionalText + " ";
        if (UseSprite) before += Enums.TMPSprite[SpriteType] + "  ";
        TimeText.Text = before + (LongText ? TimeFormatter.CreateLongTimeText(current, timeType, showSeconds, -1) : TimeFormatter.CreateTimeText(current, timeType, showSeconds, -1, true));
    }
}

/// <summary>Marks a view that shows a property.</summary>
public sealed class PropertyValue : Component;
