using Engine;

namespace Game;

/// <summary>Leads to the pass while its week runs.</summary>
public sealed class OpenNewbiePassPanelButton : PassSideButton
{
    /// <summary>A mission or a reward can be claimed.</summary>
    public required Node Indication { get; init; }

    protected override void OnCreated() => Initialize();
}
