/*
 * Buys one wish of the adviser's list, and then more at the same place while its window is open.
 * TryDo picks the wish and sends it to BuyInTown, Upgrade or BuyInHangar. The last two walk
 * through AtOnce, which asks the adviser again after each purchase, and pay through Buy, which
 * trusts only a count that has changed. A failed purchase ends the visit.
 */
using Game;

namespace Bench;

/// <summary>Spends his coins on what pays best, and above all on what the current task asks for.</summary>
internal sealed class Invest(Player player) : Activity(player)
{
    private const int MostAtOnce = 30;
    /// <summary>
    /// Counted from zero, so it is the fourth purchase of a visit that is made by holding the
    /// button.
    /// </summary>
    private const int HoldsAt = 3;
    private const double Hold = 0.6;
    private const double BetweenTaps = 0.15;

    /// <summary>While a window is open, he also buys there what pays back so many times later than the best.</summary>
    private const double WhileHere = 2;

    /// <summary>Seconds for which he saves and does nothing else. Then he buys the best that he has the coins for.</summary>
    private const double Patience = 120;

    public override Priority Priority => Priority.Spend;

    private double Coins => Get<ISoftCurrency>().SoftAmount;

    public override bool TryDo()
    {
        // Until he has idled for Patience, the first wish matches whatever it costs, and if it is
        // too dear the next check ends the turn: that is how he saves. After that, Find passes
        // over what he can't pay and stops at the first wish he can.
        var wish = Player.Adviser.Wishes().Find(one => IsPaidFor(one) || Log.Idle < Patience);
        if (wish is null || !IsPaidFor(wish))
            return false;
        if (wish.Building is not { } building)
            return BuyInHangar(wish);
        if (!Get<ITutorialController>().IsFactoryTutorialFinished(building.ID))
            return false; // its lesson begins now that he has the price
        return wish.Deal == Deal.Building
            ? Player.BuyInTown(building.View.Node, building.ID, () => building.IsPurchased)
            : Upgrade(building, wish);
    }

    private bool IsPaidFor(Purchase wish) => wish.Price <= Coins;

    /// <summary>This, and then what else he wants there now that its window is open.</summary>
    private IEnumerable<Purchase> AtOnce(Purchase first)
    {
        Purchase? wish = first;
        for (int i = 0; i < MostAtOnce && wish is not null; i++)
        {
            yield return wish;
            // Runs only when the caller comes back for the next wish, thus after the purchase, so
            // levels and coins are up to date.
            var wishes = Player.Adviser.Wishes();
            // A hangar wish has no building, so there the comparison of null with null keeps him
            // to the hangar. If the best wish has a Wait of 40, one of up to 80 is still bought
            // here.
            wish = wishes.Find(one =>
                one.Building == first.Building && IsPaidFor(one) && one.Wait <= wishes[0].Wait * WhileHere
            );
        }
    }

    private bool Upgrade(BaseFactory building, Purchase first)
    {
        if (
            !Player.Visit(building.View.Node, building.ID)
            || Get<IFactoryController>().GetFactoryWindow(building.ID) is not { } window
        )
            return true;
        foreach (var (i, wish) in AtOnce(first).Index())
        {
            bool isLevel = wish.Deal == Deal.Level;
            var button = isLevel ? window.UpgradeQualityMoneyButton : window.UpgradeGrowthMoneyButton;
            // Adding both levels gives one number that rises whichever of the two buttons was
            // pressed.
            if (
                !Buy(window, button, () => building.CurrentLevel + building.CurrentGrowthLevel, i == HoldsAt ? Hold : 0)
            )
                break;
            Log.Note((isLevel ? "improved " : "sped up ") + building.ID);
        }
        Player.Close(window);
        return true;
    }

    private bool BuyInHangar(Purchase first)
    {
        var cars = Get<ICarsController>();
        // The panel's button is the short way. If it is missing or can't be pressed, he goes to
        // the hangar itself, and the check below judges either way.
        if (ViewHolder.GetView<OpenCarManagementPanelButton>() is { } open && Finger.Press(open.Node))
            Finger.Wait(0.5);
        else if (cars.Hangar is { } hangar)
            Player.Visit(hangar.Node, "the hangar");
        if (cars.ManagementPanel is not { Activated: true } window)
        {
            Player.BlameUnlessDisturbed(null, "The hangar's window did not open.");
            return true;
        }
        foreach (var wish in AtOnce(first))
        {
            var bar = cars.GetCarManagementBar(wish.Car)!;
            var button = wish.Deal == Deal.Car ? bar.PurchaseButton : bar.UpgradeButton;
            // Cars and driver levels are added up, so one count serves for both deals.
            if (!Buy(window, button, () => cars.GetPurchasedCarsCount(wish.Car) + cars.GetDriverLevel(wish.Car), 0))
                break;
            Log.Note((wish.Deal == Deal.Car ? "bought a " : "trained drivers of ") + wish.Car);
        }
        Player.Close(window);
        return true;
    }

    private bool Buy(PanelBase window, BaseButton button, Func<int> owned, double hold)
    {
        // Taken before the touch, as the purchase is proved by a difference. Any change will do,
        // so a hold that buys several steps at once passes too.
        int before = owned();
        if (!Finger.Reveal(button.Node) || !Finger.Touch(button.Node, hold))
        {
            Player.BlameUnlessDisturbed(window, $"\"{Finger.Name(button.Node)}\" can't be reached.");
            return false;
        }
        if (!Finger.Until(() => owned() != before, 1))
        {
            Player.BlameUnlessDisturbed(
                window,
                $"\"{Finger.Name(button.Node)}\" was pressed with enough coins and nothing was bought."
            );
            return false;
        }
        Finger.Wait(BetweenTaps);
        return true;
    }
}
