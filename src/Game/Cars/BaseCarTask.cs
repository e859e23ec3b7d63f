using System.Globalization;

namespace Game;

/// <summary>One piece of a car's work. Chains go on by <see cref="Index"/>.</summary>
public abstract class BaseCarTask
{
    protected const char Sep = '|';

    protected BaseCarTask(
        string id,
        BaseCar car,
        int index,
        float progress,
        Action<BaseCar, ResourceData>? rewardCallback = null
    )
    {
        ID = id;
        Car = car;
        Index = index;
        RewardCallback = rewardCallback;
        Progress = progress;
    }

    /// <summary>Its kind; saved.</summary>
    public string ID { get; }
    public BaseCar Car { get; }
    public int Index { get; }
    public bool IsFinished { get; protected set; }

    /// <summary>It can't go on, so the whole chain ends.</summary>
    public bool IsWorkCancelled { get; protected set; }

    /// <summary>Saved and handed back; what it counts depends on the kind.</summary>
    public virtual float Progress { get; set; }
    protected Action<BaseCar, ResourceData>? RewardCallback { get; }

    public abstract void StartTask();
    public abstract void TickTask();
    public abstract void OnTaskFinished();
    public abstract void OnWorkCancelled();

    /// <summary>What it works on, so that it can be found again.</summary>
    public abstract string GetEntityID();

    /// <summary>What <see cref="GetEntityID"/> has joined.</summary>
    private protected static string[] Parts(CarTaskSnapshot saved) => (saved.EntityID ?? "").Split(Sep);

    private protected static int Number(string part) =>
        int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
