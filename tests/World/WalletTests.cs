using Game;
using Xunit;

namespace Tests.World;

/// <summary>Money is exact, is saved, and everybody hears of it in the same order.</summary>
public sealed class WalletTests : GameTest
{
    private readonly List<string> _told = [];
    /// <summary>
    /// Set by Open, which the constructor calls. It is a field so that a later Open can dispose of
    /// it.
    /// </summary>
    private DataBaseController _db = null!;
    private CurrencyController _wallet;

    public WalletTests() => _wallet = Open();

    /// <summary>
    /// The rows feel out the edge of what counts as enough. With 100 coins a price of 100.00005 is
    /// still paid and leaves -0.00005, while 100.0001 is refused and leaves 100. NaN must be
    /// refused too, since no comparison with it can show that the money suffices.
    /// </summary>
    [Theory]
    [InlineData(100, 100, true, 0)]
    [InlineData(100, 100.00005, true, -0.00005)]
    [InlineData(100, 100.0001, false, 100)]
    [InlineData(100, double.NaN, false, 100)]
    [InlineData(double.MaxValue, 1e300, true, double.MaxValue - 1e300)]
    public void CoinsAreSpentDownToATinyRest(double had, double price, bool paid, double left)
    {
        _wallet.SetSoftAmount(had);
        Assert.Equal(paid, _wallet.TrySpendSoft(price));
        // A fixed 1e-9 is finer than neighbouring doubles lie apart in huge balances, so the
        // allowance grows with the balance. For double.MaxValue it is about 1.8e299, still less
        // than the price of 1e300, so a price that was not taken off would be noticed.
        Assert.Equal(left, _wallet.SoftAmount, had > 1e9 ? had * 1e-9 : 1e-9);
        // The offer window must be asked for exactly when payment is refused. Contains is used
        // because the list also holds what setting and spending told.
        Assert.Equal(!paid, _told.Contains("offer"));
    }

    [Fact]
    public void EverybodyHearsInOrder()
    {
        _wallet.AddSoft(12.5);
        _wallet.TrySpendSoft(2.5);
        _wallet.AddHardCurrency("shop", "buy", "pack", 30, "cash");
        _wallet.TrySpendHard("shop", "buy", "box", 10);
        _wallet.AddManagerPointCurrency("order", "reward", "order", 5, "free");
        // A price of zero counts as paid: the listeners hear "points 5" and "points -0", but no
        // LeadToken line follows. The minus is the Listener's prefix, not a negative zero.
        _wallet.TrySpendManagerPointCurrency("manager", "upgrade", "Greta", 0);
        _wallet.AddTruckPartsCurrency("race", "reward", "boss", 7, "free");
        // A loss goes through the same call as a gain. 7 - 9 stops at 0, yet the gain listener and
        // analytics are told the full -9, hence "parts +-9".
        _wallet.AddTruckPartsCurrency("race", "loss", "boss", -9, "free");
        _wallet.AddTacticsCoupons("race", "reward", "boss", 3, "free");
        _wallet.TrySpendTacticsCoupons("tactics", "buy", "card", 1);
        // The new balance comes first, then the difference. Analytics follow last for hard money,
        // points and parts, but come between the two for coupons. Soft money has no analytics
        // line. Spending lines end in a blank because the last value handed to analytics is null
        // or empty and string.Join still puts a separator before it.
        Assert.Equal(
            [
                "soft 12.5",
                "soft +12.5",
                "soft 10",
                "soft -2.5",
                "hard 30",
                "hard +30",
                "Gold Get shop buy pack 30 cash",
                "hard 20",
                "hard -10",
                "Gold Spent shop buy box 10 ",
                "points 5",
                "points +5",
                "LeadToken get order reward order 5 free",
                "points 5",
                "points -0",
                "parts 7",
                "parts +7",
                "TruckParts get race reward boss 7 free",
                "parts 0",
                "parts +-9",
                "TruckParts get race loss boss -9 free",
                "coupons 3",
                "TacticsCoupon get race reward boss 3 free",
                "coupons +3",
                "coupons 2",
                "TacticsCoupon spent tactics buy card 1 ",
                "coupons -1",
            ],
            _told
        );
    }

