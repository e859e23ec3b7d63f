using System.Numerics;

namespace Engine;

/// <summary>Plays named clips, one at a time, on its node.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, ClipRun> _runs = [];
    private ClipRun? _now;
    private readonly List<(Node Node, Vector3 At, Quaternion Turn, Vector3 Scale)> _old = [];
    private float _fade;
    private float _faded;
    private Clip? _default;

    /// <summary>What Play means without a name; setting it adds it.</summary>
    public Clip? Default
    {
        get => _default;
        set
        {
            _default = value;
            if (value is not null && !_runs.ContainsKey(value.Name))
                Add(value);
        }
    }
    public bool Playing => _now is not null;

    public ClipRun? this[string name] => _runs.GetValueOrDefault(name);

    public ClipRun Add(Clip clip, string? name = null) => _runs[name ?? clip.Name] = new ClipRun(clip);

    /// <summary>
    /// Plays a clip (none: the default one) from its Progress on; the pose shows at once, or over a fade from what is
    /// there.
    /// </summary>
    public void Play(string? name = null, float fade = 0)
    {
        if (!_runs.TryGetValue(name ?? Default?.Name ?? "", out var run))
        {
            Log.Error("No clip " + name + " on " + Node.Name);
            return;
        }
        if (_now is not null && _now != run)
        {
            _now.Playing = false;
            _now._share = 0;
        }
        _now = run;
        run.Playing = true;
        _fade = fade;
        _faded = 0;
        _old.Clear();
        if (fade > 0)
            Remember(Node);
        else if (run.Clip.Pose is { } pose)
            Log.Guard(pose, Node, run._share);
    }

    /// <summary>Stops; every clip stands at 0 again.</summary>
    public void Stop()
    {
        _now = null;
        foreach (var run in _runs.Values)
        {
            run.Playing = false;
            run._share = 0;
        }
    }

    internal void Move(float delta)
    {
        if (_now is not { } run)
            return;
        float before = run._share,
            after = run.Clip.Move(Node, ref run._share, delta * run.Speed);
        Blend(delta);
        run.Clip.Tell(Node, before, after);
        if (!run.Clip.Ends(after) || _now != run)
            return; // a call may have started another one
        run.Playing = false;
        run._share = 0;
        _now = null;
    }

    /// <summary>Makes no garbage: some things change their clip every few seconds.</summary>
    private void Remember(Node node)
    {
        _old.Add((node, node.LocalPosition, node.LocalRotation, node.LocalScale));
        for (int i = 0; i < node.Children.Count; i++)
            Remember(node.Children[i]);
    }

    private void Blend(float delta)
    {
        if (_faded >= _fade)
            return;
        float part = Math.Min(1, (_faded += delta) / _fade);
        foreach (var (node, at, turn, scale) in _old)
        {
            node.LocalPosition = Vector3.Lerp(at, node.LocalPosition, part);
            node.LocalRotation = Quaternion.Slerp(turn, node.LocalRotation, part);
            node.LocalScale = Vector3.Lerp(scale, node.LocalScale, part);
        }
    }
}
