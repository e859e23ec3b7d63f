using Engine;

namespace Content;

/// <summary>The layers of the main screen that features put things on, from the back to the front.</summary>
/// <param name="Hud">The groups round the town, which windows hide.</param>
/// <param name="Lifted">Where a lesson lifts a button to, so that it stays while the others hide.</param>
/// <param name="Windows">Ordinary windows.</param>
/// <param name="Front">In front of the windows that hang under the counters.</param>
/// <param name="Pointer">In front of the counters: a lesson's tap panel and hand.</param>
/// <param name="Messages">In front of all but rewards.</param>
public sealed record MainScreen(MainHud Hud, Rect Lifted, Rect Windows, Rect Front, Rect Pointer, Rect Messages);
