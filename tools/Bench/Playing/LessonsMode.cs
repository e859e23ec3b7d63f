/*
 * Lets a player go through the first minutes by himself in a visible window and saves a picture
 * each time he ponders a lesson's step. The player raises Pondered, and the handler sets the
 * language, lays out and draws before he goes on. Afterwards the deeds are listed by the time they
 * were first done, and faults make the run fail.
 */
using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>A newcomer's first minutes in the real window, pictured wherever a lesson waits for him.</summary>
internal sealed class LessonsMode : IMode
{
    public string Name => "lessons";
    public string Help =>
        "FOLDER [--minutes N] [--size WxH] [--language CODE] [--town N] [--seed N]: plays by itself from an empty save (20 minutes), and keeps a picture of every bubble and every hand";

    public int Run(Arguments words)
    {
        string folder = Directory.CreateDirectory(words.Plain[0]).FullName;
        var options = Options.Read(["--size", words.Text("size") ?? "546x972"]);
        int town = (int)words.Number("town", 1);
        Window.Open("Haulwick Brindles", options.Size);
        try
        {
            var (width, height) = Window.Size;
            // The game gets the size that the window really has, which may differ from the one
            // asked for.
            using var game = new Headless(town == 1 ? All.Add : () => All.AddIn(town), null, width, height);
            Dice.Seed((int)words.Number("seed", 1));
            var log = new PlayLog(game);
            var player = new Player(game, log) { WaitsForLessons = true };
            var renderer = new Renderer();
            int count = 0;
            player.Pondered += step =>
            {
                Screenshots.Speak(words.Text("language") ?? "en"); // each time, since he tries out the settings
                // Texts of another language take other room, so the layout comes after the
                // language and before the picture.
                Ui.LayOut();
                Picture(renderer, Path.Combine(folder, $"{++count:000}-{step.StepType}-{step.CommandNumber}.png"));
            };
            if (player.Arrive())
                player.Play(words.Number("minutes", 20));
            foreach (var (deed, (first, _)) in log.Deeds.OrderBy(deed => deed.Value.First))
                Console.WriteLine($"{(int)first / 60, 3}:{(int)first % 60:00}  {deed}");
            return log.Faults.Count == 0 ? 0 : throw new Refusal(string.Join('\n', log.Faults));
        }
        finally
        {
            Window.Close();
        }
    }

    private static void Picture(Renderer renderer, string file)
    {
        // Draws until the renderer says it is done, and shows the unfinished frames meanwhile. The
        // finished one is saved before it is presented.
        for (renderer.Draw(1); !renderer.IsDone; renderer.Draw(1))
            Window.Present();
        Screenshots.Save(file);
        Window.Present();
    }
}
