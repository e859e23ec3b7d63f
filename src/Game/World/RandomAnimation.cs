/*
 * Plays decorative clips one after another on a single player. The first showing shuffles the
 * clips into a queue and registers them; after that each frame with an idle player takes the front
 * clip, plays it and puts it back at the end. Without a player or clips the component disables
 * itself when created.
 */
using Engine;

namespace Game;

/// <summary>
/// Decoration that shows itself once and then goes through its clips in a shuffled order, again and again.
/// </summary>
public sealed class RandomAnimation : Component
{
    private const string Initialization = "initialization";
    private const float CrossFade = 0.2f;
    private readonly Queue<Clip> _clips = [];
    private bool _isInit;

    public ClipPlayer? Anim { get; init; }
    public Clip? ShowAnimation { get; init; }
    public List<Clip> ClipList { get; init; } = [];

    protected override void OnCreated()
    {
        if (Anim is null)
            Log.Error("[RandomAnimation] Animation component is not assigned!");
        if (ClipList.Count == 0)
            Log.Error("[RandomAnimation] Animation clip list is empty!");
        if (Anim is null || ClipList.Count == 0)
            Enabled = false;
    }

    protected override void OnShown()
    {
        if (Anim is not { } player)
            return;
        if (!_isInit)
        {
            _isInit = true;
            // A copy is shuffled, so ClipList keeps its order.
            foreach (var clip in new List<Clip>(ClipList).Shuffle())
            {
                _clips.Enqueue(clip);
                player.Add(clip);
            }
            if (ShowAnimation is { } show)
                player.Add(show, Initialization);
        }
        // This runs at later showings too, whenever nothing is playing by then.
        if (ShowAnimation is not null && !player.Playing)
            player.Play(Initialization);
    }

    protected override void OnFrame()
    {
        // Playing is asked first, so no clip leaves the queue before its turn.
        if (Anim!.Playing || !_clips.TryDequeue(out var next))
            return;
        Anim.Play(next.Name, CrossFade);
        // The shuffle isn't repeated: B, C, A goes on as B, C, A.
        _clips.Enqueue(next);
    }
}
