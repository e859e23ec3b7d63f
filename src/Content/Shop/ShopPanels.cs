/*
 * Builds the node tree of a shop pack and attaches the game's panel to it, with the panel's fields
 * already pointing at the labels, images and buttons. A factory starts from a Card, which draws
 * what the packs share, and then asks it for the extras it needs. Those extras are new nodes at
 * each call, so ask once per card and keep the result. Packs built inside a grid are switched off
 * at first; those built without a parent stay on.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The packs of the shop, three in a row: name, picture, amount, button.</summary>
internal static class ShopPanels
{
    /// <summary>
    /// Three packs take 3 × 287 = 861 of a grid 892 wide, which leaves 31 for the gaps.
    /// </summary>
    private const float Width = 287;
    /// <summary>
    /// The amount ends at 220 + 58 = 278 from the top and the button begins at 396 - 20 - 96 = 280,
    /// so a lower pack would push the button into the amount.
    /// </summary>
    private const float Height = 396;

    /// <summary>
    /// These looks are shared between cards. A box that needs another glow takes a copy with
    /// "with", which leaves the shared record as it is.
    /// </summary>
    private static readonly Look Crystals = new("Hard", 0x8FD6F0, Colours.Of(Paint.Blue).Rim);
    private static readonly Look Coins = new("valute", 0xFFD98A, Colours.Of(Paint.Yellow).Rim);
    private static readonly Look Tickets = new("Tikets", 0xD0B4FA, Colours.Of(Paint.Violet).Rim);
    private static readonly Look Coffee = new("currency_lead_tokens", 0xFFB9AA, Colours.Of(Paint.Red).Rim);
    private static readonly Look Bolts = new("truckParts", 0xB5CBE6, Colours.PlumRim);
    private static readonly Look Coupons = new("currency_tactical_coupons", 0xFCC3D6, Colours.Of(Topic.Towns).Rim);

    public static HardCurrencyShopOffer CrystalPack() => ForMoney<HardCurrencyShopOffer>(Crystals);

    public static AdCouponOffer TicketPack() => ForMoney<AdCouponOffer>(Tickets);

    public static ManagersCoinsOffer CoffeePack() => ForMoney<ManagersCoinsOffer>(Coffee);

    /// <summary>
    /// The free button and the timer get separate boxes on the same spot, so they cover each other
    /// unless one of them is hidden.
    /// </summary>
    public static FreeOfferWithTimerPanel FreeCrystals()
    {
        var card = new Card(Crystals);
        var free = Kit.Button(card.ButtonPlace("Free"), Paint.Green, "shop.free");
        Kit.Dot((Rect)free.Node);
        return card.At.Add(
            new FreeOfferWithTimerPanel
            {
                NameText = card.Name,
                AdditionalText = card.Amount(),
                OfferImage = card.Picture,
                BuyButton = free,
                TimerPanel = card.Timer("<sprite=\"icon_cooldown_timer\" index=0>"),
            }
        );
    }

    /// <summary>Three packs of twice the tickets, on a grid that is 892 wide.</summary>
    public static AdCouponOfferX2[] DoubledTickets(Node grid) =>
        [.. Enumerable.Range(1, 3).Select(size => Doubled(grid, size))];

    /// <summary>
    /// The name label serves as the additional text here, and the amount shows the money gained.
    /// The use button lies outside the buttons' holder, so hiding the holder does not hide it.
    /// </summary>
    public static TimeSkipOffer TimeSkip()
    {
        var card = new Card(Coins);
        var buttons = card.ButtonPlace("Buttons");
        return card.At.Add(
            new TimeSkipOffer
            {
                AdditionalText = card.Name,
                MoneyText = card.Amount(),
                OfferImage = card.Picture,
                DefaultButtonsHolder = buttons,
                BuyButton = Kit.Price<HardMoneyButton>(Kit.Fill("Buy", buttons), Paint.Blue),
                UseButton = Kit.Button(card.ButtonPlace("Use"), Paint.Green),
                Badge = card.Badge(),
            }
        );
    }

    public static LootboxOffer CardBox(Node grid, uint glow)
    {
        var card = new Card(Crystals with { Glow = glow }, Height + 170, grid);
        var picture = (Rect)card.Picture.Node;
        // The picture grows from 172 to 236 and moves down to 76, so it ends at 76 + 236 = 312,
        // just above the contents at 320.
        picture.Size = new(236);
        picture.Offset = new(0, -76);
        // The sheet boxCards is registered by ShopPictures.Add and knows the signs "blue" and
        // "purple".
        var contents = Kit.Text(Kit.Band("Contents", card.At, 320, 116, 12, 12), TextStyle.Small, "", Align.Middle);
        contents.Icons = "boxCards";
        contents.Colour = Colour.Hex(Colours.Ink);
        // Free, video, price and timer all fill this one holder and lie on top of each other, so
        // only one should be on at a time. Switching the holder off hides them together and leaves
        // the use button.
        var buttons = card.ButtonPlace("Buttons");
        var free = Kit.Button(Kit.Fill("Free", buttons), Paint.Green, "shop.free");
        var video = Kit.Video(Kit.Fill("Video", buttons), new RewardAdButton(), "shop.open");
        Kit.Dot((Rect)free.Node);
        Kit.Dot((Rect)video.Node);
        var panel = card.At.Add(
            new LootboxOffer
            {
                NameText = card.Name,
                OfferImage = card.Picture,
                TooltipCardsText = contents,
                ToolTipButton = card.Info(),
                SelfButton = card.Tappable(),
                DefaultButtonsHolder = buttons,
                FreeButton = free,
                AdButton = video,
                HardButton = Kit.Price<HardMoneyButton>(Kit.Fill("Buy", buttons), Paint.Blue),
                TimerPanel = card.Timer(on: buttons),
                UseButton = Kit.Button(card.ButtonPlace("Use"), Paint.Green),
                Badge = card.Badge(),
            }
        );
        Kit.Highlight(card.At, beyond: 26); // the list cuts off what stands out beside it
        card.At.Active = false;
        return panel;
    }

    /// <summary>
    /// The name grows to 70 and ends at 24 + 70 = 94, so the picture moves from 56 down to 98. It
    /// then ends at 98 + 172 = 270, still above the button at 280. The pack has no amount, which
    /// would lie across the picture.
    /// </summary>
    public static GarageLootboxOffer GarageBox(Node grid, uint glow)
    {
        var card = new Card(Crystals with { Glow = glow }, Height, grid);
        ((Rect)card.Name.Node).Height = 70; // two lines, in place of an amount
        ((Rect)card.Picture.Node).Offset = new(0, -98);
        card.At.Active = false;
        return card.At.Add(
            new GarageLootboxOffer
            {
                NameText = card.Name,
                OfferImage = card.Picture,
                ToolTipButton = card.Info(down: 200),
                SelfButton = card.Tappable(),
                BuyButton = Kit.Price<HardMoneyButton>(card.ButtonPlace("Buy"), Paint.Blue),
                Badge = card.Badge(),
            }
        );
    }

    public static TruckPartsResourceOffer BoltPack()
    {
        var card = new Card(Bolts);
        var buttons = card.ButtonPlace("Buttons");
        // The panel's FreeButton is a BasicMoneyButton, so that component is added to the node
        // which already carries the plain button. The dot goes on the holder instead of on this
        // button, and so serves whichever button is showing.
        var free = Kit.Button(Kit.Fill("Free", buttons), Paint.Green, "shop.free");
        return card.At.Add(
            new TruckPartsResourceOffer
            {
                NameText = card.Name,
                AdditionalText = card.Amount(),
                OfferImage = card.Picture,
                FreeButton = free.Node.Add(new BasicMoneyButton()),
                HardButton = Kit.Price<HardMoneyButton>(Kit.Fill("Crystals", buttons), Paint.Blue),
                RealMoneyButton = Kit.RealPrice(Kit.Fill("Money", buttons)),
                RewardButton = Kit.Video(Kit.Fill("Video", buttons), new RewardAdButton(), "claim"),
                Timer = card.Timer(),
                Indication = Kit.Dot(buttons),
                Badge = card.Badge(),
            }
        );
    }

    /// <summary>
    /// There is no holder here: the three buttons and the timer sit on the card itself, in the same
    /// spot, and have to be shown and hidden one by one.
    /// </summary>
    public static TacticsCouponsOfferPanel CouponPack()
    {
        var card = new Card(Coupons);
        var free = Kit.Button(card.ButtonPlace("Free"), Paint.Green, "shop.free");
        Kit.Dot((Rect)free.Node);
        return card.At.Add(
            new TacticsCouponsOfferPanel
            {
                NameText = card.Name,
                AdditionalText = card.Amount(),
                OfferImage = card.Picture,
                FreeButton = free,
                HardButton = Kit.Price<HardMoneyButton>(card.ButtonPlace("Crystals"), Paint.Blue),
                RealButton = Kit.RealPrice(card.ButtonPlace("Money")),
                TimerButton = card.Timer(),
                Badge = card.Badge(),
            }
        );
    }

    /// <summary>
    /// One tree serves crystals, tickets and coffee, which differ only in look and panel type. This
    /// works because the fields set below belong to ShopOfferPanel or its bases.
    /// </summary>
    private static T ForMoney<T>(Look look)
        where T : ShopOfferPanel, new()
    {
        var card = new Card(look);
        return card.At.Add(
            new T
            {
                NameText = card.Name,
                AdditionalText = card.Amount(),
                OfferImage = card.Picture,
                BuyButton = Kit.RealPrice(card.ButtonPlace("Buy")),
                Badge = card.Badge(),
            }
        );
    }

    private static AdCouponOfferX2 Doubled(Node grid, int size)
    {
        var card = new Card(Tickets, Height, grid);
        card.At.Active = false;
        // The size, 1 to 3, picks one of the pictures AdTickets1 to AdTickets3 that ShopPictures
        // registers.
        card.Picture.Sprite = Assets.Require<Sprite>("Offers/AdTickets" + size);
        Kit.Burst(Kit.Box("Twice", card.At, Kit.TopRight, 0, -66, 96, 96)).Text = "x2";
        // The old count and the new one share a line. The old one runs from 12 to 108 and is
        // aligned right; the amount's left edge moves from 10 to 120 and its text is aligned left,
        // so 12 stays free between them.
        var amount = card.Amount();
        ((Rect)amount.Node).InsetMin += new System.Numerics.Vector2(110, 0);
        amount.Align = Align.Left;
        return card.At.Add(
            new AdCouponOfferX2
            {
                NameText = card.Name,
                AdditionalText = amount,
                OldOfferCountText = Kit.Text(
                    Kit.Band("Old", card.At, 226, 46, 12, Width - 108),
                    TextStyle.Body,
                    "",
                    Align.Right
                ),
                OfferImage = card.Picture,
                BuyButton = Kit.RealPrice(card.ButtonPlace("Buy")),
            }
        );
    }

    /// <summary>The sheet of a currency's sign, the light behind its picture, and the colour of its amount.</summary>
    private sealed record Look(string Signs, uint Glow, uint Ink);

    /// <summary>What all packs have, and the parts that some have.</summary>
    private sealed class Card
    {
        private readonly Look _look;

        /// <summary>
        /// Glow and picture are nearly concentric, with centres at 4 + 135 = 139 and 56 + 86 = 142
        /// from the top. A factory that moves the picture leaves the glow where it was.
        /// </summary>
        public Card(Look look, float height = Height, Node? parent = null)
        {
            _look = look;
            At = new("Pack", parent) { Extra = new(Width, height) };
            Kit.Surface(At, "Row");
            Kit.Icon(Kit.Box("Glow", At, Kit.Top, 0, -4, 270, 270), "Kit/Halo", look.Glow, 0.8f);
            Picture = Kit.Icon(Kit.Box("Picture", At, Kit.Top, 0, -56, 172, 172), "Kit/Coin");
            Name = Kit.Text(Kit.Band("Name", At, 24, 38, 10, 10), TextStyle.Small, "", Align.Middle);
        }

        public Rect At { get; }
        public Image Picture { get; }
        public Label Name { get; }

        /// <summary>
        /// Each call makes a new box in the same place, 287 - 32 = 255 wide, so buttons that
        /// replace one another line up exactly.
        /// </summary>
        public Rect ButtonPlace(string name) => Kit.Box(name, At, Kit.Bottom, 0, 20, Width - 32, 96);

        public Label Amount()
        {
            var amount = Kit.Amount(Kit.Band("Amount", At, 220, 58, 10, 10), TextStyle.Title, _look.Ink);
            amount.Icons = _look.Signs;
            return amount;
        }

        /// <summary>
        /// Without a holder the timer makes its own place, named Wait, which stays visible when the
        /// buttons' holder is hidden; with one it is hidden along with it.
        /// </summary>
        public Countdown Timer(string sign = "<sprite=0>", Rect? on = null)
        {
            var at = Kit.Fill("Timer", on ?? ButtonPlace("Wait"), 8, 8, 14, 16);
            return Kit.Countdown(at, sign);
        }

        /// <summary>
        /// The distance is counted down from the top edge and negated because offsets grow upwards.
        /// With 200 the button spans 200 to 266, clear of the buy button at 280.
        /// </summary>
        public Button Info(float down = 64) =>
            Kit.IconButton(Kit.Box("Info", At, Kit.TopRight, -10, -down, 62, 66), Paint.Lilac, "Icons/info", 9);

        /// <summary>Only the picture: a tap beside a button must not open anything.</summary>
        public Button Tappable()
        {
            // The button is added to the picture's node and not to the card, so the picture itself
            // has to catch the tap.
            Picture.Catches = true;
            return Picture.Node.Add(new Button());
        }

        /// <summary>
        /// The badge sticks out 30 above the card and starts hidden, so a pack that is given none
        /// shows none. Red with a heart marks a popular offer, green with a star a profitable one.
        /// </summary>
        public OfferBadge Badge()
        {
            var at = Kit.Box("Badge", At, Kit.Top, 0, 30, 250, 54);
            at.Active = false;
            return at.Add(
                new OfferBadge
                {
                    BadgeGO = Kit.Surface(at, "ButtonRed"),
                    BadgePopular = Assets.Require<Sprite>("Kit/ButtonRed"),
                    BadgeProfit = Assets.Require<Sprite>("Kit/ButtonGreen"),
                    BadgeInTextIcon = Kit.Icon(Kit.Box("Icon", at, Kit.Left, -6, 4, 58, 58), "Icons/heart"),
                    PopularIcon = Assets.Require<Sprite>("Icons/heart"),
                    ProfitIcon = Assets.Require<Sprite>("Icons/star"),
                    BadgeText = Kit.Text(Kit.Fill("Text", at, 48, 10, 0, 6), TextStyle.Small, Colours.Outline),
                }
            );
        }
    }
}
