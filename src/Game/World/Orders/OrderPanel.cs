using Engine;

namespace Game;

/// <summary>One order in the list of the orders window.</summary>
public class OrderPanel : Component;
