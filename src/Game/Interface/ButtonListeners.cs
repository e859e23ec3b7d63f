/*
 * Keeps one listener at most on a button's Clicked signal by emptying it before adding the new
 * one.
 */
using Engine;

namespace Game;

internal static class ButtonListeners
{
    /// <summary>Whoever listened before is forgotten.</summary>
    public static void SetOnlyListener(this Button button, Action? listener)
    {
        button.Clicked.Clear();
        if (listener is not null)
            button.Clicked.Add(listener);
    }

    /// <summary>
    /// A null listener leaves every button without one.
    /// </summary>
    public static void SetOnlyListener(this IEnumerable<Button> buttons, Action? listener)
    {
        foreach (var button in buttons)
            button.SetOnlyListener(listener);
    }
}
