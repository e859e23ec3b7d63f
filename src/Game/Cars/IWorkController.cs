namespace Game;

/// <summary>Sends resting cars to work whenever there may be something new to do.</summary>
public interface IWorkController
{
    void ResetWork();
    void LoadWork();

    /// <summary>
    /// Something passed from one owner to another, or a car has gone on to its next task. When the frame ends, all that
    /// takes part is saved together.
    /// </summary>
    void SaveWork();
}
