namespace Game;

/// <summary>As a tap on the building.</summary>
public sealed class OpenFactoryWindowCommand(Action finished, IFactoryController factories, string factoryId)
    : SingleActionCommand(finished, () => factories.OnFactoryClicked(factoryId));
