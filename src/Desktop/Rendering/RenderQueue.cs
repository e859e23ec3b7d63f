/*
 * Turns the meshes, canvases and particles shown on one viewpoint's stage into ordered draw work
 * for the renderer. Gather comes first: it culls against the view, puts opaque instances into
 * their batches and notes transparent things with their distance. Sort then merges what fits into
 * shared geometry and leaves the result in Opaque and Transparent. Upload follows for each
 * transparent run just before that run is drawn, because its range refers to the sorted items.
 * Gather empties what it fills, so it may run twice before one Sort, but the lists hold good only
 * until the next round.
 */
using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Material = Engine.Material;

namespace Desktop;

/// <summary>Decides what of a stage is drawn, what of it together, and in which order.</summary>
internal sealed class RenderQueue
{
    private const float SmallestSeen = 0.0014f; // of its distance: blades of grass at the far end
    private const float ShadowReach = 6; // metres: the shadow of what moves may be seen before it is

    private readonly ModelCache _models;
    private readonly BatchCache _batches = new();
    private readonly List<Batch> _filled = []; // all opaque ones that have instances in this picture
    private readonly List<Batch> _movable = []; // those that are drawn together
    private readonly List<TransparentItem> _transparentItems = [];
    private readonly DynamicBatch _dynamicBatch = new();
    private readonly StaticBatch _standing = new(castsShadow: true);
    private readonly StaticBatch _ground = new(castsShadow: false);
    private readonly List<BatchSlice> _slices = [];
    private readonly List<Particle> _particles = [];
    /// <summary>
    /// Refilled by each Gather. The normals have length one, so a dot product with a point gives a
    /// distance that can be compared with a radius.
    /// </summary>
    private readonly Vector4[] _frustum = new Vector4[4];
    private readonly Comparison<Particle> _farFirst;
    private int _usedSlices;
    private int _pictures;
    private Vector3 _eye;

    public RenderQueue(ModelCache models)
    {
        _models = models;
        // Reads _eye when it compares, not when it is made, so one delegate serves all viewpoints.
        // Squared distances give the same order without a root.
        _farFirst = (a, b) => Vector3.DistanceSquared(b.At, _eye).CompareTo(Vector3.DistanceSquared(a.At, _eye));
    }

    /// <summary>Small things first: what they hide of the ground needs no light.</summary>
    public List<Drawable> Opaque { get; } = [];

    /// <summary>Far to near.</summary>
    public List<TransparentRun> Transparent { get; } = [];

    /// <summary>Interfaces and flat particles that stand in the world.</summary>
    public List<Patch> Patches { get; } = [];
    /// <summary>
    /// Counts opaque instances only, merged ones included; it is set by Sort, not by Gather.
    /// </summary>
    public int Instances { get; private set; }
    public IEnumerable<Model> UsedModels => _filled.Select(batch => batch.Model);

    /// <summary>
    /// Takes the longest of the three axes, so that a stretched model stays inside its sphere:
    /// radius 0.5 with axes of length 1, 3 and 1 gives 1.5.
    /// </summary>
    public static float Radius(Model model, in Matrix4x4 pose) =>
        model.Radius * Math.Max(pose.Up().Length(), Math.Max(pose.Right().Length(), pose.Forward().Length()));

    /// <summary>
    /// At distance 100 the limit is 0.14, so a radius of 0.1 is left out and 0.2 is kept.
    /// Multiplying instead of dividing keeps distance zero harmless.
    /// </summary>
    public static bool IsTooSmall(float radius, float distance) => radius < SmallestSeen * distance;

    public void DropAllBut(HashSet<Model> used)
    {
        _batches.DropAllBut(used);
        _dynamicBatch.Forget();
        _standing.Unload();
        _ground.Unload();
    }

