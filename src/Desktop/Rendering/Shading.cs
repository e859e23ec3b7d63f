/*
 * Loads a program from its two sources, throws if the graphics card refuses it, and passes values
 * to it by name. Each Set overload finds the name's location through Place, which remembers it for
 * later calls.
 */
using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>A program on the graphics card and its numbers.</summary>
internal sealed class Shading
{
    private readonly Shader _shader;
    private readonly Dictionary<string, int> _places = [];

    public Shading(ShaderSource source)
    {
        _shader = Raylib.LoadShaderFromMemory(source.Points, source.Pixels);
        if (!Raylib.IsShaderValid(_shader) || _shader.Id == Rlgl.GetShaderIdDefault()) // the library's own takes the place of a refused one
            throw OpenGl.Refuses("a shader");
    }

    public Shader Shader => _shader;
    public uint Id => _shader.Id;

    public void Set(string name, Matrix4x4 value) =>
        Raylib.SetShaderValueMatrix(_shader, Place(name), Matrix4x4.Transpose(value)); // the library turns it back

    /// <summary>
    /// The argument's type picks the overload and with it the uniform's type, so 1f and 1 are sent
    /// differently.
    /// </summary>
    public void Set(string name, float value) =>
        Raylib.SetShaderValue(_shader, Place(name), value, ShaderUniformDataType.Float);

    public void Set(string name, int value) =>
        Raylib.SetShaderValue(_shader, Place(name), value, ShaderUniformDataType.Int);

    public void Set(string name, Vector2 value) =>
        Raylib.SetShaderValue(_shader, Place(name), value, ShaderUniformDataType.Vec2);

    public void Set(string name, Vector3 value) =>
        Raylib.SetShaderValue(_shader, Place(name), value, ShaderUniformDataType.Vec3);

    public void Set(string name, Vector4 value) =>
        Raylib.SetShaderValue(_shader, Place(name), value, ShaderUniformDataType.Vec4);

    /// <summary>
    /// Goes out as a Vector3, so only R, G and B reach the program.
    /// </summary>
    public void Set(string name, Colour value) => Set(name, new Vector3(value.R, value.G, value.B));

    /// <summary>
    /// Asks the library once per name. A name the program lacks yields -1, which is remembered like
    /// any other place.
    /// </summary>
    private int Place(string name) =>
        _places.TryGetValue(name, out int place) ? place : _places[name] = Raylib.GetShaderLocation(_shader, name);
}
