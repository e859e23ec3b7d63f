/*
 * Shows and hides a manager's figure by switching its node, and puts off hiding until the leaving
 * clip has played. HideWithAnimation sets the state, then CheckForDisappearState and
 * HideAtEndOfClip take turns until the player reports it, after which a last timer calls Hide. The
 * pending timer of that chain is kept in _hiding, so a running one means that he is leaving.
 */
using Engine;

namespace Game;

/// <summary>How a manager's figure comes and goes. Shown, it arrives by itself.</summary>
public sealed class ManagerAnimations : Component
{
    private const string Disappear = "disappear";
    private const float CheckInterval = 0.05f;
    private const int MaxChecks = 5;
    private const float EmojiSoonest = 0.5f;
    private const float EmojiLatest = 5;

    private int _currentCheckCount;
    private Tween? _hiding;
    private Tween? _emoji;

    public required StatePlayer Anim { get; init; }
    public required Particles EmojiVFX { get; init; }

    public void Show()
    {
        // Hide also kills the pending timer, which would otherwise switch the node off soon after
        // it was shown.
        if (_hiding is { Running: true })
            Hide(); // so that he arrives anew
        Anim.Node.Active = true;
    }

    public void Hide()
    {
        _hiding?.Kill();
        _emoji?.Kill();
        Anim.Node.Active = false;
    }

    /// <summary>Lets the figure beam after a while of its own, so that not all beam together.</summary>
    public void EnableVFX(bool enable)
    {
        if (!enable)
            return;
        EmojiVFX.Stop();
        _emoji?.Kill();
        _emoji = After(Dice.Float(EmojiSoonest, EmojiLatest), EmojiVFX.Play);
    }

    public void ShowWithoutAnimation() => Anim.Set("idle");

    public void HideWithAnimation()
    {
        // A second call while he is leaving would restart the clip and the count of checks.
        if (!Anim.Node.Active || _hiding is { Running: true })
            return;
        Anim.Set(Disappear);
        _currentCheckCount = 0;
        CheckForDisappearState();
    }

    private void CheckForDisappearState()
    {
        // Five checks 0.05 seconds apart give the player about a quarter of a second to enter the
        // state; then the figure is hidden without the clip.
        if (_currentCheckCount >= MaxChecks)
        {
            Log.Warning("Animation 'disappear' was not detected after 5 attempts. Forcing object deactivation.");
            Hide();
            return;
        }
        _currentCheckCount++;
        _hiding = After(CheckInterval, HideAtEndOfClip);
    }

    private void HideAtEndOfClip()
    {
        // Waits for the rest of the clip only: 2 seconds long, a quarter played, at speed 1.5
        // leaves 2 * 0.75 / 1.5 = 1 second.
        if (Anim.State == Disappear)
            _hiding = After(Anim.Seconds * (1 - Anim.Progress) / Anim.Speed, Hide);
        else
            CheckForDisappearState();
    }

    private Tween After(float seconds, Action action) => Tween.Call(this, seconds, action).InRealTime();
}
