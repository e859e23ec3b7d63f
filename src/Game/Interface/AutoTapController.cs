using Engine;

namespace Game;

/// <summary>Counts the ever shorter times between the purchases of one hold.</summary>
public sealed class AutoTapController : IInit, IAutoTap, IGetControllers
{
    private const float SmallestShare = 0.2f;
    private AutoTapSoftMoneyButton? _currentButton;
    private int _tapCount, _maxTapCount;
    private float _baseCd, _intervalBase, _currentCd;

    public bool IsTapping { get; private set; }

    public void GetControllers(IGetController getHolder) { }

    public void Init() => (_baseCd, _intervalBase, _maxTapCount) = (0.2f, 0.2f, 10);

    public void OnTap(AutoTapSoftMoneyButton button)
    {
        if (!button.CanPress) return;
        _currentCd -= Clock.Delta;
        IsTapping = true;
        if (_currentCd > 0) return;
        if (button != _currentButton)
        {
            if (_currentButton.Exists()) _currentButton.SetAutoTapState(false); // else it would stay switched off
            _currentButton = button;
            button.SetAutoTapState(true);
        }
        _tapCount++;
        _currentCd = _intervalBase * Math.Max(SmallestShare, 1 - (float)_tapCount / _maxTapCount);
        button.ImitateClick();
    }

    public void OnPointerUp()
    {
        (IsTapping, _tapCount, _currentCd) = (false, 0, _baseCd);
        if (_currentButton.Exists()) _currentButton.SetAutoTapState(false);
        _currentButton = null;
    }
}
