/*
 * Routes amounts, visibility and tap actions to the currency counters by their type, and lifts
 * windows beneath them on request. OnCreated builds the lookup from CurrencyViews, on which the
 * other methods rely. Counters inside the drop-down get extra care: their taps also close it, and
 * the drop-down is shown only while at least one of them is enabled. Lifted windows are remembered
 * with their place among their siblings until they are put back.
 */
using Engine;

namespace Game;

/// <summary>
/// The counters at the top. They stay in front of windows; some windows are hung under them while they are open.
/// </summary>
public sealed class IncomeView : Component
{
    private readonly Dictionary<CurrencyTypes, CurrencyView> _currencyViewsByType = [];
    private readonly List<CurrencyView> _dropdownCurrencyViews = [];
    /// <summary>
    /// The index each window had before it was lifted; its presence here also marks it as lifted.
    /// </summary>
    private readonly Dictionary<Node, int> _overlappedWindows = [];

    public required IReadOnlyList<CurrencyView> CurrencyViews { get; init; }
    public IncomeViewDropdownMenu? DropdownMenu { get; init; }
    public required Flow HorizontalLayoutGroup { get; init; }

    /// <summary>Where windows live.</summary>
    public required Node ViewCanvasTransform { get; init; }

    /// <summary>Where windows hang under the counters: in front of all ordinary ones.</summary>
    public required Node OverlapLayer { get; init; }
    public Node? Undershadow { get; init; }

    /// <summary>The layout's left inset without the drop-down, and with it.</summary>
    public float ThreeElementsLayoutLeftPadding { get; init; }
    public float FourElementsLayoutLeftPadding { get; init; }

    protected override void OnCreated()
    {
        foreach (var view in CurrencyViews)
        {
            // Each currency type may occur once in CurrencyViews, as Add throws on a second.
            _currencyViewsByType.Add(view.CurrencyType, view);
            if (view.IsInsideDropdownMenu)
                _dropdownCurrencyViews.Add(view);
        }
        DropdownMenu?.Init();
        EnableDropdown(false);
        // Has to follow Init, which ends by clearing the lock. The menu then can't open until
        // LockDropdownOpen(false).
        DropdownMenu?.SetOpenLocked(true);
        ViewHolder.AddView(this);
    }

    /// <summary>
    /// A missing type is only logged here, whereas the setters below for single currencies index
    /// the dictionary directly and throw.
    /// </summary>
    public void SetCurrencyAmountText(CurrencyTypes type, string text)
    {
        if (_currencyViewsByType.TryGetValue(type, out var view))
            view.SetText(text);
        else
            Log.Error($"No view for currency type {type}");
    }

    public void SetSoftAmount(double softAmount) =>
        _currencyViewsByType[CurrencyTypes.Soft].SetText(Utils.ShortString(softAmount));

    public void SetHardAmount(int hardAmount) =>
        _currencyViewsByType[CurrencyTypes.Hard].SetText(hardAmount.ToString());

    public void SetManagerPointsValue(string shortStringRound) =>
        _currencyViewsByType[CurrencyTypes.ManagerCoin].SetText(shortStringRound);

    public void SetTruckPartsValue(string shortStringRound) =>
        _currencyViewsByType[CurrencyTypes.TruckResources].SetText(shortStringRound);

    public void SetAdsCouponsValue(int adsCouponsCount) =>
        _currencyViewsByType[CurrencyTypes.AdsCoupons].SetText(adsCouponsCount.ToString());

    public void SetButtonsCallbacks(
        Action toShopSoft,
        Action toShopHard,
        Action toAdsCoupons,
        Action toShopManagerCoins,
        Action toShopTruckParts
    )
    {
        SetButtonCallback(CurrencyTypes.Soft, toShopSoft);
        SetButtonCallback(CurrencyTypes.Hard, toShopHard);
        SetButtonCallback(CurrencyTypes.AdsCoupons, toAdsCoupons);
        SetButtonCallback(CurrencyTypes.ManagerCoin, toShopManagerCoins);
        SetButtonCallback(CurrencyTypes.TruckResources, toShopTruckParts);
    }

    /// <summary>What a tap on the counter does. One in the drop-down also closes it.</summary>
    public void SetButtonCallback(CurrencyTypes type, Action? callback)
    {
        if (!_currencyViewsByType.TryGetValue(type, out var view))
        {
            Log.Error($"Trying to set a callback to a button of missing type {type}");
            return;
        }
        // A counter in the drop-down gets a wrapper even for a null callback, so its tap still
        // closes the menu. The callback runs before the menu closes.
        view.SetButtonCallback(
            !view.IsInsideDropdownMenu
                ? callback
                : () =>
                {
                    callback?.Invoke();
                    DropdownMenu?.CloseMenu();
                }
        );
    }

    /// <summary>
    /// A type without a counter is ignored silently.
    /// </summary>
    public void EnableCurrencyType(CurrencyTypes currencyType, bool enabled)
    {
        if (!_currencyViewsByType.TryGetValue(currencyType, out var view))
            return;
        view.EnableView(enabled);
        // Judged over all the inside counters after this one has changed: switching one off hides
        // the drop-down only if no other is still on.
        if (view.IsInsideDropdownMenu)
            EnableDropdown(_dropdownCurrencyViews.Exists(static inside => inside.IsEnabled()));
    }

    /// <summary>
    /// Locking also closes a menu that is open; unlocking doesn't open it.
    /// </summary>
    public void LockDropdownOpen(bool locked) => DropdownMenu?.SetOpenLocked(locked);

    /// <summary>Hangs a window under the counters, or puts it back where it was.</summary>
    public void OverlapWindowByCurrencyLayout(Node window, bool isOverlapped)
    {
        if (isOverlapped)
        {
            // The index is read before the move, because afterwards it would be the place in the
            // overlap layer. Lifting a window twice without putting it back throws on this Add.
            _overlappedWindows.Add(window, window.Index);
            window.Put(OverlapLayer, Keep.Local);
            EnableUndershadow(false);
        }
        else if (_overlappedWindows.Remove(window, out int index))
        {
            // Parent first, then index, since the index counts among the siblings of the new
            // parent. A window that was never lifted doesn't get here and is only logged.
            window.Put(ViewCanvasTransform, Keep.Local);
            window.Index = index;
            EnableUndershadow(true);
        }
        else
            Log.Notice("Window overlapping went wrong");
    }

    public void EnableUndershadow(bool enabled)
    {
        if (Undershadow.Exists())
            Undershadow.Active = enabled;
    }

    private void EnableDropdown(bool enable)
    {
        if (!DropdownMenu.Exists())
            return;
        DropdownMenu.Node.Active = enable;
        // Only the left inset changes, making room for the drop-down's button; the other sides are
        // copied.
        HorizontalLayoutGroup.Padding = HorizontalLayoutGroup.Padding with
        {
            Left = enable ? FourElementsLayoutLeftPadding : ThreeElementsLayoutLeftPadding,
        };
    }
}

/// <summary>The button of the drop-down, and those of the counters in it: touches on them don't close it.</summary>
public sealed class IncomeViewDropdownButton : Button
{
    /// <summary>
    /// Puts the callback in place of earlier ones, so setting it again doesn't make a tap act
    /// twice.
    /// </summary>
    public void SetCallback(Action? callback) => this.SetOnlyListener(callback);
}
