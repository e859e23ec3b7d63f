/*
 * Shows amounts through text effects that are reused from a queue of idle ones. SetPrefab has to
 * come first: it stores the template and queues one effect made ahead. EnableMoneyEffect takes an
 * idle effect, or makes another when the queue is empty, and the effect returns through its
 * completion callback.
 */
using System.Numerics;
using Engine;

namespace Game;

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
        _textMoneyEffects.Enqueue(Create(effectPrefab));
    }

    public override void SetEnabledStatus(bool status)
    {
        _enabledStatus = status;
        _currMoneyEffect?.SetEnabledStatus(status);
    }

    public override void EnableMoneyEffect(double amount)
    {
        if (!_enabledStatus || _textMoneyEffectPrefab is null)
            return;
        Node.Active = true;
        // A running effect is out of the queue, so a second amount within 1.5 seconds gets an
        // effect of its own.
        _currMoneyEffect = _textMoneyEffects.TryDequeue(out var idle) ? idle : Create(_textMoneyEffectPrefab);
        // The status is true by now, but a reused effect may have been switched off during its
        // last run.
        _currMoneyEffect.SetEnabledStatus(_enabledStatus);
        _currMoneyEffect.EnableMoneyEffect(amount);
    }

    private TextMoneyEffect Create(Template<TextMoneyEffect> prefab)
    {
        var effect = prefab.Make(Node);
        effect.Node.LocalPosition = Vector3.Zero;
        effect.SetEffectCompletedCallBack(_textMoneyEffects.Enqueue);
        effect.SetUpdateRotationContinuously(UpdateEffectRotationContinuously);
        return effect;
    }
}