    /// <summary>Finds everything on the viewpoint's stage that can be seen.</summary>
    public void Gather(in Viewpoint view, ImmutableArray<MeshView> meshes)
    {
        foreach (var batch in _filled)
            batch.Clear();
        _filled.Clear();
        _transparentItems.Clear();
        Patches.Clear();
        // The eye and the frustum must be set before the loops below, which measure and cull by
        // them.
        _eye = view.Eye;
        Projection.Frustum(view.ViewProjection, _frustum);
        foreach (var mesh in meshes)
        {
            if (Stage.Of(mesh.Node) == view.Stage)
                Gather(mesh, mesh.Node.Drawn(view.Blend));
        }
        foreach (var canvas in Scenes.Shown<Canvas>())
        {
            if (canvas.InWorld && Stage.Of(canvas.Node) == view.Stage)
                Gather(canvas, view.Blend);
        }
        foreach (var particles in Scenes.Shown<Particles>())
        {
            if (Stage.Of(particles.Node) == view.Stage)
                Gather(particles, view);
        }
    }

    /// <summary>Puts small things together, brings all into their order, and sends them to the graphics card.</summary>
    public void Sort()
    {
        _dynamicBatch.Clear();
        Opaque.Clear();
        Transparent.Clear();
        // Slices handed out for the previous picture are taken back here, after the lists that
        // held them were emptied.
        _usedSlices = 0;
        SortOpaque();
        SortTransparent();
        // Sent once, after both passes, since opaque and transparent models share this one batch.
        _dynamicBatch.Upload();
    }

