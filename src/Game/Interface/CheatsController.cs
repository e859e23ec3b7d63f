/*
 * Connects the debug window, its entry button and the frame rate view, and hides the latter two
 * again at every occasion. GetControllers must run before Init, which works on the views fetched
 * there. Apart from that, the saved time switch is read from the database and passed to
 * DayChecker.
 */
namespace Game;

/// <summary>Takes the tabs that features offer for the debug overlay, shows none, and keeps its entry hidden.</summary>
public sealed class CheatsController : IGetControllers, IDatabaseUser, IInit, ITick, IAddCheatTab, ICheatsActivate
{
    private readonly Dictionary<string, Action> _tabCallbacks = [];
    private CheatsWindow? _view;
    private OpenCheatsWindowButton? _openCheats;
    private FPSView? _fpsView;
    private DbValue<bool>? _cheatTime;

    public void GetControllers(IGetController getHolder)
    {
        _view = ViewHolder.GetView<CheatsWindow>();
        _openCheats = ViewHolder.GetView<OpenCheatsWindowButton>();
        _fpsView = ViewHolder.GetView<FPSView>();
        // Without a window there is nothing to wire, but the other two views are already stored,
        // so Hide can still reach them.
        if (_view is null)
            return;
        _view.TabClicked = static _ => { };
        _openCheats?.onClick.Add(_view.Activate);
        // Opening and closing both end in Hide, so neither can leave the entry or the frame rate
        // on screen.
        _view.SetOnOpenCallBack(Hide);
        _view.SetOnCloseCallBack(Hide);
    }

    /// <summary>Only a save file can ask for the device's time.</summary>
    public void AcquireDatabase(IDataBase db)
    {
        _cheatTime = new(db, "cheat.globaltime");
        DayChecker.Cheat = _cheatTime.Value;
    }

    public void Init()
    {
        _openCheats?.SetOverrideCheatState(false);
        Hide();
    }

    public void Tick() { }

    public void RegisterTab(CheatTab tab) { }

    public void AmendSelectorCheat(string cheatTab, string selectorCheatID, SelectorCheatItem newItem) =>
        _view?.TryDeleteSelectorCheatAndAmend(cheatTab, selectorCheatID, newItem);

    public void ClearSelectorsExcept(string exception) { }

    public void ClearAllSelectors() { }

    /// <summary>
    /// An unknown name yields null, and null plus a callback is just that callback. A second one
    /// under the same name is joined behind the first instead of replacing it.
    /// </summary>
    public void AddOnCertainTabOpenCallback(string tabName, Action callback) =>
        _tabCallbacks[tabName] = _tabCallbacks.GetValueOrDefault(tabName) + callback;

    public void ActivateCheats(bool state) => Hide();

    private void Hide()
    {
        _openCheats.SetActiveOptimize(false);
        _fpsView.SetActiveOptimize(false);
    }
}
