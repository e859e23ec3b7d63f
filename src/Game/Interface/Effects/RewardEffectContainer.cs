/*
 * Plays rewards with a pool of effects and dims the screen behind them. EnableRewardEffect takes
 * an idle effect or makes one, starts it and fades the ground in; when the effect ends,
 * OnCompleted puts it back, sends off the flying icons and fades the ground out. The ground's
 * active state doubles as Showing, and ShowAll waits on it to play a row one by one. Both fades
 * share a single routine, so a new one replaces the old.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>Shows the player what he got.</summary>
public abstract class RewardEffectBase : Component
{
    /// <summary>True from the start of a reward until the screen is light again.</summary>
    public abstract bool Showing { get; }
    public abstract void EnableRewardEffect(double amount, RewardType rewardType);
    public abstract void EnableRewardEffect(double amount, string rewardType);

    /// <summary>One after another; those with an amount of 0 are left out.</summary>
    public abstract void EnableMultipleEffects((double Amount, string Reward)[] effects);

    /// <summary>Shows only the icons that fly.</summary>
    public abstract void SimpleMoneyEffect(CurrencyTypes rewardType);

    /// <summary>Called once, after the next row of rewards.</summary>
    public abstract void SetOnCompleteCallback(Action onComplete);
}

/// <summary>The rewards of the main screen, over a dark ground. A tap on it, or Escape, ends the one that came last.</summary>
public sealed class RewardEffectContainer : RewardEffectBase
{
    private const float Dark = 0.5f;
    private const float Near = 0.01f;
    private const float FadeSpeed = 4;
    /// <summary>
    /// Holds idle effects only: one is taken out while it plays and comes back in OnCompleted.
    /// </summary>
    private readonly Queue<RewardEffect> _textMoneyEffects = new();
    private RewardEffect? _currMoneyEffect;
    private Routine? _bgRoutine;
    private Action? _onComplete;

    public required Template<RewardEffect> RewardEffect { get; init; }
    public required Image BlackBackground { get; init; }
    public required FlyingMoneyEffectHolder FlyingMoney { get; init; }

    public override bool Showing => BlackBackground.Node.Active;

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        // The ground's node must carry a Button, or this fails at creation.
        BlackBackground.Node.Get<Button>()!.Clicked.Add(EndLast);
        BlackBackground.Node.Active = false;
    }

    public void EndLast() => _currMoneyEffect?.Complete();

    public override void EnableRewardEffect(double amount, RewardType rewardType) =>
        EnableRewardEffect(amount, rewardType.ToString().ToLowerInvariant());

    public override void EnableRewardEffect(double amount, string rewardType)
    {
        if (!_textMoneyEffects.TryDequeue(out var effect))
        {
            // The listener is added only when an effect is made and stays with it through reuse.
            effect = RewardEffect.Make(Node);
            effect.SetEffectCompletedCallBack(OnCompleted);
        }
        _currMoneyEffect = effect;
        effect.PlayGetRewardEffect(amount, rewardType);
        Fade(Dark);
    }

    public override void EnableMultipleEffects((double Amount, string Reward)[] effects) => Run(ShowAll(effects));

    public override void SimpleMoneyEffect(CurrencyTypes rewardType)
    {
        if (FlyingMoney.IsSupported(rewardType))
            FlyingMoney.EnableRewardEffect(rewardType);
    }

    /// <summary>
    /// Only ShowAll calls it, so a single reward leaves it waiting for the next row.
    /// </summary>
    public override void SetOnCompleteCallback(Action onComplete) => _onComplete = onComplete;

    private IEnumerator ShowAll((double Amount, string Reward)[] effects)
    {
        foreach (var (amount, reward) in effects)
        {
            // Left out before anything is shown, so a row of zeros, or an empty one, goes straight
            // to the callback.
            if (amount <= 0)
                continue;
            EnableRewardEffect(amount, reward);
            // Showing is already true here, because Fade activates the ground at once and not in
            // its routine.
            while (Showing)
                yield return null;
        }
        // Cleared before the call, so that a callback which sets another one for the next row
        // doesn't have it wiped.
        var done = _onComplete;
        _onComplete = null;
        done?.Invoke();
    }

    private void OnCompleted(RewardEffect effect)
    {
        if (_currMoneyEffect == effect)
            _currMoneyEffect = null; // a second tap must not end it twice
        _textMoneyEffects.Enqueue(effect);
        SimpleMoneyEffect(effect.CurrentRewardType);
        Fade(0);
    }

    private void Fade(float to)
    {
        // Two fades at once would pull the alpha in opposite directions.
        _bgRoutine?.Stop();
        if (to > 0)
            BlackBackground.Node.Active = true;
        _bgRoutine = Run(FadeBackground(to));
    }

    private IEnumerator FadeBackground(float to)
    {
        // At a speed of 4, the way from 0 to 0.5 takes about 0.125 seconds. The loop ends within
        // 0.01 of the goal; only a fade to 0 then switches the ground off, which ends Showing.
        while (MathF.Abs(BlackBackground.Colour.A - to) > Near)
        {
            BlackBackground.Colour = BlackBackground.Colour with
            {
                A = Maths.Towards(BlackBackground.Colour.A, to, FadeSpeed * Clock.Delta),
            };
            yield return null;
        }
        if (to == 0)
            BlackBackground.Node.Active = false;
    }
}
