/*
 * Checks the engine through a table of named rules, each run as a test of its own, and through one
 * test that puts two file stores through the same steps. Names hands the keys of Rules to xUnit,
 * and Holds looks a key up and runs its action on the inherited game. Actions, components and the
 * end-of-frame listener write words to the static Heard list, which Said compares as one line.
 * Because that state outlives a single test, Holds resets it before a rule runs.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests.Engine;

/// <summary>What everything else leans on, one promise a row.</summary>
public sealed class EngineRulesTests : GameTest
{
    private static readonly List<string> Heard = [];
    /// <summary>
    /// Null until a frame has ended, so Assert.False also fails when the listener was not told.
    /// </summary>
    private static bool? StoodStill;
    /// <summary>
    /// Lets a rule hear the ends of frames; without it "end" would turn up among the words of rules
    /// that run frames for other reasons.
    /// </summary>
    private static bool Listens;

    /// <summary>
    /// Registers once for the class, however many rules run. The listener stays on afterwards, so
    /// it asks Listens before it touches Heard.
    /// </summary>
    static EngineRulesTests() =>
        Host.AtEnd(still =>
        {
            if (Listens)
                Heard.Add("end");
            StoodStill = still;
        });

    private static readonly Dictionary<string, Action<Headless>> Rules = new()
    {
        ["a frame counts a third of a second at most"] = game =>
        {
            double before = Clock.Now;
            // The clock moves by 1/3 instead of the 3600 asked for.
            game.Host.Frame(3600);
            Near(1 / 3f, Clock.Now - before);
        },
        ["each part of a frame has its place"] = game =>
        {
            var ears = new Node("Ears").Add(new Ears());
            // Steps yields before it speaks. Run carries a routine on to its first unfinished
            // wait, so a word before the yield would be heard outside the frame.
            ears.Run(Steps("routine"));
            Tween.Call(null, 0, () => Heard.Add("tween"));
            MainThread.Post(() => Heard.Add("queue"));
            ears.Node.Add(new ClipPlayer { Default = new Clip("clip", 1).At(0, _ => Heard.Add("clip")) }).Play();
            Listens = true;
            game.Frames();
            // Distinct keeps the first place of each word, so the line still shows the order of
            // the steps.
            Said("started fixed frame routine tween queue clip late end", Heard.Distinct()); // one fixed step or two

            static IEnumerator Steps(string name)
            {
                yield return null;
                Heard.Add(name);
            }
        },
        ["fixed steps follow the game's time, and so do waits"] = game =>
        {
            new Node("Ears").Add(new Ears());
            Clock.Scale = 2;
            game.Run(1);
            // Scale 2 makes one second of running two of game time, and 100 steps in those are 50
            // to a game second.
            Assert.InRange(Heard.Count(what => what == "fixed"), 99, 101);
            Clock.Scale = 0;
            Heard.Clear();
            game.Run(1);
            // At scale 0 no fixed step runs while frame and late go on; "started" is missing
            // because Heard was cleared.
            Said("frame late", Heard.Distinct());
        },
        ["real time goes on while the game's time stands"] = game =>
        {
            var host = game.Get<Camera>();
            Clock.Scale = 0;
            bool moved = false;
            Tween.Call(null, 0.5f, () => moved = true).InRealTime();
            Routine real = host.Run(Only(Wait.RealSeconds(0.5f))),
                game1 = host.Run(Only(Wait.Seconds(0.5f)));
            // After 0.4 neither real wait of 0.5 is over. After 0.7 both are, while game1 still
            // waits on a clock that stands.
            game.Run(0.4);
            Assert.True(real.Running);
            Assert.False(moved);
            game.Run(0.3);
            Assert.False(real.Running);
            Assert.True(moved);
            Assert.True(game1.Running);
        },
        ["the end of a frame is told whether the game stands still"] = game =>
        {
            game.Frames();
            Assert.False(StoodStill);
            game.Host.Tell(AppEvent.Paused);
            game.Frames();
            Assert.True(StoodStill);
            game.Host.Tell(AppEvent.Resumed);
            game.Frames();
            Assert.False(StoodStill);
            game.Host.Tell(AppEvent.Quit);
            // Even after Quit a frame runs to its end and tells the listener, this time as
            // standing still.
            game.Frames();
            Assert.Equal(true, StoodStill);
            Assert.True(game.Host.Over);
        },
        ["a node keeps its pose in the world, its numbers or nothing under another parent"] = _ =>
        {
            var turned = new Node("Turned")
            {
                LocalPosition = new(5, 1, -3),
                LocalAngles = new(20, 70, 10),
                LocalScale = new(2),
            };
            // Each value gets a fresh child, because Put changes the parent and may change the
            // numbers.
            foreach (var keep in Enum.GetValues<Keep>())
            {
                var child = new Node(
                    "Child",
                    new Node("Before") { LocalPosition = new(-4, 0, 2), LocalAngles = new(0, 30, 0) }
                )
                {
                    LocalPosition = new(1, 2, 3),
                    LocalAngles = new(0, 15, 0),
                    LocalScale = new(3),
                };
                var at = child.Position;
                var ahead = child.Forward;
                var up = child.Up;
                child.Put(turned, keep);
                // World must leave place and directions alone. Local leaves the numbers alone, so
                // the child may move in the world; the remaining case resets position to zero and
                // scale to one.
                if (keep == Keep.World)
                {
                    Assert.True(
                        Vector3.Distance(at, child.Position)
                            + Vector3.Distance(ahead, child.Forward)
                            + Vector3.Distance(up, child.Up)
                            < 1e-4f
                    );
                    // The world scale was 3 under an unscaled parent, so under a parent scaled by
                    // 2 the local scale has to become 1.5.
                    Assert.True(MathF.Abs(child.World.Right().Length() - 3) < 1e-4f);
                }
                else
                    Assert.Equal(
                        keep == Keep.Local ? (new(1, 2, 3), new(3)) : (Vector3.Zero, Vector3.One),
                        (child.LocalPosition, child.LocalScale)
                    );
                Assert.Same(turned, child.Parent);
            }
        },
        ["a rectangle keeps its size where its anchors mean something else"] = _ =>
        {
            var screen = new Rect("Screen") { Extra = new(1000, 500) };
            var list = new Rect("List", new Rect("Small", screen) { Extra = new(300, 200) })
            {
                AnchorMin = Vector2.Zero,
                AnchorMax = Vector2.One,
                Extra = new(-20, -20),
            };
            // Stretched over Small the list is 300 - 20 by 200 - 20. Had Extra stayed at -20 under
            // the screen, it would have grown to 980 by 480.
            list.Put(screen);
            Assert.Equal(new Vector2(280, 180), list.Size);
        },
        ["angles turn about z, then x, then y"] = _ =>
        {
            var node = new Node("Turned") { LocalAngles = new(30, 90, 0) };
            // Turning 30 about x tips forward from (0, 0, 1) to (0, -0.5, cos 30), and 90 about y
            // then carries z over to x. The other way round forward would end at (1, 0, 0).
            Assert.True(Vector3.Distance(node.Forward, new(MathF.Cos(MathF.PI / 6), -0.5f, 0)) < 1e-5f);
            node.LocalAngles = new(0, 0, 90);
            Assert.True(Vector3.Distance(node.Right, Vector3.UnitY) < 1e-5f);
        },
        ["places among siblings are clamped"] = _ =>
        {
            var parent = new Node("Parent");
            var children = Enumerable.Range(0, 3).Select(i => new Node(i.ToString(), parent)).ToArray();
            // 99 ends up as the last place, giving 1 2 0; -5 then becomes the first, giving 2 1 0.
            children[0].Index = 99;
            children[2].Index = -5;
            Said("2 1 0", parent.Children.Select(child => child.Name));
        },
        ["what ends itself while it is shown is gone, and nobody else minds"] = game =>
        {
            // Mayfly destroys the root as soon as it is shown. The empty Heard proves that the
            // Ears below it did not get as far as OnStarted.
            var one = new Template<Node>(() =>
            {
                var root = new Node("Root");
                root.Add(new Mayfly());
                new Node("Child", root).Add(new Ears());
                return root;
            }).Make();
            game.Frames(2);
            Assert.False(one.Exists());
            Assert.Empty(Heard);
            Assert.True(Scenes.Shown<Ears>().IsEmpty);
        },
        ["a build that throws leaves nothing behind"] = _ =>
        {
            int before = Scenes.Active.Roots.Count;
            // Half exists before the throw, so an unchanged count of roots means it was taken
            // back, while the exception still reaches the caller.
            Assert.Throws<InvalidOperationException>(() =>
                new Template<Node>(() =>
                {
                    new Node("Half").Add(new Ears());
                    throw new InvalidOperationException();
                }).Make()
            );
            Assert.Equal(before, Scenes.Active.Roots.Count);
            Assert.True(Scenes.Shown<Ears>().IsEmpty);
        },
        ["an asset is made once, whatever the case of its path, and has exactly its type"] = _ =>
        {
            Assets.Add<object>("Test/Thing", () => new Node("Thing"));
            Assert.Same(Assets.Load<object>("test/THING"), Assets.Load<object>("Test/Thing"));
            // The thing made is a Node, yet it was added as object: the type given to Add decides,
            // not the type of the instance. A mismatch gives null, as an unknown path does.
            Assert.Null(Assets.Load<Node>("Test/Thing"));
            Assert.Null(Assets.Load<object>("Test/Other"));
        },
        ["a scene is prepared step by step"] = game =>
        {
            Scenes.Define(
                1,
                "Next",
                () => { },
                () => Heard.Add("one"),
                () => Heard.Add("two"),
                () => Heard.Add("three")
            );
            var load = Scenes.Load(1);
            var seen = new List<float>();
            while (!load.Done)
            {
                game.Frames();
                seen.Add(load.Progress);
            }
            Said("one two three");
            // Three steps share the first 0.9, one step a round, and the last 0.1 comes when the
            // load is done. Rounding is needed because the floats don't equal these doubles
            // exactly.
            Assert.Equal([0.3, 0.6, 0.9, 1], seen.Select(progress => Math.Round(progress, 3)));
        },
        ["a new scene ends the others, but not what is kept"] = game =>
        {
            Scenes.Define(1, "Next", () => { });
            Node kept = new("Kept"),
                left = new("Left");
            // Sixty seconds is far longer than the rule runs, so the routine could only have
            // stopped by being ended.
            var routine = kept.Add(new Ears()).Run(Only(Wait.Seconds(60)));
            Scenes.Keep(kept);
            Scenes.Load(1);
            game.Frames(2);
            Assert.True(kept.Exists());
            Assert.True(routine.Running);
            Assert.False(left.Exists());
            Assert.Equal("Next", Scenes.Active.Name);
        },
        ["a scene beside others is unloaded alone"] = game =>
        {
            Scenes.Define(1, "Race", () => new Node("Track").Add(new Ears()));
            var town = new Node("Town");
            Scenes.Load(1, beside: true);
            game.Frames();
            var track = Scenes.Find<Ears>()!.Node;
            var unload = Scenes.Unload(track.Scene);
            // Unload only asks: the track lives on, and the request is not done, until frames have
            // run.
            Assert.True(track.Exists());
            Assert.False(unload.Done);
            game.Frames();
            Assert.True(unload.Done);
            Assert.False(track.Exists());
            Assert.True(town.Exists());
            Assert.True(Scenes.Find<Ears>() is null);
        },
        ["a routine ends with its node's showing, not with its component"] = game =>
        {
            var host = new Node("Host").Add(new Ears());
            var routine = host.Run(Only(Wait.Seconds(60)));
            host.Enabled = false;
            game.Frames();
            Assert.True(routine.Running);
            // Hiding the node ends the routine at once, with no frame between, whereas switching
            // off the component did not end it even after one.
            host.Node.Active = false;
            Assert.False(routine.Running);
        },
        ["a condition that holds costs a routine no frame"] = game =>
        {
            // The condition is asked inside Run, so the routine is over before Run returns.
            var routine = game.Get<Camera>().Run(Only(Wait.Until(() => true)));
            Assert.False(routine.Running);
        },
        ["work for other threads answers in the queue's step"] = game =>
        {
            int answer = 0;
            MainThread.Work(() => 7, found => answer = found);
            // The answer is not handed over inside the call, so it is still 0 here; it arrives
            // while the frame runs.
            Assert.Equal(0, answer);
            game.Frames();
            Assert.Equal(7, answer);
        },
        ["a killed tween stays where it is and tells nobody"] = game =>
        {
            var node = new Node("Node") { Active = false }; // hidden things move too
            var tween = node.TweenPosition(new(10, 0, 0), 1).Eased(Ease.Linear).OnEnd(() => Heard.Add("end"));
            game.Run(0.5);
            tween.Kill();
            game.Run(1);
            // Half of the way to 10 after half of the second. The tolerance of 0.4 stands for 0.04
            // seconds of movement, and the extra second shows that the kill holds.
            Near(5, node.Position.X, 0.4f);
            node.TweenPosition(default, 0.1f).OnEnd(() => Heard.Add("end"));
            // Destroying the node ends its tween as silently as Kill does, so OnEnd must not be
            // heard.
            node.Destroy();
            game.Run(1);
            Assert.Empty(Heard);
        },
        ["laps go again, back and forth or onward"] = game =>
        {
            float Lapped(Repeat repeat)
            {
                float at = 0;
                Tween.To(null, () => at, value => at = value, 10f, 0.1f).Repeated(repeat, 2);
                game.Run(0.5);
                return at;
            }
            // Two laps of 0.1 fit into the 0.5 that is run. Again repeats 0 to 10, BackAndForth
            // returns to 0, and Onward adds a second 10 to the first.
            Assert.Equal(
                [10, 0, 20],
                new[] { Lapped(Repeat.Again), Lapped(Repeat.BackAndForth), Lapped(Repeat.Onward) }
            );
        },
        ["a punch comes back"] = game =>
        {
            var node = new Node("Node");
            Tween.Punch(node, () => node.LocalScale, value => node.LocalScale = value, new Vector3(1), 1);
            game.Run(0.5);
            // A punch of 1 on a scale of 1 peaks at 2 halfway through, then has to return to where
            // it began.
            Near(2, node.LocalScale.X, 0.1f);
            game.Run(1);
            Near(1, node.LocalScale.X, 1e-4f);
        },
        ["a held sequence waits for its start; parts run together or after a wait"] = game =>
        {
            // First puts its wait in front of everything added before it. Counted from Play, "a"
            // falls at 0.2, "c" at 0.4 and "d", which starts together with "c", at 0.6; the checks
            // at 0.3, 0.5 and 0.8 lie between them.
            var sequence = new Sequence()
                .Then(() => Heard.Add("a"))
                .Then(0.2f)
                .Then(() => Heard.Add("c"))
                .With(Tween.Call(null, 0.2f, () => Heard.Add("d")))
                .First(0.2f)
                .Hold();
            game.Run(1);
            Assert.Empty(Heard);
            sequence.Play();
            game.Run(0.3);
            Said("a");
            game.Run(0.2);
            Said("a c");
            game.Run(0.3);
            Said("a c d");
        },
        ["a turn takes the short way, a spin all of it"] = game =>
        {
            var node = new Node("Node") { LocalAngles = new(0, 350, 0) };
            node.TweenTurn(new(0, 10, 0), 1).Eased(Ease.Linear);
            game.Run(0.5);
            // From 350 to 10 the short way is 20 degrees through 0, so forward is +z at half time.
            // The long way would pass 180 there and give -1.
            Near(1, node.Forward.Z, 0.01f);
            game.Run(1);
            float most = 0;
            node.LocalAngles = default;
            node.TweenSpin(new(0, 720, 0), 1).Eased(Ease.Linear);
            // 720 degrees end where they began, so the final pose alone can't tell a spin from
            // standing still. Each round looks for the moment the node faces backwards.
            for (int i = 0; i < 40; i++)
            {
                game.Frames();
                most = Math.Max(most, -node.Forward.Z);
            }
            Assert.True(most > 0.95f);
            Assert.True(Vector3.Distance(node.Forward, Vector3.UnitZ) < 1e-3f);
        },
        ["a fade blends from the pose that is there"] = game =>
        {
            var player = new Node("Player") { LocalPosition = new(10, 0, 0) }.Add(new ClipPlayer());
            player.Add(new Clip("stand", 5, (node, _) => node.LocalPosition = default));
            player.Play("stand", fade: 1);
            // Play itself moves nothing. The clip writes 0, so a value between 0 and 10 later on
            // can only come from the blend with the old pose.
            Assert.Equal(10, player.Node.LocalPosition.X);
            game.Run(0.1);
            Assert.InRange(player.Node.LocalPosition.X, 5, 9.9f);
            game.Run(1);
            Assert.Equal(0, player.Node.LocalPosition.X);
        },
        ["a clip that ends stands at 0 again; calls before its beginning are not made"] = game =>
        {
            var player = new Node("Player").Add(new ClipPlayer());
            var run = player.Add(
                new Clip("work", 1).At(0.2f, _ => Heard.Add("early")).At(0.8f, _ => Heard.Add("late"))
            );
            // Set before Play, which goes on from here: the call at 0.2 is already behind and must
            // not be made up for.
            run.Progress = 0.5f;
            player.Play("work");
            // This brings the clip to about 0.7, short of the call at 0.8, so "late" can't be
            // heard before the speed is back at 1.
            game.Run(0.2);
            run.Speed = 0;
            float before = run.Progress;
            game.Run(1);
            Assert.Equal(before, run.Progress);
            run.Speed = 1;
            game.Run(0.5);
            Assert.False(player.Playing);
            Assert.False(run.Playing);
            Assert.Equal(0, run.Progress);
            Said("late");
        },
        ["hidden players stand still"] = game =>
        {
            var player = new Node("Player").Add(new ClipPlayer { Default = new Clip("work", 1) });
            player.Play();
            game.Run(0.3);
            float before = player["work"]!.Progress;
            player.Node.Active = false;
            game.Run(2);
            // Hiding pauses and does not stop: Playing stays true, and Progress stays put although
            // the two seconds are longer than the clip.
            Assert.True(player.Playing);
            Assert.Equal(before, player["work"]!.Progress);
        },
        ["a flag leads out of every other state, and back"] = game =>
        {
            // The state named first is the one the player begins in. A way given without a source
            // leads from every other state, while the one back to "Idle" names "Drive" as its
            // source, so "Wave" is not left by it.
            var player = new Node("Player").Add(
                new StatePlayer
                {
                    Machine = new StateMachine()
                        .State("Idle")
                        .State("Wave")
                        .State("Drive")
                        .While("drives", true, "Drive")
                        .While("drives", false, "Idle", "Drive")
                        .On("wave", "Wave"),
                }
            );
            player.Set("wave");
            game.Frames(2);
            Assert.Equal("Wave", player.State);
            player.Flag("drives", true);
            game.Frames(2);
            Assert.Equal("Drive", player.State);
            player.Flag("drives", false);
            game.Frames(2);
            Assert.Equal("Idle", player.State);
            // "drives" belongs to two ways but is listed once.
            Said("drives wave", player.Machine.Inputs);
        },
        ["a trigger waits for its way, once"] = game =>
        {
            var player = new Node("Player").Add(
                new StatePlayer
                {
                    Machine = new StateMachine()
                        .State("Shut")
                        .State("Open")
                        .On("open", "Open", "Shut")
                        .On("shut", "Shut", "Open"),
                }
            );
            // No way for "shut" leads out of "Shut", so the trigger stays set instead of being
            // lost.
            player.Set("shut");
            player.Set("shut");
            game.Frames(2);
            Assert.Equal("Shut", player.State);
            Assert.True(player.IsSet("shut"));
            // "open" leads to "Open", where the waiting "shut" leads straight back. It was set
            // twice but is used up by that one change, hence false below.
            player.Set("open");
            game.Frames(4);
            Assert.Equal("Shut", player.State);
            Assert.False(player.IsSet("shut"));
            player.Set("open");
            player.Clear("open");
            game.Frames(2);
            Assert.Equal("Shut", player.State);
        },
        ["a player begins anew when it is shown, unless it keeps its state"] = game =>
        {
            foreach (bool keeps in new[] { false, true })
            {
                var player = new Node("Player").Add(
                    new StatePlayer
                    {
                        KeepsState = keeps,
                        Machine = new StateMachine()
                            .State("Shut")
                            .State("Open", new Clip("open", 2))
                            .On("open", "Open"),
                    }
                );
                player.Set("open");
                game.Run(1);
                // No frame runs before the node is hidden, so this trigger is still waiting when
                // it is shown again.
                player.Set("open");
                player.Node.Active = false;
                player.Node.Active = true;
                Assert.Equal((keeps ? "Open" : "Shut"), player.State);
                Assert.Equal(keeps, player.IsSet("open"));
                // One second of a clip of two is about 0.5, and 0.4 leaves some room. A player
                // begun anew is in "Shut", which has no clip and reports 1.
                Assert.True(keeps ? player.Progress > 0.4f : player.Progress == 1);
            }
        },
        ["the last equal listener is removed, and a signal may change while it is raised"] = _ =>
        {
            var signal = new Signal();
            // The method group makes a new delegate at each use, so Remove has to find it by
            // equality and not by reference.
            void Once()
            {
                Heard.Add("once");
                signal.Remove(Once);
                signal.Add(() => Heard.Add("later"));
            }
            signal.Add(Once);
            signal.Add(() => Heard.Add("other"));
            // "later" is added during this raise and stays silent until the next. Removing the
            // running listener must not make the signal skip "other".
            signal.Raise();
            Said("once other");
            signal.Raise();
            Said("once other other later");
        },
        ["dice reach both ends and can be told what to show"] = _ =>
        {
            // The numbers are used up from left to right. 0 gives the first bound, even when it is
            // the larger, and 1 the second. Int leaves its upper bound out, so 1 gives 5 and not
            // 6, and 0.5 between 2 and 6 gives 4.
            Dice.Script(0, 1, 1, 0.5);
            Assert.Equal((3f, 3f, 5, 4), (Dice.Float(3, -2), Dice.Float(-2, 3), Dice.Int(0, 6), Dice.Int(2, 6)));
        },
    };

    /// <summary>
    /// Only the names go to xUnit, since an action can't be written out as test data; Holds finds
    /// the action again by its name.
    /// </summary>
    public static TheoryData<string> Names => [.. Rules.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Holds(string rule)
    {
        Listens = false;
        StoodStill = null;
        Heard.Clear();
        try
        {
            Rules[rule](Game);
        }
        finally
        {
            // The listener outlives the rule, so it is silenced even when the rule fails.
            Listens = false;
        }
    }

    /// <summary>The disk and its stand-in answer alike.</summary>
    [Fact]
    public void FilesAreTheSameOnDiskAndInMemory()
    {
        // The folder is not made here: listing it must give nothing, and Create has to cope with
        // its absence.
        string folder = Path.Combine(Path.GetTempPath(), "files-" + Guid.NewGuid().ToString("N"));
        try
        {
            foreach (IFiles files in new IFiles[] { new DiskFiles(), new LocalFiles() })
            {
                string At(string name) => Path.Combine(folder, name);
                Assert.Empty(files.List(folder));
                Assert.True(files.Read(At("a")) is null);
                using (var writer = files.Create(At("a")))
                {
                    writer.Write([1, 2]);
                    writer.Write([3]);
                    writer.Flush();
                }
                using (files.Create(At("b"))) { }
                // The target already exists and is replaced. List then gives bare names, not whole
                // paths.
                files.Move(At("a"), At("b"));
                Assert.Equal([1, 2, 3], files.Read(At("b"))!);
                Assert.Equal(["b"], files.List(folder));
                // Creating over an existing file empties it. An empty file reads as an empty
                // array, a missing one as null.
                using (files.Create(At("b"))) { }
                Assert.Empty(files.Read(At("b"))!);
                files.Delete(At("b"));
                // Deleting what is already gone is no error, whereas moving it throws.
                files.Delete(At("b"));
                files.Settle(folder);
                Assert.Null(files.Read(At("b")));
                Assert.Throws<FileNotFoundException>(() => files.Move(At("a"), At("b")));
            }
        }
        finally
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, true);
        }
    }

    /// <summary>
    /// A routine that is over as soon as its one wait is, so Running shows the state of that wait.
    /// </summary>
    private static IEnumerator Only(object wait)
    {
        yield return wait;
    }

    /// <summary>
    /// Both ends of the range count as near.
    /// </summary>
    private static void Near(double due, double found, double by = 0.001) => Assert.InRange(found, due - by, due + by);

    /// <summary>
    /// Compares order and number of words at once; without a list of its own it takes Heard.
    /// </summary>
    private static void Said(string words, IEnumerable<string>? by = null) =>
        Assert.Equal(words, string.Join(' ', by ?? Heard));

    /// <summary>
    /// Writes to the shared Heard, so the words don't tell which instance spoke.
    /// </summary>
    private sealed class Ears : Component
    {
        protected override void OnStarted() => Heard.Add("started");

        protected override void OnFixed() => Heard.Add("fixed");

        protected override void OnFrame() => Heard.Add("frame");

        protected override void OnLate() => Heard.Add("late");
    }

    /// <summary>
    /// Destroys its own node in the middle of being shown.
    /// </summary>
    private sealed class Mayfly : Component
    {
        protected override void OnShown() => Node.Destroy();
    }
}
