namespace Game;

/// <summary>Names the purchases whose revenue is not reported.</summary>
[Unbuilt]
public sealed class PPECoefficientsController : IGetControllers, IBlockedAttributionTokens, IPPECoefficients
{
    public void GetControllers(IGetController getHolder) { }

    public string[] GetBlockedTokens() => [];
}
