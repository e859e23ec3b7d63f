namespace Engine;

/// <summary>
/// The play money that the local store takes, in cents. The firm pays its owner by the minute in which the town runs
/// before his eyes: no clock of the computer can add to it.
/// </summary>
public sealed class Purse
{
    internal const int First = 500;
    internal const int Full = 6000;
    private const int EachMinute = 5;
    private const float LongestFrame = 0.1f;

    private float _seconds;

    public int Cents { get; set; } = First;

    /// <summary>Minutes of play until this can be paid.</summary>
    public int MinutesUntil(int cents) => Math.Max(0, (cents - Cents + EachMinute - 1) / EachMinute);

    /// <summary>Counts a frame, and returns the cents that are due with it.</summary>
    internal int Work(float seconds)
    {
        _seconds += Math.Min(seconds, LongestFrame);
        if (_seconds < 60)
            return 0;

        _seconds -= 60;
        return Math.Min(EachMinute, Full - Cents);
    }
}
