namespace Game;

/// <summary>
/// Shows how far one growing point has come. Its progress may pass 1 a little in the frame in which it ripens.
/// </summary>
public interface IResourceProgressBehaviour
{
    void OnProgressChanged(float progress, bool isReadyForHarvesting, bool isReadyToGrow);
}
