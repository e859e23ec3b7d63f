using Engine;

namespace Game;

internal static class ButtonLists
{
    /// <summary>From now on each of them does this, and nothing else.</summary>
    public static void Rebind(this IEnumerable<Button> buttons, Action? callback)
    {
        foreach (var button in buttons)
        {
            button.Clicked.Clear();
            if (callback is not null)
                button.Clicked.Add(callback);
        }
    }
}
