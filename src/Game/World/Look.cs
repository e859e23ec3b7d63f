namespace Game;

/// <summary>
/// How a production building looks, from the plot that nobody has bought yet to its best days. The number is the level
/// of its view.
/// </summary>
public enum Look
{
    Plot,
    Patched,
    Painted,
    Proud,
}
