/*
 * Accepts the input, tutorial and UI-state calls of its interfaces with empty bodies: a listener
 * given to SubToInput is not stored, and no method reads or changes any state.
 */
namespace Game;

/// <summary>Turns touches into what the player does on the map.</summary>
public sealed class InputController : IGetControllers, IInit, ITick, ITutorialControl, IInputTutorialBehaviour, IInputListener, IInputBehaviour
{
    public void GetControllers(IGetController getHolder) { }
    public void Init() { }
    public void Tick() { }

    public void OnTutorialStarted(TutorialStep stepState) { }
    public void OnTutorialEnded(TutorialStep stepState) { }
    public void SubToInput(Action listener) { }
    public void UnsubFromInput(Action listener) { }
    public void SetUiState(bool state) { }
}
