using Engine;

namespace Desktop;

/// <summary>
/// Decides when what was only needed for a while is given back. That stalls a frame or two, so it waits until nothing
/// is dragged, and isn't done after each new picture.
/// </summary>
internal sealed class MemoryTrimmer(Renderer renderer, PictureCache pictures)
{
    private const double PicturesAreKeptAfter = 8; // seconds: by then the first ones have all been painted
    private const double Delay = 8; // seconds after the first change: on slow machines pictures come for half a minute
    private const int PicturesBefore = 3; // the first ones load what they show; the loading screen still covers them

    private int _picturesLeft; // until memory is given back
    private double _changed; // when a town was built, a film ended or the first new pictures were kept
    private bool _isTrimmed; // since then
    private bool _wasLoading;
    private Camera? _film; // unlike the others' its stage is gone once it was seen

    /// <summary>Something has been loaded, so things may move.</summary>
    public bool HasLoaded => _changed > 0;

    /// <summary>After the frames for a picture, whether it is drawn or not.</summary>
    public void Look(bool isDragging)
    {
        if (_wasLoading || Clock.Hurries)
        {
            Change();
            _picturesLeft = PicturesBefore;
        }
        if (_film is { Gone: true })
            Change();
        _film = Camera.Front != Camera.Main ? Camera.Front : null;
        if (_film is not null)
            return; // a box or a race would stall
        if (Clock.RealNow > PicturesAreKeptAfter && pictures.Keep() && _isTrimmed)
            Change();
        if (_isTrimmed || isDragging || Clock.RealNow <= _changed + Delay)
            return;
        _isTrimmed = true;
        pictures.DropUnasked();
        _picturesLeft = PicturesBefore;
    }

    public void AfterPicture()
    {
        if (!_wasLoading && Clock.Hurries)
        {
            renderer.DropUnshownPictures(); // the town that is left had its own windows open
            renderer.NoteLoadingScreen();
        }
        _wasLoading = Clock.Hurries;
        if (_picturesLeft == 0 || --_picturesLeft > 0)
            return;
        renderer.DropUnshownModels();
        renderer.DropLoadingScreen();
        Memory.Trim();
    }

    private void Change()
    {
        _changed = Clock.RealNow;
        _isTrimmed = false;
    }
}
