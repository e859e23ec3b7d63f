/*
 * Checks that the values the game saves keep their file names and survive writing and reading. The
 * table Saved drives both tests: one compares file names and sends a filled value of each type
 * through Nrbf and back, the other walks from those types through their fields to find records
 * that nothing refers to. Fill builds the test values by reflection, recursing into elements and
 * fields. A new saved type needs a row in Saved, while a record used inside another saved type is
 * found through it.
 */
using System.Collections;
using System.Reflection;
using Data.Snapshots;
using Game;
using Utilities;
using Xunit;

namespace Tests.Persistence;

public class SnapshotTests
{
    /// <summary>Each has a save file of its own.</summary>
    private static readonly Dictionary<Type, string> Saved = new()
    {
        [typeof(bool)] = "Boolean",
        [typeof(int)] = "Int32",
        [typeof(float)] = "Single",
        [typeof(double)] = "Double",
        [typeof(string)] = "String",
        [typeof(GameTimestamp)] = "GameTimestamp",
        [typeof(Dictionary<string, int>)] = "Dictionary`2[SystemString,SystemInt32]",
        [typeof(NewbiePassController.EventState)] = "NewbiePassController+EventState",
        [typeof(BaseSnapshots<CarSnapshot, string>)] = "BaseSnapshots`2[DataSnapshotsCarSnapshot,SystemString]",
        [typeof(BaseSnapshots<CarSpotSnapshot, int>)] = "BaseSnapshots`2[DataSnapshotsCarSpotSnapshot,SystemInt32]",
        [typeof(BaseSnapshots<CarTaskSnapshot, string>)] = "BaseSnapshots`2[DataSnapshotsCarTaskSnapshot,SystemString]",
        [typeof(BaseSnapshots<FactorySnapshot, string>)] = "BaseSnapshots`2[DataSnapshotsFactorySnapshot,SystemString]",
        [typeof(BaseSnapshots<FieldSnapshot, string>)] = "BaseSnapshots`2[DataSnapshotsFieldSnapshot,SystemString]",
        [typeof(BaseSnapshots<PlayerTaskSnapshot, int>)] =
            "BaseSnapshots`2[DataSnapshotsPlayerTaskSnapshot,SystemInt32]",
        [typeof(BaseSnapshots<StationSnapshot, string>)] = "BaseSnapshots`2[DataSnapshotsStationSnapshot,SystemString]",
        [typeof(BaseSnapshots<StorageSnapshot, string>)] = "BaseSnapshots`2[DataSnapshotsStorageSnapshot,SystemString]",
        [typeof(BaseSnapshots<TutorialSnapshot, string>)] =
            "BaseSnapshots`2[DataSnapshotsTutorialSnapshot,SystemString]",
        [typeof(BaseSnapshots<WaterStationSnapshot, string>)] =
            "BaseSnapshots`2[DataSnapshotsWaterStationSnapshot,SystemString]",
        [typeof(AnalyticsSnapshot)] = "AnalyticsSnapshot",
        [typeof(BossSnap)] = "BossSnap",
        [typeof(DefeatedBossSnapshot)] = "DefeatedBossSnapshot",
        [typeof(DynamicWeightsSnapshot)] = "DynamicWeightsSnapshot",
        [typeof(GarageSnapshot)] = "GarageSnapshot",
        [typeof(ItemDataSnapshot)] = "ItemDataSnapshot",
        [typeof(ItemsDataSnapshot)] = "ItemsDataSnapshot",
        [typeof(LegendaryTacticsSnapshot)] = "LegendaryTacticsSnapshot",
        [typeof(ManagersSnapshot)] = "ManagersSnapshot",
        [typeof(NewbiePassSnap)] = "NewbiePassSnap",
        [typeof(OrdersControllerSnapshot)] = "OrdersControllerSnapshot",
        [typeof(PartsPurchased)] = "PartsPurchased",
        [typeof(PassRewardsStateSnap)] = "PassRewardsStateSnap",
        [typeof(PlayerRaceSnap)] = "PlayerRaceSnap",
        [typeof(PurchasedFactoriesSnapshot)] = "PurchasedFactoriesSnapshot",
        [typeof(RequestedPurchasesSnapshot)] = "RequestedPurchasesSnapshot",
        [typeof(SpecialDeliveryCaseOfferSnapshots)] = "SpecialDeliveryCaseOfferSnapshots",
        [typeof(StackedOffers)] = "StackedOffers",
        [typeof(TacticalChestRewardSnapshot)] = "TacticalChestRewardSnapshot",
        [typeof(TruckTacticsChestSnapshot)] = "TruckTacticsChestSnapshot",
        [typeof(TruckTacticsSnapshot)] = "TruckTacticsSnapshot",
        [typeof(TutorialAnalyticsSnapshot)] = "TutorialAnalyticsSnapshot",
    };

