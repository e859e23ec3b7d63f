namespace Game;

/// <summary>Counts the ever shorter times between the purchases of one hold.</summary>
public sealed class AutoTapController : IInit, IGetControllers, IAutoTap
{
    public bool IsTapping => false;

    public void GetControllers(IGetController getHolder) { }
    public void Init() { }

    public void OnTap(AutoTapSoftMoneyButton button) { }
    public void OnPointerUp() { }
}
