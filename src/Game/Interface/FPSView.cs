/*
 * Registers itself with ViewHolder on creation and does nothing more.
 */
using Engine;

namespace Game;

public sealed class FPSView : Component
{
    protected override void OnCreated() => ViewHolder.AddView(this);
}
