/*
 * Takes a snapshot of the sounding notes just after each beat of a piece and looks for faults in
 * it. Check first collects the notes of all parts, then goes through the pairs of each snapshot
 * twice: once for rubs among all sounds, once for parallels among lines, measured against the
 * snapshot before. Both kinds go into one list in order of time. Notes that fall between two
 * snapshots are not seen.
 */
using Content.Audio;

namespace Listen;

/// <summary>
/// What a teacher would mark in the score: notes that rub against each other for long, and lines that move in parallel
/// fifths or octaves.
/// </summary>
internal static class VoiceLeading
{
    private sealed record Sound(string Part, Note Note, bool Line);

    public static void Check(bool details)
    {
        Console.WriteLine($"\n{"piece", -11}{"rubs", 6}{"parallels", 11}");
        foreach (var piece in Sounds.Music)
        {
            var sounds = piece
                .Parts.SelectMany(part =>
                {
                    var notes = piece.Notes(part).ToArray();
                    // Leaves out parts that stay on one pitch, such as drums, since their pitch
                    // says nothing about harmony.
                    return notes.Select(note => note.Pitch).Distinct().Count() < 2
                        ? []
                        : notes.Select(note => new Sound(part.Name, note, part.Voices == 0));
                })
                .ToArray();
            float beat = 60 / piece.Tempo;
            var faults = new List<string>();
            int parallels = 0;
            Sound[] before = [];
            // Starting a tenth of a beat late catches notes that begin slightly after it. At 120
            // beats a minute the snapshots lie at 0.05, 0.55, 1.05 seconds.
            for (float time = 0.1f * beat; time < piece.Seconds; time += beat)
            {
                string place =
                    $"bar {(int)(time / beat / piece.BeatsInBar) + 1}, beat {(int)(time / beat) % piece.BeatsInBar + 1}: ";
                // A note counts only if it goes on for 0.3 beats after the snapshot, so brief
                // passing notes do not rub.
                var now = sounds
                    .Where(sound => sound.Note.At <= time && sound.Note.At + sound.Note.Seconds > time + beat * 0.3f)
                    .ToArray();
                foreach (var (low, high) in Pairs(now))
                {
                    // A semitone, bare or with one or two octaves added: 60 rubs against 61, 73
                    // and 85. Pairs puts the lower note first, so the difference is never
                    // negative.
                    if ((high.Note.Pitch - low.Note.Pitch) is 1 or 13 or 25)
                        faults.Add(place + $"{low.Part} {low.Note.Pitch} against {high.Part} {high.Note.Pitch}");
                }
                foreach (var (low, high) in Pairs([.. now.Where(sound => sound.Line)]))
                {
                    var lowBefore = before.FirstOrDefault(sound => sound.Part == low.Part);
                    var highBefore = before.FirstOrDefault(sound => sound.Part == high.Part);
                    int step = high.Note.Pitch - low.Note.Pitch;
                    // Counts 48 and 55 moving to 50 and 57: the distance stays 7 while the lower
                    // note moves, so the upper must have moved equally. A change from 7 to 19 does
                    // not count, nor does a part that was silent one beat earlier.
                    if (
                        lowBefore is null
                        || highBefore is null
                        || low.Note.Pitch == lowBefore.Note.Pitch
                        || step % 12 is not (0 or 7)
                        || highBefore.Note.Pitch - lowBefore.Note.Pitch != step
                    )
                        continue;
                    parallels++;
                    faults.Add(place + $"{low.Part} and {high.Part} both move, {step % 12} apart");
                }
                before = now;
            }
            // The list holds both kinds, so what is left after the parallels are the rubs.
            Console.WriteLine($"{piece.Name, -11}{faults.Count - parallels, 6}{parallels, 11}");
            if (details)
            {
                foreach (string fault in faults)
                    Console.WriteLine("  " + fault);
            }
        }
    }

    private static IEnumerable<(Sound Low, Sound High)> Pairs(Sound[] sounds)
    {
        for (int i = 0; i < sounds.Length; i++)
        {
            for (int j = i + 1; j < sounds.Length; j++)
                yield return sounds[i].Note.Pitch <= sounds[j].Note.Pitch
                    ? (sounds[i], sounds[j])
                    : (sounds[j], sounds[i]);
        }
    }
}
