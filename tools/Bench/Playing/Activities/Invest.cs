using DataTool.Play;
using Game;

namespace Bench;

/// <summary>Spends his coins on what pays best, and above all on what the current task asks for.</summary>
internal sealed class Invest(Player player) : Activity(player)
{
    private const int MostAtOnce = 12;

    public override Priority Priority => Priority.Spend;

    public override bool TryDo()
    {
        foreach (var building in Get<IFactoryController>().GetCurrentProductionLinesInPrestige())
            Player.Adviser.See(
                building.ID,
                building.IsPurchased ? building.CurrentLevel : 0,
                building.CurrentGrowthLevel
            );
        foreach (var type in Enum.GetValues<CarType>())
            Player.Adviser.See(
                type,
                Get<ICarsController>().GetPurchasedCarsCount(type),
                Get<ICarsController>().GetDriverLevel(type)
            );
        Player.Adviser.SeeManagers(id => Get<IGetManager>().GetManagerByID(id)?.Level ?? 0);
        SeeGoal();
        Player.Adviser.HasOrderStorage = Get<IStorageController>().OrderStock is { IsPurchased: true };
        if (
            Player.Adviser.Best(Get<ISoftCurrency>().SoftAmount, IsOnSale) is not { } wish
            || wish.Price > Get<ISoftCurrency>().SoftAmount
        )
            return false;
        if (wish.Deal is Deal.Car or Deal.Training)
            return BuyInHangar(wish);
        var chosen = Get<IFactoryController>().GetFactoryByID(wish.Id)!;
        if (!Get<ITutorialController>().IsFactoryTutorialFinished(wish.Id))
            return false; // its lesson begins now that he has the price
        return wish.Deal == Deal.Building
            ? Player.BuyInTown(chosen.View.Node, wish.Id, () => chosen.IsPurchased)
            : Upgrade(chosen, wish.Deal);
    }

    private void SeeGoal()
    {
        var tasks = ((PlayerTasksController)Get<IPlayerTasks>()).ActiveTasks;
        var task = tasks is [{ CurrentState: PlayerTaskState.Active } first, ..] ? first : null;
        bool saves = task is PrestigePlayerTask && !Player.StaysInTown;
        Player.Adviser.SeeGoal(task?.Number, saves ? Get<IPrestige>().NextTierSoftCurrencyCost : null);
    }

    private bool IsOnSale(Purchase purchase) =>
        purchase.Deal switch
        {
            Deal.Building => Get<IFactoryController>().GetFactoryByID(purchase.Id) is { IsUnlocked: true }
                && HasLearnt(TutorialStep.Stock),
            Deal.Car or Deal.Training => HasLearnt(TutorialStep.Water)
                && Get<ICarsController>().GetCarManagementBar(Get<ICarsController>().GetCarType(purchase.Id)!.Value)
                    is not null,
            _ => true,
        };

    private bool HasLearnt(TutorialStep step) => Get<ITutorialController>().IsTutorialFinished(step);

    private bool Upgrade(BaseFactory building, Deal deal)
    {
        if (
            !Player.Visit(building.View.Node, building.ID)
            || Get<IFactoryController>().GetFactoryWindow(building.ID) is not { } window
        )
            return true;
        var button = deal == Deal.Level ? window.UpgradeQualityMoneyButton : window.UpgradeGrowthMoneyButton;
        int Level() => deal == Deal.Level ? building.CurrentLevel : building.CurrentGrowthLevel;
        for (int i = 0; i < MostAtOnce && button.CanPress && button.Node.ActiveInTree; i++)
        {
            int before = Level();
            if (!Finger.Touch(button.Node, hold: i == 3 ? 0.6 : 0))
                Log.Blame($"\"{Finger.Name(button.Node)}\" can't be reached.");
            if (Level() == before)
            {
                Log.Blame($"\"{Finger.Name(button.Node)}\" was pressed with enough coins and nothing was bought.");
                break;
            }
            Log.Note(deal == Deal.Level ? "improved " + building.ID : "sped up " + building.ID);
            Finger.Wait(0.15);
            Player.Adviser.See(building.ID, building.CurrentLevel, building.CurrentGrowthLevel);
            SeeGoal();
            if (
                Player.Adviser.Best(Get<ISoftCurrency>().SoftAmount, IsOnSale) is not { } next
                || next.Deal != deal
                || next.Id != building.ID
            )
                break;
        }
        Player.Close(window);
        return true;
    }

    private bool BuyInHangar(Purchase wish)
    {
        var type = Get<ICarsController>().GetCarType(wish.Id)!.Value;
        if (ViewHolder.GetView<OpenCarManagementPanelButton>() is { } open && Finger.Press(open.Node))
            Finger.Wait(0.5);
        else if (Get<ICarsController>().Hangar is { } hangar)
            Player.Visit(hangar.Node, "the hangar");
        if (
            Get<ICarsController>().ManagementPanel is not { Activated: true } window
            || Get<ICarsController>().GetCarManagementBar(type) is not { } bar
        )
        {
            Log.Blame("The hangar's window did not open.");
            return true;
        }
        int Owned() =>
            wish.Deal == Deal.Car
                ? Get<ICarsController>().GetPurchasedCarsCount(type)
                : Get<ICarsController>().GetDriverLevel(type);
        int before = Owned();
        var button = wish.Deal == Deal.Car ? bar.PurchaseButton : bar.UpgradeButton;
        if (!Finger.Reveal(button.Node))
            Log.Blame($"\"{Finger.Name(button.Node)}\" of {type} can't be reached.");
        else
        {
            Finger.Touch(button.Node);
            if (!Finger.Until(() => Owned() != before, 1))
                Log.Blame(
                    $"\"{Finger.Name(button.Node)}\" of {type} was pressed with enough coins and nothing was bought."
                );
            else
                Log.Note((wish.Deal == Deal.Car ? "bought a " : "trained drivers of ") + type);
        }
        Player.Close(window);
        return true;
    }
}
