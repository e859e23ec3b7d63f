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

#pragma warning disable CA1040 // a key needs no members
public interface IInputTutorialBehaviour;
