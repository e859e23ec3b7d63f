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

    private const int VendorName = 0x1F00;
    private const int RendererName = 0x1F01;
    private const int VersionName = 0x1F02;
    private static readonly string[] Processors = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    /// <summary>True if the processor draws, and no graphics card.</summary>
    public static bool IsSoftware =>
        Processors.Any(name => Text(RendererName).Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whoever has to be asked for a better one.</summary>
    public static string Driver => $"{Text(VendorName)}, {Text(RendererName)}, OpenGL {Text(VersionName)}";

    public static Refusal Refuses(string what) =>
        new($"The driver of the graphics card refuses {what} of the game. A newer one may take it. It is: {Driver}");

    public static bool Has(string name) => Library != 0 && NativeLibrary.TryGetExport(Library, "glad_gl" + name, out _);

    public static unsafe nint Call(string name) => *(nint*)NativeLibrary.GetExport(Library, "glad_gl" + name);

    private static unsafe string Text(int name) =>
        Has("GetString") && Call("GetString") is not 0 and var tell
            ? Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)tell)(name)) ?? ""
            : "";
}
