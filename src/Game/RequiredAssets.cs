/*
 * Pairs each resource path with the type that it has to load as. Part of the list is written out,
 * and the rest is built from the sound list and from the names of two enums, so those entries grow
 * along with their sources.
 */
using Engine;

namespace Game;

/// <summary>The paths that the town itself asks for; a test loads them all.</summary>
public static class RequiredAssets
{
    /// <summary>
    /// The list is built anew at each read. A new member of ToolType or CarType adds a path by
    /// itself, so its asset must exist under exactly that name: a car called Van would need
    /// "Cars/VanView", and a tool called Saw "Attachments/Saw". Data files are asked for as raw
    /// bytes, and prefabs as a Template of their main component.
    /// </summary>
    public static IEnumerable<(string Path, Type Type)> All =>
        [
            .. new[]
            {
                GameDataBase.GameDataName,
                GameDataBase.LoadGameDataName,
                GameDataBase.LocalizationDataName,
            }.Select(file => ("Data/" + file, typeof(byte[]))),
            ("Audio/AudioMixer", typeof(Mixer)),
            .. SoundList.All.Select(sound => ("Audio/" + sound.Name, typeof(SoundClip))),
            .. Enum.GetNames<ToolType>().Select(tool => ("Attachments/" + tool, typeof(Template<BaseAttachmentView>))),
            .. Enum.GetNames<CarType>().Select(car => ("Cars/" + car + "View", typeof(Template<BaseCarView>))),
            ("ResourceData/ResourceDB", typeof(ResourceDataBase)),
            ("Effects/TextMoneyEffectPrefab", typeof(Template<TextMoneyEffect>)),
            ("Effects/TextMoneyEffectPrefabSmall", typeof(Template<TextMoneyEffect>)),
            ("LoadCanvas", typeof(Template<LoadCanvas>)),
            ("Prestige/PrestigeViewPrefabHolder", typeof(PrestigeViewPrefabHolder)),
            ("Order/OrderHolder", typeof(Template<OrderViewHolder>)),
            ("Sprites/OrderClientPortraitHolder", typeof(SpriteHolderbyId)),
            ("Sprites/BuildingsWindow/SpriteHolderBuildingsWindow", typeof(SpriteHolderBuildingsWindow)),
            ("Windows/Buildings", typeof(Template<BuildingsWindow>)),
            ("Windows/Error", typeof(Template<ErrorPanel>)),
            ("Windows/Factory", typeof(Template<FactoryWindow>)),
            ("Windows/Hangar", typeof(Template<CarManagementPanel>)),
            ("Windows/NewGrade", typeof(Template<NewResourceGradeAvailablePopup>)),
            ("Windows/Orders", typeof(Template<OrdersWindow>)),
            ("Windows/Reward", typeof(Template<RewardEffect>)),
            ("Sprites/RewardsSpriteHolder", typeof(SpriteHolderbyId)),
            ("Sprites/Cars/CarSpriteHolder", typeof(CarSpriteHolderbyId)),
        ];
}
