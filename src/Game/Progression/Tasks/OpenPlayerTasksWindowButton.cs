/*
 * Starts with its indication off and registers itself in ViewHolder, where PlayerTasksController
 * looks it up to make it open the task window.
 */
using Engine;

namespace Game;

/// <summary>The round icon of the task bar.</summary>
public sealed class OpenPlayerTasksWindowButton : BaseButton
{
    public required Node Indication { get; init; }

    public void EnableIndication(bool enable) => Indication.Active = enable;

    protected override void OnCreated()
    {
        EnableIndication(false);
        base.OnCreated();
        ViewHolder.AddView(this);
    }
}
