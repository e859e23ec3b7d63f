namespace Game;

/// <summary>Sends resting cars to work whenever there may be something new to do.</summary>
public interface IWorkController
{
    void ResetWork();
    void LoadWork();
}
