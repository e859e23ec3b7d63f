using Engine;
using Game;

namespace Content;

/// <summary>What offers are made of.</summary>
public static partial class Kit
{
    /// <summary>
    /// A price in money; give it its offer by SetOfferId. A clock turns on it until the store has answered: in the
    /// gallery, SampleStore.Open does that.
    /// </summary>
    public static RealMoneyButton RealPrice(Rect at)
    {
        var button = Button(at, Paint.Yellow);
        var loading = Box("Loading", button.Face!.Node, Middle, 0, 4, 64, 64);
        Icon(loading, "Icons/clockYellow");
        loading.Add(new Turning());
        return at.Add(new RealMoneyButton { MoneyText = button.Caption, LoadingIcon = loading });
    }
}
