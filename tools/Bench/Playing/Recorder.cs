/*
 * Stands in for the loudspeaker: once a frame, Hear takes the voices and sorts them into one track
 * for everything and one for each group. Play then has each track's own mix render the frame into
 * a buffer of one second, and when that is full, notes its loudness. Only the track of everything
 * goes to the file and into the peak. Clips pass through Share, so their samples are made once for
 * all the mixes. Begin starts the figures afresh, while the mixes and the file run on.
 */
using System.Diagnostics;
using System.Globalization;
using Engine;
using Listen;

namespace Bench;

/// <summary>
/// A loudspeaker that writes down what it plays: all of it in a file, how loud each group is, and what began when.
/// </summary>
internal sealed class Recorder : ISoundDevice, IDisposable
{
    public const string Everything = "all";
    private const int FramesASecond = 30;
    /// <summary>
    /// Floats in one frame, two for each moment because left and right lie side by side; thirty
    /// such frames fill Track.Second.
    /// </summary>
    private const int Frame = 2 * VoiceMix.Rate / FramesASecond;
    private const float Full = 0.94f;
    private const float Audible = 0.01f;

    /// <summary>Something that began to sound, as loud as it was then.</summary>
    public sealed record Sound(
        double Time,
        string Clip,
        string Group,
        float Volume,
        float Pitch,
        float Pan,
        bool Loop,
        float Loudness
    );

    /// <summary>One of the groups, played alone.</summary>
    private sealed class Track
    {
        public VoiceMix Mix { get; } = new();
        public List<Voice> Voices { get; } = [];
        /// <summary>
        /// Play overwrites it frame by frame and measures it after the last one. A track that is
        /// made in mid-second has silence before its first frame.
        /// </summary>
        public float[] Second { get; } = new float[FramesASecond * Frame];
        public List<float> Loudness { get; } = [];
    }

    /// <summary>A clip whose samples all tracks share.</summary>
    private sealed record Shared(SoundClip Clip, Lazy<float[]> Samples, Lazy<float> Loudness);

    private readonly WaveFile? _file;
    private readonly SortedDictionary<string, Track> _tracks = new(StringComparer.Ordinal) { [Everything] = new() };
    private readonly Dictionary<SoundClip, Shared> _clips = [];
    /// <summary>
    /// Begin leaves this alone, because it also tells Play where in the second the next samples
    /// belong.
    /// </summary>
    private int _frames;
    private HashSet<int> _playing = [];
    private HashSet<int> _played = []; // in the frame before
    private long _left = Stopwatch.GetTimestamp();
    private double _begin;

    public Recorder(string? file) => _file = file is null ? null : new(file, 2);

    public List<Sound> Began { get; } = [];

    /// <summary>Seconds since the beginning.</summary>
    public double Time => _frames / (double)FramesASecond - _begin;
    public IEnumerable<string> Groups => _tracks.Keys;

    /// <summary>
    /// One value for each full second since Begin, or since the group was first heard if that was
    /// later. A group without a track throws.
    /// </summary>
    public IReadOnlyList<float> Loudness(string group) => _tracks[group].Loudness;

    public float Peak { get; private set; }

    /// <summary>How much of the time everything had to be turned down, because it was too loud together.</summary>
    public double TurnedDown { get; private set; }
    public int MostVoices { get; private set; }
    public double MeanVoices { get; private set; }

    /// <summary>Seconds that a frame took while a piece of music was being made, at worst.</summary>
    public double SlowestWhileMaking { get; private set; }
    public event Action? EachSecond;

    /// <summary>Made before it is needed, as the program does.</summary>
    public void Prepare(IEnumerable<SoundClip> clips) =>
        _tracks[Everything].Mix.Prepare(clips.Select(clip => Share(clip).Clip));

    /// <summary>Forgets what was so far.</summary>
    public void Begin()
    {
        // Time already has the old beginning taken off, so adding it moves the beginning to now:
        // after 90 frames it becomes 3, and after 60 more, 3 + 2 = 5.
        _begin += Time;
        Peak = 0;
        TurnedDown = 0;
        MostVoices = 0;
        MeanVoices = 0;
        SlowestWhileMaking = 0;
        Began.Clear();
        foreach (var track in _tracks.Values)
            track.Loudness.Clear();
    }

