/*
 * Moves a car's cargo, tools and harvested goods by tween sequences, shakes its body and throws up
 * ground at its wheels. The cargo list holds the stack from bottom to top; Add and Take change it
 * at once, while the sequences bring the views to their places afterwards. Every unit aboard hangs
 * in a pooled CargoAnimator that remembers its resting place, and Fall works out those places anew
 * when a unit has left. Tools travel in Carry and goods in HarvestEgg, both on the parent node of
 * an animator. For the wheels, PlayVFX picks the effect, SetWheelEmit keeps it going and OnFrame
 * emits it.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// What a car does with its body, its load and its tools. Nothing here changes the game's state; whoever begins a
/// movement is told when it has ended.
/// </summary>
public sealed class CarAnimations : Component
{
    /// <summary>
    /// Resting places that shift by no more than this cause no fall.
    /// </summary>
    private const float LeastFall = 0.01f;
    /// <summary>
    /// The wheel ray starts this far above the wheel and is twice as long, so it reaches equally
    /// far below.
    /// </summary>
    private const float RayHeight = 10;
    private readonly List<BaseResourceView> _cargoList = [];
    /// <summary>
    /// A holder whose node is inactive counts as free and is used again by Add.
    /// </summary>
    private readonly List<CargoAnimator> _cargoAnimatorPool = [];
    private Vector3 _loadingImpulse;
    private Routine? _idle;
    private Sequence? _eggSequence;
    /// <summary>
    /// Set only while goods are away from their place; calling it brings them home and clears it.
    /// </summary>
    private Action? _putEggBack;
    private VFXType _wheelVFXType;
    private WheelVFX? _currentVFX;
    private bool _isWheelsCasting;

    /// <summary>One unit stands on the other, all of one height.</summary>
    public required Node CargoTrunk { get; init; }
    public required float CargoHeight { get; init; }

    /// <summary>
    /// How a unit hops: the clips "prepare", "jump" and "ground", the triggers "load", "unload", "fall" and "ground".
    /// </summary>
    public required StateMachine CargoMachine { get; init; }

    /// <summary>Feels what is thrown onto it.</summary>
    public required SpringBody Body { get; init; }
    public AttachmentPoint[] AttachmentPoints { get; init; } = [];

    /// <summary>Carries a tool between shelf and car; takes "install" and "uninstall".</summary>
    public StatePlayer? AttachmentAnimator { get; init; }

    /// <summary>Carries goods from the field into a tool; takes "start".</summary>
    public StatePlayer? EggAnimator { get; init; }

    /// <summary>Shown while there is no cargo.</summary>
    public Node? Cover { get; init; }
    public Node? RepairEffects { get; init; }
    public Node? EndRepairEffects { get; init; }
    public WheelVFX? WheatVFX { get; init; }
    public WheelVFX? PuddleVFX { get; init; }
    public AnimWheel[] Wheels { get; init; } = [];

    /// <summary>Ground on which wheels throw things up.</summary>
    public int GroundVFXMask { get; init; }

    public float InstallImpulseStrength { get; init; } = 1.4f;
    public float UninstallImpulseStrength { get; init; } = 1.1f;
    public float LoadImpulseStrength { get; init; } = 1.5f;

    /// <summary>0: down, 1: back.</summary>
    public float LoadImpulseDownBackBlend { get; init; } = 0.15f;
    public float FallSpeed { get; init; } = 4;
    public (float Strength, float Every, float Spread) GarageIdle { get; init; } = (0.25f, 1.6f, 0.5f);
    public (float Strength, float Every, float Spread) BrokenIdle { get; init; } = (0.6f, 0.5f, 0.2f);
    public IReadOnlyList<BaseResourceView> Cargo => _cargoList;

    /// <summary>A tool is on its way between shelf and car.</summary>
    public bool IsFitting { get; private set; }

    /// <summary>At once, as when a saved game is restored.</summary>
    public void LoadCargoImmediately(BaseResourceView cargo, Action? endCallback)
    {
        // A unit that is already aboard is left alone, and endCallback is not called for it.
        if (IsAboard(cargo))
            return;
        // Add has already appended the unit, so its own place is the last index, not the count.
        Add(cargo).Node.LocalPosition = RestOf(_cargoList.Count - 1);
        endCallback?.Invoke();
    }

    /// <summary>
    /// Hops from where it lies; what is already aboard feels it land. With a booster it hops faster, but takes as long.
    /// </summary>
    public void LoadCargo(BaseResourceView cargo, Action? endCallback, float mod, Action? audioCallback)
    {
        if (IsAboard(cargo))
            return;
        // The pose is read before Add puts the unit into a holder, and is then given to the
        // holder, so that the hop starts where the unit lay.
        var at = cargo.Node.Position;
        var turn = cargo.Node.Rotation;
        var size = cargo.Node.LocalScale;
        var holder = Add(cargo);
        var root = holder.Node;
        root.Position = at;
        root.Rotation = turn;
        root.LocalScale = size;
        holder.Animator.Speed = mod;
        holder.Animator.Set("load");
        // Length gives the clips' own seconds, undivided by mod. That is why the clip runs faster
        // while the way through the air takes the same time.
        float jump = Length("jump");
        // Move, turn and scale run side by side for the length of "jump". With 0.4 seconds of
        // "jump" and 0.2 of "ground", the sound and the shock come at 0.4 and endCallback at 0.6.
        holder.Play(
            new Sequence(holder)
                .Then(root.TweenLocalPosition(holder.RestPosition, jump).Eased(Ease.Linear))
                .With(root.TweenTurn(Vector3.Zero, jump))
                .With(root.TweenScale(Vector3.One, jump))
                .Then(() =>
                {
                    audioCallback?.Invoke();
                    BounceCargo(cargo);
                })
                .Then(Length("ground"))
                .Then(() => endCallback?.Invoke())
        );
    }

    /// <summary>The last unit of that kind hops to a place; what lay on it settles.</summary>
    public void UnloadCargo(ResourceData resourceData, Node? to, Action? endCallback, float mod, Action? audioCallback)
    {
        // The order of the tests matters: without a target Take is not reached, so the unit stays
        // aboard. In either case endCallback still runs, so a waiting caller can go on.
        if (to is null || Take(resourceData) is not { } holder)
        {
            endCallback?.Invoke();
            return;
        }
        holder.Animator.Speed = mod;
        holder.Animator.Set("unload");
        // Take has shortened the list already, but the units above come down only once "prepare"
        // is over and this one leaves. The holder is freed after endCallback, so during that call
        // the unit has not yet been given up.
        holder.Play(
            new Sequence(holder)
                .Then(Length("prepare"))
                .Then(Fall)
                .Then(holder.Node.TweenTo(to, Length("jump")).Eased(Ease.Linear))
                .Then(() => audioCallback?.Invoke())
                .Then(Length("ground"))
                .Then(() =>
                {
                    endCallback?.Invoke();
                    holder.Free();
                })
        );
    }

    /// <summary>The last unit of that kind goes back to its pool.</summary>
    public void UnloadCargoInstant(ResourceData resourceData)
    {
        // With no unit of that kind aboard nothing changes; otherwise the rest of the stack falls
        // without waiting for a hop.
        if (Take(resourceData) is not { } holder)
            return;
        holder.Free();
        Fall();
    }

    /// <summary>From its shelf onto its place on the car.</summary>
    public void InstallAttachment(BaseAttachmentView? attachment, Action? endCallback)
    {
        // A missing tool is logged, yet endCallback runs so that the caller's work does not hang.
        if (attachment is null)
        {
            Log.Error("Car attachment is NULL");
            endCallback?.Invoke();
            return;
        }
        // The car is pushed when the tool arrives. AttachmentPoints must have a point of the
        // tool's type, since First throws when there is none.
        Carry(
            attachment,
            AttachmentPoints.First(point => point.Type == attachment.AttachmentType).Point,
            "install",
            () => Body.Push(-Vector3.UnitZ * InstallImpulseStrength),
            null,
            endCallback
        );
    }

    /// <summary>Back to a place on the shelf.</summary>
    public void UnistallAttachment(Node place, BaseAttachmentView? attachment, Action? endCallback)
    {
        if (attachment is null)
        {
            Log.Error("AttachmentView is NULL");
            endCallback?.Invoke();
            return;
        }
        // Here the push comes as the tool leaves the car, not when it reaches the shelf.
        Carry(
            attachment,
            place,
            "uninstall",
            null,
            () => Body.Push(-Vector3.UnitZ * UninstallImpulseStrength),
            endCallback
        );
    }

    /// <summary>Takes goods into the tool and leaves what held them as it was. Milk waits for its cow.</summary>
    public void HarvestEgg(
        HarvestKitAttachmentView? attachment,
        Node? egg,
        float duration,
        Action? endCallback,
        ResourceType resourceType
    )
    {
        // If the goods, the animator or an entry point in the tool is missing, nothing starts, a
        // harvest under way goes on, and endCallback is not called.
        if (egg is null || EggAnimator is not { } animator || attachment?.GetClosestInPoint(egg.Position) is not { } to)
            return;
        // The old sequence is stopped and its goods put back before the new pose is noted. If it
        // is the same node, its place in mid-air would otherwise be remembered as its home.
        _eggSequence?.Kill();
        _putEggBack?.Invoke();
        var parent = egg.Parent;
        var at = egg.LocalPosition;
        var turn = egg.LocalRotation;
        var size = egg.LocalScale;
        _putEggBack = () =>
        {
            // Cleared first, so that the goods are put back only once.
            _putEggBack = null;
            egg.Put(parent, Keep.Nothing);
            egg.LocalPosition = at;
            egg.LocalRotation = turn;
            egg.LocalScale = size;
        };
        float Clip(string name) => animator.Machine.Clip(name)!.Seconds;
        // Without a lead-in the clips are scaled to fill duration: clips of 0.5, 2 and 0.5 seconds
        // with a duration of 1.5 give speed 2, so they last 0.25 + 1 + 0.25 = 1.5 seconds.
        // ResType4 first waits for half of duration.
        float leadIn = resourceType == ResourceType.ResType4 ? duration * 0.5f : 0,
            speed = (leadIn + Clip("start") + Clip("work") + Clip("end")) / duration;
        animator.Speed = speed;
        var driver = animator.Node.Parent!;
        // The driver takes the goods' pose only after the lead-in, as they may have moved by then,
        // and before they are hung under the animator, so they do not jump. At the end they go
        // home before endCallback, which may thus begin the next harvest.
        _eggSequence = new Sequence(this)
            .Then(leadIn)
            .Then(() =>
            {
                driver.Position = egg.Position;
                driver.Rotation = egg.Rotation;
                driver.LocalScale = size;
                egg.Put(animator.Node, Keep.Nothing);
                animator.Set("start");
            })
            .Then(Clip("start") / speed)
            .Then(driver.TweenTo(to, Clip("work") / speed))
            .Then(Clip("end") / speed)
            .Then(() =>
            {
                _putEggBack?.Invoke();
                endCallback?.Invoke();
            });
        _eggSequence.Play();
    }

    /// <summary>A wheel has come onto ground that flies up.</summary>
    public void PlayVFX(Collider ground)
    {
        // Ground without a VFXTrigger, or of the type already noted, leaves the running effect
        // untouched.
        if (ground.Node.Get<VFXTrigger>() is not { } trigger || trigger.Type == _wheelVFXType)
            return;
        _currentVFX?.StopEmit();
        _wheelVFXType = trigger.Type;
        // A type without an effect of its own keeps the one chosen before; a chosen effect that is
        // null switches emission off.
        _currentVFX = trigger.Type switch
        {
            VFXType.Puddle => PuddleVFX,
            VFXType.Wheat => WheatVFX,
            _ => _currentVFX,
        };
    }

    /// <summary>A wheel is still on ground that flies up.</summary>
    public void SetWheelEmit() => _isWheelsCasting = true;

    public void StartGarageIdle()
    {
        RepairEffects?.Active = false;
        Shake(GarageIdle);
    }

    public void EndGarageIdle()
    {
        // RepairEffects is hidden here too, and EndRepairEffects is shown instead.
        _idle?.Stop();
        RepairEffects?.Active = false;
        EndRepairEffects?.Active = true;
        EndRepairEffects?.Children[0].Get<Particles>()?.Play(); // it may be there from the last time
    }

    public void StartBrokenIdle()
    {
        RepairEffects?.Active = true;
        Shake(BrokenIdle);
    }

    public void EndBrokenIdle()
    {
        _idle?.Stop();
        RepairEffects?.Active = false;
    }

    protected override void OnCreated()
    {
        // Computed once. The defaults, strength 1.5 and blend 0.15, give 1.5 * 0.85 = 1.275
        // downwards and 1.5 * 0.15 = 0.225 backwards. Clamping keeps a blend outside 0 to 1 from
        // turning either part round.
        float back = Math.Clamp(LoadImpulseDownBackBlend, 0, 1);
        _loadingImpulse = LoadImpulseStrength * ((1 - back) * -Vector3.UnitY - back * Vector3.UnitZ);
    }

    /// <summary>
    /// Each physics step clears the flag, so SetWheelEmit has to be called again while a wheel
    /// stays on such ground; otherwise OnFrame stops the effect.
    /// </summary>
    protected override void OnFixed() => _isWheelsCasting = false;

    protected override void OnFrame()
    {
        if (_currentVFX is not { } effect)
            return;
        if (!_isWheelsCasting)
        {
            effect.StopEmit();
            return;
        }
        // The flag tells only that some wheel is on such ground, so each is tested with its own
        // ray. The index is passed on, so the effect must count wheels in the order of Wheels.
        for (int i = 0; i < Wheels.Length; i++)
        {
            if (
                Physics.Cast(
                    new(Wheels[i].Holder.Position + Vector3.UnitY * RayHeight, -Vector3.UnitY),
                    2 * RayHeight,
                    GroundVFXMask,
                    out _
                )
            )
                effect.EmitVFX(i);
        }
    }

    private bool IsAboard(BaseResourceView cargo)
    {
        if (!_cargoList.Contains(cargo))
            return false;
        Log.Info("Cargo already in cargoList");
        return true;
    }

    private CargoAnimator Add(BaseResourceView cargo)
    {
        _cargoList.Add(cargo);
        Cover?.Active = false;
        // The pool grows only when no holder is free. HolderOf relies on the nesting built here:
        // the holder's node, then "Hop", then the unit.
        var holder = _cargoAnimatorPool.Find(static free => !free.Node.Active);
        if (holder is null)
        {
            var root = new Node("Cargo", CargoTrunk);
            holder = root.Add(
                new CargoAnimator { Animator = new Node("Hop", root).Add(new StatePlayer { Machine = CargoMachine }) }
            );
            _cargoAnimatorPool.Add(holder);
        }
        holder.Hold(cargo, RestOf(_cargoList.Count - 1));
        return holder;
    }

    private CargoAnimator? Take(ResourceData resourceData)
    {
        // The search runs from the top down: in a stack of wheat, egg, wheat, asking for wheat
        // takes index 2 and leaves index 0. If none matches, null is returned and the list stays
        // as it was.
        int place = _cargoList.Count - 1;
        while (place >= 0 && _cargoList[place].Data != resourceData)
            place--;
        if (place < 0)
            return null;
        var cargo = _cargoList[place];
        _cargoList.RemoveAt(place);
        Cover?.Active = _cargoList.Count == 0;
        return HolderOf(cargo);
    }

    /// <summary>What is left comes down to where it belongs now.</summary>
    private void Fall()
    {
        // Units below the gap keep their place, so their distance is 0 and they do not drop. With
        // a height of 0.5 and a speed of 4, those above fall 0.5 in 0.125 seconds.
        for (int i = 0; i < _cargoList.Count; i++)
        {
            if (HolderOf(_cargoList[i]) is not { } holder)
                continue;
            var rest = RestOf(i);
            float far = Vector3.Distance(holder.RestPosition, rest);
            // Stored before Drop, which takes its target from RestPosition.
            holder.RestPosition = rest;
            if (far > LeastFall)
                Drop(holder, far / FallSpeed);
        }
    }

    private static void Drop(CargoAnimator holder, float seconds)
    {
        holder.Animator.Set("fall");
        holder.Play(
            new Sequence(holder)
                .Then(holder.Node.TweenLocalPosition(holder.RestPosition, seconds).Eased(Ease.InCubic))
                .Then(() => holder.Animator.Set("ground"))
        );
    }

    private void BounceCargo(BaseResourceView except)
    {
        Body.Push(_loadingImpulse);
        foreach (var other in _cargoList)
        {
            // The unit that has just landed is left out, as its own "ground" clip is still to
            // come.
            if (other != except)
                other.Bounce();
        }
    }

    /// <summary>
    /// Needs AttachmentAnimator, whose node must have a parent: that parent travels to the target
    /// while the animator plays on the node below it. Three clips must exist for each way, as
    /// "install_start", "install" and "install_end".
    /// </summary>
    private void Carry(BaseAttachmentView tool, Node to, string how, Action? arrived, Action? left, Action? end)
    {
        var hand = AttachmentAnimator!.Node;
        var driver = hand.Parent!;
        // The driver takes the tool's pose before the tool is hung in the hand, so the tool does
        // not jump at the start.
        driver.Position = tool.Node.Position;
        driver.Rotation = tool.Node.Rotation;
        tool.Node.Put(hand, Keep.Nothing);
        IsFitting = true;
        AttachmentAnimator.Set(how);
        float Length(string clip) => AttachmentAnimator.Machine.Clip(clip)!.Seconds;
        new Sequence(tool)
            .Then(Length(how + "_start"))
            .Then(() => left?.Invoke())
            .Then(driver.TweenTo(to, Length(how)))
            .Then(() => arrived?.Invoke())
            .Then(Length(how + "_end"))
            .Then(() =>
            {
                tool.Node.Put(to, Keep.Nothing);
                // Cleared before the callback, so that whoever is told finds the tool fitted and
                // may begin the next movement.
                IsFitting = false;
                end?.Invoke();
            })
            .Play();
    }

    private void Shake((float Strength, float Every, float Spread) how)
    {
        // Only one shaking may run at a time, so the former one is stopped first.
        _idle?.Stop();
        _idle = Run(Shakes());

        IEnumerator Shakes()
        {
            // Drawn once and used for every round: GarageIdle, 1.6 with a spread of 0.5, settles
            // on one pause between 1.1 and 2.1 seconds.
            object pause = Wait.Seconds(how.Every + Dice.Float(-how.Spread, how.Spread));
            while (true)
            {
                Body.Push(
                    new(
                        Dice.Float(-how.Strength, how.Strength),
                        0.5f * Dice.Float(-how.Strength, how.Strength),
                        Dice.Float(-how.Strength, how.Strength)
                    )
                );
                yield return pause;
            }
        }
    }

    /// <summary>
    /// Null when the unit does not hang two levels below a CargoAnimator; Fall passes over such
    /// units.
    /// </summary>
    private static CargoAnimator? HolderOf(BaseResourceView cargo) => cargo.Node.Parent?.Parent?.Get<CargoAnimator>();

    /// <summary>
    /// The lowest unit, place 0, lies at the trunk's origin; with a height of 0.5, place 3 lies at
    /// 1.5.
    /// </summary>
    private Vector3 RestOf(int place) => new(0, CargoHeight * place, 0);

    private float Length(string clip) => CargoMachine.Clip(clip)!.Seconds;
}
