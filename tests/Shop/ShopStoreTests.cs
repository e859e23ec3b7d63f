/*
 * Checks that a purchase is delivered once, and never lost, however the store and the program
 * behave in between. Store.Script decides how the store answers a request; HoldAnswers keeps the
 * answer in _approve so that a test can give it late. Kill and ReloadScene then come between
 * request, answer and delivery. IsStuck tells whether the player is still locked out by a waiting
 * purchase.
 */
using System.Text;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Shop;

/// <summary>Purchases that cross time: kills, reloads, and a store that is slow or silent.</summary>
public sealed class ShopStoreTests : ShopTest
{
    /// <summary>
    /// Holds the answer to the latest request only. A test that wants an earlier one must copy it
    /// before the next purchase.
    /// </summary>
    private Action? _approve;

    /// <summary>
    /// A purchase that waits keeps its button pressed or the game paused, and either would lock the
    /// player out.
    /// </summary>
    private bool IsStuck => BaseButton.PressedNow is not null || Get<IGamePaused>().IsPaused;

    [Theory]
    [InlineData("Hard2", PurchaseAmountType.Hard, 150)]
    [InlineData("AdTickets1", PurchaseAmountType.AdSkipTicket, 10)]
    [InlineData("MasterOffer", PurchaseAmountType.CoinsManager, 400)]
    public void AKillAtAnyFrameDeliversExactlyOnce(string id, PurchaseAmountType currency, int amount)
    {
        // A request that was never answered stays saved, and must not catch a repeated answer.
        HoldAnswers();
        Shop.RealOfferPurchase(id, null);
        Game.Frames();
        int expected = Balance(currency);
        Kill();
        Store.Script = LocalStore.Approve;
        // Each round kills at another point of the delivery, and the next round's first check sees
        // whether it arrived. With 150 a round, four rounds must add up to 600.
        foreach (int frames in new[] { 1, 2, 3, 70 })
        {
            Assert.Equal(expected, Balance(currency));
            Shop.RealOfferPurchase(id, null);
            Game.Frames(frames);
            Kill();
            expected += amount;
        }

        Assert.Equal(expected, Balance(currency));
    }

    /// <summary>Killed in the first frame after paying, long before the show has handed anything over.</summary>
    [Theory]
    [InlineData("PremiumLootbox", PurchaseAmountType.Lootbox)]
    [InlineData("TacticsCoupons2", PurchaseAmountType.TacticsCoupons)]
    [InlineData("SpecialOffer", PurchaseAmountType.CoinsManager)]
    [InlineData("vip.club", PurchaseAmountType.TruckParts)]
    [InlineData("offline.master", PurchaseAmountType.OfflineMaster)]
    public void PriceAndGoodsAreSavedTogether(string id, PurchaseAmountType goods)
    {
        // Enough for the offers that cost crystals; the others go to the store.
        GiveCrystals(500);
        int before = Balance(goods);
        if (Shop.GetOfferData(id)!.PriceType == PriceType.Real)
            Shop.RealOfferPurchase(id, null);
        else
            Shop.OnProductPurchase(id, "", "");
        // Waits for the goods to be granted, not for the show, and then takes both balances as the
        // state that has to come back.
        Game.Until(() => Balance(goods) > before, 1);
        Game.Frames();
        int granted = Balance(goods);
        int crystals = Crystals;

        Kill();
        // Gives the new start time to repeat a delivery, so that goods granted twice would be
        // noticed as well as goods lost.
        Game.Run(3);
        Assert.Equal(granted, Balance(goods));
        Assert.Equal(crystals, Crystals);
    }

