/*
 * Makes amounts float over a thing and recycles the texts that show them. MoneyEffectBase is the
 * contract, which the container fulfils: it gets a template through SetPrefab, then hands each
 * amount to an idle or new TextMoneyEffect. That effect writes the text, counts physics steps,
 * hides its node and calls back, which puts it in the container's queue again.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows over a thing in the town what it has just earned.</summary>
public abstract class MoneyEffectBase : Component
{
    public abstract void EnableMoneyEffect(double amount);
    public abstract void SetEnabledStatus(bool status);
    public abstract void SetPrefab(Template<TextMoneyEffect> effectPrefab);
}

/// <summary>Keeps the floating texts of one thing, as many as it ever showed at once.</summary>
public sealed class TextMoneyEffectContainer : MoneyEffectBase
{
    private readonly Queue<TextMoneyEffect> _textMoneyEffects = [];
    private Template<TextMoneyEffect>? _textMoneyEffectPrefab;
    private TextMoneyEffect? _currMoneyEffect;
    private bool _enabledStatus = true;

    /// <summary>For things that turn.</summary>
    public bool UpdateEffectRotationContinuously { get; init; }

    public override void SetPrefab(Template<TextMoneyEffect> effectPrefab)
    {
        _textMoneyEffectPrefab = effectPrefab;
        // One effect is made ahead, so the first amount finds it waiting.
        _textMoneyEffects.Enqueue(Create(effectPrefab));
    }

    public override void SetEnabledStatus(bool status)
    {
        _enabledStatus = status;
        _currMoneyEffect?.SetEnabledStatus(status);
    }

    public override void EnableMoneyEffect(double amount)
    {
        // While switched off or without a template, the amount is dropped, not kept for later.
        if (!_enabledStatus || _textMoneyEffectPrefab is null) return;
        Node.Active = true;
        // The queue holds only effects that aren't running. Three amounts in quick succession take
        // the one made ahead and create two more, and all three are kept for later use.
        _currMoneyEffect = _textMoneyEffects.TryDequeue(out var idle) ? idle : Create(_textMoneyEffectPrefab);
        _currMoneyEffect.SetEnabledStatus(_enabledStatus);
        _currMoneyEffect.EnableMoneyEffect(amount);
    }

    private TextMoneyEffect Create(Template<TextMoneyEffect> prefab)
    {
        var effect = prefab.Make(Node);
        effect.Node.LocalPosition = Vector3.Zero;
        // The effect queues itself when its time is up; nothing else brings it back.
        effect.SetEffectCompletedCallBack(_textMoneyEffects.Enqueue);
        effect.SetUpdateRotationContinuously(UpdateEffectRotationContinuously);
        return effect;
    }
}

/// <summary>An amount of money that floats for a moment. Its time is that of the physics.</summary>
public sealed class TextMoneyEffect : Component
{
    /// <summary>
    /// Compared with the sum of Clock.Step, so with steps of 0.02 a run takes about 75 of them.
    /// </summary>
    private const float CountDown = 1.5f;
    private Action<TextMoneyEffect>? _onEffectCompleted;
    private float _timer;
    private bool _canTick, _turns;

    public required Label MoneyText { get; init; }
    public CityAudioSource? CityAudioSource { get; init; }

    /// <summary>
    /// Adds to the callbacks already there. Registering the same enqueue twice would put one effect
    /// in the queue twice, so Create does it once per effect.
    /// </summary>
    public void SetEffectCompletedCallBack(Action<TextMoneyEffect> callback) => _onEffectCompleted += callback;
    public void SetEnabledStatus(bool status) => MoneyText.Enabled = status;
    public void SetUpdateRotationContinuously(bool updateRot) => _turns = updateRot;

    public void EnableMoneyEffect(double amount)
    {
        (_timer, Node.Active) = (0, false);
        // Written while the node is off; it goes on again once text and rotation are set.
        MoneyText.Text = amount >= 100 ? Utils.ShortString(amount) : Utils.ShortStringWithDot(amount);
        FacePlayer();
        (Node.Active, _canTick) = (true, true);
        if (CityAudioSource is { } source) AudioController.CallTriggerAt("CashGain", source);
    }

    protected override void OnFrame()
    {
        if (_turns) FacePlayer();
    }

    protected override void OnFixed()
    {
        if (!_canTick) return;
        _timer += Clock.Step;
        if (_timer < CountDown) return;
        (_canTick, _timer, Node.Active) = (false, 0, false);
        // Comes last because the callback makes this effect available again, and a reset after it
        // could cut off a new run.
        _onEffectCompleted?.Invoke(this);
    }

    /// <summary>Upright, with its back to where the camera looks.</summary>
    private void FacePlayer()
    {
        if (Camera.Main is not { } camera) return;
        // Dropping the height keeps the text upright. If nothing is left of the direction, the old
        // rotation stays.
        var ahead = camera.Node.Forward with { Y = 0 };
        if (ahead != default) Node.Rotation = Maths.Look(-ahead, Vector3.UnitY);
    }
}
