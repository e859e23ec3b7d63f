/*
 * Checks how stored consent turns into three signals, and when the tracker receives them. The
 * first test asks the pure function ConsentSignals.Of; the second goes through preferences,
 * Attribution.Start and the local tracker's list.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

public sealed class ConsentTests : GameTest
{
    [Theory]
    [InlineData(true, "1111111111", "1 1 1")]
    [InlineData(true, "0111", "1 0 0")]
    [InlineData(true, "1011", "1 1 1")]
    [InlineData(true, "10", "1 0 0")]
    [InlineData(true, "", "1 0 0")]
    [InlineData(false, "0000", "0 1 1")]
    public void SignalsFollowWhatThePlayerAllowed(bool available, string purposes, string signals)
    {
        // The rows show the rule: a refused first purpose turns both later signals off, a refused
        // second one changes nothing, and digits missing from a short string count as refusals.
        // Where consent is not available, the purposes are ignored and the result is 0 1 1.
        var (eea, userData, personalisation) = ConsentSignals.Of(available, purposes);
        Assert.Equal(signals, $"{eea} {userData} {personalisation}");
    }

    [Fact]
    public void SignalsGoOutOnlyWhenConsentHasChanged()
    {
        var sent = ((LocalTracker)Game.Device.Tracker).Sent;
        // Counts the list again at each call, so the same function serves before and after each
        // step.
        int Signals() => sent.Count(one => one.What == "google_dma");
        Game.Device.Preferences.Write("IABTCF_PurposeConsents", "1111");
        Attribution.Start(consentAvailable: true, acceptedBefore: false);
        Assert.Equal(0, Signals()); // not before the install is known
        Game.Frames();
        Assert.Equal(1, Signals());
        Attribution.Start(consentAvailable: true, acceptedBefore: true);
        Assert.Equal(1, Signals());
        Game.Device.Preferences.Write("IABTCF_PurposeConsents", "0000");
        Attribution.Start(consentAvailable: true, acceptedBefore: true);
        Assert.Equal(
            ["eea", "ad_personalization", "ad_user_data"],
            sent.Last(one => one.What == "google_dma").Values.Select(value => value.Key)
        );
    }
}
