/*
 * Draws progress in whichever parts are present: an image cut by its fill amount, an image resized
 * by its right inset, a slider and a text. Missing parts are skipped.
 */
using Engine;

namespace Game;

/// <summary>A bar in one of three forms: a fill that is cut off, one that grows with round ends, or a slider.</summary>
public sealed class ProgressBar : Component
{
    private const float RoundEnd = 0.85f;
    private float _barParentWidth = -1;
    private float _minOffsetX;
    private bool _isInit;
    public Image? FillImg { get; init; }
    public Rect? BarParent { get; init; }
    public Slider? Slider { get; init; }
    public Label? Text { get; init; }

    protected override void OnCreated() => Prepare();

    /// <summary>Grows from the left by moving its right edge.</summary>
    public void SetBarImg(float curr, float max)
    {
        // A caller may come before OnCreated, and the left inset must be known first.
        Prepare();
        if (FillImg is not { Node: Rect fill })
            return;
        fill.Active = curr > 0;
        if (curr <= 0)
            return;
        // Measured at the first positive value and then kept. A parent 200 wide and a fill 20 high
        // give 200 - 17 = 183.
        if (_barParentWidth < 0)
            _barParentWidth = (BarParent?.Width ?? 0) - RoundEnd * fill.Height;
        // With 183 and a left inset of 4, a value of 25 of 100 gives -137.25; a full bar gives -4,
        // so the right end keeps the left end's margin.
        fill.InsetMax = new(Math.Min((1 - curr / max) * -_barParentWidth, -_minOffsetX), fill.InsetMax.Y);
    }

    /// <summary>
    /// Not rising, 30 of 100 fills 0.7 instead of 0.3.
    /// </summary>
    public void SetValueImg(float value, float maxValue, bool rise) =>
        SetProgressFillAmount(rise ? value / maxValue : 1 - value / maxValue);

    public void SetProgressFillAmount(float fillAmount)
    {
        if (FillImg.Exists())
            FillImg.Fill = fillAmount;
    }

    public void SetValueSlider(float value, float maxValue)
    {
        if (Slider.Exists())
            Slider.Value = value / maxValue;
    }

    public void SetValueText(string loadingText)
    {
        if (Text.Exists())
            Text.Text = loadingText;
    }

    private void Prepare()
    {
        if (_isInit || FillImg is not { Node: Rect fill })
            return;
        _isInit = true;
        _minOffsetX = fill.InsetMin.X;
    }
}
