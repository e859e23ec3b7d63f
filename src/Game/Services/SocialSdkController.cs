namespace Game;

/// <summary>Stands where a service for friends would start; there is none.</summary>
public sealed class SocialSdkController : IInit, ISocialSdkController
{
    public void Init() { }
}
