/*
 * Writes sound clips as WAV files and pictures and prints a table of measurements, or with the one
 * word score only checks the music. Main handles the clips one by one: wide ones get a picture
 * each, the others become tiles that Sheet joins after the loop. Clips that belong to a piece of
 * music are also gathered for the balance table, which follows the first one. Tuning and voice
 * leading look at all the music whatever was chosen, so they run only when no name is given.
 */
using System.Diagnostics;
using Content.Audio;
using Engine;

namespace Listen;

/// <summary>
/// FOLDER [NAME]: writes all sounds (or those whose name begins so) as WAV files with a picture each, and prints what can be measured.
/// score: lists what rubs in the music.
/// </summary>
internal static class Program
{
    /// <summary>
    /// Tiles are drawn at this size and Sheet copies them by it, so both must use the same
    /// constants.
    /// </summary>
    private const int Width = 240;
    private const int Height = 200;
    private const int Columns = 7;

    private static void Main(string[] arguments)
    {
        if (arguments is ["score"])
        {
            VoiceLeading.Check(details: true);
            return;
        }
        string folder = arguments[0],
            wanted = arguments.ElementAtOrDefault(1) ?? "";
        Directory.CreateDirectory(folder);
        using var game = new Headless(Content.All.Stage);
        var clips = Assets
            .LoadAll<SoundClip>("Audio")
            .Distinct()
            .Where(clip => clip.Name.StartsWith(wanted, StringComparison.OrdinalIgnoreCase))
            .ToArray();
        Console.WriteLine(
            $"{"name", -22}{"s", 7}{"ms", 6}{"peak", 7}{"loud", 7}{"laptop", 8}{"direct", 9}{"ends", 8}{"seam", 6}{"in key", 8}"
        );
        var tiles = new List<byte[]>();
        var balance = new List<(Piece Piece, float[] Samples)>();
        foreach (var clip in clips)
        {
            var watch = Stopwatch.StartNew();
            var samples = clip.Samples();
            long time = watch.ElapsedMilliseconds;
            SoundFiles.Wave(Path.Combine(folder, clip.Name + ".wav"), samples, clip.Wide ? 2 : 1);
            // Wide samples alternate between two channels. Keeping the even ones leaves a single
            // channel whose neighbours follow each other in time, as the seam, the key and the
            // picture need.
            var ear = clip.Wide ? [.. samples.Where((_, i) => i % 2 == 0)] : samples;
            if (clip.Wide)
                SoundFiles.Png(Path.Combine(folder, clip.Name + ".png"), SoundFiles.Picture(ear, 1400, 420), 1400, 420);
            else
                tiles.Add(SoundFiles.Picture(ear, Width, Height));
            // Pieces are matched by their place in Sounds.Music, counted from 1: the first belongs
            // to MainMusic1. Reordering that array would measure clips against the wrong scale.
            // Other clips give null and get no key or balance.
            var piece = Sounds.Music.FirstOrDefault(piece =>
                clip.Name == "DerbyMusic"
                    ? piece.Name == "Derby"
                    : clip.Name == "MainMusic" + (Array.IndexOf(Sounds.Music, piece) + 1)
            );
            if (piece is not null)
                balance.Add((piece, ear));
            float loud = clip.Wide ? Loudness.MeanOfBoth(samples) : Heard(samples);
            // A difference in loudness: below 0, the sound loses that much through OnLaptop.
            float laptop = Heard(Loudness.OnLaptop(ear)) - Heard(ear);
            // Clips of up to one second are judged by their loudest moment, longer ones by their
            // mean.
            float Heard(float[] sound) => clip.Seconds > 1 ? Loudness.Mean(sound) : Loudness.Peak(sound);
            // In decibels against full scale: a largest sample of 1 gives 0, one of 0.5 about -6.
            float peak = 20 * MathF.Log10(samples.Max(MathF.Abs)),
                ends = Math.Max(MathF.Abs(ear[0]), MathF.Abs(ear[^1]));
            string inKey = piece is null ? "" : $"{Measure.InKey(ear, piece.Scale):0.0%}";
            Console.WriteLine(
                $"{clip.Name, -22}{clip.Seconds, 7:0.00}{time, 6}{peak, 7:0.0}{loud, 7:0.0}{laptop, 8:0.0}{ear.Average(), 9:0.00000}{ends, 8:0.0000}{Measure.Seam(ear), 6:0.00}{inKey, 8}"
            );
        }
        if (tiles.Count > 0)
            Sheet(Path.Combine(folder, "effects.png"), tiles);
        if (balance.Count > 0)
            Console.WriteLine(
                $"\n{"piece", -11}{"63", 6}{"125", 6}{"250", 6}{"500", 6}{"1k", 6}{"2k", 6}{"4k", 6}{"8k", 6}{"dynamics", 12}{"click above", 13}"
            );
        foreach (var (piece, samples) in balance)
            Measure.Balance(piece, samples);
        if (wanted.Length > 0)
            return;
        Measure.Tuning();
        VoiceLeading.Check(details: false);
    }

    /// <summary>All effects in one picture, in the order of the table.</summary>
    private static void Sheet(string file, List<byte[]> tiles)
    {
        // Rounds up, so 8 tiles in 7 columns take (8 + 6) / 7 = 2 rows.
        int rows = (tiles.Count + Columns - 1) / Columns,
            width = Columns * (Width + 4);
        var pixels = new byte[width * rows * (Height + 4) * 3];
        for (int i = 0; i < tiles.Count; i++)
        {
            // Copies a tile line by line, as its lines lie apart in the sheet. Tile 8 is in row 1,
            // column 1, so it starts at x 244, y 204; the 4 pixels between tiles stay zero.
            for (int y = 0; y < Height; y++)
                Array.Copy(
                    tiles[i],
                    y * Width * 3,
                    pixels,
                    ((i / Columns * (Height + 4) + y) * width + i % Columns * (Width + 4)) * 3,
                    Width * 3
                );
        }
        SoundFiles.Png(file, pixels, width, rows * (Height + 4));
    }
}
