/*
 * Checks when the callback given to StartupWindow.Show runs: held back while the shown window or
 * its replacement is open, at once when the window refuses to open.
 */
using Game;
using Xunit;

namespace Tests.Progression;

public sealed class StartupWindowTests() : TownTest(1)
{
    private int _wentOn;

    [Fact]
    public void AReplacedWindowHoldsTheQueueUntilNoneIsOpen()
    {
        ReachTown();
        StartupWindow.Show(ViewHolder.GetView<SettingsWindow>(), () => _wentOn++);
        Game.Run(0.5);
        var other = ViewHolder.GetView<BuildingsWindow>()!;
        other.Activate();
        Game.Run(1);
        Assert.Equal(0, _wentOn);
        other.Close();
        Game.Run(1);
        Assert.Equal(1, _wentOn);
    }

    [Fact]
    public void AWindowThatRefusesDoesNotHoldTheQueue()
    {
        ReachTown();
        var window = ViewHolder.GetView<SettingsWindow>()!;
        window.ForbidOpen(true);
        StartupWindow.Show(window, () => _wentOn++);
        // No frame has run since Show, so the callback must have come from inside that call.
        Assert.Equal(1, _wentOn);
    }
}
