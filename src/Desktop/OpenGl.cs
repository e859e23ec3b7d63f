using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Calls of the graphics card that the drawing library has no words for. It keeps their addresses once a window is
/// open, but some of its builds keep them to themselves.
/// </summary>
internal static class OpenGl
{
    private static readonly nint Library = NativeLibrary.TryLoad(
        "raylib",
        typeof(Raylib).Assembly,
        null,
        out nint library
    )
        ? library
        : 0;

    public static bool Has(string name) => Library != 0 && NativeLibrary.TryGetExport(Library, "glad_gl" + name, out _);

    public static unsafe nint Call(string name) => *(nint*)NativeLibrary.GetExport(Library, "glad_gl" + name);
}
