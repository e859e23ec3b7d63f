using System.Collections.Immutable;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>Takes the photos that windows show of models: on nothing, from the front right above, filling the square.</summary>
internal sealed class PhotoStudio(Action<Viewpoint, ImmutableArray<MeshView>, RenderTexture2D> draw)
{
    private const int Oversampling = 2;

    /// <summary>RGBA rows from the top.</summary>
    public unsafe byte[] Take(Sprite sprite)
    {
        var studio = new Node("Photo");
        studio.Add(new Stage());
        var model = sprite.Model!.Make(studio);
        var camera = new Node("Eye", studio) { LocalAngles = Gallery.View }.Add(
            new Camera { Fov = 20, Light = (model.Get<Camera>() ?? Camera.Main)?.Light } // a model may bring its own light
        );
        camera.Fit(model, 1);
        var target = Raylib.LoadRenderTexture(sprite.Width * Oversampling, sprite.Height * Oversampling);
        draw(new(camera, camera.Node.World, 1, 1), [.. model.AllBelow<MeshView>(false)], target);
        var image = Raylib.LoadImageFromTexture(target.Texture);
        var pixels = Mipmaps.Shrink(new(image.Data, image.Width * image.Height), image.Width, image.Height);
        Raylib.UnloadImage(image);
        Raylib.UnloadRenderTexture(target);
        studio.Destroy();
        return pixels;
    }
}