    [Fact]
    public void WhatCantBePaidChangesNothing()
    {
        // The || goes on only while the answers are false, so passing means that all four
        // purchases were tried and refused. A new wallet holds nothing, so a price of 1 is already
        // too much.
        Assert.False(
            _wallet.TrySpendHard("", "", "", 1)
                || _wallet.TrySpendManagerPointCurrency("", "", "", 1)
                || _wallet.TrySpendTruckPartsCurrency("", "", "", 1, "")
                || _wallet.TrySpendTacticsCoupons("", "", "", 1)
        );
        // A refusal here must reach neither the listeners nor analytics.
        Assert.Empty(_told);
    }

    [Fact]
    public void TooMuchStaysANumber()
    {
        _wallet.SetSoftAmount(double.MaxValue);
        // Drops what setting the amount told, so that index 0 below is the new balance and index 1
        // the gain.
        _told.Clear();
        _wallet.AddSoft(double.MaxValue);
        // Plain addition would give infinity here. The balance stays at the largest double, while
        // the gain is still told in full.
        Assert.Equal(double.MaxValue, _wallet.SoftAmount);
        Assert.Equal("soft +" + double.MaxValue, _told[1]);
    }

    [Fact]
    public void ItIsThereAgainTomorrow()
    {
        Earn(1);
        // From here on soft money, hard money and coupons must not reach the store, not even
        // through Save; points and parts still must. That is why 1 and then 10 come back as 1 for
        // the former and 11 for the latter. The first 1 has to be stored before this line, without
        // a call of Save.
        _wallet.IsSavingBlockedByTutorial = true;
        Earn(10);
        _wallet.Save();
        _wallet = Open(again: true);
        Assert.Equal("1 1 11 11 1", Balance());
        // A change of prestige takes the soft money alone. Reopening straight afterwards, without
        // Save, proves that the loss itself was stored.
        _wallet.OnPrestigeChange();
        _wallet = Open(again: true);
        Assert.Equal("0 1 11 11 1", Balance());
        _wallet.FullReset();
        _wallet = Open(again: true);
        Assert.Equal("0 0 0 0 0", Balance());
    }

    [Fact]
    public void ALessonLiftsTheBalanceAndNeverLowersIt()
    {
        _wallet.AddForTutorial(50);
        _wallet.AddForTutorial(20);
        // The amount is a level to reach, not a sum to add: 50 lifts the balance from 0 to 50, and
        // 20 lies below that, so nothing happens and nothing is told. The lift is told as a new
        // balance, without a gain line.
        Assert.Equal(["soft 50"], _told);
    }

    /// <summary>
    /// Gives the same amount to the five currencies, so that any difference in Balance comes from
    /// saving or resetting.
    /// </summary>
    private void Earn(int amount)
    {
        _wallet.AddSoft(amount);
        _wallet.AddHard(amount);
        _wallet.AddManagerPointCurrency("", "", "", amount, "");
        _wallet.AddTruckPartsCurrency("", "", "", amount, "");
        _wallet.AddTacticsCoupons("", "", "", amount, "");
    }

    /// <summary>
    /// The order is soft, hard, points, parts, coupons; the expected texts above are read by it.
    /// </summary>
    private string Balance() =>
        $"{_wallet.SoftAmount} {_wallet.HardCurrBalance} {_wallet.MangerPointBalance} {_wallet.ResourceCurrencyAmount} {_wallet.TacticsCouponsAmount}";

