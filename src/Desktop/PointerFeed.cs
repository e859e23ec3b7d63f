using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>
/// Spreads one reading of the pointer over the frames that catch up after a picture. Nobody knows when in that time the
/// button moved, so a press counts from the last of those frames and a release from the first: the game never sees a
/// longer press than there was, and a click doesn't turn into a hold.
/// </summary>
public sealed class PointerFeed(Host host)
{
    private bool _wasDown;

    public void Run(Vector2 at, bool down, int frames)
    {
        int framesBefore = down && !_wasDown ? Math.Max(0, frames - 1) : 0;
        _wasDown = down;
        for (int i = 0; i < framesBefore; i++)
            host.Frame();
        host.Pointer(at, down);
        for (int i = framesBefore; i < frames; i++)
            host.Frame();
    }
}
