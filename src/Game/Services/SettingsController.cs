namespace Game;

/// <summary>Settings, and the letter to those who help.</summary>
public sealed class SettingsController : IGetControllers, IInit, ISendSupportEmail
{
    public void GetControllers(IGetController getHolder) { }
    public void Init() { }

    public void OpenSupportEmailForm(bool isRateUs) { }
}
