namespace Game;

/// <summary>Tells the wheels of a car without a view that it is backing.</summary>
public interface IReversing
{
    bool IsMovingBackwards { get; }
}
