using Engine;
using Game;

namespace Content;

/// <summary>What can be pressed. All of it has a lip and a shine, sinks and springs back.</summary>
public static partial class Kit
{
    /// <summary>272 or 420 wide, 96 to 130 high.</summary>
    public static Button Button(Rect at, Paint paint, string key = "") => Button(at, paint, new Button(), key);

    private static T Button<T>(Rect at, Paint paint, T button, string key = "")
        where T : Button
    {
        at.Add(new Image()); // the whole place can be pressed, also while the face is sunk
        var body = Fill("Face", at);
        var face = Surface(body, "Button" + paint);
        var caption = Text(Fill("Text", body, 16, 16, 2, 10), TextStyle.Number, Colours.Of(paint).Rim, key);
        button.Face = face;
        button.Caption = caption;
        button.Sprites = new(Disabled: Find("Kit/ButtonGrey"));
        at.Add(button);
        return Sinking(button, body);
    }

    /// <summary>A button with a small line above its price: what one gets.</summary>
    public static (Button Button, Label Gain) GainButton(Rect at, Paint paint, string key = "")
    {
        var button = Button(at, paint);
        var text = (Rect)button.Caption!.Node;
        text.InsetMin = new(14, 12);
        text.InsetMax = new(-14, -42);
        var gain = Text(Band("Gain", button.Face!.Node, 8, 40, 14, 14), TextStyle.Small, Colours.Of(paint).Rim, key);
        return (button, gain);
    }

    /// <summary>
    /// A button that shows a price and can be pressed when the player can pay it; set it by SetPrice.
    /// </summary>
    public static T Price<T>(Rect at, Paint paint)
        where T : BaseMoneyButton, new() => at.Add(new T { MoneyText = Button(at, paint).Caption });

    /// <summary>The same with a small line above the price, its DescriptionText: what one gets.</summary>
    public static T GainPrice<T>(Rect at, Paint paint, string key = "")
        where T : BaseMoneyButton, new()
    {
        var (button, gain) = GainButton(at, paint, key);
        return at.Add(new T { MoneyText = button.Caption, DescriptionText = gain });
    }

    /// <summary>What a video gives. The key names the action; the sign before it is the button's own.</summary>
    public static T Video<T>(Rect at, T view, string key = "")
        where T : RewardAdButton
    {
        var button = Button(at, Paint.Violet);
        var body = button.Face!.Node;
        var main = Fill("Main", body);
        button.Caption!.Node.Put(main);
        var loading = Box("Loading", body, Middle, 0, 4, 64, 64);
        Icon(loading, "Icons/clockViolet");
        loading.Add(new Turning());
        loading.Active = false;
        var time = Text(Fill("Time", body, 16, 16, 2, 10), TextStyle.Number, Colours.Of(Paint.Grey).Rim);
        time.Node.Active = false;
        view.ActionText = button.Caption;
        view.LocalizationString = key;
        view.MainIcons = main;
        view.LoadingIcon = loading;
        view.TimerText = time;
        view.ButtonImage = button.Face;
        view.ActiveSprite = button.Face.Sprite;
        view.InactiveSprite = Find("Kit/ButtonGrey");
        return at.Add(view);
    }

    /// <summary>Opens and closes the drop-down of the counters.</summary>
    public static IncomeViewDropdownButton DropdownButton(Rect at)
    {
        var button = Button(at, Paint.Lilac, new IncomeViewDropdownButton());
        Icon(Fill("Icon", button.Face!.Node, 25, 25, 21, 29), "Kit/TailDown");
        return button;
    }

    /// <summary>Lets what lies inside a button sink to 0.95 under the pointer and spring back.</summary>
    public static T Sinking<T>(T button, Rect body)
        where T : Button
    {
        button.Node.Add(
            new ButtonClickTweenScaleComponent
            {
                Target = body,
                TweenDuration = 0.12f,
                EaseUp = Ease.OutBack,
            }
        );
        return button;
    }

    /// <summary>
    /// A language in its own words. The one that is spoken can't be pressed, yet it isn't grey, so the button has no
    /// face.
    /// </summary>
    public static LanguageButton LanguageButton(Rect at, LanguageInfo language)
    {
        at.Add(new Image());
        var body = Fill("Face", at);
        var face = Surface(body, "ButtonLilac");
        var text = Text(Fill("Text", body, 90, 90, 2, 10), TextStyle.Number);
        text.Text = language.Name;
        var mark = Icon(Box("Mark", body, Right, -18, 4, 62, 62), "Kit/Disc", Colours.Row);
        Icon(Fill("Check", mark.Node, 7, 7, 7, 7), "Icons/check");
        return at.Add(
            new LanguageButton
            {
                Language = language.Id,
                Button = Sinking(at.Add(new Button()), body),
                IsActiveImg = mark,
                BtnBackground = face,
                NotPressedSprite = Find("Kit/ButtonLilac")!,
                IsPressedSprite = Find("Kit/ButtonGreen")!,
                CurLangText = text,
            }
        );
    }

