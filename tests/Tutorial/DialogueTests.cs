/*
 * Checks how tutorial dialogue is laid out, shown and timed. The constructor runs afresh for each
 * test case and opens a window, then hands it to a controller with known timers. Some tests feed
 * the window directly, others go through ShowDialogue and then tap the skip button or let time
 * pass. SecondsUntil drives the controller by hand, so its timings come from the game clock.
 */
using Content;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Tutorial;

public sealed class DialogueTests : ScreenTest
{
    private readonly TutorialDialogueWindow _window;
    private readonly TutorialDialogueController _dialogue;

    public DialogueTests()
    {
        _window = MainWindow.Open<TutorialDialogueWindow>("Windows/Dialogue", Front);
        _window.SetTimeToFade(0.4f);
        _dialogue = new(
            _window,
            new()
            {
                RegularAutoscrollTimer = 4,
                FastAutoscrollTimer = 2,
                SlowAutoscrollTimer = 7,
            }
        );
    }

    /// <summary>
    /// A row of 24 characters, "Tap the field to harvest", stays whole, while " the" would make it
    /// 28 and goes below. A word of 27 letters gets a row to itself, even with an empty one before
    /// it. Spaces before a tag or a full stop are dropped.
    /// </summary>
    [Theory]
    [InlineData("Tap the field to harvest the crop", "Tap the field to harvest<br>the crop")]
    [InlineData("Abcdefghijklmnopqrstuvwxyzz end", "<br>Abcdefghijklmnopqrstuvwxyzz<br>end")]
    [InlineData("The  end .", "The end.")]
    [InlineData("One <br> two <sp> three", "One<br> two  three")]
    [InlineData("Take <sprite index=1> now", "Take<sprite index=1>      now")]
    [InlineData("Twenty letters stand here <sprite=1> ok", "Twenty letters stand <br>here<sprite=1>     ok")]
    public void LinesAreBrokenByCounting(string text, string expected) =>
        Assert.Equal(expected, BubbleLayout.Break(text));

    [Fact]
    public void EveryRowFitsItsBubbleInEveryLanguage()
    {
        // Only a header is handed in, with one column for each language code and no rows under it.
        var tables = DataTool.Tables.Make([
            "key\tplace\t" + string.Join('\t', LanguageInfo.All.Select(language => language.Code)),
        ]);
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            foreach (var row in tables.TutorialDialogueData)
            {
                // Emptied each time, so that Bubbles[0] is the bubble of the present row.
                _window.ClearDialogue();
                _window.SetNext(new(row.DialogueId, row.CharId, -1));
                var bubble = _window.Bubbles[0]!;
                // Text equal to the key would mean that the translation was not found.
                Assert.NotEqual(row.DialogueId, bubble.BubleText.Text);
                Assert.InRange(bubble.BubleText.Text.Split("<br>").Length, 1, 3);
                Assert.True(bubble.CharIconHolder.Active, row.CharId + " has a portrait");
                Assert.Empty(Ui.Faults(bubble.Node));
            }
        }
    }

    [Fact]
    public void SidesChangeWithTheSpeakerAndThePortraitMovesOn()
    {
        _dialogue.ShowDialogue([Row("jack"), Row("jack"), Row("jill"), Row("jack")], closeOnEnd: true);
        // Kept by reference, because its index shifts as newer bubbles come in.
        var first = _window.Bubbles[0]!;
        Game.Tap(_window.SkipButton);
        Assert.False(first.CharIconHolder.Active);
        Assert.False(first.Typing.Node.Active);

        Game.Tap(_window.SkipButton);
        // The newest bubble is at index 0, so this reads jill, jack, jack.
        Assert.Equal([false, true, true], _window.Bubbles.Select(bubble => bubble!.IsLeft));
        Assert.False(_window.Bubbles[1]!.Typing.Node.Active);

        // The fourth bubble pushes the oldest out, which leaves three in view.
        Game.Tap(_window.SkipButton);
        Assert.False(first.Node.Active);
        Assert.Equal(4, _dialogue.DialogueId);
        Assert.Equal(3, _window.Node.AllBelow<TutorialCharView>(hiddenToo: false).Count());

        Game.Tap(_window.SkipButton);
        Assert.True(_dialogue.DialogueIsFinished);
        Assert.False(_window.Activated);
    }

    [Theory]
    [InlineData("fast", 2)]
    [InlineData("slow", 7)]
    [InlineData("NORM", 4)]
    public void ABubbleStaysForItsTime(string showtime, double seconds)
    {
        // With closeOnEnd off the window outlives the dialogue, so its fade can be timed
        // separately below.
        _dialogue.ShowDialogue([Row("jack", showtime)], closeOnEnd: false);
        Assert.Equal(seconds, SecondsUntil(() => _dialogue.DialogueIsFinished), 0.1);

        _dialogue.SetToFadeAll();
        // Twice the 0.4 s that the constructor sets as time to fade.
        Assert.Equal(0.8, SecondsUntil(() => !_window.Activated), 0.1);
    }

    /// <summary>
    /// The first half of the opacity belongs to the bubble and the second to its text: 0.25 gives
    /// 0.5 and 0, 0.75 gives 1 and 0.5.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.5f, 0)]
    [InlineData(0.75f, 1, 0.5f)]
    public void TheBubbleComesBeforeItsText(float opacity, float bubbleAlpha, float textAlpha)
    {
        _dialogue.ShowDialogue([Row("jack")], closeOnEnd: true);
        _window.SetFirstOpacity(opacity);
        Assert.Equal(bubbleAlpha, _window.Bubbles[0]!.Surfaces[0].Alpha);
        Assert.Equal(textAlpha, _window.Bubbles[0]!.BubleText.Colour.A);
    }

    /// <summary>
    /// The time is cached before each tick and the condition is read after it, so the result is
    /// exact only to about a frame; callers allow 0.1 s.
    /// </summary>
    private double SecondsUntil(Func<bool> condition)
    {
        double start = Clock.Now;
        Game.Until(() =>
        {
            GameTime.Cache();
            _dialogue.Tick();
            return condition();
        });
        return Clock.Now - start;
    }

    private static TutorialDialogueData Row(string speaker, string showtime = "norm") =>
        new()
        {
            DialogueId = "Water.1.1",
            CharId = speaker,
            Showtime = showtime,
        };
}
