/*
 * Exchanges parts on the player's truck, either at once or with a short motion. ChangeDetail picks
 * the way by kind of part, model and speed. ChangeAnimation moves the slot out and home again, and
 * there Swap replaces the model inside it, so one motion carries first the old part and then the
 * new one. ChangeDetailVFX then jolts the body, plays the slot's particles and raises
 * DetailSnapped, which immediate swaps do not.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>How parts pop off the player's truck and snap on.</summary>
public sealed partial class BattleCarAnimations
{
    private const float ChangeTime = 0.4f;
    /// <summary>
    /// Multiplies the direction passed in, which need not be one unit long: the trunk's (0, 1, -1)
    /// is about 1.41 long, so it travels about 1.84 units.
    /// </summary>
    private const float ChangeDistance = 1.3f;
    private const float ChangeAngle = 10;
    /// <summary>
    /// Shares of ChangeTime for the moves: 0.16 seconds out, 0.12 home, then 0.06 past home and
    /// 0.06 back.
    /// </summary>
    private const float OutShare = 0.4f;
    private const float BackShare = 0.3f;
    private const float SettleShare = 0.15f;
    private const float Overshoot = 0.2f;
    private const float EmptyChangeTime = 0.5f;
    private const float ChangeDetailVFXDuration = 1;
    /// <summary>
    /// This list and the next are indexed by wheel slot, so they need an entry for each slot that
    /// is animated.
    /// </summary>
    private static readonly float[] WheelDistances = [0.6f, 0.43f, 0.5f, 0.52f];
    private static readonly float[] WheelDelays = [0.25f, 0.2f, 0.1f, 0];

    public event Action? DetailSnapped;

    /// <summary>One slot for each kind of part that is seen, and four for the wheels. A rival has none.</summary>
    public IReadOnlyDictionary<ItemType, PartSlot[]> Slots { get; init; } = new Dictionary<ItemType, PartSlot[]>();

    public void ChangeDetail(ItemType type, Template<Node>? model, Action? callback, bool isImmediate)
    {
        if (!Car.IsPlayer())
            return;

        // A missing model or slot is sorted out first, because the branches below index
        // Slots[type] directly.
        if (model is null || !Slots.ContainsKey(type))
            ChangeEmptyDetail(callback, isImmediate);
        else if (type == ItemType.Wheels)
            ChangWheels(model, callback, isImmediate);
        else if (isImmediate)
            Swap(type, Slots[type][0].Place, model);
        else if (type == ItemType.Trunk)
            ChangeAnimation(type, model, new Vector3(0, 1, -1), ChangeDistance, ChangeAngle, callback);
        else
            ChangeAnimation(
                type,
                model,
                type == ItemType.Fender ? Vector3.UnitZ : Vector3.UnitY,
                ChangeDistance,
                -ChangeAngle,
                callback
            );
    }

    /// <summary>
    /// Stands in for the motion when there is nothing to move, so the caller still gets its
    /// callback, at once or after half a second.
    /// </summary>
    public void ChangeEmptyDetail(Action? onChangeAnimationEnd, bool isImmediate)
    {
        if (isImmediate)
            onChangeAnimationEnd?.Invoke();
        else if (onChangeAnimationEnd is not null)
            Tween.Call(this, EmptyChangeTime, onChangeAnimationEnd);
    }

    public void ChangWheels(Template<Node> model, Action? onAllAnimationsEnd, bool isImmediate)
    {
        // Wheel 3 starts at once and wheel 0 last, after 0.25 seconds. The motions are equally
        // long, so wheel 0 also ends last and carries the callback. New values in WheelDelays must
        // keep it the latest.
        foreach (var (i, slot) in Slots[ItemType.Wheels].Index().Reverse())
        {
            if (isImmediate)
                Swap(ItemType.Wheels, slot.Place, model);
            else
                ChangeAnimation(
                        ItemType.Wheels,
                        model,
                        SideOf(i) * Vector3.UnitX,
                        WheelDistances[i],
                        ChangeAngle,
                        i == 0 ? onAllAnimationsEnd : null,
                        i
                    )
                    .After(WheelDelays[i]);
        }
    }

    public void ChangeDetailVFX(ItemType type, int wheelIndex)
    {
        // For wheel 0 the jolt is -1/3 * 2.2, about -0.73 around z, and for wheel 1 the opposite.
        // This runs for each wheel, so a full set raises DetailSnapped once per wheel.
        var jolt = type switch
        {
            ItemType.Wheels => SideOf(wheelIndex) * Vector3.UnitZ / 3,
            ItemType.Trunk => Vector3.UnitX,
            _ => -Vector3.UnitX / 2,
        };
        if (type == ItemType.Wheels)
            Log.Info($"Wheel {wheelIndex} impulse");
        Impulse(jolt, TorqueMultiplier);
        PlayVFX(Slots[type][wheelIndex].Effect, ChangeDetailVFXDuration, ChangeDetailVFXDuration);
        DetailSnapped?.Invoke();
    }

    /// <summary>
    /// Even indexes lie on the negative x side: wheels 0 and 2 give -1, wheels 1 and 3 give 1.
    /// </summary>
    private static int SideOf(int wheel) => wheel % 2 == 0 ? -1 : 1;

    private Tween ChangeAnimation(
        ItemType detail,
        Template<Node> model,
        Vector3 direction,
        float distance,
        float angle,
        Action? onChangeAnimationEnd,
        int wheelIndex = 0
    )
    {
        var place = Slots[detail][wheelIndex].Place;
        var slot = place.Slot;
        return new Sequence(this)
            .Then(slot.TweenLocalPosition(place.Home + direction * distance, OutShare * ChangeTime))
            .With(slot.TweenTurn(new(angle, 0, 0), OutShare * ChangeTime).Eased(Ease.InOutSine))
            .Then(slot.TweenLocalPosition(place.Home, BackShare * ChangeTime))
            .With(slot.TweenTurn(default, OutShare * ChangeTime).Eased(Ease.InSine))
            .Then(() =>
            {
                // Swap comes before the effects, so whoever listens to DetailSnapped finds the new
                // model in place.
                Swap(detail, place, model);
                ChangeDetailVFX(detail, wheelIndex);
            })
            .Then(
                slot.TweenLocalPosition(place.Home - direction * Overshoot, SettleShare * ChangeTime)
                    .Eased(Ease.OutSine)
            )
            .Then(slot.TweenLocalPosition(place.Home, SettleShare * ChangeTime))
            .Eased(Ease.InOutSine)
            .OnEnd(() => onChangeAnimationEnd?.Invoke());
    }

    private void Swap(ItemType type, ModelPlace place, Template<Node> model)
    {
        Log.Info($"Change {type}");
        place.Take(model.Make(place.Slot));
        // The new model's views must join the flash list, and those that are gone must leave it.
        UpdateDetailsList();
    }
}
