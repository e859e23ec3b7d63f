/*
 * Drives a GameController through pauses that are written as small scripts and checks what it
 * logs, whether it reloads and whether it proposes a welcome reward. The constructor syncs and
 * caches the time before it makes the session, since pauses are measured with GameTime. Each step
 * of a script then moves the local clock, cuts the network, or begins or ends a pause for one
 * reason.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>What a session does when the player is back from wherever he was.</summary>
public sealed class SessionTests : GameTest
{
    /// <summary>
    /// Added to each wait, so that a cut answer can't turn 3600 into 3599. The fraction does no
    /// harm: 3600.1 is still reported as 3600 and doesn't reload.
    /// </summary>
    private const double Slack = 0.1; // seconds: a time server's answer is cut to milliseconds
    private readonly GameController _session;
    private readonly Welcome _welcome = new();

    public SessionTests()
    {
        GameTime.TrySyncTime(10, null);
        Game.Frames();
        GameTime.Cache();
        _session = new();
        _session.GetControllers(new Nobody(_welcome));
        _session.AcquireGameData(
            GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<BasicGameDataContainer>()
        );
    }

    /// <summary>
    /// A step with + begins a reason, one with - ends it, and a number is seconds that pass. Time
    /// counts from the start of the reason that ends last: after 400 seconds of Rewarded and 1000
    /// shared with LeaveApp, which ends last, LeaveApp 1000 is measured. In these rows a reward is
    /// proposed just where LeaveApp took part and nothing reloads.
    /// </summary>
    [Theory]
    [InlineData("+LeaveApp 3600 -LeaveApp", "LeaveApp 3600 / 3600", false, true)]
    [InlineData("+LeaveApp 3601 -LeaveApp", "LeaveApp 3601 / 3600", true, false)]
    [InlineData("+LeaveApp +LeaveApp 100 -LeaveApp -LeaveApp", "LeaveApp 100 / 3600", false, true)]
    [InlineData("+Rewarded 500 -Rewarded", "Rewarded 500 / 900", false, false)]
    [InlineData("+Rewarded 901 -Rewarded", "Rewarded 901 / 900", true, false)]
    [InlineData("+Shopping 99999 -Shopping", "Shopping 99999 / Infinite", false, false)]
    [InlineData("+Rewarded 400 +LeaveApp 1000 -Rewarded -LeaveApp", "LeaveApp 1000 / 3600", false, true)]
    [InlineData("+LeaveApp 10 +Rewarded 1000 -LeaveApp -Rewarded", "Rewarded 1000 / 900", true, false)]
    [InlineData("+Shopping +LeaveApp 420 -LeaveApp 5 -Shopping", "Shopping 425 / Infinite", false, true)]
    [InlineData("+Rewarded +LeaveApp 420 -LeaveApp -Rewarded", "Rewarded 420 / 900", false, true)]
    [InlineData("offline +LeaveApp 3601 -LeaveApp", "LeaveApp 3601 / 3600", true, false)]
    [InlineData("offline asleep +LeaveApp -LeaveApp", "LeaveApp 28800 / 3600", true, false)]
    [InlineData("asleep +LeaveApp -LeaveApp", "LeaveApp 28800 / 3600", true, false)]
    [InlineData("+LeaveApp asleep -LeaveApp", "LeaveApp 28800 / 3600", true, false)]
    public void TheReasonThatEndsLastDecides(string steps, string measured, bool reloads, bool welcomes)
    {
        foreach (string step in steps.Split(' '))
        {
            if (step == "offline")
                ((LocalNetwork)Game.Device.Network).Reach = Reach.None;
            else if (step == "asleep")
            {
                // The cached time stays behind while the clock jumps. That is why a pause which
                // begins only after the sleep still measures 28800 seconds, 8 times 3600: its
                // start is the last cached tick.
                GameTime.Cache(); // the last tick, whose stamp nobody asks for
                ((LocalClock)Game.Device.Clock).Advance(8 * 3600 + Slack);
            }
            else if (step[0] is '+' or '-')
                _session.Pause(step[0] == '+', Enum.Parse<GamePauseReason>(step[1..]));
            else
            {
                ((LocalClock)Game.Device.Clock).Advance(
                    int.Parse(step, System.Globalization.CultureInfo.InvariantCulture) + Slack
                );
                // Stands for the ticks of a running game, which keep the cached time fresh.
                GameTime.Cache();
            }
        }
        Assert.False(_session.IsPaused);
        Game.Host.Frame(); // answers of time servers come with the frames
        // There must be exactly one such entry, even where LeaveApp is begun and ended twice.
        var line = Assert
            .Single(Game.Lines, line => line.Text.StartsWith("Game paused", StringComparison.Ordinal))
            .Text.Split('\n');
        // The space after "time:" is kept and parts the reason from the numbers: "LeaveApp" and "
        // 3600 / 3600" give the expected text.
        Assert.Equal(measured, line[1]["  Reason: ".Length..] + line[2]["  time:".Length..^" sec".Length]);
        Assert.Equal(reloads, GameController.ReloadingGame);
        Assert.Equal(welcomes ? [true] : [], _welcome.Proposed);
    }

    /// <summary>
    /// Only notes what is proposed. The callbacks are dropped, so nothing is ever reported as taken
    /// or skipped.
    /// </summary>
    private sealed class Welcome : IWelcomeReward
    {
        public List<bool> Proposed { get; } = [];
        public bool IsWelcomeRewardApproved => false;
        public double PassiveIncomeMod1 => 1;
        public int TimeLimitInMinutes => 0;
        public bool IsWelcomeDialogTakenOrSkipped => false;

        public void Propose(bool resumeFromPause) => Proposed.Add(resumeFromPause);

        public void SetOnTakenOrSkipped(int priority, Action<bool, Action> callback) { }

        public void SetOnOpenCallBack(Action callback) { }
    }
}
