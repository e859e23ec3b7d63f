/*
 * Shows groups of managers under one tab, registered as TabsType.Shop. Initialize names and locks
 * the tab's button; InitCollection then builds the groups, stores their cards through Keep and
 * opens the tab. Methods that take a tab find the button through ButtonOf, which throws for
 * another tab.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A collection with a single tab. It waits for a feature that fills and opens it.</summary>
public sealed class WorkshopManagersWindow : ManagerCollection
{
    public required ScrollView CommonTab { get; init; }
    public required ManagerTabBtn CommonBtn { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        // Has to be set before ButtonOf is used, since an unset type is Farm, the enum's zero
        // value.
        CommonBtn.SetType(TabsType.Shop);
        CommonBtn.Init();
        CommonBtn.SetCallback(ActivateBtn);
    }

    public void InitCollection(
        IReadOnlyList<(string Name, List<IManager> Managers)> groups,
        Action<string> openManagerWindow,
        SpriteHolderbyId sprites,
        TabsType tab
    )
    {
        foreach (var (name, managers) in groups)
        {
            var group = Group.Make(CommonTab.Content);
            Keep(group.InitManagersManagers(managers, openManagerWindow, sprites, name, tab, narrow: false));
        }
        // Goes through SetStateValue and so opens the button that Initialize locked.
        SetBtnState(tab, ManagerTabBtn.BtnState.Active);
    }

    public void ShowCollection(TabsType tab) => ActivateBtn(ButtonOf(tab));

    public void ActivateBtn(ManagerTabBtn button)
    {
        // Ignored while the button is locked, though the list is still scrolled back below.
        button.SetState(ManagerTabBtn.BtnState.Active);
        InitForTutorial();
    }

    public void SetBtnState(TabsType tab, ManagerTabBtn.BtnState state)
    {
        // A request to lock is dropped before the tab is even looked up.
        if (state != ManagerTabBtn.BtnState.Locked)
            ButtonOf(tab).SetStateValue(state);
    }

    public void UpdateView(IManager manager) => GetManagerView(manager)?.UpdateManager();

    public void InitForTutorial() => CommonTab.Position = Vector2.UnitY;

    public void ShowCollectionIndicator(bool show, TabsType tab) => ButtonOf(tab).EnableIndicator(show);

    private ManagerTabBtn ButtonOf(TabsType tab) =>
        tab == CommonBtn.TabsType ? CommonBtn : throw new ArgumentException($"Tab {tab} not found");
}
