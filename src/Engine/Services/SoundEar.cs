namespace Engine;

/// <summary>Where the player listens.</summary>
public sealed class SoundEar : Component;
