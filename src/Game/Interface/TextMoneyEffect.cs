/*
 * Shows an amount for 1.5 seconds, then hides its node and tells its listeners. EnableMoneyEffect
 * starts a run: it resets the timer, writes the text, turns to the camera and sets _canTick.
 * OnFixed adds up the time and ends the run, while OnFrame only keeps the text facing the camera
 * if _turns is set.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>An amount of money that floats for a moment. Its time is that of the physics.</summary>
public sealed class TextMoneyEffect : Component
{
    private const float CountDown = 1.5f;
    private Action<TextMoneyEffect>? _onEffectCompleted;
    private float _timer;
    private bool _canTick;
    private bool _turns;

    public required Label MoneyText { get; init; }
    public CityAudioSource? CityAudioSource { get; init; }

    public void SetEffectCompletedCallBack(Action<TextMoneyEffect> callback) => _onEffectCompleted += callback;

    public void SetEnabledStatus(bool status) => MoneyText.Enabled = status;

    public void SetUpdateRotationContinuously(bool updateRot) => _turns = updateRot;

    public void EnableMoneyEffect(double amount)
    {
        _timer = 0;
        // Off while text and rotation are set, so that a run begins with a fresh activation even
        // if the node was still on.
        Node.Active = false;
        MoneyText.Text = amount >= 100 ? Utils.ShortString(amount) : Utils.ShortStringWithDot(amount);
        FacePlayer();
        Node.Active = true;
        _canTick = true;
        if (CityAudioSource is { } source)
            AudioController.CallTriggerAt("CashGain", source);
    }

    protected override void OnFrame()
    {
        if (_turns)
            FacePlayer();
    }

    protected override void OnFixed()
    {
        if (!_canTick)
            return;
        _timer += Clock.Step;
        if (_timer < CountDown)
            return;
        // All state is reset before the callback, since a listener may start this effect again at
        // once.
        _canTick = false;
        _timer = 0;
        Node.Active = false;
        _onEffectCompleted?.Invoke(this);
    }

    /// <summary>Upright, with its back to where the camera looks.</summary>
    private void FacePlayer()
    {
        if (Camera.Main is not { } camera)
            return;
        // Only the horizontal direction counts. A camera looking straight down leaves none, and
        // the rotation then stays as it was.
        var ahead = camera.Node.Forward with { Y = 0 };
        if (ahead != default)
            Node.Rotation = Maths.Look(-ahead, Vector3.UnitY);
    }
}
