/*
 * Drives the hints of the loading screen by hand: a controller is built from the game data, bound
 * to a small panel, and judged by the text that appears there. Which groups are unlocked depends
 * on the saved lessons, so a test that needs them writes the save before it builds the controller.
 * Time passes only through Run, which pairs each frame with a Tick.
 */
using Data.Snapshots;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Loading;

public sealed class HintTests : ScreenTest
{
    private readonly HintsPanel _panel;

    public HintTests()
    {
        // One node serves as both background and place of the text, as only the label is read.
        var text = new Rect("Text", Front);
        _panel = text.Add(new HintsPanel { HintBg = text, HintText = text.Add(new Label()) });
    }

    [Fact]
    public void EveryGroupComesOnceBeforeAnyComesAgain()
    {
        // On a first start the opening hint is fixed, so it can be named here.
        var hints = Hints(firstStart: true);
        hints.ShowFirstHint();
        Assert.Equal(LocalizationController.Localize("Game0"), _panel.HintText.Text);
        for (int round = 0; round < 5; round++)
        {
            // Sorted, because the order within a round is free. The opening Game0 does not count:
            // the first round brings a Game hint all the same.
            var shown = Enumerable.Range(0, 3).Select(_ => Next(hints)).Order();
            Assert.Equal(["Build", "Game", "Lore"], shown);
        }
    }

    [Fact]
    public void HintsFollowOneAnotherAndWaitForTheirTime()
    {
        var hints = Hints(firstStart: false);
        hints.ShowFirstHint();
        Assert.True(hints.IsFirstHintShowing);
        hints.SetCanTick(true);
        string first = _panel.HintText.Text;
        // The hint must still stand after 4.5 seconds and be gone after about 5.5, so the change
        // falls in between.
        Run(hints, 4.5);
        Assert.Equal(first, _panel.HintText.Text);
        Run(hints, 1);
        Assert.NotEqual(first, _panel.HintText.Text);
    }

    /// <summary>
    /// A lesson must be finished and no longer active to count. Stock then opens two groups at
    /// once, while the same lesson still active opens none.
    /// </summary>
    [Theory]
    [InlineData("Stock", true, false, "Rewards Orders")]
    [InlineData("Stock", true, true, "")]
    [InlineData("Water", false, false, "")]
    [InlineData("Derby", true, false, "Rizozor")]
    public void FinishedLessonsUnlockTheirHints(string lesson, bool finished, bool active, string unlocked)
    {
        // The using ends with this one statement, so the database is closed before the controller
        // below is made.
        using (var saves = new DataBaseController())
            new DbValue<BaseSnapshots<TutorialSnapshot, string>?>(saves, "TutorialSnapshots").Save(
                new()
                {
                    Snapshots =
                    [
                        new()
                        {
                            ID = lesson,
                            IsFinished = finished,
                            IsActive = active,
                        },
                    ],
                }
            );
        var hints = Hints(firstStart: false);
        hints.UpdateHintGroups();
        // The names join in the order of this array, not in that of unlocking; with nothing
        // unlocked the result is an empty string.
        Assert.Equal(
            unlocked,
            string.Join(
                ' ',
                new[] { "Machines", "Rewards", "Orders", "Managers", "Rizozor", "Garage" }.Where(group =>
                    hints.GetHintGroupByID(group)!.IsUnlocked
                )
            )
        );
    }

    /// <summary>
    /// Makes a new controller at each call, but each of them writes to the same panel.
    /// </summary>
    private LoadScreenHintsController Hints(bool firstStart)
    {
        var hints = new LoadScreenHintsController(
            GameDataBase.Load<LoadGameData>(GameDataBase.LoadGameDataName).PrepareContainer<HintsDataContainer>(),
            firstStart
        );
        hints.SetHintsPanel(_panel);
        return hints;
    }

    /// <summary>The group of the next hint: those that it leaves over are still to come.</summary>
    private string Next(LoadScreenHintsController hints)
    {
        hints.ShowNextHint();
        // Finds the group by its text: for each group the hints 0 to 8, such as Build3, are
        // translated and compared with the label. Numbers that a group lacks give null and are
        // skipped. Single fails when no group matches, or when two share the text.
        return new[] { "Build", "Lore", "Game" }.Single(group =>
            Enumerable
                .Range(0, 9)
                .Any(number =>
                    hints.GetHintGroupByID(group)!.GetHintByID(group + number) is { } hint
                    && LocalizationController.Localize(hint.ID) == _panel.HintText.Text
                )
        );
    }

    private void Run(LoadScreenHintsController hints, double seconds)
    {
        // Steps by the length of a frame, so the time that passes may exceed the wanted seconds by
        // a part of one frame.
        for (double time = 0; time < seconds; time += Host.FrameTime)
        {
            Game.Frames();
            hints.Tick();
        }
    }
}
