using Engine;

namespace Game;

/// <summary>Two buttons for trying things out.</summary>
public sealed class SoftTempCheats : Component
{
    public required Button AddSoft { get; init; }
    public required Button ClearSoft { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
