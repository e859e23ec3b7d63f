using Engine;

namespace Game;

/// <summary>Shown for a video that was watched, or for one that wasn't yet.</summary>
public sealed record ChestMark(Node WatchedMark, Node UnwatchedMark)
{
    public void SetWatched(bool watched)
    {
        WatchedMark.Active = watched;
        UnwatchedMark.Active = !watched;
    }
}
