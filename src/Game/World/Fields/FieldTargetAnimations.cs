using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The way along one pack, in both directions: its player moves the node that a car follows.</summary>
public sealed class FieldAnimation
{
    public required ClipPlayer Animation { get; init; }
    public required Node StartTarget { get; init; }
    public required Node InvertStartTarget { get; init; }
    public string Name { get; private set; } = "";
    public string InvertName { get; private set; } = "";

    /// <summary>Clips are known by the number of their route, from 1 on.</summary>
    public void Record(Clip along, Clip back, int number)
    {
        Name = "route" + number.ToString(CultureInfo.InvariantCulture);
        InvertName = Name + "i";
        Animation.Add(along, Name);
        Animation.Add(back, InvertName);
    }
}

/// <summary>A recorded way for every pack of a field. Route and pack have the same number.</summary>
public sealed class FieldTargetAnimations : Component
{
    private const float Anywhere = 200;

    public required FieldAnimation[] Animations { get; init; }

    /// <summary>Where a car straightens up before a route: so far ahead of its start, negative before it.</summary>
    public float AdditivePointShift { get; init; } = 5;
    public int SamplePointMask { get; init; } = 1;

    /// <summary>A car nearer than this needs no such point.</summary>
    public float AdditivePointDistanceTreshold { get; init; }

    /// <summary>Where on the way the four stages of a harvest begin.</summary>
    public float[] ResourceHarvestTresholds { get; init; } = [0.2f, 0.4f, 0.6f, 0.8f];

    /// <summary>Plays a route from a share of the way on; all of it takes so many seconds. Gives what moves.</summary>
    public Node PlayAnimation(int routeNum, float progress, float length, bool invert)
    {
        var player = Animations[routeNum].Animation;
        var run = Run(routeNum, invert);
        run.Speed = (player.Default?.Seconds ?? run.Clip.Seconds) / length;
        run.Progress = progress;
        player.Play(invert ? Animations[routeNum].InvertName : Animations[routeNum].Name);
        return player.Node;
    }

    public void SetStartPosition(int routeNum, bool invert)
    {
        var target = Animations[routeNum].Animation.Node;
        var start = GetStartTransform(routeNum, invert);
        target.Position = start.Position;
        target.Rotation = start.Rotation;
    }

    public float GetProgress(int routeNum, bool invert) => Run(routeNum, invert).Progress;

    public bool IsPlaying(int routeNum) => Animations[routeNum].Animation.Playing;

    public Node GetStartTransform(int routeNum, bool invert) =>
        invert ? Animations[routeNum].InvertStartTarget : Animations[routeNum].StartTarget;

    public Vector3 GetStartTransformNavmeshPosition(int routeNum, bool invert)
    {
        var start = GetStartTransform(routeNum, invert).Position;
        return Nav.Nearest(start, Anywhere, out var ground, SamplePointMask) ? ground : start;
    }

    public Vector3 GetAdditivePoint(int routeNum, Node car, bool invert)
    {
        var start = GetStartTransform(routeNum, invert);
        return start.Position + start.Forward * AdditivePointShift;
    }

    public bool TryGetAdditivePoint(int routeNum, Node car, out Vector3 pos, bool invert)
    {
        pos = GetAdditivePoint(routeNum, car, invert);
        if (
            Vector3.Distance(car.Position, GetStartTransform(routeNum, invert).Position) < AdditivePointDistanceTreshold
        )
            return false;
        return Nav.Nearest(pos, 1, out pos, SamplePointMask);
    }

    /// <summary>0 to 4.</summary>
    public int GetTreshold(float progress)
    {
        int stage = 0;
        while (stage < ResourceHarvestTresholds.Length && progress >= ResourceHarvestTresholds[stage])
            stage++;
        return stage;
    }

    private ClipRun Run(int routeNum, bool invert)
    {
        var route = Animations[routeNum];
        string name = invert ? route.InvertName : route.Name;
        return route.Animation[name] ?? throw new InvalidOperationException($"{Node.Name} has no way \"{name}\"");
    }
}
