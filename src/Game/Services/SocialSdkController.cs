namespace Game;

/// <summary>Stands where a service for friends would start; there is none.</summary>
[Unbuilt]
public sealed class SocialSdkController : IInit, ISocialSdkController
{
    public void Init() { }
}
