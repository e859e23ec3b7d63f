namespace Game;

/// <summary>A task whose target is worked out once, when it begins, and saved from then on.</summary>
public interface IUpdatableTargetPlayerTask
{
    bool IsTargetUpdated { get; set; }
    void UpdateTarget();
    void UpdateTargetFromSave(double target);
}
