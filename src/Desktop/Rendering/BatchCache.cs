/*
 * Finds the batch for a model, material and three flags, or makes and stores it on first request.
 * All five belong to the key because a batch is built with them, so things that differ in one flag
 * never share a draw call.
 */
using Engine;
using Material = Engine.Material;

namespace Desktop;

/// <summary>Batches with their room on the graphics card, kept from picture to picture.</summary>
internal sealed class BatchCache
{
    private readonly Dictionary<(Model, Material, bool Casts, bool Receives, bool Stands), Batch> _batches = [];

    public Batch Get(Model model, MeshView view) =>
        Get(model, view.Material, view.CastsShadow, view.ReceivesShadow, view.Stands);

    public Batch Get(Model model, Material material, bool castsShadow, bool receivesShadow, bool stands) =>
        _batches.TryGetValue((model, material, castsShadow, receivesShadow, stands), out var batch)
            ? batch
            : _batches[(model, material, castsShadow, receivesShadow, stands)] = new(
                model,
                material,
                castsShadow,
                receivesShadow,
                stands
            );

    public void DropAllBut(HashSet<Model> used)
    {
        // The array is a snapshot, as the loop removes entries.
        foreach (var (key, batch) in _batches.Where(entry => !used.Contains(entry.Value.Model)).ToArray())
        {
            // Must come before the entry goes, while its buffer can still be reached.
            batch.Unload();
            _batches.Remove(key);
        }
    }
}
