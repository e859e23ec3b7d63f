using Engine;

namespace Game;

/// <summary>The place for the world of the current city.</summary>
public sealed class PrestigeHolder : Component
{
    private Node? _currentPrestige;

    protected override void OnCreated() => ViewHolder.AddView(this);

    /// <summary>Its views register themselves within this call. It wakes only when it lies where it belongs, since roads look for their ground then.</summary>
    public void LoadPrestigeView(Template<Node>? template)
    {
        if (template is null)
        {
            Log.Error("The template of the city is missing");
            return;
        }
        Node.Active = false;
        _currentPrestige = template.Make(Node);
        (_currentPrestige.LocalPosition, _currentPrestige.LocalAngles) = (default, new(0, 90, 0));
        Node.Active = true;
    }
}
