using Engine;

namespace Game;

/// <summary>Opens in place of the Derby and its garage while the player can't go there yet.</summary>
public sealed class RaceAnnouncementWindow : PanelBase
{
    /// <summary>For the first town, which has no Derby.</summary>
    public required Node Prestig1Go { get; init; }

    /// <summary>For a town that has one.</summary>
    public required Node CurrentPrestige { get; init; }

    public void SetPrestige(int prestige)
    {
        Prestig1Go.Active = prestige == 1;
        CurrentPrestige.Active = prestige > 1;
    }
}
