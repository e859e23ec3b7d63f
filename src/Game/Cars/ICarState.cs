/*
 * One way for a car to behave, with steps for entry, ticks and exit.
 */
namespace Game;

public interface ICarState
{
    void EnterState();
    void ExitState();
    void FixedTick() { }
    void Tick();
}
