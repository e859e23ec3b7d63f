using System.Collections.Immutable;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>Draws what is shown: the front camera's world, then the interface.</summary>
public sealed class Renderer
{
    private readonly ModelCache _models = new();
    private readonly RenderQueue _queue;
    private readonly Shadows _shadows;
    private readonly Lighting _lighting = new();
    private readonly UiRenderer _interface;
    private readonly List<Patch> _onScreen = [];
    private readonly Multisampling? _multisampling = Window.Smooth && Multisampling.IsPossible ? new() : null;
    private readonly DrawingPauses _pauses = new();

    public Renderer(PictureCache? pictures = null)
    {
        _queue = new(_models);
        _shadows = new(_models, (shading, what) => Draw(shading, what, false));
        _interface = new(new PhotoStudio(DrawPhoto).Take, pictures ?? new(null));
    }

    /// <summary>
    /// For the record of the last picture: draw calls, instances, and the time that gathering them took.
    /// </summary>
    public int Calls { get; private set; }
    public int Instances { get; private set; }
    public int Triangles { get; private set; }
    public TimeSpan Gathering { get; private set; }

    /// <summary>The bytes that the last picture sent to the graphics card, textures aside.</summary>
    public int BytesSent { get; private set; }

    /// <inheritdoc cref="UiRenderer.IsPatient"/>
    public bool IsPatient
    {
        set => _interface.IsPatient = value;
    }

    /// <summary>False while shadows are still those of an earlier picture.</summary>
    public bool IsDone => _shadows.IsDone || Camera.Front is { IsClose: true };

    private IEnumerable<Patch> Shown => _onScreen.Concat(_queue.Patches);

    /// <summary>Blend 0..1: between the poses at the ends of the last two logic frames.</summary>
    public void Draw(float blend)
    {
        Calls = 0;
        Instances = 0;
        Triangles = 0;
        Gathering = TimeSpan.Zero;
        long sent = Uploads.Bytes;
        Window.Begin();
        var camera = Camera.Front;
        Clear(camera);
        if (camera is not null)
        {
            var pose = camera.Drawn(blend, Window.Pointer, Window.PictureTime);
            DrawWorld(new(camera, pose, (float)Engine.Screen.Width / Engine.Screen.Height, blend));
        }
        DrawInterface(blend);
        BytesSent = (int)(Uploads.Bytes - sent);
    }

    /// <summary>
    /// Takes the interface's pictures that the last picture didn't need off the graphics card. One that is shown again
    /// is read from its file.
    /// </summary>
    public void DropUnshownPictures() => _interface.DropAllBut(Shown);

    /// <summary>The loading screen is in sight: its large pictures can go once it is not.</summary>
    public void NoteLoadingScreen() => _interface.NoteBackdrops(_onScreen);

    public void DropLoadingScreen() => _interface.DropBackdropsBut(Shown);

    /// <summary>
    /// Takes the models that nothing shows off the graphics card, above all those of a town that was left. One that is
    /// shown again is put back.
    /// </summary>
    public void DropUnshownModels()
    {
        var shown = _models.Of(Scenes.Shown<MeshView>().Select(view => view.Mesh));
        HashSet<Model> used = [.. shown, .. _queue.UsedModels, .. _shadows.UsedModels];
        _queue.DropAllBut(used);
        _shadows.DropAllBut(used);
        _models.DropAllBut(used);
    }

    private static void Clear(Camera? camera)
    {
        var backdrop = camera?.Backdrop ?? default;
        Raylib.ClearBackground(
            new((byte)(backdrop.R * 255), (byte)(backdrop.G * 255), (byte)(backdrop.B * 255), (byte)255)
        );
    }

