using Engine;
using Game;
using Utilities;
using Xunit;

namespace Tests.Persistence;

public sealed class ClockTests : GameTest
{
    private const long Second = TimeSpan.TicksPerSecond;

    [Theory]
    [InlineData(true, true, 9_999, "network")]
    [InlineData(true, false, 9_999, "uptime")]
    [InlineData(false, true, 10_000, "wall")]
    [InlineData(true, true, 50_000, "network")]
    public void TwoMomentsAreComparedOnTheBestClockTheyShare(
        bool firstSynced,
        bool secondSynced,
        long apart,
        string clock
    )
    {
        var first = new GameTimestamp(0, 0, 0, firstSynced);
        var second = new GameTimestamp(10 * Second, 20 * Second, 30 * Second, secondSynced)
        {
            OSStartCreationTime = first.OSStartCreationTime + apart * Second,
        };
        Assert.Equal(
            clock switch
            {
                "uptime" => 10,
                "wall" => 20,
                _ => 30,
            },
            first.SecondsUntil(second)
        );
        bool none = clock == "wall";
        Assert.Equal(none ? 300 * Second : first.TicksUntil(second), first.TicksUntilOrConst(second));
        Assert.Equal((true, none), (second.IsAfterOrConst(first), first.IsAfterOrConst(second)));
    }

    [Fact]
    public void ShiftsAreAsExactAsStoredMoments()
    {
        var now = GameTime.Now;
        Assert.Equal(864_000_016_384, now.TicksUntil(now.AddSeconds(86400)));
        Assert.Equal(35_999_997_952, now.TicksUntil(now.AddHours(1)));
        Assert.Equal(863_999_950_848, now.TicksUntil(now.AddHours(24)));
        Assert.Equal(-600_000_000, now.TicksUntil(now.SubtractMinutes(1)));
        var near = now.AddTicks(609 * Second / 10);
        Assert.Same(near, near.ClampFromNow(60));
        Assert.Equal(60, now.SecondsUntil(now.AddSeconds(61).ClampFromNow(60)));
    }

    [Theory]
    [InlineData("2024-02-29 23:59:59", "2024-03-01 00:00:05", true, 2)]
    [InlineData("2023-12-31 12:00:00", "2024-01-01 08:00:00", true, 2)]
    [InlineData("2024-03-01 00:01:00", "2024-03-01 23:59:00", false, 1)]
    [InlineData("2024-03-02 00:00:00", "2024-03-01 23:59:59", false, -1)]
    public void DaysChangeAtMidnight(string previous, string now, bool isNext, int number)
    {
        DateTime Read(string text) => DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(isNext, DayChecker.IsNextDay(Read(now), Read(previous)));
        Assert.Equal(
            number,
            new GameTimestamp(0, 0, Read(now).Ticks, true).DayNumberFrom(new(0, 0, Read(previous).Ticks, true))
        );
    }

    [Fact]
    public void MovingTheClockGainsNothing()
    {
        GameTime.TrySyncTime(10, null);
        GameTime.Cache();
        var before = GameTime.Now;
        var clock = (LocalClock)Game.Device.Clock;
        clock.Utc = clock.Utc.AddDays(3);
        Game.Run(1.5);
        GameTime.Cache();
        Assert.Equal(1, before.SecondsUntil(GameTime.Now));
        Assert.False(DayChecker.IsNextDayNow(before));
        Assert.Equal(12 * 3600 - 2, DayChecker.GetSecondsUntilNextDay);
    }

    [Fact]
    public void AnswersAreSharedForAWhileAndSilentServersSpared()
    {
        var asked = new List<string>();
        var clock = new LocalClock();
        var network = new LocalNetwork
        {
            Script = (server, _) =>
            {
                asked.Add(server);
                return null;
            },
        };
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device
            {
                Network = network,
                Clock = clock,
                NtpServers = ["first", "second"],
            }
        );
        Sync(1, "first second"); // this machine's own time helps out
        Assert.True(GameTime.TimeSynced);
        Sync(0, "");
        clock.Advance(16);
        Sync(1, "");
        clock.Advance(44); // a minute after the first question
        Sync(1, "first second");
        network.Reach = Reach.None;
        clock.Advance(16);
        Sync(0, "");

