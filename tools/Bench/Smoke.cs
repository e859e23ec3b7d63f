using Desktop;
using Engine;

namespace Bench;

/// <summary>
/// The real program once from start to end: the town appears, a pull moves it, it is pictured, the window closes.
/// </summary>
internal sealed class Smoke : IMode
{
    private const double Patience = 60;
    private const double MostMicroseconds = 2000; // twice what is allowed: the machine may be busy
    private const double MostMegabytes = 700; // twice what is allowed: the machine may be busy

    public string Name => "smoke";
    public string Help =>
        "[--shot FILE]: starts the real program, waits for the town, pulls it, takes a picture and ends, then looks at what the rules cost; fails with a sentence";

    public int Run(Words words)
    {
        using var home = new TemporaryFolder();
        string picture = words.Text("shot") ?? Path.Combine(home.Path, "town.png");
        int step = 0;
        float before = 0,
            moved = 0;
        Play.Run(
            Options.Read(["--save", home.Path]) with
            {
                SkipsLessons = true,
            },
            (host, _) =>
            {
                if (Clock.RealNow > Patience)
                    throw new Refusal("The town did not appear.");
                if (step == 0 && (!GameState.TownIsSeen || Clock.RealNow < 2))
                    return default;
                if (step == 0)
                    before = Camera.Main!.Node.Position.X;
                step++;
                if (step == 40)
                {
                    moved = Camera.Main!.Node.Position.X - before;
                    Renderer.Shot(picture);
                    host.Tell(AppEvent.Quit);
                }
                return (new(Screen.Width / 2 + Math.Min(step, 30) * 4, Screen.Height / 2), step is > 2 and < 35);
            }
        );
        if (MathF.Abs(moved) < 1)
            throw new Refusal("The town did not follow the pointer.");
        if (new FileInfo(picture) is not { Exists: true, Length: > 100_000 })
            throw new Refusal("The picture of the town is empty.");
        if (Environment.WorkingSet / 1e6 is > MostMegabytes and var held)
            throw new Refusal($"The game holds {held:F0} MB, far more than it may.");
        Window.Close();
        foreach (var (name, value) in new Logic().Measure())
        {
            if (name == "frame_us" && value > MostMicroseconds)
                throw new Refusal($"A logic frame takes {value:F0} microseconds, far longer than it may.");
            if (name == "alloc_bytes" && value > 0)
                throw new Refusal($"A steady logic frame leaves {value} bytes of garbage.");
        }
        return 0;
    }
}
