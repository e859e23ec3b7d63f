/*
 * Plays a thousand random blunders against the town and then checks that nothing is left open,
 * dark, pressed or slowed. Each blunder picks one action, from keys and drags to lost networks and
 * long absences, and lets a frame pass. Choices come from one seeded generator, so the order of
 * the calls to it decides the whole run. Before the checks the network, the videos and the screen
 * size are put back and leftover windows are closed.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>
/// Somebody taps, drags, resizes and leaves at random, while the network and the videos do what they like. Nothing may
/// fail, and nothing may stay locked.
/// </summary>
public sealed class ClumsyTests : TownTest
{
    private Random _random = new();

    [Theory]
    [InlineData(13)]
    [InlineData(22)]
    public void NothingLocksTheGame(int seed)
    {
        // Replaces the unseeded generator before anything is drawn from it, so that a seed repeats
        // its choices.
        _random = new(seed);
        var ads = (LocalAds)Game.Device.Ads;
        // One request in three plays a real video; the others are answered at once, half with a
        // reward and half without.
        ads.Script = (unit, tell) =>
        {
            if (_random.Next(3) == 0)
                VideoScreen.Play(unit, tell);
            else
                tell(new(_random.Next(2) == 0 ? AdNews.Rewarded : AdNews.Hidden, unit));
        };
        ReachTown();
        Wallet.AddSoft(1e6);
        var storages = (StorageController)Get<IStorageController>();
        storages.PurchaseStorage("OrderStock");
        storages.AddProductPackMax("OrderStock");
        for (int i = 0; i < 1000; i++)
            Blunder(ads);

        ((LocalNetwork)Game.Device.Network).Reach = Reach.Local;
        ads.Fills = true;
        Game.Host.Resize(720, 1280);
        Game.Run(20);
        // A long absence among the blunders may have started a reload, so the town is awaited
        // again.
        ReachTown();
        // Closing one window can bring up another, hence up to five rounds. An ErrorPanel is left
        // by its accept button, other windows by their close button.
        for (int i = 0; i < 5 && ViewHolder.CurrentPanel is { } window; i++)
        {
            Game.Tap(window is ErrorPanel error ? error.AcceptButton : window.CloseButton!);
            Game.Run(0.6);
        }
        var screen = ViewHolder.GetView<PanelHolder>()!;
        Assert.Empty(screen.Panels.Where(panel => panel.Activated));
        Assert.True(screen.TopHUDHolder.Active);
        Assert.False(screen.DarkBackground.Node.Active);
        Assert.True(screen.Node.GetAbove<Group>()!.Usable);
        Assert.False(ViewHolder.AdActive);
        Assert.True(BaseButton.PressedNow is null);
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>
    /// The upper bounds of Next are exclusive, so the point stays within 0 to Width - 1 and 0 to
    /// Height - 1.
    /// </summary>
    private Vector2 Somewhere() => new(_random.Next(Screen.Width), _random.Next(Screen.Height));

    private void Blunder(LocalAds ads)
    {
        // Cases 0 to 8 have one chance in twenty each; the remaining eleven in twenty tap a
        // button.
        switch (_random.Next(20))
        {
            case 0:
                Game.Press(Key.Escape);
                break;
            case 1:
                Game.Host.Wheel(_random.Next(-5, 6));
                break;
            case 2:
                Game.Drag(Somewhere(), Somewhere(), 0.2);
                break;
            case 3:
                // One absence in twenty lasts 4000 seconds, beyond the 3600 after which the town
                // starts anew.
                Leave(_random.Next(20) == 0 ? 4000 : 300);
                break;
            case 4:
                // Width and height are drawn apart, so square screens occur as well as upright and
                // wide ones.
                Game.Host.Resize(_random.Next(2) == 0 ? 1280 : 720, _random.Next(2) == 0 ? 1280 : 720);
                break;
            case 5:
                ((LocalNetwork)Game.Device.Network).Reach = _random.Next(3) == 0 ? Reach.None : Reach.Local;
                break;
            case 6:
                ads.Fills = _random.Next(3) > 0;
                break;
            case 7:
                Game.Run(_random.NextDouble() * 4);
                break;
            case 8:
                // Start and end are the same point, which makes this a long press.
                var at = Somewhere();
                Game.Drag(at, at, 1);
                break;
            default:
                TapAButton();
                break;
        }
        Game.Frames();
    }

    private void TapAButton()
    {
        var buttons = Scenes.Shown<Button>().Where(button => button is { Interactable: true, Node: Rect }).ToArray();
        // With an empty array Next(0) gives 0, and the index below would be out of range.
        if (buttons.Length == 0)
            return;
        var place = ((Rect)buttons[_random.Next(buttons.Length)].Node).OnScreen;
        Vector2 middle = new(place.X + place.Width / 2, place.Y + place.Height / 2);
        Game.Drag(middle, middle); // whatever lies there
        if (_random.Next(2) == 0)
            Game.Run(0.4);
    }

    private void Leave(double seconds)
    {
        foreach (var what in new[] { AppEvent.FocusLost, AppEvent.Paused })
            Game.Host.Tell(what);
        // Lets the game see the pause before the clock jumps.
        Game.Frames();
        ((LocalClock)Game.Device.Clock).Advance(seconds);
        foreach (var what in new[] { AppEvent.Resumed, AppEvent.FocusGained })
            Game.Host.Tell(what);
    }
}