    [Theory]
    [InlineData("cancels")]
    [InlineData("fails")]
    [InlineData("is silent")]
    public void ARefusalOrSilenceCostsNothingAndLocksNothing(string store)
    {
        Store.Script = store switch
        {
            "cancels" => LocalStore.Cancel,
            "fails" => LocalStore.Fail,
            _ => static (_, _) => { },
        };
        int before = Crystals;
        var button = ButtonOf("Hard2");
        Buy(button);
        // The 13 seconds have to cover that limit; a refusal frees the player sooner.
        Game.Until(() => !IsStuck, 13);
        Assert.Equal(before, Crystals);
        Assert.True(button.Interactable);
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("reload")]
    [InlineData("kill")]
    public void ALateAnswerIsHonoured(string between)
    {
        HoldAnswers();
        int before = Crystals;
        var button = ButtonOf("Hard2");
        Buy(button);
        Assert.True(IsStuck);
        if (between == "focus")
        {
            // Coming back to the game without an answer releases the player, though the purchase
            // may still be approved later.
            Game.Host.Tell(AppEvent.FocusLost);
            Game.Host.Tell(AppEvent.FocusGained);
            Game.Run(2.2);
            Assert.False(IsStuck);
        }
        else if (between == "kill")
            Kill();
        else
            GameController.ReloadScene();

        // Answers the request made before the interruption. In two of the cases, the scene or the
        // program that asked is gone by now.
        _approve!();
        Game.Until(() => !GameController.ReloadingGame);
        Arrive();
        Assert.Equal(before + 150, Crystals);
        Assert.False(IsStuck);
    }

    [Fact]
    public void ALateAnswerFreesTheButtonThatWaitsForTheNext()
    {
        HoldAnswers();
        int before = Crystals;
        Buy(ButtonOf("Hard2"));
        Game.Until(() => !IsStuck, 13);
        // Kept aside, since the request for Hard3 overwrites _approve.
        var late = _approve!;
        Buy(ButtonOf("Hard3"));
        // The answer for Hard2 arrives while Hard3 waits. It must free the player, and the answer
        // for Hard3 must still count: 150 and 400 both arrive.
        late();
        Game.Frames(4);
        Assert.False(IsStuck);
        _approve!();
        Game.Frames(4);
        Assert.Equal(before + 150 + 400, Crystals);
    }

    [Fact]
    public void AnAnswerWaitsForTheEndOfALesson()
    {
        bool isInLesson = true;
        Replace<ITutorialController>(("IsTutorialInProgress", _ => isInLesson));
        int before = Crystals;
        Buy(ButtonOf("Hard2"));
        Game.Until(() => !IsStuck, 3);
        Assert.Equal(before, Crystals);
        isInLesson = false;
        Game.Frames();
        Assert.Equal(before + 150, Crystals);
    }

    [Fact]
    public void WhatIsOwnedWaitsForTheEndOfALessonToo()
    {
        Buy(ButtonOf("neon.sign"));
        Game.Run(3);
        // Switched off by hand, so that only the store's word on what is owned can bring it back.
        Get<INeonSign>().EnableNeonSign(false);
        Game.Frames();
        Store.StartFailure = "busy";
        Kill();
        bool isInLesson = true;
        Replace<ITutorialController>(("IsTutorialInProgress", _ => isInLesson));
        Store.StartFailure = null;
        Game.Run(1.2);
        // A price on the button proves that the store has started by now, so the sign is missing
        // because of the lesson and not for want of a store.
        Assert.Equal(
            "4.99 €",
            ((RealMoneyButton)Shop.GetOfferPanel<ShopOfferPanel>("Hard3")!.BuyButton!).MoneyText!.Text
        );
        Assert.False(Get<INeonSign>().IsNeonOfferActive);
        isInLesson = false;
        Game.Frames();
        Assert.True(Get<INeonSign>().IsNeonOfferActive);
    }

    [Theory]
    [InlineData(true, 400)]
    [InlineData(false, 0)]
    public void TwoQuickClicksAskOnceAndTheSheetAnswers(bool confirms, int gain)
    {
        Store.Script = PurchaseSheet.Ask;
        int before = Crystals;
        var button = ButtonOf("Hard3");
        Game.Tap(button);
        // Raised directly, without a tap, so the second click reaches the shop even if the button
        // no longer takes taps.
        button.Clicked.Raise();
        // Longer than the 13 seconds that release a silent purchase elsewhere: while the sheet is
        // open, the purchase must go on waiting.
        Game.Run(15);
        var sheet = Assert.Single(Scenes.Shown<PurchaseSheet>());
        Assert.True(IsStuck);
        if (confirms)
            Game.Tap(sheet.Confirm);
        else
            Game.Press(Key.Escape);
        Game.Frames(4);
        Assert.Equal(before + gain, Crystals);
        Assert.False(IsStuck);
        // Escape has to close the sheet alone and leave the shop open beneath it.
        Assert.Same(Window, ViewHolder.CurrentPanel);
    }

