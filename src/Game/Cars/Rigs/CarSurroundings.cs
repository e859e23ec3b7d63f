namespace Game.Rigs;

public enum CarSurroundingsStateType
{
    Default,
    Trampoline,
    Water,
    Dirt,
    Ice,
}

public sealed record CarSurroundingsState(CarSurroundingsStateType StateType)
{
    public static CarSurroundingsState DefaultState { get; } = new(CarSurroundingsStateType.Default);
}

/// <summary>What the off-road car drives on. The scene says when that changes.</summary>
public sealed class CarSurroundings
{
    public CarSurroundingsState State { get; set; } = CarSurroundingsState.DefaultState;
}
