using Engine;

namespace Game;

public enum OprderStates
{
    Gathering,
    Load,
    Completed,
}

/// <summary>Shown in one state of an order.</summary>
public sealed record GOByStates(OprderStates State, Node Go);

/// <summary>A button that follows an order; only a load can be pressed.</summary>
public sealed class ButtonWithStates : Component
{
    public required Button Button { get; init; }
    public required IReadOnlyList<GOByStates> GoByStates { get; init; }
    public Signal onClick => Button.Clicked;

    public void SetState(OprderStates state)
    {
        foreach (var (own, go) in GoByStates)
            go.Active = own == state;
        Button.Interactable = state == OprderStates.Load;
    }
}
