using Engine;

namespace Game;

/// <summary>Lets other views find the canvas of the main screen.</summary>
public sealed class MainCanvas : Component
{
    public required Canvas Canvas { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
