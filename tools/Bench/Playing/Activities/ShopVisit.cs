using Engine;
using Game;

namespace Bench;

/// <summary>The way to an offer: the shop's button, a tab, and a drag through the list.</summary>
internal abstract class ShopVisit(Player player) : Activity(player)
{
    protected IShopController Shop => Get<IShopController>();

    /// <summary>False: the shop's button isn't in sight.</summary>
    protected bool TryTake(ShopOfferPanel panel, Node button, string what)
    {
        if (ViewHolder.GetView<OpenShopWindowButton>() is not { } open || !Finger.Press(open.Node))
            return false;

        var window = ViewHolder.GetView<ShopWindow>()!;
        Finger.Wait(0.3);
        if (ViewHolder.CurrentPanel != window)
            return true;

        var list = panel.Node.GetAbove<ScrollView>();
        Finger.Touch(window.ScrollCarouselAnim.Sections.First(section => section.ScrollRect == list).Btn.Node);
        Finger.Wait(0.6);
        Player.Read(window);
        if (Finger.Reveal(button) && Finger.Press(button))
            Log.Note(what);
        else
            Player.BlameUnlessDisturbed(window, $"\"{Finger.Name(button)}\" lies under {Finger.Over(button)}.");

        Finger.Until(() => !ViewHolder.AdActive, 30);
        return true; // the reward and the shop are closed like anything else that lies before the town
    }
}
