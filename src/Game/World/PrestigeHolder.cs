using System.Numerics;
using Engine;

namespace Game;

/// <summary>The place for the world of the current city.</summary>
public sealed class PrestigeHolder : Component
{
    private Node? _currentPrestige;

    protected override void OnCreated() => ViewHolder.AddView(this);

    /// <summary>
    /// Its views register themselves within this call. They wake in their final place, where roads find their ground
    /// and boards the player, so the holder turns for them until the world itself is turned.
    /// </summary>
    public void LoadPrestigeView(Template<Node>? template)
    {
        if (template is null)
        {
            Log.Error("The template of the city is missing");
            return;
        }
        var at = Node.LocalAngles;
        var turn = new Vector3(0, 90, 0);
        Node.Spin(turn);
        _currentPrestige = template.Make(Node);
        Node.LocalAngles = at;
        _currentPrestige.LocalPosition = default;
        _currentPrestige.LocalAngles = turn;
    }
}
