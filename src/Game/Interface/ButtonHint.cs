using Engine;

namespace Game;

/// <summary>What the <see cref="HintBubble"/> tells about the button beside it.</summary>
public sealed class ButtonHint : Component
{
    /// <summary>The text's key: shown while the pointer rests there.</summary>
    public string Name { get; init; } = "";

    /// <summary>What stands for {0} in that text.</summary>
    public Func<object>? Value { get; set; }

    /// <summary>The text's key: the answer to a click while it is locked.</summary>
    public string Locked { get; init; } = "";

    /// <summary>Stands between the button and the middle of the screen: the bubble leaves it free.</summary>
    public Rect? Companion { get; set; }

    /// <summary>Is shown while it is locked. Without one, a button that can't be pressed counts as locked.</summary>
    public Node? Lock { get; init; }

    public string Says => LocalizationController.Localize(Name, Value?.Invoke() ?? "");

    public bool IsLocked =>
        Locked != "" && (Lock?.Active ?? Node.Get<Button>() is { Interactable: false } or { Enabled: false });
}
