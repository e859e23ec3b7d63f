/*
 * Shows one driver's speech bubble. ShowEffect picks a banter and passes it to Say, which also
 * takes finished words; Say slides the bubble in, leaves it to be read and hides it. Once
 * SetSpeaker has been called, OnLate keeps the tail turned towards the speaker's truck.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>What one of the two drivers says when a battle begins, or after it.</summary>
public sealed class DialogEffectTxt : Component
{
    public const int PlayerBanters = 5;

    private const float MoveTime = 1;
    private const float ReadingTime = 1.5f;
    private const float PopTime = 0.25f;
    private const float PopFrom = 0.6f;
    private const float TailRoom = 60; // from the bubble's corners

    private Sequence? _tween;
    private Node? _speaker;
    private Camera? _eye;

    public required bool IsPlayer { get; init; }
    public required Label EffectTxt { get; init; }

    /// <summary>Hangs from the middle of its upper edge.</summary>
    public required Rect Tail { get; init; }

    /// <summary>Offsets of its rectangle.</summary>
    public required Vector2 StartPosition { get; init; }
    public required Vector2 EndPos { get; init; }

    public void Init() => Node.Active = false;

    /// <summary>Its tail follows whoever speaks.</summary>
    public void SetSpeaker(Node speaker, Camera eye)
    {
        _speaker = speaker;
        _eye = eye;
    }

    protected override void OnLate()
    {
        // Nothing to point at before SetSpeaker, or once the truck or the camera is gone.
        if (!_speaker.Exists() || !_eye.Exists())
            return;
        var bubble = (Rect)Node;
        // Keeps the tail off the corners: a bubble 400 wide leaves 140 to each side, so a speaker
        // at 300 puts it at 140. The bubble must be at least 120 wide, as Math.Clamp throws when
        // its limits cross.
        float room = bubble.Width / 2 - TailRoom,
            x = bubble.ToLocal(_eye.ToScreen(_speaker.Position)).X;
        Tail.Offset = Tail.Offset with { X = Math.Clamp(x, -room, room) };
    }

    public void ShowEffect(float value, bool isExtra) => Say(LocalizationController.Localize(Key((int)value, isExtra)));

    public void Say(string words)
    {
        var bubble = (Rect)Node;
        // Otherwise the last step of the earlier sequence would hide the new words too soon.
        _tween?.Kill();
        EffectTxt.Text = words;
        bubble.Offset = StartPosition;
        bubble.LocalScale = new(PopFrom);
        bubble.Active = true;
        _tween = new Sequence(this)
            .Then(Tween.To(this, () => bubble.Offset, offset => bubble.Offset = offset, EndPos, MoveTime))
            .With(bubble.TweenScale(Vector3.One, PopTime).Eased(Ease.OutBack))
            .Then(ReadingTime)
            .Then(() => bubble.Active = false);
    }

    private string Key(int number, bool isExtra)
    {
        // A player's line is drawn at random and ignores both arguments. For a boss, number 3
        // gives BossBanter_3, unless it is an extra one.
        if (IsPlayer)
            return $"PlayerBanter_{Dice.Int(1, PlayerBanters + 1)}";
        return isExtra ? "BossBanter_extra" : $"BossBanter_{number}";
    }
}
