/*
 * Loads assets by path and keeps most of them, so that a repeated request needn't go back to
 * Assets. Attachments, cars, single sprites, clips and mixers go through Kept, with a dictionary
 * for each kind; single templates and holders sit in fields that are filled on first use. Both
 * ways store successes only, while GetResourceDataHolder also remembers a null. GetAllSprietes and
 * GetItem keep nothing here and ask Assets at each call.
 */
using Engine;

namespace Game;

/// <summary>
/// The one place that knows where pictures, templates and sounds lie. What it found it keeps; what is missing is looked
/// for again.
/// </summary>
public sealed class BundleController : IBundleController, IGetAudioBundle
{
    private readonly Dictionary<ToolType, Template<BaseAttachmentView>> _attachments = [];
    private readonly Dictionary<string, Template<BaseCarView>> _carViews = [];
    /// <summary>
    /// An entry with null means that the type was looked up and no holder was found.
    /// </summary>
    private readonly Dictionary<ResourceType, ResourceDataHolder?> _resourceHoldersMap = [];
    /// <summary>
    /// The directory is part of the key, so pictures of the same name in two directories don't
    /// replace each other.
    /// </summary>
    private readonly Dictionary<(string Directory, string Name), Sprite> _sprites = [];
    private readonly Dictionary<string, SoundClip> _audioClips = [];
    private readonly Dictionary<string, Mixer> _audioMixers = [];
    private ResourceDataBase? _resourceDataBase;
    private Template<OrderPanel>? _orderPanel;
    private Template<RewardItem>? _rewardPanel;
    private Template<TextMoneyEffect>? _textMoneyEffectPrefab;
    private Template<TextMoneyEffect>? _textMoneyEffectPrefabSmall;
    private SpriteHolderbyId? _garageItemsSpriteHolder;
    private PrestigeViewPrefabHolder? _prestigePrefabHolder;
    private GarageItemViewWorldHolder? _garageItemViewWorldHolder;

    public Template<BaseAttachmentView>? GetAttachmentView(ToolType toolType) =>
        Kept(_attachments, toolType, "Attachments/" + toolType);

    /// <summary>A type without a holder is looked up once.</summary>
    public ResourceDataHolder? GetResourceDataHolder(ResourceType resourceType)
    {
        if (_resourceHoldersMap.TryGetValue(resourceType, out var known))
            return known;
        _resourceDataBase ??= Assets.Load<ResourceDataBase>("ResourceData/ResourceDB");
        // A null is stored too, even when the database didn't load; the next new type asked for
        // tries that load again.
        return _resourceHoldersMap[resourceType] = _resourceDataBase?.GetResourceDataHolder(resourceType);
    }

    public Template<BaseCarView>? GetCarView(string name) => Kept(_carViews, name, "Cars/" + name);

    public Template<OrderPanel>? GetOrderPanelPrefab() =>
        _orderPanel ??= Assets.Load<Template<OrderPanel>>("UI/Orders/OrderPanel");

    /// <summary>
    /// Each size has a field of its own, so asking for one doesn't load the other.
    /// </summary>
    public Template<TextMoneyEffect>? GetTextMoneyEffectPrefab(bool small) =>
        small
            ? _textMoneyEffectPrefabSmall ??= Assets.Load<Template<TextMoneyEffect>>(
                "Effects/TextMoneyEffectPrefabSmall"
            )
            : _textMoneyEffectPrefab ??= Assets.Load<Template<TextMoneyEffect>>("Effects/TextMoneyEffectPrefab");

    public Sprite? GetSprite(string name, string directoryName) =>
        Kept(_sprites, (directoryName, name), "Sprites/" + directoryName + "/" + name);

    public IReadOnlyList<Sprite> GetAllSprietes(string directoryName) =>
        Assets.LoadAll<Sprite>("Sprites/" + directoryName);

    public Template<RewardItem>? GetStartpackRewardPrefab() =>
        _rewardPanel ??= Assets.Load<Template<RewardItem>>("UI/Offers/StarterPackReward");

    public PrestigeViewPrefabHolder? GetPrestigePrefabHolder() =>
        _prestigePrefabHolder ??= Assets.Load<PrestigeViewPrefabHolder>("Prestige/PrestigeViewPrefabHolder");

    public SpriteHolderbyId? GetGarageItemsSpriteHolder() =>
        _garageItemsSpriteHolder ??= Assets.Load<SpriteHolderbyId>("Garage/GarageItemsSpriteHolder");

    public GarageItemViewWorldHolder? GetGarageItemViewWorldHolder() =>
        _garageItemViewWorldHolder ??= Assets.Load<GarageItemViewWorldHolder>("Garage/GarageItemViewWorldHolder");

    /// <summary>
    /// A failed load is logged and still returned as null, so the caller has to check.
    /// </summary>
    public T? GetItem<T>(string path)
        where T : class
    {
        var item = Assets.Load<T>(path);
        if (item is null)
            Log.Error("Can`t load from resources " + path);
        return item;
    }

    public SoundClip? GetAudioClipByName(string id) => Kept(_audioClips, id, "Audio/" + id);

    public Mixer? GetAudioMixerByName(string id) => Kept(_audioMixers, id, "Audio/" + id);

    /// <summary>
    /// Looks in the store first and loads only on a miss. The path must follow from the key, as a
    /// hit ignores it: for the car "Truck" the first call loads "Cars/Truck" and stores it under
    /// "Truck", and the second returns the stored one. A failed load leaves no entry.
    /// </summary>
    private static T? Kept<TKey, T>(Dictionary<TKey, T> store, TKey key, string path)
        where TKey : notnull
        where T : class
    {
        if (store.TryGetValue(key, out var kept))
            return kept;
        if (Assets.Load<T>(path) is not { } loaded)
            return null;
        return store[key] = loaded;
    }
}
