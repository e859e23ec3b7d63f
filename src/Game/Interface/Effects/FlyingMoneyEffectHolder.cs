/*
 * Looks up a currency's picture and counter, then launches a FlyingIcons effect from this node to
 * that counter. Finished effects come back through Return and wait in a queue for reuse, so a new
 * one is made only when all are in flight.
 */
using Engine;

namespace Game;

/// <summary>The picture of a currency, and the counters that it flies to.</summary>
public sealed record MoneyType(
    CurrencyTypes Type,
    Sprite Sprite,
    Rect DestinationInMainHUD,
    Rect? DestinationInShop = null
)
{
    public Rect Destination =>
        ViewHolder.CurrentPanel is ShopWindow && DestinationInShop.Exists() ? DestinationInShop : DestinationInMainHUD;
}

/// <summary>Sends icons from a reward to the counter of its currency.</summary>
public sealed class FlyingMoneyEffectHolder : Component
{
    private readonly Queue<FlyingIcons> _moneyEffects = new();
    private Dictionary<CurrencyTypes, MoneyType> _spritesHolderDic = [];

    public required Template<FlyingIcons> EffectPrefab { get; init; }
    public required IReadOnlyList<MoneyType> SpritesHolder { get; init; }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        // ToDictionary throws on a repeated key, so each currency may be listed once.
        _spritesHolderDic = SpritesHolder.ToDictionary(money => money.Type);
    }

    public bool IsSupported(CurrencyTypes type) => _spritesHolderDic.ContainsKey(type);

    public void EnableRewardEffect(CurrencyTypes type)
    {
        // Throws for a currency that is not listed; ask IsSupported first.
        var money = _spritesHolderDic[type];
        if (!_moneyEffects.TryDequeue(out var effect))
            effect = EffectPrefab.Make(Node);
        effect.Start = (Rect)Node;
        // Chosen at launch: opening the shop later does not redirect icons already flying.
        effect.End = money.Destination;
        effect.Icon = money.Sprite;
        effect.SetOnCompleted(Return);
        effect.Spawn();
    }

    private void Return(FlyingIcons effect)
    {
        _moneyEffects.Enqueue(effect);
        effect.Node.Active = false;
    }
}
