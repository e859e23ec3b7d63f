/*
 * Drives the real program with a chain of lazy steps: each callback from Play.Run takes one step
 * of Tour and returns the pointer, which SeeTown moves. The sights note what went wrong in _faults
 * and do not throw; the next callback sees that and quits, and Run turns the list into one
 * Refusal. After a clean tour, Run checks the memory, closes the window and holds the figures of
 * Logic against their limits.
 */
using System.Numerics;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>The real program once from start to end: it shows the town, a box, the garage and a battle, and closes.</summary>
internal sealed class Smoke : IMode
{
    private const double Patience = 90; // seconds for each sight
    private const int EmptyPicture = 60_000; // bytes

    // Twice what is allowed: the machine may be busy.
    private const double MostMicroseconds = 2000;
    private const double MostMegabytes = 800;

    /// <summary>
    /// Filled by the sights and by the log; a single entry ends the tour.
    /// </summary>
    private readonly List<string> _faults = [];
    /// <summary>
    /// Kept between callbacks. Only SeeTown changes it, and it leaves the pointer released.
    /// </summary>
    private (Vector2 At, bool Down) _pointer;
    private string _folder = "";

    public string Name => "smoke";
    public string Help =>
        "[--shots FOLDER]: starts the real program, pulls the town, pictures it, a box, the garage and a battle, and ends, then looks at what the rules cost; fails with a sentence";

    public int Run(Arguments words)
    {
        using var home = new TemporaryFolder();
        _folder = Directory.CreateDirectory(words.Text("shots") ?? home.Path).FullName;
        using var tour = Tour().GetEnumerator();
        // Listens before the program starts, so that errors during loading count as well.
        Log.Written.Add(HearError);
        Play.Run(
            Options.Read(["--save", home.Path, "--town", "3", "--size", "405x720"]) with
            {
                SkipsLessons = true,
            },
            (host, _) =>
            {
                // MoveNext runs the tour up to its next yield. It is not called once a fault is
                // known, so no later sight builds on a failed one.
                if (_faults.Count > 0 || !tour.MoveNext())
                    host.Tell(AppEvent.Quit);
                return _pointer;
            }
        );
        Log.Written.Remove(HearError);
        if (_faults.Count > 0)
            throw new Refusal(string.Join('\n', _faults));
        // Read before the window is closed, while the game is still loaded; dividing by 1e6 turns
        // bytes into megabytes.
        if (Environment.WorkingSet / 1e6 is > MostMegabytes and var held)
            throw new Refusal($"The game holds {held:F0} MB, far more than it may.");
        Window.Close();
        foreach (var (name, value) in new Logic().Measure())
        {
            // Figures are picked by name; those with names other than these two are passed over.
            if (name == "frame_us" && value > MostMicroseconds)
                throw new Refusal($"A logic frame takes {value:F0} microseconds, far longer than it may.");
            if (name == "alloc_bytes" && value > 0)
                throw new Refusal($"A steady logic frame leaves {value} bytes of garbage.");
        }
        return 0;
    }

    /// <summary>
    /// Yields for as long as the real clock needs, however many pictures that takes; with zero
    /// seconds it yields nothing.
    /// </summary>
    private static IEnumerable<bool> Wait(double seconds)
    {
        for (double end = Clock.RealNow + seconds; Clock.RealNow < end; )
            yield return true;
    }

    private void HearError(LogLine line)
    {
        if (line.Level >= LogLevel.Error)
            _faults.Add($"The log says: {line.Text} {line.Exception}");
    }

    /// <summary>One step for each picture that the program draws.</summary>
    private IEnumerable<bool> Tour() => new[] { SeeBox, SeeTown, SeeGarage, SeeBattle }.SelectMany(sight => sight());

    private static T Get<T>()
        where T : class => Scenes.Find<CompositionRoot>()!.Controllers.Require<T>();

