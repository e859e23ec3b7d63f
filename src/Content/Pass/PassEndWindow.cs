/*
 * Lays out the closing window of the pass: a speech, the counter of points, the reward track and
 * one button that claims everything.
 */
using Game;

namespace Content;

/// <summary>The week is over: a word from Jill above the track as it stood.</summary>
internal static class PassEndWindow
{
    public const string Path = "Windows/PassEnd";

    public static NewbiePassEndPopUp Build()
    {
        var frame = Kit.Window("PassEnd", null, 1000, 1040, "pass.end.title", Topic.Towns);
        var speech = Kit.Band("Speech", frame.Body, 0, 180);
        Kit.Portrait(Kit.Box("Jill", speech, Kit.Left, 0, 0, 166, 170), "jill");
        Kit.Bubble(Kit.Fill("Bubble", speech, 204, 0, 4, 4), key: "pass.end.text");
        // Made before the track, because RewardTrack.Build takes this label as the place for the
        // current points.
        var points = Kit.Counter(Kit.Box("Points", frame.Body, Kit.BottomLeft, 6, 30, 220, 66), "Icons/sprouts");
        var claim = Kit.Button(Kit.Box("Claim", frame.Body, Kit.Bottom, 0, 0, 420, 126), Paint.Green, "claim");
        // The track is built as not claimable, so its cells have no buttons of their own and the
        // single button below serves them all. A click beside the window does not close it.
        return frame.Root.Add(
            new NewbiePassEndPopUp
            {
                CloseButton = frame.Close,
                ClosingByClickAway = false,
                Track = RewardTrack.Build(Kit.Band("Track", frame.Body, 200, RewardTrack.Height), points, false),
                ClaimAllRewardsButton = claim,
                Answer = claim.Caption!.Node.Get<TextLocalizationComponent>()!,
            }
        );
    }
}
