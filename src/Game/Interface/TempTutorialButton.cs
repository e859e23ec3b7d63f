/*
 * Registers the button with ViewHolder on creation, after the base's own set-up.
 */
namespace Game;

public sealed class TempTutorialButton : BaseButton
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ViewHolder.AddView(this);
    }
}
