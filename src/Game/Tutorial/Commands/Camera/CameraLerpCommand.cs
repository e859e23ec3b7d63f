using Engine;

namespace Game;

/// <summary>A glide of the camera over a given time, shaped by a map function.</summary>
public class CameraLerpCommand(
    Action finished,
    float duration,
    Func<float, float>? map,
    Func<bool>? prematureFinish,
    params ICameraLerp[] lerps
) : CommandBase(finished)
{
    /// <summary>Seconds. Anything shorter is a leap.</summary>
    private const float ShortestGlide = 0.1f;
    private double _startTime;

    public override void StartCommand()
    {
        bool isLeap = duration < ShortestGlide;
        foreach (var lerp in lerps)
        {
            lerp.Init();
            if (isLeap)
                lerp.Lerp(1);
        }
        _startTime = Clock.Now;
        if (isLeap || prematureFinish?.Invoke() == true)
            Finish();
    }

    public override void Tick()
    {
        float t = (float)(Clock.Now - _startTime) / duration;
        t = map?.Invoke(t) ?? t;
        foreach (var lerp in lerps)
            lerp.Lerp(t);
        if (t > 1 || prematureFinish?.Invoke() == true)
            Finish();
    }

    /// <summary>Slow at both ends. It passes 1 with its argument, which ends a glide.</summary>
    protected static float SmoothStep(float t) => t > 1 ? t : t * t * (3 - 2 * t);
}
