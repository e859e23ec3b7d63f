/*
 * Shows a truck's hit points as a number and two fills. SetMaxHealth must come first, as it gives
 * the scale and fills the bar; TakeDamage then moves the red fill at once and lets the orange one
 * follow after a delay. _pending holds that delay and _tween the slide after it.
 */
using Engine;

namespace Game;

/// <summary>A health bar: the red fill is what the truck has, the orange one trails behind it.</summary>
public sealed class FightingHealth : Component
{
    private const float OrangeFillDelay = 0.2f;
    private const float OrangeFillDuration = 0.3f;
    private const string HartSprite = "<sprite=\"hart\" index=0>";

    private float _maxHealth;
    private float _currentHealth;
    private Tween? _pending;
    private Tween? _tween;

    public required Label TotalHealthText { get; init; }
    public required Image HealthRed { get; init; }
    public required Image HealthOrange { get; init; }

    public void SetMaxHealth(float health)
    {
        _maxHealth = health;
        _currentHealth = health;
        UpdateHealthBar();
        CatchUp();
    }

    public void ResetHealth() => SetMaxHealth(_maxHealth);

    /// <summary>Takes the new health, not the loss.</summary>
    public void TakeDamage(float currentHealth)
    {
        // A blow may take more than is left: -5 of 100 shows as 0.
        _currentHealth = Math.Clamp(currentHealth, 0, _maxHealth);
        UpdateHealthBar();
        // A further change within 0.2 seconds restarts the delay, so quick hits end in one slide
        // of the orange fill.
        _pending?.Kill();
        // A bar that is not on show skips the animation and is up to date when it appears.
        if (Node.ActiveInTree)
            _pending = Tween.Call(this, OrangeFillDelay, Trail);
        else
            CatchUp();
    }

    public void UpdateHealthBar()
    {
        // Before SetMaxHealth the maximum is 0, and the check avoids dividing by it.
        HealthRed.Fill = _maxHealth > 0 ? _currentHealth / _maxHealth : 0;
        SetTotalHealth(_currentHealth);
    }

    public void SetTotalHealth(float valueCurrent) =>
        TotalHealthText.Text =
            $"{HartSprite} {Utils.ShortStringAfter1K(valueCurrent, default)}/{Utils.ShortStringAfter1K(_maxHealth, default)}";

    private void Trail()
    {
        _tween?.Kill();
        // The target is the red fill at this moment, not at the time of the hit.
        _tween = Tween.To(
            this,
            () => HealthOrange.Fill,
            fill => HealthOrange.Fill = fill,
            HealthRed.Fill,
            OrangeFillDuration
        );
    }

    private void CatchUp()
    {
        // Both must stop, or a late Trail or a running slide would move the orange fill again.
        _pending?.Kill();
        _tween?.Kill();
        HealthOrange.Fill = HealthRed.Fill;
    }
}
