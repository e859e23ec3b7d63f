/*
 * Shows the talk as a stack of bubbles, one slot for each anchor, with slot 0 the newest.
 * Initialize must run first, since it sizes the slots and makes the pools. SetNext then picks a
 * side, fills a pooled bubble and pushes the others one slot up. After that TickOpacity, called
 * each frame, brings in the newest bubble and fades out the one in the last slot on a shared
 * timer.
 */
using Engine;

namespace Game;

/// <summary>Talk of the guides: bubbles over one another, the newest below. A tap anywhere goes on.</summary>
public sealed class TutorialDialogueWindow : PanelBase
{
    private const int MadeInAdvance = 2;

    private readonly Dictionary<string, ObjectPool<TutorialCharView>> _charPools = [];
    private ObjectPool<DialogueBubble> _leftBubblePool = null!;
    private ObjectPool<DialogueBubble> _rightBubblePool = null!;
    private DialogueBubble?[] _bubbles = [];
    private Action? _onSelfClicked;
    private float _opacityTimer;

    public required Node DialogueHolder { get; init; }
    public required Template<DialogueBubble> Left { get; init; }
    public required Template<DialogueBubble> Right { get; init; }

    /// <summary>The bubble that reaches the last one fades away there.</summary>
    public required Rect[] AnchorsBottomToTop { get; init; }
    public required Button SkipButton { get; init; }
    public required IReadOnlyDictionary<string, Template<TutorialCharView>> CharAnimSprites { get; init; }

    /// <summary>Seconds.</summary>
    public float TimeToFade { get; private set; }

    /// <summary>By slot, the newest first.</summary>
    public IReadOnlyList<DialogueBubble?> Bubbles => _bubbles;

    public override void Initialize()
    {
        base.Initialize();
        _bubbles = new DialogueBubble?[AnchorsBottomToTop.Length];
        SkipButton.Clicked.Add(() => _onSelfClicked?.Invoke());
        _rightBubblePool = new(Right, DialogueHolder, MadeInAdvance);
        _leftBubblePool = new(Left, DialogueHolder, MadeInAdvance);
        foreach (var anchor in AnchorsBottomToTop)
            anchor.Active = false;
    }

    /// <summary>So long for the bubble, and as long again for its text.</summary>
    public void SetTimeToFade(float seconds) => TimeToFade = 2 * seconds;

    public void SetOnSelfClickedCallback(Action callback) => _onSelfClicked = callback;

    public void SetNext(TutorialBubbleData data)
    {
        bool isLeft = true;
        if (_bubbles[0] is { } previous)
        {
            bool isSameSpeaker = previous.CharId == data.CharSpriteID;
            // The same speaker stays on the same side and another one changes it: after a left
            // bubble, equal speakers give left and different ones right. The first bubble of a
            // talk is on the left.
            isLeft = previous.IsLeft == isSameSpeaker;
            // Only the newest of several bubbles by one speaker keeps the portrait.
            if (isSameSpeaker)
                previous.SetSprite(null, data.CharSpriteID);
            previous.EnableTyping(false);
        }
        var bubble = (isLeft ? _leftBubblePool : _rightBubblePool).GetItem();
        bubble.SetText(data.TextId);
        bubble.Node.Active = true;
        bubble.SetSprite(null, data.CharSpriteID); // its old portrait may be the one that the pool hands out
        bubble.SetSprite(GetAnimatedSpriteObject(data.CharSpriteID), data.CharSpriteID);
        bubble.SetOpacity(0, conseq: false);
        Push(bubble);
        _opacityTimer = TimeToFade;
    }

    /// <summary>None for somebody without a portrait.</summary>
    public TutorialCharView? GetAnimatedSpriteObject(string charId)
    {
        if (!CharAnimSprites.TryGetValue(charId, out var template))
            return null;
        // Pools are made when a speaker first appears, so portraits that are never used cost
        // nothing.
        if (!_charPools.TryGetValue(charId, out var pool))
            _charPools[charId] = pool = new(template, DialogueHolder, MadeInAdvance);
        return pool.GetItem();
    }

    public void ClearDialogue()
    {
        foreach (var bubble in _bubbles)
            bubble?.HideBubble();
        // With the slots empty, the next talk starts on the left again.
        Array.Clear(_bubbles);
        _opacityTimer = 0;
    }

    public void TickOpacity()
    {
        _opacityTimer = Math.Max(_opacityTimer, 0) - Clock.Delta;
        // Runs from 1 down to 0. At 0.5 the new bubble's surface is whole and its text begins to
        // appear, while the last bubble only now begins to fade, as SetOpacity doubles and clamps
        // the value.
        float rest = _opacityTimer / TimeToFade;
        SetLastOpacity(rest);
        SetFirstOpacity(1 - rest);
    }

    public void SetLastOpacity(float opacity) => _bubbles[^1]?.SetOpacity(opacity, conseq: false);

    public void SetFirstOpacity(float opacity) => _bubbles[0]?.SetOpacity(opacity, conseq: true);

    public void FadeAll(float progress)
    {
        // The last slot is left out, because it has its own fade and SetToFadeAll has already made
        // it invisible.
        for (int slot = 0; slot < _bubbles.Length - 1; slot++)
            _bubbles[slot]?.SetOpacity(progress, conseq: false);
    }

    private void Push(DialogueBubble bubble)
    {
        // Hidden before the shift, which overwrites its slot and with it the only reference kept
        // here.
        _bubbles[^1]?.HideBubble();
        // Goes from the top down, so each bubble is copied before its slot is overwritten.
        for (int slot = _bubbles.Length - 1; slot > 0; slot--)
        {
            _bubbles[slot] = _bubbles[slot - 1];
            // Completes a bubble whose appearance was cut short by a quick tap.
            _bubbles[slot]?.SetOpacity(1, conseq: false);
        }
        _bubbles[0] = bubble;
        for (int slot = 0; slot < _bubbles.Length; slot++)
            _bubbles[slot]?.SetAnchorPosition(AnchorsBottomToTop[slot].Offset);
    }
}