        void Sync(int frames, string servers)
        {
            bool isOver = false;
            asked.Clear();
            GameTime.TrySyncTime(10, () => isOver = true);
            Assert.Equal(frames == 0, isOver);
            game.Frames(frames);
            Assert.True(isOver);
            Assert.Equal(servers, string.Join(' ', asked));
        }
    }

    [Theory]
    [InlineData(-40, 0)]
    [InlineData(0, 1)]
    public void WithoutAServerTimeRunsOnByUptime(int daysMovedBefore, int daysMovedEachMinute)
    {
        var clock = new LocalClock();
        var network = new LocalNetwork();
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device { Network = network, Clock = clock }
        );
        GameTime.TrySyncTime(10, null);
        game.Frames();
        game.Restart();
        network.Script = (_, _) => null;
        clock.Utc = clock.Utc.AddDays(daysMovedBefore);
        var start = Synchronized();
        for (int minute = 1; minute <= 5; minute++)
        {
            clock.Advance(60);
            clock.Utc = clock.Utc.AddDays(daysMovedEachMinute);
            Assert.Equal(60 * minute, start.SecondsUntil(Synchronized()));
        }

        GameTimestamp Synchronized()
        {
            GameTime.TrySyncTime(10, null);
            game.Frames();
            GameTime.Cache();
            return GameTime.Now;
        }
    }

    [Fact]
    public void AClockThatHasLostItsDateLetsThePlayerIn()
    {
        var clock = new LocalClock { Utc = new(1970, 1, 1, 8, 0, 0, DateTimeKind.Utc) };
        var network = new LocalNetwork { Script = (_, _) => null };
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device { Network = network, Clock = clock }
        );
        GameTime.TrySyncTime(10, null);
        game.Frames();
        Assert.True(GameTime.TimeSynced);
        clock.Advance(60);
        GameTime.Cache();
        Assert.Equal(new DateTime(2023, 1, 1, 0, 1, 0), new(GameTime.Now.NetworkTime));
    }

    /// <summary>Who sets the computer's clock back must not get yesterday's gifts again.</summary>
    [Fact]
    public void TimeNeverFallsBehindWhatAServerOnceSaid()
    {
        var clock = new LocalClock();
        var network = new LocalNetwork();
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device { Network = network, Clock = clock }
        );
        GameTime.TrySyncTime(10, null);
        game.Frames();
        long told = GameTime.Now.NetworkTime;
        game.Restart();
        network.Script = (_, _) => null;
        clock.Utc = clock.Utc.AddDays(-40);
        GameTime.TrySyncTime(10, null);
        game.Frames();
        GameTime.Cache();
        Assert.InRange(GameTime.Now.NetworkTime, told - Second, told + Second);
    }

    /// <summary>The clock is wrong, but the night was as long as it says.</summary>
    [Theory]
    [InlineData(-3, 0, 8)]
    [InlineData(-3, -5, 0)] // set back during the night: nobody knows how long it was
    [InlineData(30, 0, 8)]
    public void WithoutAServerAnAbsenceCountsAsTheClockTellsIt(int hoursMoved, int daysMovedAtNight, int hoursPassed)
    {
        var clock = new LocalClock();
        var network = new LocalNetwork();
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device { Network = network, Clock = clock }
        );
        clock.Utc = clock.Utc.AddHours(hoursMoved);
        network.Ahead = TimeSpan.FromHours(-hoursMoved);
        Synchronize();
        network.Script = (_, _) => null;
        for (int night = 0; night < 3; night++)
        {
            clock.Advance(600);
            long evening = Synchronize();
            clock.Advance(8 * 3600);
            clock.Utc = clock.Utc.AddDays(daysMovedAtNight);
            game.Restart();
            Assert.Equal(hoursPassed, (int)Math.Round((Synchronize() - evening) / (double)TimeSpan.TicksPerHour));
        }

        long Synchronize()
        {
            GameTime.TrySyncTime(10, null);
            game.Frames();
            GameTime.Cache();
            GameTime.TrySyncTime(10, null);
            return GameTime.Now.NetworkTime;
        }
    }

    /// <summary>As after a flat battery: the machine begins in the wrong year, until somebody sets its clock.</summary>
    [Theory]
    [InlineData(-900, 3600)]
    [InlineData(-900, 30)] // so that it still shows less than the last known time
    [InlineData(-9000, 3600)]
    public void SettingAWrongClockRightIsNoAbsence(int daysWrong, int seconds)
    {
        var clock = new LocalClock();
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device
            {
                Network = new LocalNetwork { Script = (_, _) => null },
                Clock = clock,
            }
        );
        long first = Begin();
        clock.Utc = clock.Utc.AddDays(daysWrong);
        Begin();
        clock.Advance(seconds);
        clock.Utc = clock.Utc.AddDays(-daysWrong).AddMinutes(-1); // nobody sets it to the second
        Assert.InRange(Begin() - first, 0, seconds * Second);

        long Begin()
        {
            game.Restart();
            GameTime.TrySyncTime(10, null);
            game.Frames();
            return GameTime.Now.NetworkTime;
        }
    }

    [Theory]
    [InlineData("lastNetworkTime")]
    [InlineData("clockAtLastNetworkTime")]
    public void ADamagedLastMomentStopsNoStart(string key)
    {
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device { Network = new LocalNetwork { Script = (_, _) => null } }
        );
        GameTime.TrySyncTime(10, null);
        game.Frames();
        game.Restart();
        game.Device.Preferences.Write(key, $"{DateTime.MaxValue.Ticks - 1}");
        GameTime.TrySyncTime(10, null);
        game.Frames();
        Assert.Equal(game.Device.Clock.Utc, new(GameTime.Now.NetworkTime), TimeSpan.FromSeconds(1));
    }

    /// <summary>The time is what the servers say, or this machine's clock where they are silent.</summary>
    [Theory]
    [InlineData("clock set ahead")]
    [InlineData("asleep before the answer")]
    [InlineData("asleep after the answer")]
    [InlineData("last time damaged")]
    public void TheGameFindsTheRightTime(string how)
    {
        var clock = new LocalClock();
        LocalNetwork network = new(),
            right = new();
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device { Network = network, Clock = clock }
        );
        network.Script = how == "clock set ahead" ? Silent : null;
        Synchronize();
        clock.Advance(60);
        switch (how)
        {
            case "clock set ahead":
                game.Restart();
                clock.Utc = clock.Utc.AddDays(8);
                network.Ahead = TimeSpan.FromDays(-8);
                network.Script = null;
                break;
            case "last time damaged":
                game.Restart();
                game.Device.Preferences.Write("lastNetworkTime", $"{clock.Utc.AddYears(-1000).Ticks}");
                network.Script = Silent;
                break;
            default:
                network.Script = (server, request) =>
                {
                    clock.Advance(how == "asleep before the answer" ? 8 * 3600 : 0);
                    byte[]? answer = right.Exchange(server, 123, request, 1000);
                    clock.Advance(how == "asleep after the answer" ? 8 * 3600 : 0);
                    return answer;
                };
                break;
        }
        Synchronize();
        Assert.Equal(clock.Utc + network.Ahead, new(GameTime.Now.NetworkTime), TimeSpan.FromSeconds(1));

        game.Restart();
        network.Script = Silent;
        Synchronize();
        Assert.Equal(clock.Utc + network.Ahead, new(GameTime.Now.NetworkTime), TimeSpan.FromSeconds(1));

        static byte[]? Silent(string server, byte[] request) => null;

        void Synchronize()
        {
            GameTime.TrySyncTime(10, null);
            game.Frames();
            GameTime.Cache();
            Assert.True(GameTime.TimeSynced); // else no start ends
        }
    }

    /// <summary>Else all that waits for a moment would wait for hours longer.</summary>
    [Fact]
    public void TimeGoesBackOnlyBetweenTwoRuns()
    {
        var network = new LocalNetwork { Script = (_, _) => null };
        using var game = new Headless(() => Scenes.Define(0, "Empty", () => { }), new Device { Network = network });
        var start = Synchronized();
        network.Script = null;
        network.Ahead = TimeSpan.FromHours(-5);
        ((LocalClock)game.Device.Clock).Advance(60);
        Assert.Equal(60, start.SecondsUntil(Synchronized()));
        game.Restart();
        Assert.InRange(start.SecondsUntil(Synchronized()), -5 * 3600 + 60, -5 * 3600 + 61);

        GameTimestamp Synchronized()
        {
            GameTime.TrySyncTime(10, null);
            game.Frames();
            GameTime.Cache();
            return GameTime.Now;
        }
    }

    [Fact]
    public void SilentServersHoldUpOneStartAlone()
    {
        using var answers = new SemaphoreSlim(0);
        var network = new LocalNetwork { Script = (_, _) => null };
        var clock = new LocalClock();
        using var game = new Headless(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device
            {
                Network = network,
                Clock = clock,
                Workers = true,
            }
        );
        Assert.False(Begin());
        WaitFor(() => GameTime.TimeSynced);

        var asked = new LocalNetwork { Ahead = TimeSpan.FromHours(5) };
        network.Script = (server, request) =>
        {
            answers.Wait(TestContext.Current.CancellationToken);
            return asked.Exchange(server, 123, request, 1000);
        };
        Assert.True(Begin());
        Assert.Equal(clock.Utc, Now(), TimeSpan.FromSeconds(2));
        answers.Release();
        WaitFor(() => Now() > clock.Utc.AddHours(4));
        game.Frames();

        Assert.False(Begin());
        answers.Release();
        WaitFor(() => GameTime.TimeSynced);

        bool Begin()
        {
            game.Restart();
            GameTime.TrySyncTime(10, null);
            return GameTime.TimeSynced;
        }

        static DateTime Now()
        {
            GameTime.Cache();
            return new(GameTime.Now.NetworkTime);
        }

        void WaitFor(Func<bool> happened)
        {
            var limit = DateTime.UtcNow.AddSeconds(10);
            while (!happened())
            {
                Assert.True(DateTime.UtcNow < limit);
                game.Frames();
                Thread.Sleep(5);
            }
        }
    }
}
