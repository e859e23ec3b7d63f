using Engine;

namespace Game;

/// <summary>The wait for a gift. It may be set in every frame, and builds a text only for a new one that is seen.</summary>
public sealed class Countdown : Component
{
    private ShownSeconds _shown;
    private long _seconds;

    public required Label Text { get; init; }
    public string Sign { get; init; } = "<sprite=0>";

    /// <summary>The time as it is shown: from an hour on, without seconds.</summary>
    public static long AsShown(long seconds) =>
        seconds < TimeFormatter.HOUR ? seconds : seconds - seconds % TimeFormatter.MINUTE;

    public void Set(long seconds)
    {
        _seconds = AsShown(seconds);
        if (Node.ActiveInTree)
            Write();
    }

    protected override void OnShown() => Write();

    private void Write()
    {
        if (_shown.Changes(_seconds))
            Text.Text = Sign + TimeFormatter.CreateTimeText(_seconds, TimeFormatter.TimeType.Hours, false, -1, true);
    }
}
