using System.Diagnostics;
using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Draws interfaces, on the screen and in the world. One program for pictures and letters: the normal carries what it
/// needs to know.
/// </summary>
internal sealed class UiRenderer(Func<Sprite, byte[]> photo, PictureCache pictures)
{
    private const int MostAtOnce = 4; // expected pictures that other threads unpack or paint: each may hold 6 MB
    private static readonly TimeSpan Longest = TimeSpan.FromMilliseconds(3); // that large parts may take of one picture
    private const int BytesOfPatch = 4 * 36; // position, texel, normal and colour of each corner
    private const int Small = 512 * 512; // texels: so many are read within a millisecond or two
    private readonly Dictionary<Sprite, Texture2D> _textures = [];
    private readonly TextureLoader? _loader = TextureLoader.IsPossible ? new() : null;
    private readonly Shading _look = new(Shaders.Patches);
    private Sprite[] _backdrops = [];

    /// <summary>
    /// Whether a picture waits for all that it shows. Else large parts come when another thread has read or painted them:
    /// a window that opens for the first time lacks its icons for a moment, but nothing stalls.
    /// </summary>
    public bool IsPatient { get; set; } = true;

    /// <summary>Makes the pictures that are still missing; false when it made none.</summary>
    public bool Load(List<Patch> patches)
    {
        int missing = patches.FindIndex(patch => !_textures.ContainsKey(Whole(patch.Sprite)));
        if (missing < 0)
            return false;
        var wanted = patches.Select(patch => Whole(patch.Sprite)).Except(_textures.Keys).ToArray(); // a photo fills the list anew
        var ready = wanted.Where(pictures.Prepare).ToHashSet();
        long start = Stopwatch.GetTimestamp();
        bool made = false;
        foreach (var sprite in wanted.OrderBy(sprite => sprite.Model is null)) // photos here, while other threads paint the rest
        {
            if (_textures.ContainsKey(sprite))
                continue;
            if (!IsPatient && IsLarge(sprite) && (!ready.Contains(sprite) || Stopwatch.GetElapsedTime(start) > Longest))
                continue;
            _textures[sprite] = Load(sprite);
            made = true;
        }
        return made;
    }

    /// <summary>
    /// Loads pictures that will be seen soon and that other threads have finished, as many as a frame can spare the time
    /// for: each that waits is held in memory.
    /// </summary>
    public void LoadExpected()
    {
        long start = Stopwatch.GetTimestamp();
        int unready = 0;
        for (int i = Ui.Expected.Count - 1; i >= 0 && unready < MostAtOnce; i--)
        {
            var sprite = Ui.Expected[i];
            if (_textures.ContainsKey(sprite))
                Ui.Expected.RemoveAt(i);
            else if (!pictures.Prepare(sprite))
                unready++;
            else if (Stopwatch.GetElapsedTime(start) < Longest)
                _textures[sprite] = Load(sprite);
            else
                break;
        }
    }

    /// <summary>
    /// Takes all pictures off the graphics card that are not among these, and that the cache can give again.
    /// </summary>
    public void DropAllBut(IEnumerable<Patch> shown) => Drop(_textures.Keys.Except(Wholes(shown)));

    /// <summary>Large pictures among these are rarely seen, and may be taken off once they are not.</summary>
    public void NoteBackdrops(IEnumerable<Patch> shown) => _backdrops = [.. Wholes(shown).Where(IsLarge)];

    public void DropBackdropsBut(IEnumerable<Patch> shown) => Drop(_backdrops.Except(Wholes(shown)));

    /// <summary>What has no picture yet stays away.</summary>
    public void Draw(ReadOnlySpan<Patch> patches, Matrix4x4 viewProjection)
    {
        Rlgl.DrawRenderBatchActive();
        Matrix4x4 view = Rlgl.GetMatrixModelview(),
            projection = Rlgl.GetMatrixProjection();
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(viewProjection));
        Rlgl.DisableBackfaceCulling();
        Raylib.BeginShaderMode(_look.Shader);
        foreach (var patch in patches)
        {
            if (!_textures.TryGetValue(Whole(patch.Sprite), out var texture))
                continue;
            var from = new Vector2(patch.Sprite.X, patch.Sprite.Y);
            Rlgl.SetTexture(texture.Id);
            Rlgl.Begin(DrawMode.Quads);
            Rlgl.Color4f(patch.Colour.R, patch.Colour.G, patch.Colour.B, patch.Colour.A);
            Rlgl.Normal3f(1, patch.Grown, patch.Sprite.Reach * 2 + (patch.Grey ? 1 : 0));
            Put(patch.A, from, texture);
            Put(patch.B, from, texture);
            Put(patch.C, from, texture);
            Put(patch.D, from, texture);
            Rlgl.End();
            Uploads.Count(BytesOfPatch);
        }
        Rlgl.SetTexture(0);
        Raylib.EndShaderMode();
        Rlgl.SetMatrixModelView(view);
        Rlgl.SetMatrixProjection(projection);
    }

    private static bool IsLarge(Sprite sprite) => sprite.Model is not null || sprite.Width * sprite.Height > Small;

    private static Sprite Whole(Sprite sprite) => sprite.Whole ?? sprite;

    private static IEnumerable<Sprite> Wholes(IEnumerable<Patch> shown) => shown.Select(patch => Whole(patch.Sprite));

    private static void Put(Corner corner, Vector2 from, Texture2D texture)
    {
        Rlgl.TexCoord2f((from.X + corner.Texel.X) / texture.Width, (from.Y + corner.Texel.Y) / texture.Height);
        Rlgl.Vertex3f(corner.At.X, corner.At.Y, corner.At.Z);
    }

    private void Drop(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites.Where(pictures.Holds).ToArray())
        {
            if (_textures.Remove(sprite, out var texture))
                Rlgl.UnloadTexture(texture.Id);
        }
    }

    private byte[] Make(Sprite sprite)
    {
        if (sprite.Pixels is { } paint)
            return paint();
        bool isPatient = IsPatient;
        IsPatient = true; // a photo is kept, so nothing may be missing on it
        var pixels = photo(sprite);
        IsPatient = isPatient;
        return pixels;
    }

    private unsafe Texture2D Load(Sprite sprite)
    {
        int levels = PictureCache.Levels(sprite);
        fixed (byte* pixels = pictures.Get(sprite, Make))
        {
            if (_loader is not null)
                return _loader.Load(pixels, sprite.Width, sprite.Height, levels, sprite.Reach > 0);
            var texture = Raylib.LoadTextureFromImage(
                new()
                {
                    Data = pixels,
                    Width = sprite.Width,
                    Height = sprite.Height,
                    Mipmaps = levels,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
            Raylib.SetTextureFilter(texture, levels > 1 ? TextureFilter.Trilinear : TextureFilter.Bilinear);
            Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
            return texture;
        }
    }
}
