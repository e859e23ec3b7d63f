/*
 * Taps the garage button in the first town, where the garage is still closed, and expects the race
 * announcement to open while no garage view exists.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Garage;

public sealed class BoardedGarageTests() : TownTest(town: 1)
{
    [Fact]
    public void TheLockedButtonAnnouncesTheDerby()
    {
        ReachTown();
        Game.Run(1);
        var button = ViewHolder.GetView<OpenGarageButton>()!;
        button.Indication!.Active = true; // the first finds may come before the garage opens
        Assert.False(button.Indication.Get<Image>()!.Enabled);
        Game.Tap(button);

        Assert.IsType<RaceAnnouncementWindow>(ViewHolder.CurrentPanel);
        Assert.Null(Get<IGarageController>().GarageView);
    }
}
