/*
 * Runs a visit from the bolt to the road. StartMining, MultyLoot or AutoLootUpdate lead to
 * EnterGarage, which marks the controller busy and saves the new part; the scene then calls
 * OnEnterPitStop and the window offers the choice. OnItemSelected pays and mounts, and
 * OnItemMounted either brings the next part or sends the truck off. OnLeftGarage ends in
 * AutoLootUpdate, which starts the next visit or ends the busy state.
 */
using Engine;

namespace Game;

/// <summary>
/// The pit stop: a bolt buys a part, and the one that isn't kept is recycled. The bolt is paid in the very frame in
/// which its part is kept or recycled, so that a kill never parts the two.
/// </summary>
public sealed partial class CarRaceController
{
    /// <summary>Autoloot needs more bolts than this.</summary>
    public const int CountPartsForAutoLoot = 1;
    public const int MaxMultyLoot = 10;
    private const float WaitingItemDelay = 1;
    private const string NoModel = "empty";

    /// <summary>
    /// The part on offer, saved before it is shown so that a restart can offer it again.
    /// </summary>
    private DbValue<ItemDataSnapshot?> _newGeneratedItem = null!;
    private AutoLootBtn? _autoLootBtn;
    private bool _inPitStop;
    private bool _isAutoLootEnabled;
    /// <summary>
    /// Parts still to come in this visit; 0 in a single one.
    /// </summary>
    private int _multyLootCount;

    public event Action<Item?>? OnItemSelectedEvent;
    public event Action<bool>? OnAutoLootStateChange;

    public ItemType? NewGeneratedItemType => _newGeneratedItem.Value?.Type;

    public bool IsBusy => _inPitStop || _inBattle;

    private bool IsAutoLootUnlocked => PlayerLevel >= _data.AutolootData.PlayerLvlReq;
    private bool IsCanEnableAutoloot => Bolts > CountPartsForAutoLoot;

    /// <summary>
    /// Makes the lesson's part, with a bolt as a present: without one an offer would open, which nobody could close
    /// during the lesson.
    /// </summary>
    public void StartMiningTutorialItem(ItemType type)
    {
        // Tops up to exactly one bolt: with 0 it adds 1.
        if (Bolts < 1)
            _truckParts.AddTruckPartsCurrency("tutorial", "reward", "Derby", 1 - Bolts, "free");
        StartMining(CreateTutorialItem(type));
    }

    private void CheckUnSelectedItem()
    {
        if (_newGeneratedItem.Value is not { } waiting)
            return;
        _updates.OnceAfter(
            WaitingItemDelay,
            () =>
            {
                // Another part may have been made or this one settled during the delay; then
                // nothing is opened.
                if (_newGeneratedItem.Value == waiting)
                    StartMining(Rebuild(waiting));
            }
        );
    }

    private void StartMining(Item? item)
    {
        // Busy is checked first, so a press during a visit or battle opens no offer.
        if (IsBusy || !HasBoltOrOffer())
            return;
        // The lesson and a restored part bring their own item; otherwise one is rolled.
        item ??= CreateItem();
        _window?.BlockButtons();
        EnterGarage(item, CheckIsNewBetter(item));
    }

    private void MultyLoot()
    {
        if (IsBusy || !HasBoltOrOffer())
            return;
        // 4 bolts give 4 parts, 25 give 10.
        _multyLootCount = Math.Min(Bolts, MaxMultyLoot);
        _window?.SetMultyLootCount(_multyLootCount);
        _window?.BlockButtons();
        _scene?.ResetCameraMove();
        EnterGarage(CreateItem(), useCamera: true);
    }

    /// <summary>
    /// Not a mere check: without a bolt it also opens the offer.
    /// </summary>
    private bool HasBoltOrOffer()
    {
        if (Bolts <= 0)
            _window?.ActivateTruckPartsOffer();
        return Bolts > 0;
    }

    /// <summary>
    /// Both values must hold up, and an empty slot counts as better: 20 HP and 8 damage against 18
    /// and 10 is not better. The answer only steers the camera.
    /// </summary>
    private bool CheckIsNewBetter(Item item) =>
        _items[item.Type] is not { } old || item.HP >= old.HP && item.Damage >= old.Damage;

    private void EnterGarage(Item item, bool useCamera)
    {
        _inPitStop = true;
        _newGeneratedItem.Save(item.GetSnapshot());
        _scene?.StartMining(item, useCamera);
        _window?.EnableItemsPanel(false);
    }

    private void OnEnterPitStop(Item? item) => SetSelectionItems(item ?? CreateItem());

    private void SetSelectionItems(Item item) => _window?.SetSelectItems(_items[item.Type], item);

