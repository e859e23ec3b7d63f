namespace Engine;

/// <summary>Sits on a state of a machine; one per player. Found by its class.</summary>
public class StateMark
{
    public Action? Entered { get; set; }
    public Action? Left { get; set; }
}