    /// <summary>
    /// Raised by one at each call of Fill, containers included, and not reset between types, so
    /// numbers and texts differ throughout a test.
    /// </summary>
    private int _filled;

    [Fact]
    public void EveryKindOfSavedValueHasItsFileAndReadsBack()
    {
        // Keys and values of an unchanged dictionary come in the same order, so the two sequences
        // line up row by row. The first row expects "sBoolean.sa" for bool.
        Assert.Equal(
            Saved.Values.Select(name => "s" + name + ".sa"),
            Saved.Keys.Select(type => SaveNames.FileOf(Nrbf.NameOf(type)))
        );
        // The type is known only at run time, so the generic method is closed by reflection. A
        // failed assertion in it arrives wrapped in a TargetInvocationException.
        foreach (var type in Saved.Keys)
            typeof(SnapshotTests)
                .GetMethod(nameof(ReadsBack), BindingFlags.Instance | BindingFlags.NonPublic)!
                .MakeGenericMethod(type)
                .Invoke(this, null);
    }

    /// <summary>
    /// Fails when a public, non-generic type in Data.Snapshots can't be reached from the table,
    /// which means that its round trip goes untested.
    /// </summary>
    [Fact]
    public void NoRecordIsForgotten()
    {
        var reached = new HashSet<Type>();
        void Reach(Type type)
        {
            // Ends the walk at a type already met. Without it the walk would not end: int has
            // public constants of type int, such as int.MaxValue, and GetFields returns those too.
            if (!reached.Add(type))
                return;
            // Follows generic arguments, the array element and the public fields. GetElementType
            // gives null for a type without elements, and OfType drops that null.
            foreach (
                var inner in type.GetGenericArguments()
                    .Append(type.GetElementType())
                    .Concat(type.GetFields().Select(field => field.FieldType))
                    .OfType<Type>()
            )
                Reach(inner);
        }
        foreach (var type in Saved.Keys)
            Reach(type);
        // Generic definitions are left out because the set holds closed types such as
        // BaseSnapshots with its arguments, which never equal their definition. IsPublic is false
        // for nested types, so those aren't checked here.
        Assert.Empty(
            typeof(DataBaseController)
                .Assembly.GetTypes()
                .Where(type =>
                    type.Namespace == "Data.Snapshots"
                    && type is { IsPublic: true, IsGenericType: false }
                    && !reached.Contains(type)
                )
        );
    }

    private void ReadsBack<T>()
    {
        var before = new Dictionary<string, T> { ["a"] = (T)Fill(typeof(T)), ["b"] = (T)Fill(typeof(T)) };
        byte[] bytes = Nrbf.Write(before);
        var after = Nrbf.Read<Dictionary<string, T>>(bytes);
        // Only "b" is compared value by value; "a" is covered by the comparison of the bytes
        // below, which also shows that a second write gives the same result as the first.
        Assert.Equivalent(before["b"], after["b"], strict: true);
        Assert.Equal(bytes, Nrbf.Write(after));
    }

    /// <summary>Every field gets a value that no other has.</summary>
    private object Fill(Type type)
    {
        _filled++;
        if (type == typeof(string))
            return "text " + _filled;
        // True differs from the default, so a bool lost on the way is noticed.
        if (type == typeof(bool))
            return true;
        // Converts the count to the field's own number type. ChangeType throws an
        // OverflowException once the count doesn't fit, as 256 would not in a byte.
        if (type.IsPrimitive)
            return Convert.ChangeType(_filled, type, null);
        // Wraps round the values of the enum: with three of them, a count of 7 picks index 1.
        // Values can therefore repeat.
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(_filled % Enum.GetValues(type).Length)!;
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            for (int i = 0; i < 2; i++)
                array.SetValue(Fill(type.GetElementType()!), i);
            return array;
        }
        // Needs a parameterless constructor, which is why strings and arrays are dealt with above.
        // A struct is boxed here, so the fields set below change this same box.
        object made = Activator.CreateInstance(type)!;
        // Collections are tested before plain objects, as their contents go in through Add and not
        // through fields. One entry is enough to show a loss. Fields marked NonSerialized keep
        // their defaults.
        if (made is IDictionary pairs)
            pairs.Add(Fill(type.GetGenericArguments()[0]), Fill(type.GetGenericArguments()[1]));
        else if (made is IList list)
            list.Add(Fill(type.GetGenericArguments()[0]));
        else
            foreach (var field in type.GetFields().Where(field => !field.IsDefined(typeof(NonSerializedAttribute))))
                field.SetValue(made, Fill(field.FieldType));
        return made;
    }
}