    [Fact]
    public void WhatIsOwnedComesBackDespiteAFailedStartAndDamagedReceipts()
    {
        Buy(ButtonOf("neon.sign"));
        Game.Run(3);
        Get<INeonSign>().EnableNeonSign(false);
        Game.Frames();
        string path = Path.Combine(Game.Device.Folder, LocalStore.ReceiptsName);
        byte[] receipts = Game.Device.Files.Read(path)!;
        // Puts broken bytes and an empty entry around the real receipts, which must still be found
        // between them.
        using (var file = Game.Device.Files.Create(path))
            file.Write([0xFF, 0, .. Encoding.UTF8.GetBytes("\t\t\n"), .. receipts, 0xFE]);
        Store.StartFailure = "busy";
        Kill();
        var button = (RealMoneyButton)Shop.GetOfferPanel<ShopOfferPanel>("Hard3")!.BuyButton!;
        Assert.True(button.WaitingState);
        Assert.False(Get<INeonSign>().IsNeonOfferActive);

        Store.StartFailure = null;
        Game.Run(1.2);
        Assert.Equal("4.99 €", button.MoneyText!.Text);
        Assert.True(Get<INeonSign>().IsNeonOfferActive);
    }

    [Fact]
    public void OnlyPlayFillsThePurseAndWhatItLacksIsNotSold()
    {
        Open(new Purse());
        int before = Crystals;
        Buy(ButtonOf("Hard3"));
        Game.Until(() => !IsStuck, 13);
        Assert.Equal((before + 400, 1), (Crystals, Store.Purse!.Cents));

        // Neither a new day nor a new purse may add money: the one cent left has to be read back.
        DeviceClock.Utc += TimeSpan.FromDays(1);
        Open(new Purse());
        Assert.Equal(1, Store.Purse!.Cents);
        // A minute of play earns a few cents, far too little for Hard2, so that purchase must
        // change neither balance.
        Game.Run(61);
        int earned = Store.Purse.Cents;
        Assert.InRange(earned, 2, 20);

        before = Crystals;
        Buy(ButtonOf("Hard2"));
        Game.Until(() => !IsStuck, 13);
        Assert.Equal((before, earned), (Crystals, Store.Purse.Cents));

        // The program starts with a purse that knows nothing yet.
        void Open(Purse purse)
        {
            // Set before the kill, so that the next start already meets this purse.
            Store.Purse = purse;
            Kill();
        }
    }

    /// <summary>What a full disk can't keep would be gone at the next start, and the money with it.</summary>
    [Fact]
    public void NothingIsSoldOrGrantedWhileTheGameCannotBeSaved()
    {
        HoldAnswers();
        Buy(ButtonOf("Hard2"));
        int before = Crystals;
        var files = (LocalFiles)Game.Device.Files;
        // Fails only for paths of the save, so the other files can still be written.
        files.Changing = static path =>
        {
            if (path.Contains("SaveV3", StringComparison.Ordinal))
                throw new IOException("No space left");
        };
        // A change that has to be saved, which makes the failure show.
        Wallet.AddSoft(1);
        Game.Run(1);
        var sign = ViewHolder.GetView<SavingNotice>()!.Sign;
        Assert.True(sign.ActiveInTree);
        _approve!(); // paid before the disk was full
        // Cleared so that the check below can tell whether the store was asked again.
        _approve = null;
        Game.Run(3);
        Shop.RealOfferPurchase("Hard2", null);
        Game.Run(3);
        Assert.Null(_approve);
        Assert.Equal(before, Crystals);

        files.Changing = null;
        // Leaves time for another attempt at saving, after which the held purchase is delivered.
        Game.Run(7);
        Assert.False(sign.ActiveInTree);
        Assert.Equal(before + 150, Crystals);
        Kill();
        Assert.Equal(before + 150, Crystals);
        // These errors were provoked here; removing them by their prefix leaves other lines in
        // place.
        Game.Lines.RemoveAll(line => line.Text.StartsWith("ERROR ON SAVE: ", StringComparison.Ordinal));
    }

    private void HoldAnswers() =>
        Store.Script = (product, answer) => _approve = () => LocalStore.Approve(product, answer);
}
