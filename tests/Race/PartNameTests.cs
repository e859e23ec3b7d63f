/*
 * Puts each part name and rival text into the race window in each language and gathers the layout
 * faults that Ui.Faults finds. The panels are opened once, then refilled for each part before the
 * window is measured.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Race;

public sealed class PartNameTests : GameTest
{
    [Fact]
    public void EveryPartAndRivalFitsItsPlacesInEveryLanguage()
    {
        var window = Gallery.Show("Windows/Derby/Choice").GetBelow<BattleRacePanel>()!;
        window.ItemsPanel.OpenInstant();
        window.OpenBossPanel();
        window.ActivateStatsWindow(isPlayer: false);
        Game.Run(0.5);
        string[] parts = [.. Assets.Require<SpriteHolderbyId>(CarRaceController.PartPicturesPath).Sprites.Keys];
        string[] rivals = [.. Enumerable.Range(1, 12).Select(number => $"{number}"), "extra"];
        // A set, so a fault that returns with many parts is listed once, and the test fails at the
        // end with the whole list.
        HashSet<string> faults = [];
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            foreach (var (i, name) in parts.Index())
            {
                var part = new Item(ItemType.Fender, new(name), 2, null, 1, 5, ItemRarity.Rare, "66");
                window.ItemsHolder.UpdateItem(part);
                window.SelectItemPanel.Set(part, part, powerChange: 0);
                // Thirteen rivals take turns beside the parts: index 13 shows rival 1 again.
                window.SetBossView(new() { Id = rivals[i % rivals.Length] }, 0);
                window.ActivateStatsWindow(isPlayer: false);
                faults.UnionWith(Ui.Faults(window.Node));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
