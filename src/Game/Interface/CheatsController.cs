namespace Game;

/// <summary>Takes the tabs that features offer for the debug overlay, and shows none.</summary>
public sealed class CheatsController : IGetControllers, IDatabaseUser, IInit, ITick, IAddCheatTab, ICheatsActivate
{
    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void Init() { }
    public void Tick() { }

    public void RegisterTab(CheatTab tab) { }
    public void AmendSelectorCheat(string cheatTab, string selectorCheatID, SelectorCheatItem newItem) { }
    public void ClearSelectorsExcept(string exception) { }
    public void ClearAllSelectors() { }
    public void AddOnCertainTabOpenCallback(string tabName, Action callback) { }
    public void ActivateCheats(bool state) { }
}
