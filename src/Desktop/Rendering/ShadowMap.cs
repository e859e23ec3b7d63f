namespace Desktop;

/// <summary>
/// Textures of a part of the ground. A close camera has one for all shadows, and neither Standing nor AmbientOcclusion.
/// </summary>
internal readonly record struct ShadowMap(GroundArea Area, uint Moving, uint Standing = 0, uint AmbientOcclusion = 0);