    private void RecycleItem(Item? item)
    {
        // Cleared even for null, when there is nothing to recycle.
        _newGeneratedItem.Reset();
        if (item is null)
            return;
        var worth = _data
            .TruckExpData[Id(item.Stars)]
            .TruckExpRarityData.LastOrDefault(row => row.Rarity == item.Rarity);
        // A rarity without a row gives no experience and the plain income as coins.
        int experience = worth?.Exp ?? 0;
        double coins = _income.GetTotalIncomeWithMods() * (worth?.CashMod ?? 1);
        _soft.AddSoft(coins);
        // Changed in memory only; OnPlayerExpChanged below saves it.
        _playerLevel.Value.Experience += experience;
        // At the level limit the experience is shown as 0, since it no longer counts.
        if (IsInFront)
            _window?.ShowRecycled(_showExpEffect ? experience : 0, coins);
        OnPlayerExpChanged();
    }

    private void OnItemSelected(Item? item)
    {
        PayBolt();
        // Kept at 0 or above because a single visit starts from 0.
        _multyLootCount = Math.Max(0, _multyLootCount - 1);
        _window?.SetMultyLootCount(_multyLootCount);
        if (item is not null)
        {
            SetNewItem(item);
            _garage.SetGarageTruckItem(item.Name, item.Type);
        }
        // With no part kept, the scene still gets a model name and slot, because its callback must
        // run for the visit to go on.
        _scene?.SetDetail(item?.Name ?? NoModel, item?.Type ?? ItemType.Charger, OnItemMounted, false);
        OnItemSelectedEvent.Tell(item);
    }

    private void PayBolt() => _truckParts.TrySpendTruckPartsCurrency(ActionGroup, "usage", "", 1, "");

    private void OnItemMounted()
    {
        if (_multyLootCount <= 0)
        {
            _scene?.ResumeRace(OnLeftGarage);
            return;
        }
        var next = CreateItem();
        // Saved before it is shown, as in EnterGarage; the truck stays in the garage between the
        // parts of one visit.
        _newGeneratedItem.Save(next.GetSnapshot());
        SetSelectionItems(next);
    }

    private void OnLeftGarage()
    {
        _window?.EnableItemsPanel(true);
        AutoLootUpdate();
    }

    private void EnableAutoLoot()
    {
        // Switching off is possible at any time, switching on only when idle and with enough
        // bolts.
        if (!_isAutoLootEnabled && (IsBusy || !IsCanEnableAutoloot))
            return;
        SetAutoLoot(!_isAutoLootEnabled);
        if (_isAutoLootEnabled)
        {
            _window?.BlockButtons();
            AutoLootUpdate();
        }
        else
            _autoLootBtn?.Node.Active = false; // until the visit that is under way has ended
        OnAutoLootStateChange.Tell(_isAutoLootEnabled);
    }

    private void CheckAutoLootBtn()
    {
        if (_autoLootBtn is { IsBlocked: true })
            _autoLootBtn.SetBlockedState(IsAutoLootUnlocked);
    }

    private void SetAutoLoot(bool isOn)
    {
        _isAutoLootEnabled = isOn;
        _autoLootBtn?.SetActiveState(isOn);
    }

    /// <summary>The truck is back on the road: autoloot makes its next visit, or the player has his buttons again.</summary>
    private void AutoLootUpdate()
    {
        _autoLootBtn?.EnableBtn();
        // Stays set between automatic visits, so that neither a battle nor a manual visit can slip
        // in.
        _inPitStop = _isAutoLootEnabled && IsCanEnableAutoloot;
        if (!_inPitStop)
        {
            SetAutoLoot(false);
            _window?.UnBlockButtons();
            return;
        }
        var item = CreateItem();
        var rules = _data.AutolootData;
        // The gain must exceed a share of the old rating: with a factor of 1.1 and a rating of
        // 200, a gain of 20 is passed by and 21 stops the truck. A part for an empty slot always
        // stops it.
        if (
            _items[item.Type] is { } old
            && ComparePowerWithEquippedItem(item) <= (rules.ChekingValue - 1) * old.BattleRate
        )
        {
            // The part is paid and recycled on the way, then AutoLootUpdate runs again and rolls
            // the next.
            _scene?.SkipMinig(() => RecycleInPassing(item), AutoLootUpdate, rules.TimeToGarage, rules.TimeToRace);
            return;
        }
        _autoLootBtn?.Node.Active = false;
        EnterGarage(item, useCamera: true);
    }

    private void RecycleInPassing(Item item)
    {
        PayBolt();
        RecycleItem(item);
    }
}
