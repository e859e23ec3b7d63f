/*
 * Chooses and feeds the shaders for a picture. Begin picks the usual shading, gives it and the
 * rare one the same view, light and shadow values, and binds the three shadow textures; For then
 * tells which of the two a material needs, and End unbinds everything. The choice lasts until the
 * next Begin, so ask For only after it.
 */
using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>The shaders that light the world.</summary>
internal sealed class Lighting
{
    private const int StandingSlot = 4; // of textures: the first ones are the drawing library's
    private const int MovingSlot = 5;
    private const int OcclusionSlot = 6;

    private readonly Shading _common = new(Shaders.Common);
    private readonly Shading _rare = new(Shaders.Rare);
    private Shading? _snowy; // instead of the common one where snow lies
    private Shading _usual;

    public Lighting() => _usual = _common;

    /// <summary>
    /// Begins a picture: until End all is seen from this viewpoint and in its light. Without shadows it has none.
    /// </summary>
    public void Begin(in Viewpoint view, in ShadowMap? shadows)
    {
        // The snowy shading is built in the first picture with cover and kept from then on.
        _usual = view.Light.Cover.A > 0 ? _snowy ??= new(Shaders.Snowy) : _common;
        var map = shadows ?? default;
        Set(_usual, view, map);
        Set(_rare, view, map);
        // Only the usual shader is enabled here, not the rare one.
        Rlgl.EnableShader(_usual.Id);
        Bind(StandingSlot, map.Standing);
        Bind(MovingSlot, map.Moving);
        Bind(OcclusionSlot, map.AmbientOcclusion);
    }

    public static void End()
    {
        Bind(StandingSlot, 0);
        Bind(MovingSlot, 0);
        Bind(OcclusionSlot, 0);
        // Bind leaves its slot active, so later texture calls would otherwise land in the last
        // one.
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableShader();
    }

    public Shading For(MaterialLook look) =>
        look is MaterialLook.Toy or MaterialLook.Crop or MaterialLook.Fade ? _usual : _rare;

    private static void Set(Shading shading, in Viewpoint view, in ShadowMap map)
    {
        var (light, sun) = (view.Light, view.Sun);
        shading.Set("viewProjection", view.ViewProjection);
        shading.Set("eye", view.Eye);
        shading.Set("time", view.Time);
        shading.Set("floor_", view.Floor);
        shading.Set("sun", sun);
        shading.Set("sunLight", light.SunLight);
        shading.Set("sky", light.Sky);
        shading.Set("ground", light.Ground);
        shading.Set("haze", light.Haze);
        shading.Set("hazeRange", new Vector2(view.Distance + light.HazeFrom, view.Distance + light.HazeTo));
        shading.Set("cover", new Vector4(light.Cover.R, light.Cover.G, light.Cover.B, light.Cover.A));
        shading.Set("lamps", light.Lamps);
        shading.Set("middle", map.Area.Middle);
        // Divided by half the size, distances from the middle run from -1 to 1 across the area:
        // with a half width of 20, 10 to the right gives 0.5.
        shading.Set("right", map.Area.Right / map.Area.Half.X);
        shading.Set("ahead", map.Area.Ahead / map.Area.Half.Y);
        // How far a ray shifts sideways for each unit of height, as in GroundArea.From. A sun of
        // (0.6, 0.8, 0) gives (0.75, 0), so a point 2 up meets the floor 1.5 away.
        shading.Set("slant", new Vector2(sun.X, sun.Z) / sun.Y);
        shading.Set("clearance", map.Clearance);
        shading.Set("hasStanding", map.Standing > 0 ? 1f : 0);
        // Samplers take slot numbers, not texture numbers; these must match what Begin binds.
        shading.Set("standing", StandingSlot);
        shading.Set("moving", MovingSlot);
        shading.Set("ambientOcclusion", OcclusionSlot);
    }

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        if (texture > 0)
            Rlgl.EnableTexture(texture);
        else
            Rlgl.DisableTexture();
    }
}
