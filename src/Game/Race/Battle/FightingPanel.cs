/*
 * Fills the battle panel's labels, picture and health bars from values its callers hand in. Init
 * subscribes the rival's name to localization, readies both dialog effects and hides the node;
 * nothing here shows it again. SetBossPower stores the rival's id before it calls Localize,
 * because Localize builds the name from that id and also runs by itself once the localization data
 * has loaded.
 */
using Engine;

namespace Game;

/// <summary>
/// Shows both trucks' power and health during a battle, the rival's name and picture, and what the two say.
/// </summary>
public sealed class FightingPanel : Component
{
    private string _bossID = "";

    public required FightingHealth PlayerHealth { get; init; }
    public required FightingHealth BossHealth { get; init; }
    public required Label PlayerPower { get; init; }
    public required Label BossPower { get; init; }
    public required Label BossName { get; init; }
    public required Image BossImage { get; init; }
    public required SpriteHolderbyId SpriteHolder { get; init; }
    public required DialogEffectTxt PlayerDialogEffect { get; init; }
    public required DialogEffectTxt BossDialogEffect { get; init; }

    public void Init()
    {
        LocalizationController.LocalizeOnDataLoaded(Localize);
        PlayerDialogEffect.Init();
        BossDialogEffect.Init();
        Node.Active = false;
    }

    public void SetPlayerData(float power, float maxHealth)
    {
        PlayerPower.Text = Utils.ShortStringAfter1K(power, default);
        PlayerHealth.SetMaxHealth(maxHealth);
    }

    public void SetBossPower(double power, string id, string sprite, float maxHealth)
    {
        _bossID = id;
        BossPower.Text = Utils.ShortStringAfter1K(power, default);
        BossImage.Sprite = SpriteHolder.GetSprite(sprite);
        BossHealth.SetMaxHealth(maxHealth);
        Localize();
    }

    /// <summary>
    /// An id of "3" looks up the key "Boss_3". Until a rival has been set the label stays blank,
    /// since the bare prefix would name nobody.
    /// </summary>
    public void Localize() => BossName.Text = _bossID == "" ? "" : LocalizationController.Localize("Boss_" + _bossID);
}
