using Engine;

namespace Game;

/// <summary>A water tower in the town.</summary>
public sealed class WaterStationView : Component
{
    public required PathNode[] PathNodes { get; init; }
    public required CarSpots CarSpots { get; init; }
    public Label? NameTextBlock { get; init; }
    public WaterTowerAnimations? WaterTowerAnimations { get; init; }

    /// <summary>The label keeps it, but isn't shown.</summary>
    public void SetDisplayedName(string name)
    {
        if (!NameTextBlock.Exists()) return;
        NameTextBlock.Text = name;
        NameTextBlock.Node.Active = false;
    }

    public void SetWorkAnimationEnabled(bool activate)
    {
        if (activate) WaterTowerAnimations?.StartWorkAnimation();
        else WaterTowerAnimations?.EndWorkAnimation();
    }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        if (WaterTowerAnimations is null) Log.Error("Missing water tower animation component!");
        else WaterTowerAnimations.PlayIdleAnimation();
    }
}

/// <summary>The pump of a water tower rests or works.</summary>
public sealed class WaterTowerAnimations : Component
{
    private const string Idle = "Idle", Start = "Start", End = "End";

    public required StatePlayer Animator { get; init; }

    public void StartWorkAnimation() => Trigger(Start);
    public void EndWorkAnimation() => Trigger(End);

    public void PlayIdleAnimation()
    {
        Forget();
        PlayAnimation(Idle);
    }

    public void PlayAnimation(string name) => Animator.Play(name);

    private void Trigger(string trigger)
    {
        Forget();
        Animator.Set(trigger);
    }

    private void Forget()
    {
        Animator.Clear(End);
        Animator.Clear(Start);
    }
}
