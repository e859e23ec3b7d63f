using Engine;

namespace Game;

/// <summary>The window of the debug overlay. Nothing opens it, and no tab is ever built in it.</summary>
public sealed class CheatsWindow : PanelBase
{
    /// <summary>Told which tab was pressed.</summary>
    public Action<string>? TabClicked { get; set; }

    public void TryDeleteSelectorCheatAndAmend(string cheatTab, string selectorCheatID, SelectorCheatItem newItem)
    {
        Log.Notice("Tab with name " + cheatTab + " doesn't exist");
        Log.Notice(selectorCheatID + " cheat not found");
    }
}
