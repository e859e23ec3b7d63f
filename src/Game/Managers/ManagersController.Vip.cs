/*
 * Lets hired VIP managers of the giving kind hand out rewards again and again, with a cooldown in
 * between. FixedTick watches each giver: while time remains it feeds the countdown of his open
 * window, and afterwards it announces the reward and puts him in _waitingRewards.
 * TryClaimVipManagerReward pays, starts the next cooldown and takes him out again, so the ticking
 * resumes. AddVipManager fills the dictionary of givers, and the lookups by type see only those.
 */
namespace Game;

// The presents of the VIP managers.
public sealed partial class ManagersController
{
    private const int SmallWarehouseId = 2;
    private const int SmallWarehouseCapacity = 6;
    private const int WarehouseCapacity = 11;

    private readonly Dictionary<VipManagerType, VipManager> _givingVipManagers = new(10);

    /// <summary>Givers whose reward has been announced and not claimed since.</summary>
    private readonly HashSet<IManager> _waitingRewards = [];
    private DbValue<bool> _vipClubManagerGiven = null!;
    private bool _hasTicked;

    public event Action OnAnyVipManagerStateChange
    {
        add { }
        remove { }
    }

    public IVipManager[] GetAllAvailableVipManagers() => [.. _givingVipManagers.Values];

    public IVipManager? GetVipManagerByType(VipManagerType type) =>
        GetVipManagerIdByType(type) is { } id ? GetManagerByID(id) as IVipManager : null;

    public float GetVipMangerEffect1ByType(VipManagerType type) => GetVipManagerByType(type)?.Effect1 ?? 1;

    public float GetVipMangerEffect2ByType(VipManagerType type) => GetVipManagerByType(type)?.Effect2 ?? 1;

    public int GetWarehouseManagerStorageCapacity(int id) =>
        GetVipManagerByType(VipManagerType.OrderStorage) is null ? 0
        : id == SmallWarehouseId ? SmallWarehouseCapacity
        : WarehouseCapacity;

    public void OnVIPClubPurchase()
    {
        // The flag makes the gift a single one. When there is no Hard giver the flag stays unset,
        // so a later call can still hand over the card.
        if (_vipClubManagerGiven.Value || GetVipManagerByType(VipManagerType.Hard) is not { } giver)
            return;
        _vipClubManagerGiven.Save(true);
        CollectCards(giver.Id, 1);
    }

    public void FixedTick()
    {
        if (!_hasTicked)
            CheckCanPurchaseManagers(_points.MangerPointBalance); // the hangar binds its cards after Init
        _hasTicked = true;
        foreach (var giver in _givingVipManagers.Values)
        {
            // Those already waiting are skipped, or the reward would be announced anew on each
            // tick.
            if (giver.Level == 0 || _waitingRewards.Contains(giver) || !IsLessonOver)
                continue;
            long seconds = SecondsToWait(giver);
            if (seconds > 0)
                WindowOf(giver)?.SetClaimRewardTime(seconds);
            else
                ShowReward(giver, isWaiting: true);
        }
    }

    public void TryClaimVipManagerReward(VipManagerType type)
    {
        // Checked again here because the claim comes from a window; an unhired giver or a running
        // cooldown pays nothing.
        if (_givingVipManagers.GetValueOrDefault(type) is not { Level: > 0 } giver || SecondsToWait(giver) > 0)
            return;
        // Read first, so that neither the new cooldown nor the callbacks and ClearCache below can
        // change what is paid.
        float amount = giver.CurrentReward;
        // Effect2 is the wait in minutes: 90 puts the next reward an hour and a half away.
        giver.CooldownEnd = GameTime.Now.AddMinutes(giver.Effect2);
        Save(); // with the crystals, or a kill would let him pay again
        if (type == VipManagerType.Hard)
        {
            _hard.AddHardCurrency(ActionGroup, ActionGroup, giver.ID, (int)amount, "free");
            _rewardEffect?.EnableRewardEffect(amount, RewardType.Hard);
        }
        giver.TriggerAnyStateChangeCallback();
        giver.ClearCache();
        ShowReward(giver, isWaiting: false);
    }

    private string? GetVipManagerIdByType(VipManagerType type) => _givingVipManagers.GetValueOrDefault(type)?.ID;

    /// <summary>A run with a clock that was ahead leaves presents that are weeks away.</summary>
    private void LimitCooldowns()
    {
        foreach (var giver in _givingVipManagers.Values)
        {
            var end = giver.CooldownEnd;
            // False means the end was left as it was, so only a shortened cooldown is written back
            // and saved.
            if (!SavedMoments.TryLimit(ref end, giver.CurrentCooldown * TimeFormatter.MINUTE))
                continue;
            giver.CooldownEnd = end;
            Save();
        }
    }

    private static long SecondsToWait(VipManager giver) =>
        giver.CooldownEnd is { } end ? GameTime.SecondsUntil(end) : 0;

    private ManagerWindow? WindowOf(VipManager giver) =>
        _managerWindow is { Activated: true } && _managerWindow.VipManager == giver ? _managerWindow : null;

    private void ShowReward(VipManager giver, bool isWaiting)
    {
        if (isWaiting)
        {
            _waitingRewards.Add(giver);
            VipFigure(giver)?.OnRewardEnable();
        }
        else
        {
            _waitingRewards.Remove(giver);
            VipFigure(giver)?.OnRewardTaken();
        }
        _managersWindow?.ShowVipRewardIndicator(giver, isWaiting);
        _managersWindow?.ShowCollectionIndicator(isWaiting, TabsType.Sales);
        WindowOf(giver)?.OnVipRewardEnable(isWaiting);
        UpdateButtonIndication();
    }
}
