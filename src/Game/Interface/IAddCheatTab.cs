namespace Game;

/// <summary>Takes the tabs that features offer for the debug overlay, which shows none.</summary>
public interface IAddCheatTab
{
    void RegisterTab(CheatTab tab);
    void AmendSelectorCheat(string cheatTab, string selectorCheatID, SelectorCheatItem newItem);
    void ClearSelectorsExcept(string exception);
    void ClearAllSelectors();
    void AddOnCertainTabOpenCallback(string tabName, Action callback);
}

public interface ICheatsActivate
{
    void ActivateCheats(bool state);
}
