/*
 * Turns game events into mission progress, and claimed missions into points. BindingTasksObservers
 * subscribes the handlers, which either replace the progress through SetTaskProgress or add to it
 * through ChangeTaskProgress; both lead to Advance for the active missions of that kind. Lootbox
 * and building missions are matched by name and go straight to Complete. Events that come while a
 * mission is blocked are lost to it, so OnOpenDayCheckTasks reads the state of the game when a day
 * opens. Two flags, one for missions and one for rewards, decide the mark on the pass button.
 */
using System.Globalization;

namespace Game;

/// <summary>Where each kind of mission gets its progress from. Only active missions change.</summary>
public sealed partial class NewbiePassController
{
    /// <summary>
    /// Ties a manager's id to its mission kind. Upgrades compare the id without regard to case.
    /// </summary>
    private static readonly (string Id, TaskType Kind)[] WatchedManagers =
    [
        ("Time.Manager", TaskType.LevelTimeManager),
        ("Storage.Manager", TaskType.LevelStorageManager),
        ("BaseField1.Manager", TaskType.LevelBaseField1Manager),
        ("BaseField4.Manager", TaskType.LevelBaseField4Manager),
    ];

    /// <summary>
    /// Either flag lights the mark on the pass button. Each is recomputed by its own check method,
    /// so claiming a mission cannot put out the mark of a waiting reward.
    /// </summary>
    private bool _anyMissionCanClaimed;
    private bool _canTakeReward;

    private bool IsDerbyTaught => _tutorial.IsTutorialFinished(TutorialStep.Derby);

    public void OnHardCurrencySpent(int amount) => ChangeTaskProgress(TaskType.SpendHard, amount);

    public void OnTruckPartsCurrencySpent(int amount) => ChangeTaskProgress(TaskType.SpendTruckParts, amount);

    public void OnManagerPointsSpent(int amount) => ChangeTaskProgress(TaskType.SpendTokens, amount);

    /// <summary>Pays for a mission that is ready; its button sees to that.</summary>
    public void ClaimMission(NewBieTask mission)
    {
        // The points come first, because OnEventPointsUpdated compares them with the thresholds:
        // with 40 points, a mission worth 20 makes a reward at 50 ready. The state must be
        // Completed before CheckAnyMissionCanClaimed looks for missions that are still ready.
        _eventPoints.Save(Points + mission.Reward);
        mission.State = TaskState.Completed;
        _analytics.OnNewbiePassTask("collect", DayNumber, mission.Day, mission.MissionId);
        OnEventPointsUpdated();
        CheckAnyMissionCanClaimed();
        _window?.MissionClaimed();
        AudioController.CallTrigger("Reward");
    }

    private void BindingTasksObservers()
    {
        // Call this once: nothing is unsubscribed, and a second round would count every finished
        // order twice. Many handlers drop the event's argument and read the current total instead,
        // so a missed event is made up for by the next one.
        _prestige.OnPrestigeChengedEvent += ReadTown;
        _managers.OnUpgradeManager += OnManagerUpgraded;
        _orders.OrderFinished += OnOrderFinished;
        _race.OnItemSelectedEvent += _ => OnRizOzorItemSeted();
        _race.PlayerLevelChanged += _ => ReadDerbyLevel();
        _race.BattleFinished += _ => ReadBosses();
        _race.DefeatedBossesListUpdated += ReadBosses;
        _race.OnPitstopUpgradedEvent += level => SetTaskProgress(TaskType.PitstopLevel, level);
        _garage.OnGageItemUpdate += GarageItemsInUseChanged;
        _tactics.InventoryChanged += TacticsItemChanged;
        _factories.FactoryPurchased += _ => FactoryPurchased();
        _lootboxes.OnLootboxGenerated += type => LootboxOpened(type.ToString());
        _garageLootboxes.OnGarageLootboxesGeneratedEvent += type => LootboxOpened(type.ToString());
        if (State == EventState.Inactive)
            _playerTasks.OnTaskCompleted += ActivateEvent;
        _welcome.SetOnTakenOrSkipped(StartupSlot, OnStartupSlot);
    }

