namespace Game;

/// <summary>What the service that plays videos knows this game and its kinds of video by.</summary>
public sealed record AdSdkKeys(string MainKey, IReadOnlyList<AdSdkKeys.SdkKeyInfo> Keys)
{
    public const string Path = "AdSdkKeys";

    public enum Platform
    {
        Android,
        iOS,
    }

    public string? GetKey(string name, Platform platform) =>
        Keys.FirstOrDefault(key => key.Name == name && key.Platform == platform)?.Value;

    public sealed record SdkKeyInfo(string Name, Platform Platform, string Value);
}
