/*
 * Runs the game with a Recorder as its sound device and prints figures in place of listening. Run
 * first reports how long the music took to be heard after arrival, then starts the recording that
 * counts and alternates short bouts of play with moving the camera. Meanwhile it collects the
 * camera's height for each second and the time of each deed. Tell and TellDeeds match these with
 * the recorder's loudness and sounds afterwards, so all times must come from the recorder's clock.
 */
using System.Globalization;
using System.Numerics;
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Plays by itself and listens. Nobody who works here needs ears: it says how loud everything was, and how often it
/// came.
/// </summary>
internal sealed class HearMode : IMode
{
    private const double Together = 0.05; // seconds within which two equal sounds are heard as one loud one
    /// <summary>
    /// Each height is the lower end of a band that reaches up to the next one, and the last band
    /// ends below 0: -150 is "usual", -100 already "near".
    /// </summary>
    private static readonly (string Name, float Farthest)[] Heights = [("far", -1000), ("usual", -200), ("near", -100)];

    public string Name => "hear";
    public string Help =>
        "[MINUTES] [--rich] [--town N] [--seed N] [--wave FILE] [--list FILE]: plays by itself (10) and tells how loud it was and how often each sound came; --rich: with everything bought; --wave: what the loudspeaker played; --list: what began when";

    /// <summary>
    /// Without a town view it is 0, which lies in none of the bands, so such seconds are left out
    /// of the rows by height.
    /// </summary>
    private static float Height => Scenes.Shown<MainCameraView>() is [var view, ..] ? view.CurrentZoom : 0;