    private CurrencyController Open(bool again = false)
    {
        // The old database is closed before the next one is made, so two are not open at once. On
        // the constructor's call there is none yet.
        if (again)
            _db.Dispose();
        _db = new();
        var wallet = new CurrencyController();
        var holder = new ControllerHolder();
        var all = new Compositor(holder);
        all.AddController(wallet, typeof(ISoftCurrency));
        all.AddController(new Listener(_told));
        all.AddController(StandIn.For<IShopController>(), typeof(IShopController));
        all.AddController(StandIn.For<ITutorialController>(), typeof(ITutorialController));
        all.AddController(
            StandIn.For<INeonSign>(("AppendOpenNeonSignOfferWindow", _ => Tell("offer"))),
            typeof(INeonSign)
        );
        all.AddController(StandIn.For<ITruckTactics>(), typeof(ITruckTactics));
        all.AddController(StandIn.For<IAdSkipTickets>(), typeof(IAdSkipTickets));
        all.AddController(StandIn.For<ICamera>(), typeof(ICamera));
        // Builds one handler per currency under the method name the wallet calls: "Gold" becomes
        // OnGoldAction, "LeadToken" becomes OnLeadToken. The handler joins whatever values it
        // receives, so a changed order of arguments shows up in the expected lines.
        all.AddController(
            StandIn.For<IAnalyticsController>([
                .. new[] { "Gold", "LeadToken", "TruckParts", "TacticsCoupon" }.Select(what =>
                    (
                        what == "Gold" ? "OnGoldAction" : "On" + what,
                        (Func<object?[], object?>)(values => Tell(what + " " + string.Join(' ', values)))
                    )
                ),
            ]),
            typeof(IAnalyticsController)
        );
        // One collection for each interface that Listener implements. A new kind of callback needs
        // an entry here as well as there.
        all.AddControllerCollection<ISoftCurrencyChangedListener>();
        all.AddControllerCollection<ISoftCurrencyGainedListener>();
        all.AddControllerCollection<ISoftCurrencySpentListener>();
        all.AddControllerCollection<IHardCurrencyChangedListener>();
        all.AddControllerCollection<IHardCurrencyGainedListener>();
        all.AddControllerCollection<IHardCurrencySpentListener>();
        all.AddControllerCollection<ITruckPartsCurrencyChangedListener>();
        all.AddControllerCollection<ITruckPartsCurrencyGainedListener>();
        all.AddControllerCollection<ITruckPartsCurrencySpentListener>();
        all.AddControllerCollection<IManagerPointsChangedListener>();
        all.AddControllerCollection<IManagerPointsGainedListener>();
        all.AddControllerCollection<IManagerPointsSpentListener>();
        all.AddControllerCollection<ITacticsCouponsChangedListener>();
        all.AddControllerCollection<ITacticsCouponsGainedListener>();
        all.AddControllerCollection<ITacticsCouponsSpentListener>();
        // The wallet looks up its partners once everything is registered, then gets its database,
        // and only then starts.
        wallet.GetControllers(holder);
        wallet.AcquireDatabase(_db);
        wallet.Init();
        // Whatever was told while starting is not part of any test.
        _told.Clear();
        return wallet;
    }

    private object? Tell(string what)
    {
        _told.Add(what);
        return null;
    }

    /// <summary>
    /// Writes into the caller's own list, not a copy, which keeps its lines in sequence with those
    /// from Tell. Numbers are written in the current culture, so "soft 12.5" expects a decimal
    /// point.
    /// </summary>
    private sealed class Listener(List<string> told)
        : ISoftCurrencyChangedListener,
            ISoftCurrencyGainedListener,
            ISoftCurrencySpentListener,
            IHardCurrencyChangedListener,
            IHardCurrencyGainedListener,
            IHardCurrencySpentListener,
            ITruckPartsCurrencyChangedListener,
            ITruckPartsCurrencyGainedListener,
            ITruckPartsCurrencySpentListener,
            IManagerPointsChangedListener,
            IManagerPointsGainedListener,
            IManagerPointsSpentListener,
            ITacticsCouponsChangedListener,
            ITacticsCouponsGainedListener,
            ITacticsCouponsSpentListener
    {
        public void OnSoftCurrencyChanged(double amount) => told.Add("soft " + amount);

        public void OnSoftCurrencyGained(double amount) => told.Add("soft +" + amount);

        /// <summary>
        /// Spent amounts arrive as positive numbers; the minus is put in front here to tell them
        /// from gains.
        /// </summary>
        public void OnSoftCurrencySpent(double amount) => told.Add("soft -" + amount);

        public void OnHardCurrencyChanged(int amount) => told.Add("hard " + amount);

        public void OnHardCurrencyGained(int amount) => told.Add("hard +" + amount);

        public void OnHardCurrencySpent(int amount) => told.Add("hard -" + amount);

        public void OnTruckPartsCurrencyChanged(int amount) => told.Add("parts " + amount);

        public void OnTruckPartsCurrencyGained(int amount) => told.Add("parts +" + amount);

        public void OnTruckPartsCurrencySpent(int amount) => told.Add("parts -" + amount);

        public void OnManagerPointsChanged(int currentAmount) => told.Add("points " + currentAmount);

        public void OnManagerPointsGained(int amount) => told.Add("points +" + amount);

        public void OnManagerPointsSpent(int amount) => told.Add("points -" + amount);

        public void OnTacticsCouponsAmountChanged(int currentAmount) => told.Add("coupons " + currentAmount);

        public void OnTacticsCouponsAmountGained(int gainedAmount) => told.Add("coupons +" + gainedAmount);

        public void OnTacticsCouponsAmountSpent(int spentAmount) => told.Add("coupons -" + spentAmount);
    }
}
