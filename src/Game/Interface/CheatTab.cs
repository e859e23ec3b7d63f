/*
 * Describes debug switches as plain data: a tab holds items, and each kind of item carries a name,
 * colour and shortcut together with the callbacks for its control. Nothing here draws or calls
 * them; whoever shows a tab reads the properties and invokes the delegates.
 */
using Engine;

namespace Game;

/// <summary>A page of switches that a feature offers to its developers.</summary>
public sealed record CheatTab(string TabName, CheatItem[] CheatItems);

/// <summary>F13 means no key.</summary>
public abstract class CheatItem(string name, Colour color, string shortcut = "F13")
{
    protected static Colour Black { get; } = new(0, 0, 0);
    public string Name => name;
    public Colour Color => color;
    public string Shortcut => shortcut;
}

public sealed class ToggleCheatItem(
    string name,
    Action<bool> onValueChanged,
    Colour color,
    bool initState,
    string shortcut = "F13"
) : CheatItem(name, color, shortcut)
{
    public Action<bool> OnValueChanged => onValueChanged;
    public bool InitState => initState;
}

public sealed class ButtonCheatItem(
    string name,
    Action onClick,
    Colour color,
    bool deleteOnClick = false,
    string shortcut = "F13"
) : CheatItem(name, color, shortcut)
{
    public Action OnClick => onClick;
    public bool DeleteOnClick => deleteOnClick;
}

public sealed class InputFieldCheatItem(
    string name,
    Action<string> onValueAccepted,
    Colour color,
    string shortcut = "F13"
) : CheatItem(name, color, shortcut)
{
    public Action<string> OnValueAccepted => onValueAccepted;
}

/// <summary>
/// The flow is reversed here: the subscriber is handed a function that takes text, and can keep it
/// to push new values later.
/// </summary>
public sealed class LabelCheatItem(string name, Action<Action<string>> onValueChangedSubscriber)
    : CheatItem(name, Black)
{
    public Action<Action<string>> OnValueChangedSubscriber => onValueChangedSubscriber;
}

public sealed class SelectorCheatItem(string name, string[] options, Action<string> onValueChanged, string startValue)
    : CheatItem(name, Black)
{
    public string[] Options => options;
    public Action<string> OnValueChanged => onValueChanged;
    /// <summary>
    /// For options A, B, C a start value of B gives 1. An unknown value gives -1 from IndexOf,
    /// which is raised to 0, as it is for an empty array.
    /// </summary>
    public int StartIndex { get; } = Math.Max(Array.IndexOf(options, startValue), 0);
}
