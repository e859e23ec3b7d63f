/*
 * Goes through the mesh views that AllBelow yields, clears both shadow flags on each and logs how
 * many had them set.
 */
using Engine;

namespace Game;

/// <summary>Switches shadows off from here down, for whoever builds a scene.</summary>
public sealed class ShadowDisabler : Component
{
    public void DisableShadowsInHierarchy()
    {
        int cast = 0,
            received = 0;
        foreach (var mesh in Node.AllBelow<MeshView>())
        {
            // Counted before the flags are cleared. A mesh that does both adds to both counts.
            if (mesh.CastsShadow)
                cast++;
            if (mesh.ReceivesShadow)
                received++;
            mesh.CastsShadow = mesh.ReceivesShadow = false;
        }
        Log.Info(
            cast + received == 0
                ? "Shadows not found"
                : $"Shadows disabled ( {cast}, {received} ) on all renderers in hierarchy."
        );
    }
}