    public int Run(Arguments words)
    {
        double minutes = words.Number(0, 10);
        int town = (int)words.Number("town", 1);
        // Declared before the game, so that it is disposed after it: the game plays into it until
        // its own end.
        using var recorder = new Recorder(words.Text("wave"));
        using var game = new Headless(
            town == 1 && !words.Has("rich") ? All.Add : () => All.AddTaught(town),
            new Device { Sound = recorder }
        );
        recorder.Prepare(Assets.LoadAll<SoundClip>("Audio").Where(clip => clip.Seconds < 10));
        Dice.Seed((int)words.Number("seed", 1));
        var log = new PlayLog(game);
        var player = new Player(game, log);
        if (!player.Arrive())
            throw new Refusal(string.Join('\n', log.Faults));
        // Both music figures count from here. They come out negative if the music began before the
        // arrival was over.
        double seen = recorder.Time;
        if (words.Has("rich"))
        {
            FullTown.BuyEverything(game.Get<CompositionRoot>().Controllers);
            player.KeepShop(60); // until all have left the hangar
        }
        if (recorder.Began.Find(one => one.Group == "MainMusicGroup") is { } piece)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"music_wanted_s: {piece.Time - seen:0.0}"));
        // Loudness holds one figure a second, so the count of leading figures below -60 dB is the
        // number of silent seconds.
        int silent = recorder.Loudness("MainMusicGroup").TakeWhile(loudness => loudness < -60).Count();
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"music_heard_s: {silent - seen:0} (after the town was seen)\nslowest_frame_while_made_ms: {recorder.SlowestWhileMaking * 1000:0}"
            )
        );

        recorder.Begin();
        var heights = new List<float>();
        // Tell looks heights up by the index of the second, so this list must start empty together
        // with the recording.
        recorder.EachSecond += () => heights.Add(Height);
        var deeds = new List<(double Time, string Deed)>();
        log.Noted += deed => deeds.Add((recorder.Time, deed));
        // It has no IsInterrupted, so its drags and waits run to their end even when a window
        // opens.
        var finger = new Finger(game, log);
        for (double end = log.Time + minutes * 60; log.Time < end; )
        {
            // Play takes minutes, so a bout lasts about 12 seconds. The end is checked only
            // between rounds, and the last one may run over.
            player.Play(0.2);
            // Done after every bout, or a volume that was turned off in play would silence the
            // rest of the recording.
            TurnOn(player.Town.Require<IAudioController>());
            LookAbout(game, finger);
        }
        Tell(recorder, heights);
        TellDeeds(recorder, deeds);
        if (words.Text("list") is { } list)
            recorder.Write(list);
        // After the arrival, faults are only printed; they don't make the run fail.
        foreach (string fault in log.Faults)
            Console.WriteLine("seen by the way: " + fault);
        return 0;
    }

    /// <summary>He also tries the switches of the settings.</summary>
    private static void TurnOn(IAudioController audio)
    {
        audio.MusicVolume = 1;
        audio.SoundVolume = 1;
    }

    /// <summary>Drags the town about and comes nearer or goes farther away.</summary>
    private static void LookAbout(Headless game, Finger finger)
    {
        if (ViewHolder.CurrentPanel is not null)
            return;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        var way = new Vector2(Dice.Float(-200, 200), Dice.Float(-300, 300));
        finger.Drag(middle - way / 2, middle + way / 2);
        // The range reaches into all three bands, so that each gets its seconds: -280 is "far",
        // -150 "usual", -40 "near".
        float wish = Dice.Float(-280, -40);
        // It stops within 15 of the wish, or after 30 turns of the wheel if the camera can't get
        // there.
        for (int i = 0; i < 30 && MathF.Abs(Height - wish) > 15; i++)
        {
            game.Host.Wheel(MathF.Sign(wish - Height));
            finger.Wait(0.1);
        }
        // Long enough for the height to be noted at least once while the camera stays there.
        finger.Wait(2);
    }

    private static void Tell(Recorder recorder, List<float> heights)
    {
        // A peak of 1 is 0 dB, and one of 0.5 about -6 dB.
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"peak_db: {20 * MathF.Log10(recorder.Peak):0.0}\nturned_down_s: {recorder.TurnedDown:0.0}\nvoices: {recorder.MeanVoices:0} on average, {recorder.MostVoices} at most"
            )
        );
        string[] groups = [.. recorder.Groups];
        Row("loudness, dB", groups.Select(name => name.Replace("Group", "", StringComparison.Ordinal)));
        int seconds = recorder.Loudness(groups[0]).Count;
        // A last minute that isn't full still gets its row: 90 seconds give two, the second from
        // 30 figures. Mean averages power, not decibels: -10 and -30 make -13.0, not -20.
        for (int minute = 0; minute * 60 < seconds; minute++)
            Row(
                "minute " + (minute + 1),
                groups.Select(name => Mean(recorder.Loudness(name).Skip(minute * 60).Take(60)))
            );
        for (int i = 0; i < Heights.Length; i++)
        {
            float above = Heights[i].Farthest,
                below = i + 1 < Heights.Length ? Heights[i + 1].Farthest : 0;
            // Seconds for which no height was noted are left out. A band that was never visited
            // shows -100.0, Mean's figure for no values.
            Row(
                "from " + Heights[i].Name,
                groups.Select(name =>
                    Mean(
                        recorder
                            .Loudness(name)
                            .Where(
                                (_, second) =>
                                    second < heights.Count && heights[second] >= above && heights[second] < below
                            )
                    )
                )
            );
        }
        Row("loudest second", groups.Select(name => Text(recorder.Loudness(name).Max())));

        Console.WriteLine(
            $"\n{"what began", -22}{"group", -20}{"a minute", 9}{"at most", 9}{"close", 7}{"heard", 7}{"mean dB", 9}{"loudest", 9}{"together", 10}"
        );
        foreach (
            var sounds in recorder
                .Began.GroupBy(one => (one.Clip, one.Group))
                .OrderBy(sounds => sounds.Key.Group)
                .ThenByDescending(sounds => sounds.Count())
        )
        {
            // "a minute" counts all that began, but the columns after it only what is louder than
            // 0.05 here, or than 0.5 for "close".
            Recorder.Sound[] heard = [.. sounds.Where(one => one.Volume > 0.05f)];
            int most = MostInAMinute(heard),
                close = MostInAMinute([.. heard.Where(one => one.Volume > 0.5f)]);
            // Compares each sound with the one before it, which needs them in order of time:
            // starts at 0, 0.03 and 0.06 seconds count as 2.
            int together = heard
                .Skip(1)
                .Zip(heard, (next, one) => next.Time - one.Time < Together)
                .Count(isClose => isClose);
            // Sounds without a finite loudness would spoil the average; if none is left, -99
            // stands in the table.
            var loud = heard.Where(one => float.IsFinite(one.Loudness)).Select(one => one.Loudness).DefaultIfEmpty(-99);
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{sounds.Key.Clip, -22}{sounds.Key.Group, -20}{sounds.Count() * 60.0 / seconds, 9:0.0}{most, 9}{close, 7}{heard.Length, 7}{loud.Average(), 9:0}{loud.Max(), 9:0}{together, 10}"
                )
            );
        }
    }

    /// <summary>What answered the player: a deed with nothing but a click may want a sound of its own.</summary>
    private static void TellDeeds(Recorder recorder, List<(double Time, string Deed)> deeds)
    {
        Console.WriteLine($"\n{"what was done", -36}{"times", 6}  what answered");
        foreach (var alike in deeds.GroupBy(deed => deed.Deed))
        {
            // A deed noted at 10 seconds is matched with what began between 8.5 and 10.7. Loops,
            // faint sounds and engines are left out, as they would go on without it. A sound near
            // two deeds of the same kind counts for both.
            var answers = alike
                .SelectMany(deed =>
                    recorder.Began.Where(one =>
                        one.Time > deed.Time - 1.5
                        && one.Time < deed.Time + 0.7
                        && !one.Loop
                        && one.Volume > 0.3f
                        && one.Group != "CarEngines"
                    )
                )
                .Select(one => one.Clip)
                .CountBy(clip => clip)
                .OrderByDescending(answer => answer.Value);
            Console.WriteLine(
                $"{alike.Key, -36}{alike.Count(), 6}  {string.Join(", ", answers.Take(6).Select(answer => answer.Key + " " + answer.Value))}"
            );
        }
    }

    /// <summary>
    /// The fullest minute must begin with some sound, so it is enough to count from each one.
    /// Starts at 0, 30, 70 and 80 seconds give 2, 3, 2 and 1, hence 3. The sounds must be in order
    /// of time, and none at all gives 0.
    /// </summary>
    private static int MostInAMinute(Recorder.Sound[] sounds) =>
        sounds
            .Select((one, i) => sounds.Skip(i).TakeWhile(next => next.Time < one.Time + 60).Count())
            .DefaultIfEmpty()
            .Max();

    private static void Row(string name, IEnumerable<string> cells) =>
        Console.WriteLine($"{name, -16}{string.Concat(cells.Select(cell => $"{cell, 16}"))}");

    private static string Text(float decibels) => decibels.ToString("0.0", CultureInfo.InvariantCulture);

    /// <summary>Of the power, as an ear does it.</summary>
    private static string Mean(IEnumerable<float> decibels) =>
        Text((float)(10 * Math.Log10(decibels.Select(one => Math.Pow(10, one / 10)).DefaultIfEmpty(1e-10).Average())));
}