    /// <summary>A picture instead of a text.</summary>
    public static Button IconButton(Rect at, Paint paint, string sprite, float margin = 14)
    {
        var button = Button(at, paint);
        Icon(Fill("Icon", button.Face!.Node, margin, margin, margin - 4, margin + 4), sprite);
        return button;
    }

    /// <summary>
    /// A round button of the main screen: 160 across below, 130 and 110 at the edges. Its dot is hidden.
    /// </summary>
    public static (Button Button, Node Dot, Image Icon) RoundButton(Rect at, Topic topic, string sprite)
    {
        at.Add(new Image());
        Icon(
            Fill("Shadow", at, -at.Width * 0.2f, -at.Width * 0.2f, -at.Width * 0.1f, -at.Width * 0.3f),
            "Kit/Halo",
            Colours.Night,
            0.5f
        );
        var body = Fill("Face", at);
        var face = Icon(body, "Kit/Round" + topic);
        float edge = at.Width * 0.17f;
        var icon = Icon(Fill("Icon", body, edge, edge, edge * 0.92f, edge * 1.08f), sprite);
        var dot = Dot(body);
        ((Rect)dot).Offset = new(-at.Width * 0.02f - 22);
        dot.Active = false;
        return (Sinking(at.Add(new Button { Face = face }), body), dot, icon);
    }

    /// <summary>
    /// One of a row of tabs; tabs that share a Set are joined by the view. The chosen one is coloured and stands
    /// higher.
    /// </summary>
    public static Toggle Tab(Rect at, Topic topic, string sprite, string key)
    {
        at.Add(new Image());
        Look(Fill("Rest", at, 0, 0, 14, 0), Colours.Of(Paint.Lilac).Rim, "ButtonLilac", 74);
        var chosen = Fill("Chosen", at);
        Look(chosen, Colours.Of(topic).Rim, "Tab" + topic, 92);
        chosen.Active = false;
        return at.Add(new Toggle { Tick = chosen });

        void Look(Rect place, uint rim, string surface, float icon)
        {
            Surface(place, surface);
            Icon(Box("Icon", place, Top, 0, -8, icon, icon), sprite);
            Text(Box("Text", place, Bottom, 0, 12, at.Width - 16, 36), TextStyle.Small, rim, key);
        }
    }

    /// <summary>On and off with a knob that slides, 150 x 76.</summary>
    public static ToggleAnimated SlidingSwitch(Rect at)
    {
        var back = Surface(at, "SwitchOff");
        Rect Rest(string name, System.Numerics.Vector2 side, float x) =>
            Box(name, Box(name + "Place", at, side, x, 1, at.Height - 14, at.Height - 14), Middle, 0, 0, 0, 0);
        var knob = new Rect("Knob", at)
        {
            AnchorMin = Left,
            AnchorMax = Left,
            Offset = new(at.Height / 2 - 1, 1),
            Extra = new(at.Height - 10),
        };
        return at.Add(
            new ToggleAnimated
            {
                Off = Rest("Off", Left, 6),
                On = Rest("On", Right, -6),
                Image = Icon(knob, "Kit/Knob"),
                BackImg = back,
                BackOn = Find("Kit/SwitchOn")!,
                BackOff = Find("Kit/SwitchOff")!,
                TapBtn = at.Add(new Button()),
                Duration = 0.18f,
            }
        );
    }

    /// <summary>On and off, 150 x 76.</summary>
    public static Toggle Switch(Rect at)
    {
        Surface(at, "Pill", Colours.Of(Paint.Grey).Lip);
        Knob(Fill("Off", at), Left, 6);
        var on = Fill("On", at);
        Surface(on, "Pill", Colours.Of(Paint.Green).Face);
        Knob(on, Right, -6);
        return at.Add(new Toggle { Tick = on });

        void Knob(Rect place, System.Numerics.Vector2 side, float x) =>
            Icon(Box("Knob", place, side, x, 0, at.Height - 12, at.Height - 12), "Kit/Knob");
    }
}