    private void DrawWorld(in Viewpoint view)
    {
        var views = Scenes.Shown<MeshView>();
        bool hasShadows = Engine.Screen.Quality > 0;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling(); // what is hidden from the sun casts shadows, too
        if (hasShadows && !view.Camera.IsClose)
            _shadows.KeepUp(view, views);
        FillQueue(view, views);
        ShadowMap? shadows = hasShadows ? _shadows.Draw(view, _queue.Opaque) : null;
        bool isSmoothed = _multisampling?.Begin(Engine.Screen.Width, Engine.Screen.Height) == true;
        if (isSmoothed)
            Clear(view.Camera);
        DrawQueue(view, shadows);
        if (isSmoothed)
            _multisampling!.End();
    }

    private void DrawPhoto(Viewpoint view, ImmutableArray<MeshView> views, RenderTexture2D target)
    {
        FillQueue(view, views);
        Raylib.BeginTextureMode(target);
        Raylib.ClearBackground(Color.Blank);
        Rlgl.DrawRenderBatchActive();
        DrawQueue(view, null);
        Raylib.EndTextureMode();
    }

    private void DrawInterface(float blend)
    {
        _interface.LoadExpected();
        _onScreen.Clear();
        Ui.Paint(null, blend, _onScreen);
        _interface.Load(_onScreen);
        _interface.Draw(
            CollectionsMarshal.AsSpan(_onScreen),
            Projection.Flat(Engine.Screen.Width, Engine.Screen.Height)
        );
    }

    private void FillQueue(in Viewpoint view, ImmutableArray<MeshView> views)
    {
        long start = Stopwatch.GetTimestamp();
        _queue.Gather(view, views);
        Gathering += Stopwatch.GetElapsedTime(start);
        bool photosWereTaken = _interface.Load(_queue.Patches);
        start = Stopwatch.GetTimestamp();
        if (photosWereTaken)
            _queue.Gather(view, views); // what they show took the place of what was gathered
        _queue.Sort();
        Gathering += Stopwatch.GetElapsedTime(start);
        Instances += _queue.Instances;
    }

    private void DrawQueue(in Viewpoint view, in ShadowMap? shadows)
    {
        _lighting.Begin(view, shadows);
        Rlgl.EnableDepthTest();
        DrawOpaque(shadows is not null);
        DrawTransparent(shadows is not null, view);
        Rlgl.DisableVertexArray();
        Rlgl.DisableDepthTest();
        Lighting.End();
    }

    private void DrawOpaque(bool hasShadows)
    {
        Rlgl.DisableColorBlend();
        foreach (var one in _queue.Opaque)
        {
            if (one.IsMirrored)
                Rlgl.DisableBackfaceCulling();
            else
                Rlgl.EnableBackfaceCulling();
            DrawLit(one, hasShadows);
        }
        Rlgl.DisableBackfaceCulling(); // through glass and light one sees what lies behind
        Rlgl.EnableColorBlend();
    }

    private void DrawTransparent(bool hasShadows, in Viewpoint view)
    {
        foreach (var run in _queue.Transparent)
        {
            Rlgl.DisableDepthMask();
            if (run.Drawable is { } models)
            {
                _queue.Upload(run);
                DrawLit(models, hasShadows);
                continue;
            }
            Rlgl.DisableVertexArray();
            _interface.Draw(CollectionsMarshal.AsSpan(_queue.Patches).Slice(run.From, run.Count), view.ViewProjection);
        }
        Rlgl.EnableDepthMask();
    }

    private void DrawLit(Drawable what, bool hasShadows) =>
        Draw(_lighting.For(what.Material.Look), what, hasShadows && what.ReceivesShadow);

    private void Draw(Shading shading, Drawable what, bool receivesShadow)
    {
        shading.Set("receivesShadow", receivesShadow ? 1f : 0);
        shading.Set("look", (int)what.Material.Look);
        shading.Set("instances", InstanceTexture.Slot);
        Rlgl.EnableShader(shading.Id);
        Triangles += what.Triangles;
        Calls += what.Draw();
        _pauses.Count(what.Triangles);
    }
}
