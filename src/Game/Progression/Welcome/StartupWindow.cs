using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// How a slot of the start-up queue shows its window. A close callback can't do it: that also runs when the window is
/// replaced, and what it opened would be closed again at once.
/// </summary>
public static class StartupWindow
{
    private const int MostOffers = 2;
    private static int Offers;

    static StartupWindow() => Host.Fresh(BeginPass);

    /// <summary>The queue runs from its first slot on.</summary>
    public static void BeginPass() => Offers = 0;

    /// <summary>Shows a window that sells something: a third offer waits for a later start.</summary>
    public static void ShowOffer(PanelBase? window, Action next, Action? open = null)
    {
        if (window is not null)
            Offers++;
        Show(Offers > MostOffers ? null : window, next, open);
    }

    /// <summary>
    /// Opens the window, by its own <paramref name="open"/> if it has one, and goes on exactly once: at once if it
    /// doesn't open, else in the first frame after its closing in which the screen is free.
    /// </summary>
    public static void Show(PanelBase? window, Action next, Action? open = null)
    {
        if (window is not null)
            (open ?? window.Activate)();
        if (window is not null && ViewHolder.Contains(window))
            CompositionRoot.Coroutiner!.Run(GoOnLater(next));
        else
            next();
    }

    private static IEnumerator GoOnLater(Action next)
    {
        while (!ViewHolder.IsScreenFree)
            yield return null;
        do yield return null;
        while (!ViewHolder.IsScreenFree);
        next();
    }
}
