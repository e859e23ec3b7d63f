/*
 * Checks how amounts, prices and durations are written, together with a few small helpers for
 * icons, random choice and pooling. The first tests start their own Headless game, because the
 * decimal sign depends on the device and, where it names no region, on the current language. The
 * others call the helpers directly and compare exact strings, so a change in rounding or in a
 * suffix shows up at once. Random results are made repeatable by scripting Dice before the calls
 * that use it.
 */
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Texts;

public sealed class NumberTests : GameTest
{
    [Fact]
    public void FractionsHaveTheDevicesSign()
    {
        var device = new Device { Numbers = new() { NumberDecimalSeparator = "," } };
        using var game = new Headless(() => Scenes.Define(0, "Empty", () => { }), device);
        Assert.Equal("12,3k", Utils.ShortString(12_345));
    }

    /// <summary>
    /// With no known region German brings the comma and English the point. With a known region the
    /// device's own sign holds, so switching to German leaves "12.3k" as it is.
    /// </summary>
    [Theory]
    [InlineData(false, "12,3k", "12.3k")]
    [InlineData(true, "12.3k", "12.3k")]
    public void WhereNoRegionIsNamedTheLanguageDecides(bool knowsRegion, string inGerman, string inEnglish)
    {
        var device = new Device { Numbers = new(), KnowsRegion = knowsRegion };
        using var game = new Headless(global::Content.All.Stage, device);
        LocalizationController.SetCurrentLanguage(CurrentLanguage.German);
        Assert.Equal(inGerman, Utils.ShortString(12_345));
        LocalizationController.SetCurrentLanguage(CurrentLanguage.English);
        Assert.Equal(inEnglish, Utils.ShortString(12_345));
    }

    [Fact]
    public void APriceThatIsSeenFollowsTheLanguage()
    {
        var device = new Device { Numbers = new(), KnowsRegion = false };
        using var game = new Headless(global::Content.All.Stage, device);
        // The store is opened before the button gets its offer, since the price shown comes from
        // there.
        SampleStore.Open();
        var screen = new Rect("Screen");
        var button = Kit.RealPrice(Kit.Box("Buy", screen, Kit.Middle, 0, 0, 420, 130));
        button.SetOfferId("Hard3");
        // SetOfferId is not called again, so the button itself has to rewrite its price when the
        // language changes.
        LocalizationController.SetCurrentLanguage(CurrentLanguage.German);
        Assert.Equal("4,99 €", button.MoneyText!.Text);
        LocalizationController.SetCurrentLanguage(CurrentLanguage.English);
        Assert.Equal("4.99 €", button.MoneyText.Text);
    }

