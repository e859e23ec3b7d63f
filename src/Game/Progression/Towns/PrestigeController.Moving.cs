using Engine;

namespace Game;

// Buying the next town, and leaving this one.
public sealed partial class PrestigeController
{
    /// <summary>The first town in which there is a Derby.</summary>
    private const int DerbyTown = 2;

    private PrestigeWindow? _window;
    private FinishPrestigePanel? _finishPanel;
    private OpenPrestigeButton? _openButton;

    /// <summary>Tells the new town's number, while <see cref="CurrentPrestige"/> still gives the old one.</summary>
    public event Action<int>? PrestigePurchased;

    public bool IsFinishPrestigePanelActive => _finishPanel is { Activated: true };
    public bool IsNextPrestigePending => _isNextPrestigePending is { Value: true };

    private bool HasMorePrestiges => CurrentPrestige < MaxPrestige;

    public bool IsPrestigePurchaseLocked() =>
        _tasks.GetPurchasePrestigeTask() is { } move
            ? move.CurrentState == PlayerTaskState.Inactive
            : !_tasks.AllTaskOnPrestigeCompleted;

    public void ActivatePrestigePanel()
    {
        if (IsNextPrestigePending)
        {
            _finishPanel?.Activate(); // another window had taken its place
            return;
        }
        _window?.Activate();
        _window?.SetIsLockedByPurchaseTask(IsPrestigePurchaseLocked());
        _window?.UpdateTasksProgress(
            _tasks.GetCompletedTasksOnCurrentPrestige,
            _tasks.GetTotalTasksCount - (_tasks.GetPurchasePrestigeTask() is null ? 0 : 1)
        );
    }

    /// <summary>Buys the next town. Its price is only shown, not paid: the move takes all coins anyway.</summary>
    public void UpgradePrestige()
    {
        if (
            IsNextPrestigePending
            || !_softCurrency.HasSoft(NextTierSoftCurrencyCost, openOfferOnFalse: true)
            || !HasMorePrestiges
        )
            return;

        _currentPrestigeDBValue.Save(CurrentPrestige + 1);
        _isNextPrestigePending!.Save(true);
        _finishPanel?.Activate();
        PrestigePurchased.Tell(_currentPrestigeDBValue.Value);
    }

    /// <summary>Completes a move that is paid for: the old city is forgotten.</summary>
    public void OnNextPrestige(bool reloadScene)
    {
        _firstPrestigeInit.Save(false);
        foreach (var listener in _listeners)
            Log.Guard(static one => one.OnPrestigeChange(), listener);
        _isNextPrestigePending!.Save(false);
        if (!reloadScene)
            return;

        // The old town's clips go on for some frames: a unit that lands would save its whole storage again.
        _controllers.Require<IDataBase>().Seal();
        GameController.ReloadScene();
    }

    /// <summary>Jumps to any town, for trying things out.</summary>
    public void ChangeToLevel(int selectedIndex)
    {
        _currentPrestigeDBValue.Save(selectedIndex);
        _gift.Reset();
        OnNextPrestige(reloadScene: true);
    }

    public void UpdateFinishPrestigePanelStats() =>
        _finishPanel?.SetStats(
            new(
                _tasks.GetCompletedTasksOnCurrentPrestige,
                _controllers.Require<IOrdersController>().GetCompletedOrders,
                _controllers.Require<ICarsController>().TotalCars,
                CurrentPrestige >= DerbyTown
                    ? _controllers.Require<ICarRaceController>().DefeatedBossesIds?.Count ?? 0
                    : -1
            )
        );

    public void OnSoftCurrencyChanged(double amount)
    {
        bool canMove = HasMorePrestiges && amount >= NextTierSoftCurrencyCost && !IsPrestigePurchaseLocked();
        _openButton?.Indication.SetActiveOptimize(canMove);
        _window?.Indication.SetActiveOptimize(canMove);
    }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        if (stepState != TutorialStep.GlobalMap)
            return;

        if (CurrentPrestige == 1)
            UpgradePrestige();
        else
            _openButton?.Enable(true);
    }

    private void InitViews()
    {
        _openButton?.onClick.Add(ActivatePrestigePanel);
        _window?.SetPrestigeData(
            _prestiges[CurrentPrestige],
            _prestiges[HasMorePrestiges ? CurrentPrestige + 1 : NoFurtherTown]
        );
        _window?.SetBuildCallback(UpgradePrestige);
        _finishPanel?.SetFinishPrestigeCallback(Leave);
        _finishPanel?.SetPrestigeNumber(CurrentPrestige);
        _finishPanel?.SetOnOpenCallBack(UpdateFinishPrestigePanelStats);
    }

    private void Leave()
    {
        if (IsNextPrestigePending) // the button can be pressed again while the next town loads
            OnNextPrestige(reloadScene: true);
    }

    /// <summary>In the first town it comes with the order storage.</summary>
    private void InitButton()
    {
        bool isShown =
            CurrentPrestige != 1 || _controllers.Require<ITutorialController>().IsTutorialFinished(TutorialStep.Stock);
        _openButton?.Enable(isShown);
        if (isShown)
        {
            ViewHolder.GetView<PanelHolder>()?.SetActiveAllMainHUDButtons(true);
            return;
        }
        var storages = _controllers.Require<IStorageController>();
        storages.StoragePurchased += storage =>
        {
            if (storage.StorageId == storages.OrderStockId)
                _openButton?.Enable(true);
        };
    }
}