    /// <summary>A goal that is met already makes its mission ready as soon as its day opens.</summary>
    private void OnOpenDayCheckTasks()
    {
        TacticsItemChanged();
        FactoryPurchased();
        ReadTown();
        // The derby's readings wait for its tutorial; until then its missions keep their progress
        // when a day opens.
        if (IsDerbyTaught)
        {
            ReadBosses();
            OnRizOzorItemSeted();
            GarageItemsInUseChanged(_garage.GetAllItems());
            SetTaskProgress(TaskType.PitstopLevel, _race.GetPitStopLvl);
            ReadDerbyLevel();
        }

        ChangeTaskProgress(TaskType.TotalManagers, _managers.GetAllUnlockedManagers());
        foreach (var (id, kind) in WatchedManagers)
        {
            if ((_managers as IGetManager)?.GetManagerByID(id) is { IsUnlocked: true } manager)
                ChangeTaskProgress(kind, manager.Level);
        }
    }

    private void ReadTown() => SetTaskProgress(TaskType.Prestige, _prestige.CurrentPrestige);

    private void ReadDerbyLevel()
    {
        if (IsDerbyTaught)
            SetTaskProgress(TaskType.DerbyLevel, _race.PlayerLevel);
    }

    private void ReadBosses()
    {
        // A missing or empty list reports nothing, so the progress stays as it was.
        if (_race.DefeatedBossesIds is { Count: > 0 } bosses)
            SetTaskProgress(TaskType.WinBoss, bosses.Count);
    }

    private void OnManagerUpgraded(IManager manager)
    {
        ChangeTaskProgress(TaskType.TotalManagers, _managers.GetAllUnlockedManagers());
        foreach (var (id, kind) in WatchedManagers)
        {
            if (id.Equals(manager.ID, StringComparison.OrdinalIgnoreCase))
                ChangeTaskProgress(kind, manager.Level);
        }
    }

    private void OnOrderFinished(IOrder order)
    {
        // One order can advance several kinds: a double VIP order counts for AnyOrder, DoubleOrder
        // and VipOrder.
        ChangeTaskProgress(TaskType.AnyOrder, 1);
        if (order.IsDouble)
            ChangeTaskProgress(TaskType.DoubleOrder, 1);
        if (order.Type == OrderType.VipOrder)
            ChangeTaskProgress(TaskType.VipOrder, 1);
        if (order.Type == OrderType.GarageOrder)
            ChangeTaskProgress(TaskType.GarageOrder, 1);
    }

    private void OnRizOzorItemSeted()
    {
        Item[] parts = [.. _race.GetSettesItems().OfType<Item>()];
        var levels = parts.Select(part => int.Parse(part.Level, CultureInfo.InvariantCulture));
        // The appended 1 keeps Max from throwing when nothing is equipped and makes 1 the lowest
        // result: levels 3 and 7 give 7, no parts give 1.
        SetTaskProgress(TaskType.EquipRizozorLevelAll, levels.Append(1).Max());
        SetTaskProgress(TaskType.EquipRizozorCommon, parts.Length);
        // Epic parts count as rare too, so one rare and two epic parts report 3 here and 2 for the
        // epic missions.
        SetTaskProgress(
            TaskType.EquipRizozorRare,
            parts.Count(part => part.Rarity is ItemRarity.Rare or ItemRarity.Epic)
        );
        SetTaskProgress(TaskType.EquipRizozorEpic, parts.Count(part => part.Rarity == ItemRarity.Epic));
    }

    private void GarageItemsInUseChanged(GarageItem[] items)
    {
        // Rarity counts just the items in use, while the level below is the highest of all items
        // passed in, used or not, and 1 when there are none.
        int rare = items.Count(item => item is { IsInUse: true, RarityType: Enums.GarageItemRarityType.rare });
        int epic = items.Count(item => item is { IsInUse: true, RarityType: Enums.GarageItemRarityType.epic });
        SetTaskProgress(TaskType.AnyGarageLevel, items.Select(item => item.Level).Append(1).Max());
        SetTaskProgress(TaskType.EquipGarageRare, rare + epic);
        SetTaskProgress(TaskType.EquipGarageEpic, epic);
    }

