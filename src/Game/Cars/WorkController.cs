namespace Game;

/// <summary>Sends resting cars to work whenever there may be something new to do.</summary>
public sealed class WorkController : IGetControllers, IInit, IWorkController
{
    public void GetControllers(IGetController getHolder) { }
    public void Init() { }

    public void ResetWork() { }
    public void LoadWork() { }
}
