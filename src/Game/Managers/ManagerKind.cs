/*
 * Finds the report name, group and texts that belong to a manager's kind. Of walks the table All
 * and returns the first entry whose type the manager fits; the caller then runs the stored
 * delegates with that same manager. Kind builds an entry from delegates that are typed for one
 * kind and wraps them in casts, so that the record can offer them for a plain IManager.
 */
using static Game.LocalizationController;
using static Game.ManagerTexts;

namespace Game;

/// <summary>
/// What tells the kinds of managers apart: how reports call them, in which group of the collection they are, and what
/// is written of them.
/// </summary>
internal sealed record ManagerKind(
    string Report,
    string Group,
    Func<IManager, string> Header,
    Func<IManager, string> Bonus,
    Func<IManager, string> UnlockCondition,
    Func<IManager, string> Effect
)
{
    /// <summary>
    /// Sales and vip managers share this group, so the group alone does not tell their kind; Report
    /// does.
    /// </summary>
    public const string Sales = "SaleManagers";
    /// <summary>
    /// Taken from the entity's member names, so that renaming a member there carries over to the
    /// group.
    /// </summary>
    private const string Farm = nameof(ManagersByTypeEntity.Farm);
    private const string Machines = nameof(ManagersByTypeEntity.Machines);

    /// <summary>
    /// The first fitting entry wins, so order matters for a manager who fits more than one. The
    /// texts are delegates because levels, factors and counters change while the table stays. Some
    /// keys are cut from the ID: a station "corn.manager" is looked up as "corn" for its unlock
    /// line, and a vip "Ann.Manager" gets the header key "head.popup.ann.managers".
    /// </summary>
    private static readonly (Type Type, ManagerKind Kind)[] All =
    [
        Kind<IStationManager>(
            "Production",
            Farm,
            header: _ => Localize("head.popup.manufacturer.managers"),
            bonus: station => Factor(station.Modifier),
            unlockCondition: station => Localize("require.managers", Localize(station.ID.Split('.')[0])),
            effect: station =>
                Param(Stat.Income, Utils.ShortString(station.LevelModifier))
                + Prediction(station, Utils.ShortString(station.NextLevelModifier))
        ),
        Kind<ITransportationManager>(
            "Transportation",
            Machines,
            header: _ => Localize("head.popup.transportation.managers"),
            bonus: cars => Factor(cars.GetIncomeMode),
            unlockCondition: WorkToDo,
            effect: cars =>
                Param(Stat.Income, OnceHired(cars, cars.GetIncomeMode))
                + Prediction(cars, OnceHired(cars, cars.GetIncomeModeNext))
        ),
        Kind<IStorageManager>(
            "Storage",
            Farm,
            header: _ => Localize("head.popup.warehouse.managers"),
            bonus: storage => Param(Stat.Reward, Utils.ShortString(storage.IncomeModifier)),
            unlockCondition: WorkToDo,
            effect: _ => "" // he has four lines of his own
        ),
        Kind<ISalesManager>(
            "Sale",
            Sales,
            header: _ => "",
            bonus: sales => Localize($"desc.short.{sales.ManagerType}.managers", Utils.ShortString(sales.Modifier)),
            unlockCondition: sales => Localize("require.managers", Localize("prestige.name." + sales.AccessPrestige)),
            effect: SalesEffect
        ),
        Kind<VipManager>(
            "Vip",
            Sales,
            header: vip =>
                Localize(
                    $"head.popup.{vip.ID.ToLowerInvariant().Replace(".manager", "", StringComparison.Ordinal)}.managers"
                ),
            bonus: PerHour,
            unlockCondition: _ => Localize("require.managers", Unknown),
            effect: vip =>
                vip.IsMaxLevel
                    ? PerHour(vip)
                    : $"{PerHour(vip)} {Prediction(vip, Plain(vip.NextLevelEffect1))}/{Localize("hours")}"
        ),
    ];

    public static ManagerKind Of(IManager manager)
    {
        // The test also accepts subclasses and classes that implement the interface, so a new
        // class of a known kind needs no entry of its own.
        foreach (var (type, kind) in All)
        {
            if (type.IsInstanceOfType(manager))
                return kind;
        }
        // Reached when no entry fits; a new kind of manager must be added to the table before its
        // texts are asked for.
        throw new ArgumentException($"{manager.ID} is a manager of an unknown kind", nameof(manager));
    }

    /// <summary>
    /// The casts hold as long as a delegate is given a manager of type T, which Of has checked for
    /// the manager it was asked about. Running one kind's delegates with a manager of another kind
    /// throws an InvalidCastException.
    /// </summary>
    private static (Type Type, ManagerKind Kind) Kind<T>(
        string report,
        string group,
        Func<T, string> header,
        Func<T, string> bonus,
        Func<T, string> unlockCondition,
        Func<T, string> effect
    )
        where T : IManager =>
        (
            typeof(T),
            new(
                report,
                group,
                manager => header((T)manager),
                manager => bonus((T)manager),
                manager => unlockCondition((T)manager),
                manager => effect((T)manager)
            )
        );

    /// <summary>
    /// Used for the kinds that are unlocked by deeds. The counter is passed before the requirement,
    /// so the texts must expect that order: an ID "Truck.Manager" with 3 of 5 deeds done asks for
    /// "require.truck.manager" with 3 and 5.
    /// </summary>
    private static string WorkToDo(IManager manager) =>
        Localize("require." + manager.ID.ToLowerInvariant(), manager.UnlockConditionCounter, manager.UnlockRequirement);
}
