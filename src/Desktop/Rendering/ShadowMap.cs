namespace Desktop;

/// <summary>
/// Textures of a part of the ground. A close camera has one for all shadows, and neither Standing nor AmbientOcclusion.
/// Clearance: how many metres before itself a wall looks its shadow up, so that it doesn't meet its own edge.
/// </summary>
internal readonly record struct ShadowMap(
    GroundArea Area,
    float Clearance,
    uint Moving,
    uint Standing = 0,
    uint AmbientOcclusion = 0
);
