/*
 * Declares typed lookups for prefabs, sprites and holders, with sound in an interface of its own,
 * so that audio code need not depend on the rest.
 */
using Engine;

namespace Game;

/// <summary>Finds everything that is seen or heard by its path.</summary>
public interface IBundleController
{
    Template<BaseAttachmentView>? GetAttachmentView(ToolType toolType);
    ResourceDataHolder? GetResourceDataHolder(ResourceType resourceType);
    Template<BaseCarView>? GetCarView(string name);
    Template<OrderPanel>? GetOrderPanelPrefab();
    Template<TextMoneyEffect>? GetTextMoneyEffectPrefab(bool small);
    Sprite? GetSprite(string name, string directoryName);
    /// <summary>
    /// The list itself is not nullable, unlike the single lookups around it, whose callers must
    /// handle null.
    /// </summary>
    IReadOnlyList<Sprite> GetAllSprietes(string directoryName);
    Template<RewardItem>? GetStartpackRewardPrefab();
    PrestigeViewPrefabHolder? GetPrestigePrefabHolder();
    SpriteHolderbyId? GetGarageItemsSpriteHolder();
    GarageItemViewWorldHolder? GetGarageItemViewWorldHolder();
    /// <summary>
    /// The class constraint lets null stand for a missing item.
    /// </summary>
    T? GetItem<T>(string path)
        where T : class;
}

public interface IGetAudioBundle
{
    SoundClip? GetAudioClipByName(string id);
    Mixer? GetAudioMixerByName(string id);
}
