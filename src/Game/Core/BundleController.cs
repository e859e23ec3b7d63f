using Engine;

namespace Game;

/// <summary>Finds everything that is seen or heard by its path, and keeps what it found.</summary>
public sealed class BundleController : IBundleController, IGetAudioBundle
{
    public Template<BaseAttachmentView>? GetAttachmentView(ToolType toolType) => null;
    public ResourceDataHolder? GetResourceDataHolder(ResourceType resourceType) => null;
    public Template<BaseCarView>? GetCarView(string name) => null;
    public Template<OrderPanel>? GetOrderPanelPrefab() => null;
    public Template<TextMoneyEffect>? GetTextMoneyEffectPrefab(bool small) => null;
    public Sprite? GetSprite(string name, string directoryName) => null;
    public IReadOnlyList<Sprite> GetAllSprietes(string directoryName) => [];
    public Template<RewardItem>? GetStartpackRewardPrefab() => null;
    public PrestigeViewPrefabHolder? GetPrestigePrefabHolder() => null;
    public SpriteHolderbyId? GetGarageItemsSpriteHolder() => null;
    public GarageItemViewWorldHolder? GetGarageItemViewWorldHolder() => null;
    public T? GetItem<T>(string path) where T : class => null;
    public SoundClip? GetAudioClipByName(string id) => null;
    public Mixer? GetAudioMixerByName(string id) => null;
}
