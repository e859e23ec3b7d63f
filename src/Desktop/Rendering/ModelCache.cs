using Mesh = Engine.Mesh;

namespace Desktop;

/// <summary>The models on the graphics card, each put there when it is first seen.</summary>
internal sealed class ModelCache
{
    private readonly Dictionary<Mesh, Model> _models = new(ReferenceEqualityComparer.Instance);

    public Model Get(Mesh mesh) => _models.TryGetValue(mesh, out var model) ? model : _models[mesh] = new(mesh);

    /// <summary>The models of these meshes, and of what takes their place far away.</summary>
    public IEnumerable<Model> Of(IEnumerable<Mesh> meshes)
    {
        foreach (var nearest in meshes)
        {
            for (var mesh = nearest; mesh is not null; mesh = mesh.Far)
            {
                if (_models.TryGetValue(mesh, out var model))
                    yield return model;
            }
        }
    }

    public void DropAllBut(HashSet<Model> used)
    {
        foreach (var (mesh, model) in _models.Where(entry => !used.Contains(entry.Value)).ToArray())
        {
            model.Unload();
            _models.Remove(mesh);
        }
    }
}
