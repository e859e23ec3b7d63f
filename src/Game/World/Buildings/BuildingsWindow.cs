/*
 * Turns the figures and ids it is given into localized texts and sprites, and hands them to one
 * row element per building. Rows are made from the template on first use and reused by id
 * afterwards, so SetItemData can be called again at each refresh. The sprites holder should be set
 * before that, as rows drawn without it get no pictures.
 */
using Engine;

namespace Game;

/// <summary>The catalogue of buildings: three lines about the whole firm, and a row for each building.</summary>
public sealed class BuildingsWindow : PanelBase
{
    private const string Coins = "<sprite=\"currency_soft\" index=0> ";
    private const string NeedsBuilding = "<sprite=\"icon_prerequisite_build\" index=0> ";
    private const string NeedsTown = "<sprite=\"icon_prerequisite_prestige\" index=0> ";
    /// <summary>
    /// By building id; a row is added at its first SetItemData and none is removed, so rows stand
    /// in the order of first calls.
    /// </summary>
    private readonly Dictionary<string, BuildingsWindowElement> _elements = [];
    private SpriteHolderBuildingsWindow? _spritesHolder;

    /// <summary>Income, towns, multiplier.</summary>
    public required Label[] Stats { get; init; }
    public required Template<BuildingsWindowElement> Template { get; init; }
    public required Node Parent { get; init; }
    public required Button StatisticsButton { get; init; }

    /// <summary>
    /// Only stored; rows already drawn take the new sprites at their next SetItemData.
    /// </summary>
    public void SetSpritesHolder(SpriteHolderBuildingsWindow? spritesHolder) => _spritesHolder = spritesHolder;

    public void SetCommonData(double income, int farmsCount, float multiplier)
    {
        Stats[0].Text = LocalizationController.Localize("chain.total.income", Utils.ShortString(income));
        Stats[1].Text = LocalizationController.Localize("chain.farms.owned", farmsCount);
        // At most two decimals, without trailing zeros: 2 stays "2" and 1.256 becomes "1.26", with
        // the separator of the device's number format.
        Stats[2].Text = LocalizationController.Localize(
            "chain.multiplier",
            multiplier.ToString("0.##", Device.Current.Numbers)
        );
    }

    /// <summary>
    /// The description's id is that of the building itself, of the one before it, or the number of a town, whichever
    /// stands in the way. Income and cost are below 0 when there is none.
    /// </summary>
    public void SetItemData(
        string id,
        bool availableOnPrestige,
        bool availableOnPrev,
        string spritesID,
        string titleID,
        string descriptionID,
        bool sticker,
        double income,
        double cost,
        Action callback
    )
    {
        if (!_elements.TryGetValue(id, out var element))
            _elements[id] = element = Template.Make(Parent);
        // An income of 0 still gets its text; only a negative one leaves it out.
        string? earns =
            income < 0 ? null : Coins + LocalizationController.Localize("income.pm.UI", Utils.ShortString(income));
        string title = LocalizationController.Localize(availableOnPrestige ? titleID : "chain.unknown");
        // The town is checked before the previous building, so a row blocked by both names the
        // town. There "5" becomes the key "prestige.name.5"; a free row with "BaseField4" uses
        // "BaseField4.descIncome".
        string description =
            !availableOnPrestige
                ? NeedsTown
                    + LocalizationController.Localize(
                        "stats.line.head.prestige",
                        LocalizationController.Localize("prestige.name." + descriptionID)
                    )
            : !availableOnPrev
                ? NeedsBuilding
                    + LocalizationController.Localize(
                        "stats.line.head.build",
                        LocalizationController.Localize(descriptionID)
                    )
            : LocalizationController.Localize(descriptionID + ".descIncome");
        // A missing holder or an unknown id gives null, and the row is then filled without
        // pictures instead of failing.
        var sprites = _spritesHolder?.Sprites.GetValueOrDefault(spritesID);
        // Title and pictures depend on the town alone, so a building that only waits for the
        // previous one already shows its name and normal picture, though its first flag is false.
        element.SetData(
            availableOnPrestige && availableOnPrev,
            availableOnPrestige ? sprites?.SpriteBigAvailable : sprites?.SpriteBigUnavailable,
            title,
            description,
            sticker,
            availableOnPrestige ? sprites?.SpriteSmall : null,
            earns,
            cost,
            callback
        );
    }
}
