/*
 * Holds what a water tower has in the scene: its path nodes, car spots, label and pump animation.
 * It registers itself with ViewHolder when created, which is how WaterStationController finds it
 * and wraps it in a WaterStation.
 */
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
        // The label is optional, so a tower without one is left unnamed.
        if (!NameTextBlock.Exists())
            return;
        NameTextBlock.Text = name;
        NameTextBlock.Node.Active = false;
    }

    /// <summary>
    /// Sets off the start or the end of the pumping; without an animation component it does
    /// nothing.
    /// </summary>
    public void SetWorkAnimationEnabled(bool activate)
    {
        if (activate)
            WaterTowerAnimations?.StartWorkAnimation();
        else
            WaterTowerAnimations?.EndWorkAnimation();
    }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        // A missing component is logged instead of thrown, and the tower still works for cars.
        if (WaterTowerAnimations is null)
            Log.Error("Missing water tower animation component!");
        else
            WaterTowerAnimations.PlayIdleAnimation();
    }
}
