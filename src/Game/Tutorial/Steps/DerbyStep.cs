namespace Game;

/// <summary>The race truck is uncovered, gets three parts at the pit stop, and fights a battle whose turns are fixed.</summary>
public sealed partial class DerbyStep : ScriptedStep
{
    private static readonly ItemType[] FirstParts = [ItemType.Fender, ItemType.Wheels, ItemType.Trunk];
    private static readonly DerbyBattleStepConfig[] Turns =
    [
        new(IsPlayerMove: true, IsCritHit: false, IsCombo: false),
        new(IsPlayerMove: false, IsCritHit: true, IsCombo: false),
        new(IsPlayerMove: true, IsCritHit: false, IsCombo: true),
        new(IsPlayerMove: false, IsCritHit: false, IsCombo: false),
        new(IsPlayerMove: true, IsCritHit: true, IsCombo: false),
    ];

    private readonly ICarRaceController _race;
    private readonly BattleRacePanel _window = ViewHolder.GetView<BattleRacePanel>()!;
    private bool _battleIsFinished;
    private bool _carIsShown;

    public DerbyStep(StepContext context)
        : base(context, TutorialStep.Derby)
    {
        _race = Get<ICarRaceController>();
        _race.BattleFinished += OnBattleFinished;
        var button = ViewHolder.GetView<OpenBattleRaceButton>()!;

        HideHud(incomeView: true);
        ShowTapPanel();
        GlideToGarage();
        UncoverTruck();
        HideTapPanel();
        Say(1);
        Lift(button.Rect);
        PointAt(button.Rect, OpenRace, FromTopRight);
        ShowTapPanel();
        WaitUntil(() => !_window.IsOpening, IsRaceScreenReady);
        PutBack(button.Rect);
        if (!_race.IsWinPanelOpen) // the game may have ended in the very frame of the victory
            EquipAndFight();
        HideTapPanel();
    }

    protected override void OnStepFinished()
    {
        _race.BattleFinished -= OnBattleFinished;
        base.OnStepFinished();
    }

    private void UncoverTruck()
    {
        if (Get<IGarageController>().GarageView is not { Tarpaulin: not null } garage)
            return;
        Do(() => garage.PlayRemoveTarpaulinAnim(() => _carIsShown = true));
        WaitUntil(() => _carIsShown);
    }

    private void EquipAndFight()
    {
        foreach (var slot in FirstParts)
            Add(new MineItemCommand(OnCommandFinished, slot, _race, _window, Context.Indicators, anyItem: false));
        PointAt(_window.OpenBossPanelRectTransform, _window.OpenBossPanel);
        PointAt(_window.StartBattleButtonRectTransform, StartBattle);
        ShowTapPanel();
        WaitUntil(() => _battleIsFinished || !_race.IsBusy); // a battle that is broken off tells nobody
    }

    /// <summary>
    /// Whether the race's screen is up: after a restart the choice of a waiting part may stand in the strip's place.
    /// </summary>
    private bool IsRaceScreenReady() =>
        _window.ItemsPanel.Activated || _window.SelectItemPanelTweenHolder.Activated || _race.IsWinPanelOpen;

    private void OpenRace()
    {
        Context.PanelHolder.EnableAllHUD(true);
        Context.PanelHolder.EnableIncomeView(true);
        _race.ActivateRaceWindow();
    }

    private void StartBattle()
    {
        _race.StartBattle(new(Turns));
        _window.OnBattleStarted();
    }

    private void OnBattleFinished(bool isWon) => _battleIsFinished = true;
}
