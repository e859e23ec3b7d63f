/*
 * Collects small helpers for testing and scene building. Several only register themselves with
 * ViewHolder so that other code can find them. The rest work alone: one measures frame rates in a
 * ring of samples, one turns shadows off below its node, and one places cubes that it can remove
 * again.
 */
using Engine;

namespace Game;

public sealed class FPSView : Component { protected override void OnCreated() => ViewHolder.AddView(this); }

/// <summary>Two buttons for trying things out.</summary>
public sealed class SoftTempCheats : Component
{
    public required Button AddSoft { get; init; }
    public required Button ClearSoft { get; init; }
    protected override void OnCreated() => ViewHolder.AddView(this);
}

public sealed class TempTutorialButton : BaseButton
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ViewHolder.AddView(this);
    }
}

/// <summary>Lines about a car.</summary>
public sealed class DebugPanelView : Component
{
    public required Label Text { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);

    public void UpdateText(List<string> carInfo) => SetText(string.Concat(carInfo.Select(static line => line + "\n")));
    public void SetText(string text) => Text.Text = text;
}

/// <summary>The frame rate over the last 30 frames.</summary>
public sealed class FrameRateInfoView : Component
{
    /// <summary>
    /// A ring: _arrayIndex points at the oldest sample, which the next frame overwrites.
    /// </summary>
    private readonly int[] _fpsAccumulator = new int[30];
    private int _arrayIndex;
    private double _last;

    public required Label FpsText { get; init; }

    /// <summary>
    /// Filled with the rate expected from the clock's step, or the minimum would read 0 until all
    /// 30 slots had been written.
    /// </summary>
    protected override void OnStarted() => Array.Fill(_fpsAccumulator, (int)(1 / Clock.Step));

    protected override void OnFrame()
    {
        double now = Clock.Now;
        // A frame of 0.02 seconds counts as 50. If the clock has not moved, 0 is stored, which
        // avoids dividing by zero.
        _fpsAccumulator[_arrayIndex] = now > _last ? (int)(1 / (now - _last)) : 0;
        (_last, _arrayIndex) = (now, (_arrayIndex + 1) % _fpsAccumulator.Length);
        int min = int.MaxValue, max = 0, sum = 0;
        foreach (int one in _fpsAccumulator) (min, max, sum) = (Math.Min(min, one), Math.Max(max, one), sum + one);
        // The average is an integer division, so its fraction is dropped.
        FpsText.Text = $"FPS: \nMin: {min}\nAvg: {sum / _fpsAccumulator.Length}\nMax: {max}";
    }
}

/// <summary>For whoever builds a scene: no shadows from here down.</summary>
public sealed class ShadowDisabler : Component
{
    public void DisableShadowsInHierarchy()
    {
        int cast = 0, received = 0;
        foreach (var mesh in Node.AllBelow<MeshView>())
        {
            // Counted before both settings are cleared. A mesh that casts and takes shadows counts
            // in both numbers, and a second run finds none.
            if (mesh.CastsShadow) cast++;
            if (mesh.TakesShadow) received++;
            mesh.CastsShadow = mesh.TakesShadow = false;
        }
        Log.Info(cast + received == 0 ? "Shadows not found" : $"Shadows disabled ( {cast}, {received} ) on all renderers in hierarchy.");
    }
}

/// <summary>For whoever builds a scene: a cube wherever a node is only a place.</summary>
public sealed class TempObjectsCreator : Component
{
    private readonly List<Node> _createdObjects = [];
    public string NameMask { get; set; } = "Temp";
    public required Template<Node> Cube { get; init; }

    public void CreateTempObjects()
    {
        _createdObjects.Clear();
        // The matches are copied into an array before any cube is made, so adding nodes cannot
        // disturb the walk. The comparison is case-sensitive.
        foreach (var place in Node.Tree().Skip(1).Where(place => place.Name.Contains(NameMask, StringComparison.Ordinal)).ToArray())
        {
            var cube = Cube.Make(place);
            cube.Name = "TempCube";
            _createdObjects.Add(cube);
        }
        Log.Info($"Created {_createdObjects.Count} temp object(s).");
    }

    public void Clean()
    {
        // A cube may have been destroyed along with its place, so each is checked first.
        foreach (var cube in _createdObjects) if (cube.Exists()) cube.Destroy();
        _createdObjects.Clear();
        Enabled = false;
    }
}
