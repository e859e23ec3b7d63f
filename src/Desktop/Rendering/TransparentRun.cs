namespace Desktop;

/// <summary>
/// Transparent things that follow one another and are drawn together. Without a Drawable they are some of the patches
/// in the world.
/// </summary>
internal readonly record struct TransparentRun(Drawable? Drawable, int From, int Count);
