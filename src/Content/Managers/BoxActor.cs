/*
 * Moves one loot box through its show. Make builds the nodes and a state machine whose clips call
 * Fall, Shake and Leave with their progress from 0 to 1. Fall and Shake work out numbers only and
 * pass them to Pose, for body and shadow, and to Open, for lids and light. Callbacks fire at set
 * shares of the clips, so whoever listens stays in step with the motion. Stand skips the machine
 * and only opens the box.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>One box on the stage: it falls, rattles until its lid flies open, does so again for each reward, and leaves.</summary>
internal sealed class BoxActor
{
    private const float FallSeconds = 0.7f;
    /// <summary>
    /// A share of the Fall clip, not seconds: the box touches down after 0.35 s and spends the
    /// other half settling.
    /// </summary>
    private const float LandsAt = 0.5f;
    private const float FallHeight = 11;

    // Both rattles are shorter than the lock between two taps: however fast he taps, the player gets on.
    private const float FirstRattle = 0.4f;
    private const float LaterRattle = 0.24f;
    private const float BurstSeconds = 0.6f;
    /// <summary>
    /// Also a share of its clip, and it must come after the burst, which falls at 0.4 of the first
    /// shake and about 0.29 of the later ones.
    /// </summary>
    private const float ShakeEndsAt = 0.85f;
    private const float HideSeconds = 0.3f;
    /// <summary>
    /// The lid's share of opening at which the light comes on. It lies above the 0.12 that the lid
    /// jumps on landing, so no light escapes then.
    /// </summary>
    private const float ShinesFrom = 0.3f;

    private readonly BoxModel _model;
    private readonly Node _body;
    private readonly Node[] _lids;
    private readonly Node _shadow;
    private readonly MeshView _light;

    private BoxActor(BoxModel model, Node parent, Node shadow)
    {
        _model = model;
        _shadow = shadow;
        // Comes before lids and light, which hang from it and so follow its squash and turns.
        _body = Part("Body", parent, model.Body, default);
        _lids = [.. model.Lids.Select(lid => Part("Lid", _body, lid.Mesh, lid.Hinge))];
        _light = BoxStage.Light(new Node("Light", _body) { LocalPosition = new(0, model.Mouth, 0) });
    }

    /// <summary>It stands still, open by that share.</summary>
    public static void Stand(BoxModel model, Node place, float open) =>
        new BoxActor(model, place, new Node("Shadow", place)).Open(open);

    /// <summary>
    /// The box's name serves as node name, as the trigger that starts the fall, and as the holder's
    /// name, so it must match what the caller triggers. The caller's shadow stays outside the root;
    /// Pose merely scales it.
    /// </summary>
    public static AnimatorsHolder Make(BoxModel model, Node stage, Node shadow, Action landed, Action<float> burst)
    {
        var root = new Node(model.Name, stage);
        var actor = new BoxActor(model, root, shadow);
        var events = root.Add(new LootboxAnimatorEventReceiver());
        // Fall runs on into Shake by itself, and SecondNext during the fall gets there early. From
        // Shake or Again the same trigger leads to Again, so each further reward restarts the
        // short rattle. Hide names no state to come from.
        var machine = new StateMachine()
            .State("Above", new Clip("Above", 0, (_, _) => actor.Fall(0)))
            .State(
                "Fall",
                new Clip("Fall", FallSeconds, (_, t) => actor.Fall(t))
                    .At(LandsAt, _ => landed())
                    .At(LandsAt, _ => events.BoxFallEnd()),
                next: "Shake"
            )
            .State("Shake", Shake(FirstRattle, wasOpen: false))
            .State("Again", Shake(LaterRattle, wasOpen: true))
            .State("Hide", new Clip("Hide", HideSeconds, (_, t) => actor.Leave(t)))
            .On(model.Name, "Fall")
            .On(LootboxView.HideTrigger, "Hide")
            .On(LootboxView.SecondNext, "Shake", from: "Fall")
            .On(LootboxView.SecondNext, "Again", from: "Shake")
            .On(LootboxView.SecondNext, "Again", from: "Again");
        return new(model.Name, root.Add(new StatePlayer { Machine = machine }));

        Clip Shake(float rattle, bool wasOpen)
        {
            // The burst lasts 0.6 s after either rattle, so the clip is 1 s long the first time
            // and 0.84 s later. Clips count in shares, hence t * seconds on the way in and rattle
            // / seconds for the moment of the burst.
            float seconds = rattle + BurstSeconds;
            return new Clip("Shake", seconds, (_, t) => actor.Shake(t * seconds, rattle, wasOpen))
                .At(rattle / seconds, _ => burst(model.Mouth))
                .At(rattle / seconds, _ => events.BoxShaking())
                .At(ShakeEndsAt, _ => events.BoxShakeEnd());
        }
    }

    private static Node Part(string name, Node parent, Mesh mesh, Vector3 at)
    {
        var part = new Node(name, parent) { LocalPosition = at };
        part.Add(
            new MeshView
            {
                Mesh = mesh,
                Material = Material.Toy,
                ReceivesShadow = false,
                CastsShadow = false,
            }
        );
        return part;
    }

    /// <summary>From 1 through 0 to rest.</summary>
    private static float Spring(float t, float swings) => MathF.Cos(t * MathF.Tau * swings) * (1 - t) * (1 - t);

    private void Fall(float t)
    {
        // Two phases from one t: fallen goes from 0 to 1 until landing, then settled does.
        // Squaring fallen makes the box speed up as a falling body does: halfway through the fall
        // it is still at 8.25 of 11.
        float fallen = Math.Min(t / LandsAt, 1);
        float settled = Math.Max(0, (t - LandsAt) / (1 - LandsAt));
        // Negative squash stretches the box on its way down, and at touchdown it flips to 0.34,
        // the full start of the spring.
        float squash = t < LandsAt ? -0.2f * fallen : 0.34f * Spring(settled, 1.25f);
        Pose(FallHeight * (1 - fallen * fallen), squash, new(0, -50 * (1 - fallen), 12 * (1 - fallen)));
        Open(0.12f * MathF.Sin(MathF.PI * settled));
    }

    private void Shake(float time, float rattle, bool wasOpen)
    {
        // Time is in seconds here, so the wobble keeps 7.5 swings a second whichever rattle is
        // playing: three swings in the first, 1.8 in the later one.
        if (time < rattle)
        {
            float strain = time / rattle;
            float wobble = MathF.Sin(time * MathF.Tau * 7.5f) * strain;
            Pose(0.08f * MathF.Abs(wobble), 0.22f * strain * strain, new(0, 5 * wobble, 7 * wobble));
            // An open box starts fully open, where the last burst left it, and is shut after 40%
            // of the rattle. From then on that term is negative and the wobble decides.
            Open(Math.Max(wasOpen ? 1 - 2.5f * strain : 0, 0.07f * MathF.Abs(wobble)));
            return;
        }
        float t = (time - rattle) / BurstSeconds;
        // A hop that peaks at 0.6 and is over at 0.45 of the burst; Min keeps the box on the
        // ground afterwards.
        Pose(0.6f * MathF.Sin(MathF.PI * Math.Min(t / 0.45f, 1)), -0.24f * Spring(t, 1.25f), default);
        // The lid is fully open after a tenth of the burst. The second term swings it a little
        // past 1 and dies out, so the clip ends at exactly 1, where the next rattle begins.
        Open(Math.Min(1, 0.4f + 6 * t) + 0.2f * MathF.Sin(t * MathF.Tau * 2) * (1 - t) * (1 - t));
    }

    private void Leave(float t)
    {
        // OutBack run backwards: the box swells a little before it shrinks. The floor keeps the
        // scale from reaching zero or below.
        _body.LocalScale = new(Math.Max(0.001f, Ease.OutBack(1 - t)));
        _body.LocalAngles = new(0, 70 * t * t, 0);
    }

    private void Pose(float height, float squash, Vector3 angles)
    {
        _body.LocalPosition = new(0, height, 0);
        // Positive squash flattens and widens, negative does the reverse. The 0.55 roughly keeps
        // the volume: at 0.34 the box is 0.66 high and 1.19 wide.
        _body.LocalScale = new(1 + 0.55f * squash, 1 - squash, 1 + 0.55f * squash);
        _body.LocalAngles = angles;
        // The higher the box, the smaller its shadow: at 11 it has about 0.23 of its size.
        _shadow.LocalScale = new((1 + 0.5f * squash) / (1 + 0.3f * height));
    }

    private void Open(float share)
    {
        _light.Node.Active = share > ShinesFrom;
        // Starts at 0 just where the light is switched on, so it fades in without a jump; a share
        // of 0.65 gives 0.5. Below the threshold the value is negative, but then the node is off.
        _light.Set("_AlphaMultiplier", (share - ShinesFrom) / (1 - ShinesFrom));
        // Each pose is worked out from the closed one and not from the last, so Open may be called
        // with shares in any order, even a little above 1.
        for (int i = 0; i < _lids.Length; i++)
        {
            var lid = _model.Lids[i];
            _lids[i].LocalAngles = lid.Turn * share;
            _lids[i].LocalPosition = lid.Hinge + lid.Shift * share;
        }
    }
}
