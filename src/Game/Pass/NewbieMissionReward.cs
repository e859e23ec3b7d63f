/*
 * Draws one mission of the pass and passes a click on its button to the claim callback. SetTask
 * ties the row and the mission together, after which the mission calls UpdateProgress and SetState
 * whenever its values change. Localize writes the description and ends in SetState, which ends in
 * UpdateProgress, so a change of language data redraws everything that holds text.
 */
using Engine;

namespace Game;

/// <summary>The row of a mission. Its button lies in the ready state, so nothing else can be claimed.</summary>
public sealed class NewbieMissionReward : Component
{
    public const string IconsPath = "Sprites/NewbieMissions";

    private NewBieTask? _newBieTask;

    public required Button RewardButton { get; init; }
    public required Label MissionRewardText { get; init; }
    public required Image ProgressFill { get; init; }
    public required Label ProgressText { get; init; }
    public required Colour FillInProgress { get; init; }
    public required Colour FillComplete { get; init; }
    public required Node BlockedState { get; init; }
    public required Node ActiveState { get; init; }
    public required Node ReadyState { get; init; }
    public required Node CompleteState { get; init; }
    public required Node Shadow { get; init; }
    public required IReadOnlyList<Label> RewardValueTexts { get; init; }
    public required Image IconImage { get; init; }

    public bool IsReady => _newBieTask?.State == TaskState.Ready;

    public void SetTask(NewBieTask mission, Action<NewBieTask> claim)
    {
        _newBieTask = mission;
        mission.View = this;
        // Each call adds one more handler and removes none, so a second SetTask would leave the
        // first mission's claim on the button too.
        RewardButton.Clicked.Add(() => claim(mission));
        IconImage.Sprite = Assets.Require<SpriteHolderbyId>(IconsPath).GetSprite(IconId(mission));
        foreach (var text in RewardValueTexts)
            text.Text = $"{Enums.TMPSprite[Enums.TMPSpriteType.NewbiePassCurrency0]} {mission.Reward}";
        Localize();
    }

    public void UpdateProgress()
    {
        var mission = _newBieTask!;
        // The divisor is at least 1, so a goal of 0 cannot divide by zero; 3 of 4 fills 0.75.
        ProgressFill.Fill = (float)mission.Progress / Math.Max(1, mission.TargetValue);
        ProgressText.Text =
            mission.State == TaskState.Completed
                ? LocalizationController.Localize("completed.pass")
                : $"{mission.Progress}/{mission.TargetValue}";
    }

    public void SetState()
    {
        // The state nodes exclude one another, so a state shows just its own. The progress comes
        // last because its text depends on the state too: Completed replaces "5/5" with a
        // localized word.
        var state = _newBieTask!.State;
        BlockedState.Active = state == TaskState.Blocked;
        ActiveState.Active = state == TaskState.Active;
        ReadyState.Active = state == TaskState.Ready;
        CompleteState.Active = state == TaskState.Completed;
        Shadow.Active = state == TaskState.Completed;
        ProgressFill.Colour = state is TaskState.Ready or TaskState.Completed ? FillComplete : FillInProgress;
        UpdateProgress();
    }

    /// <summary>
    /// The callback may run before SetTask has given the row a mission; Localize then returns, and
    /// SetTask calls it again itself.
    /// </summary>
    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(Localize);

    private static bool Has(string text, string part) => text.Contains(part, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The first match decides, so an icon that contains both words counts as a lootbox and takes
    /// its picture from the target's name in lower case. An icon with neither word is used as the
    /// id unchanged.
    /// </summary>
    private static string IconId(NewBieTask mission) =>
        mission.Icon switch
        {
            var icon when Has(icon, "lootbox") => mission.TargetName.ToLowerInvariant(),
            var icon when Has(icon, "levelmanager") => mission.Type.ToString(),
            var icon => icon,
        };

    /// <summary>
    /// Null means that the target is no key and is shown as it is, usually a number. The lootbox
    /// case with the "win" or "shop" test must stay above the plain one, which would otherwise
    /// catch those targets.
    /// </summary>
    private static string? TargetKey(TaskType kind, string target) =>
        kind switch
        {
            TaskType.Prestige => "prestige.name." + target,
            TaskType.OpenLootbox when Has(target, "win") || Has(target, "shop") => "garage." + target,
            TaskType.OpenLootbox => target + ".name",
            TaskType.Build => target,
            _ => null,
        };

    private static string? ManagerKey(TaskType kind) =>
        kind switch
        {
            TaskType.LevelTimeManager => "name.time.managers",
            TaskType.LevelStorageManager => "name.storage.managers",
            TaskType.LevelBaseField1Manager => "name.basefield1.managers",
            TaskType.LevelBaseField4Manager => "name.basefield4.managers",
            _ => null,
        };

    private void Localize()
    {
        if (_newBieTask is not { } mission)
            return;

        string? target = TargetKey(mission.Type, mission.TargetName) is { } key
            ? LocalizationController.Localize(key)
            : mission.TargetName;
        // Manager missions pass two parameters, name before target, and the others pass the target
        // alone. LevelTimeManager with a goal of 5 fills "LevelTimeManager.missions" with the
        // localized manager name and "5".
        object?[] parameters = ManagerKey(mission.Type) is { } name
            ? [LocalizationController.Localize(name), target]
            : [target];
        MissionRewardText.Text = LocalizationController.Localize(mission.Type + ".missions", parameters);
        SetState();
    }
}
