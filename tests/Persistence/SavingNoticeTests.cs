/*
 * Damages one save file and its copy, restarts the game, and checks that the loss sign names the
 * lost file until the player taps it away.
 */
using Game;
using Xunit;

namespace Tests.Persistence;

public sealed class SavingNoticeTests : ShopTest
{
    [Fact]
    public void WhoeverLosesAPartOfHisGameIsTold()
    {
        // Pending saves are written out first, since a later write could replace the damaged
        // bytes.
        Get<IDataBase>().Flush();
        string name = Path.Combine(Game.Device.Folder, "SaveV3", "sDynamicWeightsSnapshot.sa");
        foreach (string path in new[] { name, name + ".copy" })
        {
            using var file = Game.Device.Files.Create(path);
            file.Write([1, 2, 3]);
        }
        Kill();
        var notice = ViewHolder.GetView<SavingNotice>()!;
        Assert.True(notice.LossSign.ActiveInTree);
        Assert.Equal("sDynamicWeightsSnapshot.sa", notice.LostFile.Text);
        Game.Tap(notice.LossSeen);
        Assert.False(notice.LossSign.ActiveInTree);
        Game.Lines.RemoveAll(line =>
            line.Text.StartsWith("SAVE CONTAINER CREATION EXCEPTION: ", StringComparison.Ordinal)
        );
    }
}