    /// <summary>
    /// One decimal is kept and a trailing zero dropped; a suffix starts at 10,000, so 9999.99
    /// rounds to a bare "10000". From 1e15 on the suffix is a pair of letters that moves on every
    /// three digits: 1.5e93 lies (93 - 15) / 3 = 26 steps after "aa", which is "ba", and 1e306 lies
    /// 97 steps after it, which is "dt". The small negative amount shows as "0".
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(0.5, "0.5")]
    [InlineData(0.97, "1")]
    [InlineData(2.04, "2")]
    [InlineData(-0.3, "0")]
    [InlineData(9999.5, "9999.5")]
    [InlineData(9999.99, "10000")]
    [InlineData(10_000, "10k")]
    [InlineData(12_345, "12.3k")]
    [InlineData(999_960, "1000k")] // the group is chosen before rounding
    [InlineData(1_500_000, "1.5m")]
    [InlineData(1e15, "1aa")]
    [InlineData(1.5e93, "1.5ba")]
    [InlineData(1e306, "1dt")]
    [InlineData(double.MaxValue, "179.8dt")]
    [InlineData(double.PositiveInfinity, "+INF")]
    [InlineData(double.NaN, "NaN")]
    public void AmountsAreShort(double number, string text) => Assert.Equal(text, Utils.ShortString(number));

    [Fact]
    public void OtherFormsRoundTheirOwnWay()
    {
        // Halves go to the even neighbour here: 12.5 becomes 12 and 13.5 becomes 14.
        Assert.Equal(("12k", "14k"), (Utils.ShortStringWithDot(12_500), Utils.ShortStringWithDot(13_500)));
        Assert.Equal(
            ("2.3", "13", "1.2k"),
            (
                Utils.ShortStringAfter1K(2.3499, (1, 1000)),
                Utils.ShortStringAfter1K(12.96, (1, 1000)),
                Utils.ShortStringAfter1K(1234, (1, 1000))
            )
        );
        // Below a thousand the fraction is cut off, so 999.9 gives 999 and not 1000; from there on
        // it is kept.
        Assert.Equal(
            ("999", "1000.5"),
            (
                Utils.ShortStringRoundOrFloorIfLessThanThousand(999.9),
                Utils.ShortStringRoundOrFloorIfLessThanThousand(1000.5)
            )
        );
        // Three significant digits remain, whatever the size: 1.2349 becomes 1.23 and 123,456
        // becomes 123,000.
        Assert.Equal(
            (1.23, 1.24, 100, 123_000),
            (Utils.RoundNumber(1.2349), Utils.RoundNumber(1.235), Utils.RoundNumber(99.95), Utils.RoundNumber(123_456))
        );
        // Also three digits, with halves going away from zero: 7.125 is exact in binary, and
        // rounding to even would give 7.12.
        Assert.Equal(
            (12_300, 12_400, 7.13),
            (Utils.Round3dDigitInNumber(12_345), Utils.Round3dDigitInNumber(12_351), Utils.Round3dDigitInNumber(7.125))
        );
    }

    /// <summary>
    /// 93,784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds. With days as the largest unit
    /// the minutes are left out, even when seconds are asked for; with hours the day is folded in
    /// as 24 + 2 = 26. Parts that are zero vanish, as in 3605, but a duration of zero still gives
    /// "0s".
    /// </summary>
    [Theory]
    [InlineData(93_784, TimeFormatter.TimeType.Days, false, "1d 2h")]
    [InlineData(93_784, TimeFormatter.TimeType.Days, true, "1d 2h 4s")]
    [InlineData(93_784, TimeFormatter.TimeType.Hours, true, "26h 3m 4s")]
    [InlineData(3605, TimeFormatter.TimeType.Hours, false, "1h")]
    [InlineData(65, TimeFormatter.TimeType.Minutes, false, "1m 5s")]
    [InlineData(0, TimeFormatter.TimeType.Hours, false, "0s")]
    [InlineData(-5, TimeFormatter.TimeType.Days, false, "-5s")]
    public void DurationsShowWhatMatters(long seconds, TimeFormatter.TimeType largest, bool showSeconds, string text) =>
        Assert.Equal(text, TimeFormatter.CreateTimeText(seconds, largest, showSeconds, -1, true));

    [Fact]
    public void EveryTagOfAnIconHasItsIcon()
    {
        var screen = new Rect("Screen");
        screen.Add(new Canvas());
        foreach (var tag in Enums.TMPSprite.Values.Concat(Enums.TMPLootboxSprite.Values))
            new Rect("Tag", screen) { Size = new(500, 100) }.Add(new Label { Text = tag });
        // The table needs as many entries as the enum has values, otherwise a type would have no
        // tag.
        Assert.Equal(Enum.GetValues<Enums.TMPSpriteType>().Length, Enums.TMPSprite.Count);
        Assert.Empty(Ui.Faults(screen));
    }

    [Fact]
    public void ChoicesFollowTheDice()
    {
        // The rolls are used up in this order. With weights 1, 2, 1 the first gives 0.5 * 4 = 2,
        // inside the stretch of "b" from 1 to 3; the second gives 3.96, which is index 2; the
        // third takes the first crate left once "a" is excluded.
        Dice.Script(0.5, 0.99, 0);
        List<string> crates = ["a", "b", "c"];
        List<float> weights = [1, 2, 1];
        Assert.Equal("b", crates.RandomElement(weights));
        Assert.Equal(2, weights.RandomIndexFromProbabilities());
        Assert.Equal("b", crates.RandomElement("a"));
        var cards = new List<int> { 1, 2, 3 };
        var shuffled = cards.Shuffle();
        // Shuffle empties the list it is given, so callers must go on with the returned one. Its
        // order is left open, hence the sorting below.
        Assert.Empty(cards);
        Assert.Equal([1, 2, 3], shuffled.Order());
        Assert.Equal("Hire for <b>10 hours</b>, now", "Hire for 10 hours, now".BoldBetween("10", "hours"));
    }

    [Fact]
    public void APoolGivesBackWhatWasSwitchedOff()
    {
        var pool = new ObjectPool<Node>(new(() => new Node("One")), 1);
        var first = pool.GetItem();
        Check("it comes switched off", !first.Active);
        // GetItem does not mark the item as taken: until the caller switches it on, the same one
        // is handed out again.
        Check("it comes switched off", pool.GetItem() == first);
        first.Active = true;
        Check("a busy one isn't given again", pool.GetItem() != first);
        Check("a busy one isn't given again", pool.Items.Count == 2);
        pool.DisableAll();
        // Both nodes are free now, so this checks the order of the search and not just that
        // something is found.
        Check("the oldest free one comes first", pool.GetItem() == first);
    }
}
