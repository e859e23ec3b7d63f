/*
 * Registers scenes in the gallery that show the garage in states which are otherwise slow to
 * reach: empty, full, merging, furnished. Find makes one item, Collection makes many, and Window
 * opens the real garage window and fills it with them. Details and Merge go on from that window
 * and drive its panels, Merge by the clicks that a player would make. The remaining methods show
 * the pictures, the building and the two spare views without that window.
 */
using Content.Finds;
using Engine;
using Game;
using static Game.Enums;

namespace Content;

/// <summary>The garage's pieces of the gallery.</summary>
internal static class GarageSamples
{
    /// <summary>
    /// One array is handed to all the items, so it must not be changed. Of the amounts used below,
    /// 330 lies between 300 and 420, and 900 just reaches the last threshold.
    /// </summary>
    private static readonly int[] Thresholds = [0, 20, 60, 120, 200, 300, 420, 560, 720, 900];

    public static void Add()
    {
        Gallery.Add("Garage/Finds", (screen, _) => Sheet(screen));
        Gallery.Add("Garage/Furnished", (_, world) => Furnished(world));
        Gallery.Add("Garage/SpareCells", (screen, _) => SpareCells(screen));
        Gallery.Add("Windows/Garage/Empty", (screen, _) => Window(screen, []));
        // The window is an argument, so it is built and filled before Borrow starts to move
        // buttons into it.
        Gallery.Add("Windows/Garage/Full", (screen, _) => Borrow(screen, Window(screen, Collection(1))));
        Gallery.Add("Windows/Garage/Hundreds", (screen, _) => Window(screen, Collection(9)));
        Gallery.Add("Windows/Garage/Epic", (screen, _) => Details(screen, Find(GarageItemSlotType.Man, 7, 330)));
        Gallery.Add("Windows/Garage/Common", (screen, _) => Details(screen, Find(GarageItemSlotType.Man, 1, 900)));
        Gallery.Add("Windows/Garage/Merge", (screen, _) => Merge(screen, chosen: 2));
        Gallery.Add("Windows/Garage/MergeNothing", (screen, _) => Merge(screen, chosen: 0));
        Gallery.Add(
            "Windows/Garage/Merging",
            (screen, _) =>
            {
                var window = Merge(screen, chosen: 3);
                // The click is delayed so that the panel is first seen with its three chosen
                // finds, and the merge then plays before the viewer's eyes.
                Tween.Call(window, 1, window.UpgradePanel.UpgradeButton.Clicked.Raise);
            }
        );
        Gallery.Add(
            "Windows/Garage/Merged",
            (screen, _) =>
            {
                var window = Merge(screen, chosen: 0, of: 13);
                Tween.Call(window, 0.1f, window.UpgradePanel.Close); // the list must have been laid out to be scrolled
            }
        );
        Gallery.Add(SpareGarageViews.ListPath, (screen, _) => BoxList(screen));
    }

    /// <param name="slot">Where it belongs.</param>
    /// <param name="place">0 to 8, from the plainest to the best.</param>
    /// <param name="xp">What it has gathered.</param>
    private static GarageItem Find(GarageItemSlotType slot, int place, int xp = 0)
    {
        // Three places share a rarity: 0 to 2 give 0, 3 to 5 give 1, 6 to 8 give 2. Place 7 is
        // thus of rarity 2.
        var rarity = (GarageItemRarityType)(place / 3);
        // The order matters, since an item takes the first 2 + rarity of these. The plainest get
        // the global income and one power; the best get all four, whose three powers match the
        // three BonusPanels of the details. A place of 9 would ask for five and throw.
        BaseGarageItemBonus[] bonuses =
        [
            new GlobalIncomeGarageItemBonus(8, 2),
            new PowerGarageItemBonus(GarageItemBonusType.T3Income, 0.21f, "t3.income"),
            new PowerGarageItemBonus(GarageItemBonusType.FieldcarSpeed, 1.05f, "fieldcar.speed"),
            new PowerGarageItemBonus(GarageItemBonusType.BaseField1Growth, 3, "baseField1.growth"),
        ];
        // The place is also the index among the slot's ids, so those must run from the plainest to
        // the best.
        string id = FindModels.IdsOf(slot).ElementAt(place);
        var item = new GarageItem(id, rarity, slot, bonuses[..(2 + (int)rarity)], 10, 25, Thresholds);
        item.AddXpPoints(xp);
        return item;
    }

    /// <summary>
    /// Gives each slot nine finds per copy. The place repeats after nine and the xp (0, 45, 90,
    /// 135) after four, so copies of one find differ: number 0 has no xp, number 9 is the same find
    /// with 45.
    /// </summary>
    private static GarageItem[] Collection(int copies)
    {
        GarageItem[] items =
        [
            .. from slot in FindModels.Slots
            from number in Enumerable.Range(0, 9 * copies)
            select Find(slot, number % 9, number % 4 * 45),
        ];
        // The first slot is skipped, so one tab is seen with nothing equipped. The second slot
        // uses its item 5, the third its item 6, and so on, which gives one item in use per slot.
        foreach (var (i, slot) in FindModels.Slots.Skip(1).Index())
            items.Where(item => item.SlotType == slot).ElementAt(5 + i).SetInUse(true);
        return items;
    }

