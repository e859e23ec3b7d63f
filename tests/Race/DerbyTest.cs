/*
 * Gives derby tests the steps of a player, from reaching the town to winning a battle. BeginWith,
 * if used, comes first because it restarts the game; Enter then opens the race, and the other
 * steps need that open window. Choose handles an offered part and AwaitRest waits until the derby
 * is idle, while Challenge and Win need a truck made strong enough, for example by Equip.
 */
using Game;
using Xunit;

namespace Tests.Race;

/// <summary>A town with the Derby, played through its window.</summary>
public abstract class DerbyTest(int town = 3) : TownTest(town)
{
    protected static BattleRacePanel Window => ViewHolder.GetView<BattleRacePanel>()!;
    protected CarRaceController Derby => (CarRaceController)Get<ICarRaceController>();
    protected int Bolts => Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;

    /// <summary>
    /// The name ends in common_1 whatever the rarity, for example Wheels_common_1.
    /// </summary>
    protected static Item Part(ItemType slot, float hp, float damage, ItemRarity rarity = ItemRarity.Common) =>
        new(slot, new($"{slot}_common_1") { ClearHP = hp, ClearDamage = damage }, 1, null, 1, 5, rarity, "1");

    protected void Enter(int bolts = 0)
    {
        ReachTown();
        Game.Run(0.5);
        // Closing one greeting may bring up the next, so this goes on until no panel is left over
        // the race button.
        while (ViewHolder.CurrentPanel is { } greeting)
            greeting.CloseInstant();
        Get<ITruckPartsResourceCurrency>().AddTruckPartsCurrency("", "", "", bolts, "", false);
        Game.Tap(ViewHolder.GetView<OpenBattleRaceButton>()!);
        Assert.Same(Window, ViewHolder.CurrentPanel);
    }

    protected void KillAndReturn()
    {
        // What the test sees afterwards has to come from saved data.
        Game.Restart(killed: true);
        Enter();
    }

    /// <summary>
    /// The values go into each slot, so the truck gains them once per slot.
    /// </summary>
    protected void Equip(float hp, float damage)
    {
        foreach (var slot in Enum.GetValues<ItemType>())
            Derby.SetNewItem(Part(slot, hp, damage));
    }

    /// <summary>Writes saved values, and starts the game anew with them.</summary>
    protected void BeginWith(Action<IDataBase> write)
    {
        // The database belongs to a running game, so the town has to be reached before writing.
        ReachTown();
        write(Get<IDataBase>());
        Game.Frames(2);
        Game.Restart(killed: true);
    }

    protected Item AwaitChoice()
    {
        // The part can exist before its panel has finished opening, so both are awaited.
        Game.Until(() => Window.NewItem is not null && Window.SelectItemPanelTweenHolder.Activated, 10);
        return Window.NewItem!;
    }

    /// <summary>Takes or recycles the part that is offered, and sticks to that if he is asked.</summary>
    protected void Choose(bool takes)
    {
        AwaitChoice();
        Game.Tap(takes ? Window.SelectItemPanel.AcceptButton : Window.SelectItemPanel.RejectButton);
        // No item left means that the choice went through without a question.
        if (Window.NewItem is null)
            return;
        Game.Until(() => Window.ConfirmChoosePanel.Panel.Activated, 1);
        Game.Tap(Window.ConfirmChoosePanel.InsistButton);
    }

    protected void AwaitRest() => Game.Until(() => !Derby.IsBusy && Window.ItemsPanel.Activated, 120);

    protected void Challenge()
    {
        Game.Tap(Window.OpenBossPanelBtn);
        Game.Until(() => Window.BossView.Panel.Activated, 1);
        Game.Tap(Window.StartBattleBtn);
    }

    /// <summary>
    /// Leaves the win panel open; a test that goes on has to close it.
    /// </summary>
    protected void Win()
    {
        Challenge();
        Game.Until(() => Window.WinPanel.Panel.Activated, 30);
    }
}
