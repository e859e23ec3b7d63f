/*
 * Plays the garage window of the second town through taps, key presses and kills, and checks what
 * is shown as well as what is kept. The constructor arrives in the town and closes the greetings;
 * Give then adds finds directly to the controller, while OpenWindow, Equip and Tap act as a player
 * would. Kill restarts the game and returns to the town, so what is read afterwards has come
 * through the save. Window, Button and Garage are looked up on each use, because objects from
 * before a restart are out of date.
 */
using Engine;
using Game;
using Xunit;
using static Game.Enums;

namespace Tests.Garage;

/// <summary>The garage of the second town, by taps.</summary>
public sealed class GarageTownTests : TownTest
{
    public GarageTownTests()
        : base(town: 2) => Arrive();

    private static GarageWindow Window => ViewHolder.GetView<GarageWindow>()!;
    private static OpenGarageButton Button => ViewHolder.GetView<OpenGarageButton>()!;
    private GarageController Garage => (GarageController)Get<IGarageController>();

    [Fact]
    public void AFindIsPutUpSwappedAndStillThereAfterAKill()
    {
        Give("common_trailer01");
        Give("rare_trailer03");
        Give("common_man01");
        Get<ICamera>().SetZoom(-170);
        OpenWindow();
        Assert.Equal(15, Window.Inventory.List.Content.Children.Count(cell => cell.Active));
        Assert.Equal([false, false, true, false], Window.Tabs.Select(tab => tab.Sticker.Active));

        // The rare trailer is listed first, so this puts it up, and the next call swaps it for the
        // common one. The find in use moves to the front, which gives the order expected below.
        Equip(0);
        Equip(1);
        Assert.Equal(
            ["common_trailer01", "rare_trailer03"],
            Window.CurrentlyDisplayedViews.Select(cell => cell.CurrentItem!.ID)
        );
        // The open window holds the camera at its greatest zoom, and closing must bring back the
        // -170 set above.
        Assert.Equal(Get<ICamera>().MaxZoom, Get<ICamera>().CurrentZoom);
        Tap(Window.CloseButton!);
        Assert.Equal(-170, Get<ICamera>().CurrentZoom);
        Assert.True(Button.Indication!.Active); // a better one waits

        Kill();
        var item = Assert.Single(Garage.GetItemsInUse());
        Assert.Equal("common_trailer01", item.ID);
        // The swap must not leave the model of the rare trailer visible in the same slot.
        Assert.Single(Garage.GarageView!.GetSlotHolder(item.SlotType)!.Children, model => model.Active);
    }

    [Fact]
    public void TheMergeBarRunsToTheCapAndBackAndAMergeIsKept()
    {
        var receiver = Give("common_trailer01");
        Garage.SetGarageItemInUse(receiver, true);
        foreach (string id in new[] { "epic_trailer01", "rare_trailer01", "common_trailer02" })
            Give(id);
        int told = 0;
        // Subscribed after the receiver was put in use, so that only the merge is counted.
        Garage.ItemsInUseChanged += _ => told++;
        OpenWindow();
        Tap(Window.CurrentlyDisplayedViews[0]);
        Tap(Window.GarageItemPanel.UpgradeButton);
        var panel = Window.UpgradePanel;
        var cells = panel.Candidates.Shown;

        Tap(panel.SelectAllButton);
        Game.Run(5);
        Assert.Equal([true, true, false], cells.Select(cell => cell.Equipped.Active)); // 160 and 40 reach the top
        Assert.Equal(("+4!", 1, 1), Preview());

        Tap(cells[0]);
        Game.Run(5);
        // Without the 160 the 40 points of the rare one remain: one level up and half of the way
        // to the next. The slider is full because the preview has passed the end of the present
        // level, and the overlay shows the part within the new one.
        Assert.Equal(("+1!", 1, 0.5f), Preview());

        Tap(cells[1]);
        Game.Run(5);
        Assert.Equal(("+0!", 0, 0), Preview());
        Assert.True(panel.LevelPlusText.Node.ActiveInTree);

        // Chooses the rare trailer again, so the merge uses up that one alone and the receiver
        // ends with its 40 points, between two untouched finds.
        Tap(cells[1]);
        // Game.Tap without the pause of Tap: the event and the list have to be right at once, and
        // the kill comes before any animation could finish.
        Game.Tap(panel.UpgradeButton);
        Assert.Equal(1, told);
        Assert.Equal(2, panel.Candidates.Shown.Count);
        Kill();
        Assert.Equal([0, 40, 0], Garage.GetAllItems().Select(item => item.XPPoints));

        (string, float, float) Preview() => (panel.LevelPlusText.Text, panel.Slider.Fill, panel.SliderOverlay.Fill);
    }