    private void TacticsItemChanged()
    {
        SetTaskProgress(TaskType.AnyStickerLevel, _tactics.GetTacticsMaxLvlItem());
        SetTaskProgress(TaskType.GetStickersRare, _tactics.GetTacticsCountByRarity(Enums.TruckTacticsRarity.rare));
        SetTaskProgress(TaskType.GetStickersEpic, _tactics.GetTacticsCountByRarity(Enums.TruckTacticsRarity.epic));
        SetTaskProgress(TaskType.TotalStickers, _tactics.GetTotalStickers());
    }

    private void LootboxOpened(string typeName)
    {
        foreach (var mission in ActiveMissions(TaskType.OpenLootbox))
        {
            // One box of the named type is enough. Both lootbox sources pass the name of their
            // type, so the target must match that name, in any case.
            if (typeName.Equals(mission.TargetName, StringComparison.OrdinalIgnoreCase))
                Complete(mission);
        }
    }

    private void FactoryPurchased()
    {
        foreach (var mission in ActiveMissions(TaskType.Build))
        {
            if (_factories.GetFactoryByID(mission.TargetName) is { IsPurchased: true })
                Complete(mission);
        }
    }

    private void SetTaskProgress(TaskType kind, int count)
    {
        foreach (var mission in ActiveMissions(kind))
            Advance(mission, count);
    }

    private void ChangeTaskProgress(TaskType kind, int count)
    {
        foreach (var mission in ActiveMissions(kind))
            Advance(mission, mission.Progress + count);
    }

    /// <summary>
    /// Filtered while the caller loops, which allows Complete to change a mission's state on the
    /// way, since the list itself stays the same. A kind without missions gives an empty sequence.
    /// </summary>
    private IEnumerable<NewBieTask> ActiveMissions(TaskType kind) =>
        _missionsByType.GetValueOrDefault(kind)?.Where(mission => mission.State == TaskState.Active) ?? [];

    private void Advance(NewBieTask mission, int progress)
    {
        // With a goal of 5 and progress 3, a report of 4 is stored and saved, and one of 7
        // completes the mission, whose progress then stops at 5. An unchanged value saves nothing.
        // A lower reading is stored as well, so progress can fall until the goal is met.
        if (progress >= mission.TargetValue)
        {
            Complete(mission);
            _analytics.OnNewbiePassTask("complete", DayNumber, mission.Day, mission.MissionId);
        }
        else if (progress != mission.Progress)
        {
            mission.Progress = progress;
            SaveProgress();
        }
    }

    private void Complete(NewBieTask mission)
    {
        // Progress goes before State, because setting State redraws the row and calls the state
        // callback, and both should find the full value.
        mission.Progress = mission.TargetValue;
        mission.State = TaskState.Ready;
        _window?.ShowIndication(mission.Day, true);
    }

    private void MissionStateChanged(NewBieTask mission)
    {
        // A new state can only raise the flag here; CheckAnyMissionCanClaimed is what lowers it,
        // as it looks through all missions.
        if (mission.State == TaskState.Ready)
        {
            _anyMissionCanClaimed = true;
            OnIndicationChange();
        }

        SaveProgress();
    }

    private void CheckAnyMissionCanClaimed()
    {
        foreach (var (day, missions) in _missionsByDay)
        {
            // The mark and the completed look of each day are worked out afresh, so one claimed
            // mission clears a day's mark only when no other on that day is ready.
            _window?.ShowIndication(day, missions.Any(mission => mission.State == TaskState.Ready));
            _window?.SetAllComplete(day, missions.All(mission => mission.State == TaskState.Completed));
        }

        _anyMissionCanClaimed = Missions.Any(mission => mission.State == TaskState.Ready);
        OnIndicationChange();
    }

    private void CheckCanClaimReward()
    {
        _canTakeReward = Rewards.Any(reward => reward.State == TaskState.Ready);
        OnIndicationChange();
    }

    /// <summary>
    /// Without a button nothing is assigned; the flags keep their values for the next call.
    /// </summary>
    private void OnIndicationChange() => _passButton?.Indication.Active = _canTakeReward || _anyMissionCanClaimed;
}