    public void Hear(IReadOnlyList<Voice> voices)
    {
        // Measured from the end of the last call, so it holds the rest of the program's frame, but
        // neither the mixing nor the sleep below.
        double took = Stopwatch.GetElapsedTime(_left).TotalSeconds;
        foreach (var track in _tracks.Values)
            track.Voices.Clear();
        (_played, _playing) = (_playing, _played);
        // Only after the swap, or the voices of the frame before would be lost and all would seem
        // to begin again.
        _playing.Clear();
        int heard = 0;
        bool waits = false;
        foreach (var voice in voices)
        {
            var shared = Share(voice.Clip);
            // Asked before Play, whose mixing may need the samples.
            waits |= !shared.Samples.IsValueCreated;
            if (voice.Volume > Audible)
                heard++;
            var played = voice with { Clip = shared.Clip };
            _tracks[Everything].Voices.Add(played);
            if (!_tracks.TryGetValue(voice.Group, out var group))
                _tracks[voice.Group] = group = new();
            group.Voices.Add(played);
            // A silent voice stays in the mix but does not count as playing, so it is written down
            // anew when it becomes loud again.
            if (voice.Volume <= 0)
                continue;
            _playing.Add(voice.Id);
            if (_played.Contains(voice.Id))
                continue;
            // Asking for the loudness would make the samples here and hold up the frame, so it
            // stays NaN until they exist. Otherwise the volume is added in decibels: 0.5 takes off
            // about 6.
            float loudness = shared.Samples.IsValueCreated
                ? shared.Loudness.Value + 20 * MathF.Log10(voice.Volume + 1e-6f)
                : float.NaN;
            Began.Add(
                new(Time, voice.Clip.Name, voice.Group, voice.Volume, voice.Pitch, voice.Pan, voice.Loop, loudness)
            );
        }
        MostVoices = Math.Max(MostVoices, heard);
        // A running mean, without keeping the counts: after 10 frames with a mean of 4, a frame
        // with 14 voices adds (14 - 4) / 10 and gives 5.
        MeanVoices += (heard - MeanVoices) / Math.Max(1, Time * FramesASecond);
        Play();
        if (waits) // as long as somebody would have to wait, time runs as it does for him
        {
            SlowestWhileMaking = Math.Max(SlowestWhileMaking, took);
            var rest = TimeSpan.FromSeconds(Host.FrameTime) - Stopwatch.GetElapsedTime(_left);
            if (rest > TimeSpan.Zero)
                Thread.Sleep(rest);
        }
        _left = Stopwatch.GetTimestamp();
    }

    /// <summary>
    /// One line for each beginning, with tabs between: 75.5 seconds become 1:15.50. A clip that was
    /// not yet made when it began shows NaN as its loudness.
    /// </summary>
    public void Write(string file) =>
        File.WriteAllLines(
            file,
            Began
                .Select(one =>
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{(int)one.Time / 60}:{one.Time % 60:00.00}\t{one.Clip}\t{one.Group}\tvolume {one.Volume:0.00}\tpitch {one.Pitch:0.00}\tside {one.Pan:0.00}\t{one.Loudness:0} dB{(one.Loop ? "\tloop" : "")}"
                    )
                )
                .Prepend("time\tclip\tgroup")
        );

    public void Dispose() => _file?.Dispose();

    private void Play()
    {
        int at = _frames % FramesASecond * Frame;
        float together = 0;
        foreach (var (name, track) in _tracks)
        {
            track.Mix.Hear(track.Voices);
            var samples = track.Second.AsSpan(at, Frame);
            track.Mix.Read(samples);
            if (name != Everything)
                continue;
            _file?.Add(samples);
            foreach (float sample in samples)
                together = Math.Max(together, MathF.Abs(sample));
        }
        Peak = Math.Max(Peak, together);
        // Any sample at 0.939 or above counts the whole frame, in seconds; the small margin allows
        // for rounding.
        if (together >= Full * 0.999f)
            TurnedDown += Host.FrameTime;
        if (++_frames % FramesASecond != 0)
            return;
        foreach (var track in _tracks.Values)
            track.Loudness.Add(Content.Audio.Loudness.MeanOfBoth(track.Second));
        // Raised within Hear, once every track has its new value. The time its listeners take is
        // not counted as a slow frame, because the clock is set again afterwards.
        EachSecond?.Invoke();
    }

    private Shared Share(SoundClip clip)
    {
        if (_clips.TryGetValue(clip, out var known))
            return known;
        // Lazy lets one thread make the samples while others that ask wait for the same array. The
        // copy of the clip below reads from it, so whichever mix asks first makes them for all.
        var samples = new Lazy<float[]>(clip.Samples);
        return _clips[clip] = new(
            new(clip.Name, clip.Seconds, () => samples.Value, clip.Wide),
            samples,
            new(() =>
                clip.Wide ? Content.Audio.Loudness.MeanOfBoth(samples.Value)
                : clip.Seconds > 1 ? Content.Audio.Loudness.Mean(samples.Value)
                : Content.Audio.Loudness.Peak(samples.Value)
            )
        );
    }
}