    [Fact]
    public void AMergedFindIsInSightAndSelectedWhenItsPanelCloses()
    {
        // Enough finds that the list has to scroll.
        for (int i = 0; i < 40; i++)
            Give("common_trailer01");
        OpenWindow();
        Tap(Window.CurrentlyDisplayedViews[0]);
        Tap(Window.GarageItemPanel.UpgradeButton);
        // Scrolls to the end opposite to the one where the list opens, whose Y is 1, so the window
        // has to scroll by itself to show the merged find.
        Window.Inventory.List.Position = default;
        var merged = Window.UpgradePanel.ItemToUpgrade!;
        Tap(Window.UpgradePanel.Candidates.Shown[0]);
        Game.Tap(Window.UpgradePanel.UpgradeButton);
        Game.Press(Key.Escape);
        Game.Run(0.5);

        var cell = Window.Inventory.CellOf(merged)!;
        Assert.True(Window.Inventory.Selection.ActiveInTree);
        Assert.Same(cell.Node, Window.Inventory.Selection.Parent);
        Tap(cell); // which only what is in sight can be
        Assert.Same(merged, Window.GarageItemPanel.CurrentItem);
        Assert.False(Window.Inventory.Selection.Active);

        Tap(Window.GarageItemPanel.UpgradeButton);
        Window.Close();
        Game.Run(0.5);
        OpenWindow();
        Assert.False(Window.Inventory.Selection.Active);
        // Opened anew, the window forgets both the selection and the scroll position.
        Assert.Equal(1, Window.Inventory.List.Position.Y);
    }

    [Fact]
    public void TheBorrowedCampaignButtonStillExtendsTheCampaign()
    {
        Give("common_trailer01");
        OpenWindow();
        var campaign = Get<IADCampaign>();
        // The window takes this button under its own parent while it is open, and it must go on
        // working there without closing the window.
        Game.Tap(ViewHolder.GetView<OpenADCampaignButton>()!);
        Game.Until(() => campaign.TotalActivationCount == 1, 30);
        Assert.True(Window.Activated);
    }

    [Fact]
    public void BackClosesPanelByPanelAndTheScreenIsAsBefore()
    {
        var item = Give("common_trailer01");
        Garage.SetGarageItemInUse(item, true);
        var camera = ViewHolder.GetView<MainCameraView>()!.Camera;
        float fov = camera.Fov;
        var campaign = ViewHolder.GetView<OpenADCampaignButton>()!.Node;
        // Parent and index together, since a button put back under the right parent but in another
        // place would change the order on the screen.
        var home = (campaign.Parent, campaign.Index);
        OpenWindow();
        Assert.Equal(Window.ButtonsParent, campaign.Parent);
        Assert.False(ViewHolder.GetView<IncomeView>()!.Node.Active);
        Tap(Window.CurrentlyDisplayedViews[0]);
        Tap(Window.GarageItemPanel.UpgradeButton);

        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.False(Window.UpgradePanel.Node.Active);
        Assert.True(Window.Activated);

        Game.Press(Key.Escape);
        Game.Run(1);
        Assert.False(Window.Activated);
        Assert.Equal(home, (campaign.Parent, campaign.Index));
        Assert.Equal(fov, camera.Fov);
        Assert.True(ViewHolder.GetView<IncomeView>()!.Node.Active);
        // The only find is already in use, so there is nothing better to point to.
        Assert.False(Button.Indication!.Active);
    }

