namespace Game;

/// <summary>One line of a lesson's script.</summary>
public interface ICommand
{
    void StartCommand();
    void Tick();
}