    /// <summary>A newcomer to a town is given one.</summary>
    private IEnumerable<bool> SeeBox() =>
        Until("The town did not appear.", () => GameState.TownIsSeen)
            .Concat(Until("No box was opened.", () => Get<ILootboxes>().IsLootboxWindowActive))
            .Concat(Picture("box", after: 2.5))
            .Concat(Until("The box did not end.", PressOn));

    private IEnumerable<bool> SeeTown()
    {
        foreach (bool step in Wait(1))
            yield return step;
        float before = Camera.Main!.Node.Position.X;
        for (int step = 0; step < 20; step++)
        {
            // Held down from step 1 to 17 and moved by 6 a step until it is 90 from the middle at
            // step 15. It then stands still, so the release at step 18 comes from a resting
            // pointer.
            _pointer = (new(Screen.Width / 2 + Math.Min(step, 15) * 6, Screen.Height / 2), step is > 0 and < 18);
            yield return true;
        }
        if (MathF.Abs(Camera.Main!.Node.Position.X - before) < 1)
            _faults.Add("The town did not follow the pointer.");
        foreach (bool step in Picture("town", after: 0))
            yield return step;
    }

    /// <summary>
    /// Not an iterator itself: the window opens when SelectMany calls this method, which is after
    /// the town's steps have ended.
    /// </summary>
    private IEnumerable<bool> SeeGarage()
    {
        Get<IGarageController>().OpenGarageWindow();
        return Until("The garage did not open.", () => ViewHolder.CurrentPanel is GarageWindow)
            .Concat(Picture("garage", after: 1.5));
    }

    private IEnumerable<bool> SeeBattle()
    {
        ViewHolder.CurrentPanel?.CloseInstant();
        Get<ICarRaceController>().ActivateRaceWindow();
        var window = ViewHolder.GetView<BattleRacePanel>()!;
        window.OpenBossPanelBtn.Clicked.Raise();
        window.StartBattleBtn.Clicked.Raise();
        bool hasHit = false;
        // The listeners are attached before the wait begins, to the trucks shown at this moment;
        // one hit on any of them is enough.
        foreach (var truck in Scenes.Shown<BattleCar>())
            truck.OnHitEvent += () => hasHit = true;
        return Until("No blow was struck in the battle.", () => hasHit).Concat(Picture("battle", after: 0.2));
    }

    /// <summary>Skips the rest of a box and closes whatever follows. True when the town lies open.</summary>
    private static bool PressOn()
    {
        // Kept from before the press, so a turn that skips or claims answers false and the next
        // one looks again.
        bool isOpening = Get<ILootboxes>().IsOpening;
        if (!isOpening)
            ViewHolder.CurrentPanel?.Close();
        else if (
            Scenes.Shown<Button>().ToArray().LastOrDefault(button => button.Node.Name is "Skip" or "Claim") is
            { } button
        )
            button.Clicked.Raise();
        return !isOpening
            && ViewHolder.CurrentPanel is null
            && ViewHolder.GetView<RewardEffectContainer>() is { Showing: false };
    }

    /// <summary>
    /// Asks before it yields, so a condition that already holds costs no picture. When Patience
    /// runs out, it notes the fault and yields, and the callback then quits without resuming it.
    /// </summary>
    private IEnumerable<bool> Until(string otherwise, Func<bool> holds)
    {
        for (double end = Clock.RealNow + Patience; !holds(); )
        {
            if (Clock.RealNow > end)
                _faults.Add(otherwise);
            yield return true;
        }
    }

    private IEnumerable<bool> Picture(string name, double after)
    {
        foreach (bool step in Wait(after))
            yield return step;
        string file = Path.Combine(_folder, name + ".png");
        Screenshots.Save(file);
        // Judged by file size alone: a picture of 60,000 bytes fails, one of 60,001 passes.
        if (new FileInfo(file) is not { Exists: true, Length: > EmptyPicture })
            _faults.Add($"The picture of the {name} is empty.");
    }
}