    [Fact]
    public void ABoxBoughtFromTheGarageGivesTheScreenBack()
    {
        var shopButton = ViewHolder.GetView<OpenShopWindowButton>()!.Node;
        var home = shopButton.Parent;
        OpenWindow();
        Assert.Equal(Window.ButtonsParent, shopButton.Parent);
        Tap(Window.ToShopButton);
        var shop = Assert.IsType<ShopWindow>(ViewHolder.CurrentPanel);
        // Going to the shop has to return the borrowed button at once, although the player has not
        // left for the town.
        Assert.Equal(home, shopButton.Parent);

        Game.Run(1);
        // Enough to pay for the offer, which is bought with hard currency.
        Get<IHardCurrency>().AddHardCurrency("", "", "", 5000, "free");
        int finds = Garage.GetAllItems().Length;
        Tap(shop.Node.GetBelow<GarageLootboxOffer>(hiddenToo: false)!.Node.GetBelow<HardMoneyButton>(false)!);
        Assert.InRange(Garage.GetAllItems().Length, finds + 1, int.MaxValue);
        Game.Press(Key.Escape);
        Game.Run(1);
        // Escape closes only what the box has shown; the shop underneath is still the same panel.
        Assert.Same(shop, ViewHolder.CurrentPanel);
        Assert.True(ViewHolder.GetView<IncomeView>()!.Node.Active);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(45)]
    public void AKillDuringABoxLosesAndDoublesNothing(int frames)
    {
        var type = Enum.GetValues<GarageLootboxType>()[1];
        int bolts = Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;
        // Finds and truck parts are credited within this call, before a frame has run. They are
        // noted right after it, and the kill follows after 1 or 45 frames, while the box may still
        // be on show.
        Garage.OpenGarageItemsLootbox("race", "reward", "reward", type, LootboxActionBy.adv, "adv", 1, null);
        string[] finds = [.. Garage.GetAllItems().Select(item => item.ID)];
        int paid = Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;
        Assert.InRange(paid, bolts + 1, int.MaxValue);
        Game.Frames(frames);

        Kill();
        Assert.Equal(finds, Garage.GetAllItems().Select(item => item.ID));
        Assert.Equal(paid, Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount);
    }

    [Fact]
    public void TheNextCharacterGoesOnWhereTheLastStopped()
    {
        var first = Give("common_man01");
        var second = Give("epic_man03");
        Garage.SetGarageItemInUse(first, true);
        // The second character must start at 2.4 seconds of its animation and not at 0, so that
        // the swap does not make the movement jump.
        Game.Run(2.4);
        Garage.SetGarageItemInUse(second, true);

        Garage.GarageView!.GetView(second)!.TryGetAnimationProgress(out float time);
        Assert.Equal(2.4, time, 0.05);
    }

    [Fact]
    public void TheTruckSwapsItsWheelsAndLosesItsTarpaulinInAPause()
    {
        var view = Garage.GarageView!;
        Garage.SetGarageTruckItem("Wheels_Common_1", ItemType.Wheels);
        Garage.SetGarageTruckItem("wheels_rare_2", ItemType.Wheels);
        // An unknown id must be ignored without an exception.
        Garage.SetGarageTruckItem("no such thing", ItemType.Engine);
        // One child at each anchor shows that the common wheels were removed when the rare ones
        // came.
        Assert.All(
            view.TruckView!.Transforms.Single(one => one.ItemType == ItemType.Wheels).Transforms,
            anchor => Assert.Equal("wheels_rare_2", Assert.Single(anchor.Children).Name, ignoreCase: true)
        );

        int ended = 0;
        view.EnableTarpaulin(true);
        // With the clock at a standstill the animation has to run on unscaled time. It ends
        // between 1.5 and 1.8 seconds and calls back once.
        Clock.Scale = 0;
        view.PlayRemoveTarpaulinAnim(() => ended++);
        Game.Run(1.5);
        Assert.Equal(0, ended);
        Game.Run(0.3);
        Assert.Equal(1, ended);
        Assert.False(view.Tarpaulin!.Node.Active);
    }

    private void Arrive()
    {
        ReachTown();
        Game.Run(1);
        while (ViewHolder.CurrentPanel is { } greeting && greeting.Activated)
        {
            greeting.CloseInstant();
            // Keeps the loop from running for ever if closing a greeting leaves it as the current
            // panel.
            Assert.NotEqual(greeting, ViewHolder.CurrentPanel);
        }
    }

    private void Kill()
    {
        Game.Restart(killed: true);
        ReachTown();
    }

    private GarageItem Give(string id)
    {
        Assert.True(Garage.TryAddGarageItem(id));
        // The newest find has the highest number. Its position in the list would not tell, as that
        // follows another order.
        return Garage.GetAllItems().MaxBy(item => item.AcquireNumber)!;
    }

    private void OpenWindow() => Tap(Button);

    /// <summary>
    /// The index counts the cells as they are shown now, and equipping can change their order, so
    /// the same find may have another index afterwards.
    /// </summary>
    private void Equip(int cell)
    {
        Tap(Window.CurrentlyDisplayedViews[cell]);
        Tap(Window.GarageItemPanel.EquipButton);
    }

    /// <summary>
    /// Lets frames pass before the tap, so that a widget that has just appeared can be hit, and 0.6
    /// seconds after it for panels to open or close. Use Game.Tap where the state right after the
    /// tap matters.
    /// </summary>
    private void Tap(Entity widget)
    {
        Game.Frames();
        Game.Tap(widget);
        Game.Run(0.6);
    }
}
