using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Texts;

/// <summary>Texts that take turns in one place: each of them fits there, in every language.</summary>
public sealed class RoomTests : ScreenTest
{
    [Fact]
    public void EveryHintFitsItsBubble()
    {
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
        var windows = buildings.ToDictionary(
            id => id,
            id =>
            {
                var window = Assets.Require<Template<FactoryWindow>>("Windows/Factory").Make(Front);
                window.SetPanelHolder(null);
                window.Initialize();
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

    private static void Fits(string[] keys, Func<string, Label[]> labels)
    {
        var found = new List<string>();
        foreach (var language in Enum.GetValues<CurrentLanguage>())
        {
            LocalizationController.SetCurrentLanguage(language);
            foreach (string key in keys)
            {
                var shown = labels(key);
                Ui.LayOut();
                found.AddRange(
                    shown.Where(label => label.Overflows).Select(label => key + " " + language + ": " + label.Text)
                );
            }
        }
        Assert.True(found.Count == 0, string.Join('\n', found));
    }
}
