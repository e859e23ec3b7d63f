/*
 * Turns a held button into a series of purchases. OnTap is to be called repeatedly during the
 * hold: it counts the wait down by the frame's time, buys when it runs out and sets a shorter one;
 * OnPointerUp ends the hold and restores the first wait.
 */
using Engine;

namespace Game;

/// <summary>Counts the ever shorter times between the purchases of one hold.</summary>
public sealed class AutoTapController : IInit, IAutoTap, IGetControllers
{
    private const float SmallestShare = 0.2f;
    private AutoTapSoftMoneyButton? _currentButton;
    private int _tapCount;
    private int _maxTapCount;
    private float _baseCd;
    private float _intervalBase;
    private float _currentCd;

    public bool IsTapping { get; private set; }

    public void GetControllers(IGetController getHolder) { }

    public void Init()
    {
        _baseCd = 0.2f;
        _intervalBase = 0.2f;
        _maxTapCount = 10;
    }

    public void OnTap(AutoTapSoftMoneyButton button)
    {
        // A button that can't be pressed stops the countdown too, not only the purchase.
        if (!button.CanPress)
            return;
        _currentCd -= Clock.Delta;
        IsTapping = true;
        if (_currentCd > 0)
            return;
        if (button != _currentButton)
        {
            if (_currentButton.Exists())
                _currentButton.SetAutoTapState(false); // else it would stay switched off
            _currentButton = button;
            // Must come before ImitateClick, since the button plays its imitated press only while
            // it is marked as driven.
            button.SetAutoTapState(true);
        }
        _tapCount++;
        // After the 1st purchase the wait is 0.2 * 0.9 = 0.18 s; from the 8th on the share stays
        // at 0.2, giving 0.04 s. The cast avoids an integer division, which would yield 0 up to
        // the 9th.
        _currentCd = _intervalBase * Math.Max(SmallestShare, 1 - (float)_tapCount / _maxTapCount);
        button.ImitateClick();
    }

    public void OnPointerUp()
    {
        IsTapping = false;
        _tapCount = 0;
        _currentCd = _baseCd;
        if (_currentButton.Exists())
            _currentButton.SetAutoTapState(false);
        _currentButton = null;
    }
}
