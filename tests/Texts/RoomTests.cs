/*
 * Puts texts that share one label into the real screens and reports those that run over. Each test
 * brings up a screen or window, gathers the keys that can appear there and hands them to Fits with
 * a callback that shows a key and returns the labels to measure. Fits sets the language, calls the
 * callback, lays the screen out and only then asks for overflow. Keys come from the game data,
 * from lists written here, or from the text tables through a pattern.
 */
using System.Text.RegularExpressions;
using DataTool;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Texts;

/// <summary>Texts that take turns in one place: each of them fits there, in every language.</summary>
public sealed partial class RoomTests : ScreenTest
{
    [Fact]
    public void EveryHintFitsItsBubble()
    {
        // The ids are read from the game data, so a hint added there is tested without a change
        // here.
        var hints = GameDataBase
            .Load<LoadGameData>(GameDataBase.LoadGameDataName)
            .PrepareContainer<HintsDataContainer>()
            .Hints.Select(hint => hint.HintID)
            .ToArray();
        Gallery.Show("Screens/Loading");
        var panel = Game.Get<HintsPanel>();
        Fits(
            hints,
            hint =>
            {
                panel.UpdateHint(hint, true);
                return [panel.HintText];
            }
        );
    }

    [Fact]
    public void EveryClientsLineFitsItsBubble()
    {
        Gallery.Show("Windows/Orders");
        var line = Game.Get<OrdersWindow>().NewOrders.CharacterBubbleText;
        // Written out by hand: a new line of banter has to be added here to be measured.
        string[] keys =
        [
            .. Enumerable.Range(1, 5).Select(number => "order.banter.basic0" + number),
            "order.banter.vip01",
            "order.banter.vip02",
            "order.banter.truck01",
            "order.banter.truck02",
        ];
        Fits(
            keys,
            key =>
            {
                line.Text = LocalizationController.Localize(key);
                return [line];
            }
        );
    }

    [Fact]
    public void EveryBuildingFitsItsWindow()
    {
        string[] buildings =
        [
            "BaseField1",
            "BaseField2",
            "BaseField3",
            "BaseField4",
            "BaseLowStation1",
            "BaseLowStation2",
            "BaseLowStation3",
            "HubStock",
            "OrderStock",
        ];
        // Each window is built once, before Fits begins to change the language. The callback below
        // writes no text, so the labels have to follow the language by themselves.
        var windows = buildings.ToDictionary(
            id => id,
            id =>
            {
                var window = Assets.Require<Template<FactoryWindow>>("Windows/Factory").Make(Front);
                window.SetPanelHolder(null);
                window.Initialize();
                // The last argument is true for the four fields and false for the stations and
                // stocks.
                window.Init(id, null, null, null, null, id.StartsWith("BaseField", StringComparison.Ordinal));
                window.Node.Active = true;
                return window;
            }
        );
        Fits(
            buildings,
            id =>
            {
                var window = windows[id];
                return
                [
                    window.FactoryHeaderId,
                    window.FactoryDescIdPurchase,
                    window.QualityHeaderText,
                    window.QualityDescText,
                    window.GrowthHeader,
                    window.GrowthDesc,
                ];
            }
        );
    }

    [Fact]
    public void EveryRewardsNameFitsItsCard()
    {
        var box = Assets.Require<Template<LootboxOpenAnimationView>>("Windows/Loot").Make(Front);
        // The name's label is taken from a small card made out of the box's own template, so the
        // width measured is the one the card really has.
        var name = box.SmallItem.Make(Front).NameText!;
        Fits(Keys(Reward()), key => Written(name, key));
    }

    [Fact]
    public void EveryPartsNameFitsWhereItIsMountedAndChosen()
    {
        Gallery.Show("Windows/Derby/Rest");
        var mounted = Game.Get<ItemView>().Name;
        // The number is added because it shares the line with the name and takes up room of its
        // own.
        Fits(Keys(Part()), key => Written(mounted, key, " 85"));

        Gallery.Show("Windows/Derby/Choice");
        var chosen = Game.Get<SelectItemView>().NameTxt;
        // The tail of the text on show, from the first " <" on, is put after every name so that it
        // is measured too. It must be read before Fits overwrites the label, and the slice throws
        // if the label holds no such tail.
        string stars = chosen.Text[chosen.Text.IndexOf(" <", StringComparison.Ordinal)..];
        Fits(Keys(Part()), key => Written(chosen, key, stars));
    }

    /// <summary>
    /// Localizes the key in the language Fits has just set, then returns the label in an array, the
    /// form Fits expects. What comes after the name is the same in every language.
    /// </summary>
    private static Label[] Written(Label label, string key, string after = "")
    {
        label.Text = LocalizationController.Localize(key) + after;
        return [label];
    }

    /// <summary>
    /// Takes the first column of each line and keeps the keys that match. The header needs no
    /// special care, as "key" matches neither pattern.
    /// </summary>
    private static string[] Keys(Regex wanted) =>
        [
            .. TextTables
                .Read(Path.Combine(AppContext.BaseDirectory, "Texts"))
                .Select(line => line.Split('\t')[0])
                .Where(key => wanted.IsMatch(key)),
        ];

    /// <summary>
    /// Two shapes of key count: a leading "name." or "loot.", and a rarity followed by an
    /// underscore, such as "epic_".
    /// </summary>
    [GeneratedRegex(@"^(name|loot)\.|^(common|rare|epic)_")]
    private static partial Regex Reward();

    /// <summary>
    /// The underscore is part of the pattern, so only keys that go on after the part's kind are
    /// taken.
    /// </summary>
    [GeneratedRegex("^(fender|charger|wheels|trunk|steer|engine)_")]
    private static partial Regex Part();

    /// <summary>
    /// Goes through every language and, within it, every key. Faults are collected and not thrown
    /// one by one, so a single run lists all texts that need shortening, each with its key and
    /// language.
    /// </summary>
    private static void Fits(string[] keys, Func<string, Label[]> labels)
    {
        var found = new List<string>();
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            foreach (string key in keys)
            {
                var shown = labels(key);
                // Overflow is only known after the layout; without this call the label would be
                // judged by the text before it.
                Ui.LayOut();
                found.AddRange(
                    shown.Where(label => label.Overflows).Select(label => key + " " + language + ": " + label.Text)
                );
            }
        }
        Assert.True(found.Count == 0, string.Join('\n', found));
    }
}