    /// <summary>
    /// Puts the window in the state that the game would: the callbacks first, though here they do
    /// nothing, then the items, the total of those in use, and at last the opening.
    /// </summary>
    private static GarageWindow Window(Rect screen, GarageItem[] items)
    {
        var window = MainWindow.Open<GarageWindow>(GarageWindows.Path, screen);
        var pictures = Assets.Require<SpriteHolderbyId>("Garage/GarageItemsSpriteHolder");
        window.InitGarageWindow(pictures, (_, _) => { }, (_, _) => { }, () => { }, () => { }, _ => { });
        foreach (var (i, item) in items.Index())
        {
            window.AddItem(item);
            // Items come slot by slot, so with one copy 8 and 17 are the last finds of the first
            // two slots. With more copies both fall into the first slot.
            window.EnableIndication(item, i is 8 or 17);
        }
        window.UpdateTotalIncomeBonusText(items.Where(item => item.IsInUse).Sum(item => item.GetIncomeBonus()));
        // MainWindow.Open has returned long before the callback is set, so this first opening has
        // to be called by hand.
        window.OnOpenGarageWindow();
        window.SetOnOpenCallBack(window.OnOpenGarageWindow);
        return window;
    }

    /// <summary>As the game does while the window is open.</summary>
    private static void Borrow(Rect screen, GarageWindow window)
    {
        var main = Kit.Fill("Main", screen);
        new Template<Node>(() => Buttons(main)).Make(screen);
        main.Active = false;

        Node Buttons(Rect root)
        {
            var hud = new MainHud(root, showsAll: true);
            foreach (string name in new[] { "campaign", "shop", "derby", "managers" })
            {
                var button = hud.Buttons[name].At;
                button.Put(window.ButtonsParent, Keep.Local);
                button.Get<OpenPanelButton>()?.Caption.SetActiveOptimize(false);
            }
            return root;
        }
    }

    private static void Details(Rect screen, GarageItem item)
    {
        // Use follows from the level, so the xp given to Find also decides which state the panel
        // shows.
        item.SetInUse(item.IsMaxLevel);
        Window(screen, [item]).GarageItemPanel.OpenGarageItemPanel(item);
    }

    /// <summary>
    /// The click on a view opens its details, and only from there does the upgrade button lead to
    /// the merge, so the two steps can't be swapped. The first twelve candidates are passed over;
    /// if too few remain, fewer are chosen without an error.
    /// </summary>
    private static GarageWindow Merge(Rect screen, int chosen, int of = 0)
    {
        var window = Window(screen, Collection(2));
        window.CurrentlyDisplayedViews[of].OnClick();
        window.GarageItemPanel.UpgradeButton.Clicked.Raise();
        foreach (var cell in window.UpgradePanel.Candidates.Shown.Skip(12).Take(chosen))
            cell.OnClick();
        return window;
    }

    private static void Sheet(Rect screen)
    {
        var sheet = Kit.Lines(Kit.Box("Finds", screen, Kit.Middle, 0, 0, 1060, 1060), 6, 4);
        // Six tiles of 173 and five gaps of 4 make 1058, which just fits the 1060 of the box.
        foreach (string id in FindModels.Ids)
            Kit.Tile(new Rect(id, sheet) { Extra = new(173) }, FindModels.PicturePath(id), 2);
    }

    private static void Furnished(Node world)
    {
        var garage = Assets.Require<Template<GarageView>>("Buildings/Garage").Make(Buildings.Lay(world));
        garage.EnableTarpaulin(false);
        // The callback supplies the models, so it must be set before the first EnableItemView.
        garage.SetGetItemViewInWorldCallback(item => FindModels.Model(item.ID));
        foreach (var slot in FindModels.Slots)
            garage.EnableItemView(Find(slot, slot == GarageItemSlotType.Man ? 7 : 6), true);
    }

    private static void SpareCells(Rect screen)
    {
        var row = Kit.Lines(Kit.Box("Cells", screen, Kit.Middle, 0, 0, 1040, 200), 0, 14);
        var template = Assets.Require<Template<GarageItemUIView>>(SpareGarageViews.CellPath);
        template.Make(row).SetEmpty();
        // The places cover rarities 0, 1, 2 and 2, and each of the last three carries one more
        // mark: 4 is selected, 6 has the dot, 7 is in use.
        foreach (int place in new[] { 1, 4, 6, 7 })
        {
            var item = Find(GarageItemSlotType.Lounge, place, 70);
            item.SetInUse(place == 7);
            var cell = template.Make(row);
            cell.SetItem(item);
            cell.SetSprite(Assets.Require<Sprite>(FindModels.PicturePath(item.ID)));
            cell.SetSelected(place == 4);
            cell.EnableIndication(place == 6);
        }
    }

    private static void BoxList(Rect screen)
    {
        var window = MainWindow.Open<TEMPGarageLootboxesPanel>(SpareGarageViews.ListPath, screen);
        // Places 1, 3, 5, 7 show the rarities mixed. A fifth slot would ask for place 9, which
        // Find can't give.
        window.DisplayLootboxesResults([.. FindModels.Slots.Select((slot, i) => Find(slot, 2 * i + 1))]);
        window.AddAdditionalReward(125_000, 5, 12);
    }
}
