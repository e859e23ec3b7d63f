/*
 * Lets other code bar taps on the town, or hear of taps, without depending on InputController
 * itself.
 */
namespace Game;

public interface IInputBehaviour
{
    void SetUiState(bool state);
}

public interface IInputListener
{
    void SubToInput(Action listener);
    void UnsubFromInput(Action listener);
}

/// <summary>A key needs no members.</summary>
public interface IInputTutorialBehaviour;
