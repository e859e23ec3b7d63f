/*
 * Sorts the instances of standing meshes that cast shadows into batches, for one part of the
 * ground. Gather empties the batches it filled last time, fills them anew mesh by mesh, and
 * uploads them once all instances are in. It returns the same list at each call, so a result holds
 * only until the next one. UsedModels reads that list too, and thus tells of the latest call.
 */
using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace Desktop;

/// <summary>Finds what stands and may cast a shadow on a part of the ground.</summary>
internal sealed class StandingCasters(ModelCache models)
{
    private static readonly Matrix4x4[] Itself = [Matrix4x4.Identity];

    private readonly BatchCache _batches = new(); // of their own: their shadows are drawn over several pictures
    private readonly List<Batch> _filled = [];

    public IEnumerable<Model> UsedModels => _filled.Select(batch => batch.Model);

    /// <summary>Changes when something that stands comes or goes.</summary>
    public static int Sum(ImmutableArray<MeshView> views)
    {
        // Adds up identity hashes, so the order of the views makes no difference.
        int sum = 0;
        foreach (var view in views)
        {
            if (view.Stands)
                sum += RuntimeHelpers.GetHashCode(view);
        }
        return sum;
    }

    public void DropAllBut(HashSet<Model> used) => _batches.DropAllBut(used);

    public List<Batch> Gather(in Viewpoint view, ImmutableArray<MeshView> meshes, in GroundArea ground)
    {
        foreach (var batch in _filled)
            batch.Clear();
        _filled.Clear();
        foreach (var mesh in meshes)
        {
            if (mesh.Stands && mesh.CastsShadow && Stage.Of(mesh.Node) == view.Stage)
                Gather(mesh, ground, view.Eye);
        }
        foreach (var batch in _filled)
            batch.Upload();
        return _filled;
    }

    private void Gather(MeshView view, in GroundArea ground, Vector3 eye)
    {
        var model = models.Get(view.Mesh);
        var near = BatchOf(model);
        if (near.IsTransparent)
            return;
        var far = view.Mesh.Far is { } lean ? BatchOf(models.Get(lean)) : near;
        var pose = view.Node.World;
        foreach (var place in view.Instances ?? Itself)
        {
            var at = place * pose;
            float radius = RenderQueue.Radius(model, at),
                distance = Vector3.Distance(at.Translation, eye);
            // The added length keeps things that stand outside the area but whose shadows may
            // reach into it.
            if (
                RenderQueue.IsTooSmall(radius, distance)
                || !ground.Touches(Vector3.Transform(model.Middle, at), radius + Shadows.Longest)
            )
                continue;
            // With a FarBelow of 0.02, a thing 50 m from the eye takes the far shape if its radius
            // is below 1.
            var batch = radius < view.Mesh.FarBelow * distance ? far : near;
            // Listed with its first instance, so a batch that several meshes share is listed once.
            if (batch.Instances.Count == 0)
                _filled.Add(batch);
            batch.Instances.Add(new(at, view.Tint, view.Values));
        }

        Batch BatchOf(Model shape) => _batches.Get(shape, view.Material, true, true, true);
    }
}