    /// <summary>Several runs may use the same batch, so it is filled just before it is drawn.</summary>
    public void Upload(in TransparentRun run)
    {
        // Patches have no drawable, and a merged slice was already sent by Sort; only a plain
        // batch still needs its instances.
        if (run.Drawable is not Batch batch)
            return;
        batch.Instances.Clear();
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(_transparentItems).Slice(run.From, run.Count))
            batch.Instances.Add(item.Instance);
        batch.Upload();
    }

    private void Gather(MeshView view, in Matrix4x4 pose)
    {
        var model = _models.Get(view.Mesh);
        // Looked up at the first instance that needs them, then kept for the other instances of
        // this view.
        Batch? near = null,
            far = null;
        if (view.Instances is null)
            Place(pose);
        else
            foreach (var place in view.Instances)
                Place(place * pose);

        void Place(in Matrix4x4 at)
        {
            float radius = Radius(model, at),
                distance = Vector3.Distance(at.Translation, _eye);
            if (IsTooSmall(radius, distance))
                return;
            // What doesn't stand gets 6 more on its radius, so a thing of radius 1 is kept until
            // it is 7 outside a side.
            if (!IsInFrustum(Vector3.Transform(model.Middle, at), radius + (view.Stands ? 0 : ShadowReach)))
                return;
            // The lean mesh takes over once the radius falls below its share of the distance: with
            // FarBelow 0.01, a radius of 0.5 changes beyond 50. Instances of one view can
            // therefore end up in two batches.
            var batch =
                view.Mesh.Far is { } lean && radius < view.Mesh.FarBelow * distance
                    ? far ??= _batches.Get(_models.Get(lean), view)
                    : near ??= _batches.Get(model, view);
            var instance = new Instance(at, view.Tint, view.Values);
            if (batch.IsTransparent)
            {
                // Not added to the batch yet: its instances may have to be split into several runs
                // once everything is ordered by distance.
                _transparentItems.Add(new(Vector3.DistanceSquared(at.Translation, _eye), batch, instance));
                return;
            }
            // Must be asked before the instance is added; this is how a batch enters the list just
            // once.
            if (batch.Instances.Count == 0)
                _filled.Add(batch);
            batch.Instances.Add(instance);
            // A negative determinant turns the winding of the triangles round. One such instance
            // marks the whole batch, which the renderer then draws without back-face culling.
            batch.IsMirrored |= at.GetDeterminant() < 0;
        }
    }

    /// <summary>
    /// Only the four sides are tested, not near or far. A sphere of radius 2 is dropped when its
    /// middle lies 3 outside a side and kept at 1 outside; near a corner, one that is out of sight
    /// may still pass.
    /// </summary>
    private bool IsInFrustum(Vector3 middle, float radius)
    {
        foreach (var side in _frustum)
        {
            if (Vector4.Dot(side, new(middle, 1)) < -radius)
                return false;
        }
        return true;
    }

    private void Gather(Canvas canvas, float blend)
    {
        if (Vector3.Dot(canvas.Node.Forward, canvas.Node.Position - _eye) < 0)
            return; // from behind its writing would be mirrored
        int from = Patches.Count;
        Ui.Paint(canvas, blend, Patches);
        // The item holds a range in Patches, so that list must keep its order from here on. A
        // canvas that painted nothing adds no item.
        if (Patches.Count > from)
            _transparentItems.Add(new(Vector3.DistanceSquared(canvas.Node.Position, _eye), from, Patches.Count - from));
    }

    private void Gather(Particles particles, in Viewpoint view)
    {
        _particles.Clear();
        particles.Fill(_particles, view.Blend);
        if (particles.Look.Mesh is { } mesh)
            GatherSolid(_batches.Get(_models.Get(mesh), Material.Fade, false, true, false));
        else if (particles.Look.Sprite is { } sprite && _particles.Count > 0)
            GatherFlat(sprite, view.Pose);
    }

    private void GatherSolid(Batch batch)
    {
        foreach (var particle in _particles)
        {
            var pose =
                Matrix4x4.CreateScale(particle.Size)
                * Matrix4x4.CreateRotationY(particle.Turn)
                * Matrix4x4.CreateTranslation(particle.At);
            if (!IsInFrustum(Vector3.Transform(batch.Model.Middle, pose), batch.Model.Radius * particle.Size))
                continue;
            _transparentItems.Add(
                new(Vector3.DistanceSquared(particle.At, _eye), batch, new(pose, particle.Colour, Vector4.One))
            );
        }
    }

    /// <summary>
    /// All particles of one source become a single item, placed by the distance of the middle one
    /// after sorting: index 2 of 5. The list must not be empty, which the caller checks.
    /// Patches.Count is read before the loop adds to it and so marks the start of the range.
    /// </summary>
    private void GatherFlat(Sprite sprite, in Matrix4x4 eye)
    {
        _particles.Sort(_farFirst);
        _transparentItems.Add(
            new(Vector3.DistanceSquared(_particles[_particles.Count / 2].At, _eye), Patches.Count, _particles.Count)
        );
        foreach (var particle in _particles)
        {
            // Half the size along the viewer's own axes, so the square faces the picture. The
            // lower corners take the sprite's full height because its rows count downwards.
            Vector3 right = eye.Right() * particle.Size / 2,
                up = eye.Up() * particle.Size / 2;
            Patches.Add(
                new(
                    new(particle.At - right - up, new(0, sprite.Height)),
                    new(particle.At + right - up, new(sprite.Width, sprite.Height)),
                    new(particle.At + right + up, new(sprite.Width, 0)),
                    new(particle.At - right + up, default),
                    sprite,
                    particle.Colour
                )
            );
        }
    }

    private void SortOpaque()
    {
        Instances = 0;
        _pictures++;
        _movable.Clear();
        foreach (var batch in _filled)
        {
            batch.Count(_pictures);
            Instances += batch.Instances.Count;
            // Only a first choice for what moves: each batch is measured against the still empty
            // dynamic batch, not against the others that want the same room.
            batch.IsMerged =
                batch.Material == Material.Toy
                && batch.ReceivesShadow
                && (
                    batch.Stands
                        ? StaticBatch.Fits(batch.Model, batch.Instances.Count)
                        : _dynamicBatch.Fits(batch.Model, batch.Instances.Count)
                );
            if (batch.IsMerged && !batch.Stands)
                _movable.Add(batch);
        }
        _filled.Sort(static (a, b) => a.Model.Radius.CompareTo(b.Model.Radius));
        _movable.Sort( // all that follows a change is sent again
            static (a, b) => (a.Changed, a.Model.Radius).CompareTo((b.Changed, b.Model.Radius))
        );
        // Both calls for movable batches must precede the loop over single batches, since they can
        // still set IsMerged back to false; such a batch is then drawn by itself.
        MergeMovable(castsShadow: true); // these throw a new shadow in every picture
        MergeStanding(_standing);
        MergeMovable(castsShadow: false);
        foreach (var batch in _filled)
        {
            if (batch.IsMerged)
                continue;
            batch.Upload();
            Opaque.Add(batch);
        }
        MergeStanding(_ground);
    }

    private void MergeMovable(bool castsShadow)
    {
        int from = _dynamicBatch.End;
        foreach (var batch in _movable)
        {
            if (batch.CastsShadow != castsShadow)
                continue;
            // Asked again because batches merged before this one have used up room.
            batch.IsMerged = _dynamicBatch.Fits(batch.Model, batch.Instances.Count);
            if (!batch.IsMerged)
                continue;
            foreach (ref readonly var instance in CollectionsMarshal.AsSpan(batch.Instances))
                _dynamicBatch.Add(batch.Model, instance);
        }
        if (_dynamicBatch.End > from)
            Opaque.Add(NextSlice().Take(from, Material.Toy, castsShadow, true));
    }

    /// <summary>
    /// Each merged standing batch goes to just one of the two static batches, chosen by whether it
    /// casts a shadow. An empty result stays out of Opaque.
    /// </summary>
    private void MergeStanding(StaticBatch standing)
    {
        standing.Clear();
        foreach (var batch in _filled)
        {
            if (!batch.IsMerged || !batch.Stands || batch.CastsShadow != standing.CastsShadow)
                continue;
            foreach (ref readonly var instance in CollectionsMarshal.AsSpan(batch.Instances))
                standing.Add(batch.Model, instance);
        }
        standing.Upload();
        if (standing.Triangles > 0)
            Opaque.Add(standing);
    }

    /// <summary>Models, boards or particles: neighbours that are drawn in the same way go together.</summary>
    private void SortTransparent()
    {
        _transparentItems.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        var items = CollectionsMarshal.AsSpan(_transparentItems);
        for (int i = 0; i < items.Length; )
        {
            if (items[i].Batch is not { } first)
            {
                // Here From and Count index Patches; in runs of models they index the sorted
                // transparent items.
                Transparent.Add(new(null, items[i].From, items[i].Count));
                i++;
                continue;
            }
            int from = _dynamicBatch.End,
                start = i;
            // Takes neighbours as long as they look alike and fit. Two alike models followed by a
            // patch give one slice with start 0 and count 2, then a run for the patch.
            while (i < items.Length && items[i].Batch is { } batch && IsAlike(batch, first))
            {
                if (!_dynamicBatch.Fits(batch.Model, 1))
                    break;
                _dynamicBatch.Add(batch.Model, items[i].Instance);
                i++;
            }
            if (i > start)
            {
                Transparent.Add(
                    new(NextSlice().Take(from, first.Material, false, first.ReceivesShadow), start, i - start)
                );
                continue;
            }
            // Reached when not even the first item fitted. Neighbours of the same batch are drawn
            // as instances instead; the first always matches itself, so the outer loop moves on.
            while (i < items.Length && items[i].Batch == first)
                i++;
            Transparent.Add(new(first, start, i - start));
        }

        static bool IsAlike(Batch a, Batch b) => a.Material == b.Material && a.ReceivesShadow == b.ReceivesShadow;
    }

    /// <summary>
    /// Slices are kept and reused from picture to picture; a new one is made only when all are
    /// handed out.
    /// </summary>
    private BatchSlice NextSlice()
    {
        if (_usedSlices == _slices.Count)
            _slices.Add(new(_dynamicBatch));
        return _slices[_usedSlices++];
    }

    /// <summary>Something transparent and how far away it is: a model, or some of the patches in the world.</summary>
    private readonly struct TransparentItem
    {
        /// <summary>
        /// Squared, and used only for ordering.
        /// </summary>
        public readonly float Distance;
        public readonly Batch? Batch;
        public readonly Instance Instance;
        public readonly int From;
        public readonly int Count;

        public TransparentItem(float distance, Batch batch, in Instance instance)
        {
            Distance = distance;
            Batch = batch;
            Instance = instance;
        }

        public TransparentItem(float distance, int from, int count)
        {
            Distance = distance;
            From = from;
            Count = count;
        }
    }
}
