/*
 * Notes the game clock at the start and compares it in each tick, so even a wait of zero seconds
 * ends in a tick, not in the start.
 */
using Engine;

namespace Game;

/// <summary>Waits for so much game time.</summary>
public sealed class WaitUntilSecondsCommand(Action finished, float seconds) : CommandBase(finished)
{
    private double _startTime;

    public override void StartCommand() => _startTime = Clock.Now;

    public override void Tick()
    {
        if (Clock.Now >= _startTime + seconds)
            Finish();
    }
}
