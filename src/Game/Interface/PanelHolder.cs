using Engine;

namespace Game;

/// <summary>
/// The root of the main screen: it prepares all windows, and hides what stands round the town while one is open.
/// </summary>
public sealed class PanelHolder : Component
{
    private readonly Signal<bool> _onVisibleStatusChanged = new();
    private bool _enabledHUD = true;
    private Group? _canvas;
    private Func<bool>? _isInRaceDelegate;

    /// <summary>Prepared in this order.</summary>
    public required IReadOnlyList<PanelBase> Panels { get; init; }
    public required DarkBackgroundView DarkBackground { get; init; }
    public required Node TopHUDHolder { get; init; }
    public required Node LeftSideHUDHolder { get; init; }
    public required Node RightSideHUDHolder { get; init; }
    public required HudHolder BottomHUDHolder { get; init; }
    public required IncomeView IncomeView { get; init; }
    public HudHolder? RaceBottomHudHolder { get; init; }
    public SideBtnsHolder? BoostersButtons { get; init; }
    public SideOffersHolder? OffersButtonHolder { get; init; }
    public OpenCheatsWindowButton? OpenCheatsWindowButton { get; init; }
    public Node? BottomUndershadow { get; init; }

    /// <summary>Lies behind all buttons and keeps taps from a town that isn't seen.</summary>
    public Node? TownCover { get; init; }

    /// <summary>What was asked for last; the main screen may be hidden for another reason.</summary>
    public bool MainButtonsEnabled { get; private set; } = true;

    /// <summary>False while a scripted scene keeps the main screen hidden, windows or not.</summary>
    public bool IsHUDEnabled => _enabledHUD;

    protected override void OnCreated()
    {
        _canvas = Node.GetAbove<Group>();
        foreach (var panel in Panels)
        {
            panel.SetPanelHolder(this);
            panel.Initialize();
            panel.SetOnOpenCallBack(CloseDropdown);
            panel.SetOnCloseCallBack(() => ReturnToRace(panel));
        }
        BoostersButtons?.Initialize();
        OffersButtonHolder?.Initialize();
        ViewHolder.SetDarkBackground(DarkBackground);
        PanelBase.SetStaticPanelHolder(this);
        DarkBackground.SetPanelHolder(this);
        DarkBackground.SetButtonCallback(ClickAway);
        OpenCheatsWindowButton?.Init();
        ViewHolder.AddView(this);
    }

    public void SetActiveAllMainHUDButtons(bool state)
    {
        bool shown = _enabledHUD && state;
        TopHUDHolder.Active =
            RightSideHUDHolder.Active =
            LeftSideHUDHolder.Active =
            BottomHUDHolder.Node.Active =
                shown;
        MainButtonsEnabled = state;
        _onVisibleStatusChanged.Raise(state);
        if (state)
            EnterRaceScreen();
    }

    /// <summary>Hides everything for a scripted scene, and brings it back.</summary>
    public void EnableAllHUD(bool state)
    {
        _enabledHUD = state;
        SetActiveAllMainHUDButtons(state);
    }

    public void EnableIncomeView(bool state) => IncomeView.Node.Active = state || _enabledHUD;

    public void OnRaceEnter()
    {
        BottomHUDHolder.Node.Active = true;
        BottomHUDHolder.EnableALL(false);
        RaceBottomHudHolder?.EnableALL(true);
    }

    /// <summary>While the race is open, its screen comes back as soon as no other window is left.</summary>
    public void EnterRaceScreen()
    {
        if (_isInRaceDelegate is null || !_isInRaceDelegate())
            return;
        if (ViewHolder.CurrentPanel is not (null or BattleRacePanel))
            return;
        ViewHolder.GetView<BattleRacePanel>()?.Activate();
        RightSideHUDHolder.Active = _enabledHUD;
        OnRaceEnter();
    }

    /// <summary>The race's own buttons go with its screen.</summary>
    public void OnRaceExit() => BottomHUDHolder.EnableALL(true);

    public void EnebleRewardBoostersButtons(bool state) => RightSideHUDHolder.Active = state;

    /// <summary>Whether anything of the main screen can be pressed.</summary>
    public void ToggleButtonsAccess(bool state)
    {
        if (_canvas.Exists())
            _canvas.Usable = state;
    }

    public void EnableBottomUndershadow(bool enable)
    {
        if (BottomUndershadow.Exists())
            BottomUndershadow.Active = enable;
    }

    public void SetOnVisibleStatusListener(Action<bool> listener) => _onVisibleStatusChanged.Add(listener);

    public void SetCheckIsInRace(Func<bool> isInRace) => _isInRaceDelegate = isInRace;

    public void SetRewardsPanelActive(bool state) { }

    public void ToggleIndicators(bool state) { }

    public void HideTutorialIndication() { }

    private static void CloseDropdown() => ViewHolder.GetView<IncomeViewDropdownMenu>()?.CloseMenu();

    private static void ClickAway()
    {
        if (ViewHolder.CurrentPanel is { ClosingByClickAway: true, IsOpening: false } top)
            top.Close();
    }

    private void ReturnToRace(PanelBase closing)
    {
        if (closing is not BattleRacePanel)
            EnterRaceScreen();
    }
}
