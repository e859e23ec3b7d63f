using Engine;

namespace Game;

/// <summary>The frame of a card, the rim of the letters on it, and the light behind it.</summary>
public sealed record LootLook(Sprite Frame, Colour Rim, Colour Light);

/// <summary>One reward of a box, on a card in the colour of its grade.</summary>
public sealed class LootCard : Component
{
    public required RewardEffect Reward { get; init; }
    public required Image Frame { get; init; }
    public required IReadOnlyDictionary<LootGrade, LootLook> Looks { get; init; }
    public Label? NameText { get; init; }
    public IReadOnlyList<Image> Lights { get; init; } = [];

    public void Show(string key, double amount, LootLabel? label)
    {
        var look = Looks[label?.Grade ?? LootGrade.Common];
        Reward.SetInfo(amount, key);
        Reward.RewardAmountText.Rim = look.Rim;
        Frame.Sprite = look.Frame;
        NameText?.Text = LocalizationController.Localize(label?.NameKey ?? "");
        foreach (var light in Lights)
            light.Colour = look.Light with { A = light.Colour.A };
    }
}
