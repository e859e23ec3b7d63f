/*
 * Plays a stand-alone scene of fifteen seconds in place of an advertisement and reports how it
 * ended. Play makes a screen of its own, reports the payment and builds the scene; the nested
 * Video component then runs it frame by frame. The scenery comes from LoadingScreen, and Video
 * moves it, changes the words and counts down. The end of the time, the close button, the Escape
 * key and the removal of the node all lead to Tell, which passes on just the first result.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// The video that pays for rewards. Nobody advertises here but the firm itself, so its truck drives by and Cargo has
/// something to say.
/// </summary>
public static class VideoScreen
{
    /// <summary>
    /// Counts the texts Speak can choose from, "Lore1" to "Lore5".
    /// </summary>
    private const int Lines = 5;

    public static void Add() =>
        Gallery.Add(
            "Screens/Video",
            (screen, _) => new Template<Video>(() => Build(Kit.Fill("Video", screen), static _ => { })).Make(screen)
        );

    /// <summary>
    /// Plays it over everything while the game stands still, and tells whether it was watched to its end.
    /// </summary>
    public static void Play(string unit, Action<AdNotice> tell) =>
        new Template<Video>(() =>
        {
            // A root of its own with a high canvas order, so it does not hang on any window that
            // is open.
            var screen = new Rect("Video");
            screen.Add(new Canvas { Order = 9 });
            tell(new(AdNews.Paid, unit) { Network = "house", Format = "REWARDED" }); // the firm pays itself nothing
            // The payment has been told by now, so whoever listens hears Paid first and then one
            // of these two for the same unit.
            return Build(screen, watched => tell(new(watched ? AdNews.Rewarded : AdNews.Hidden, unit)));
        }).Make();

    private static Video Build(Rect screen, Action<bool> ended)
    {
        // Country draws the landscape, and the parts that move are looked up in it by name further
        // down. First throws if no node is called "Journey"; if none were called "Cloud", the sky
        // would merely stand still.
        var (bar, words) = LoadingScreen.Country(screen);
        var left = Kit.Badge(Kit.Box("Left", screen, Kit.TopLeft, 24, -36, 210, 76), Paint.Violet);
        left.Size = 42;
        return screen.Add(
            new Video
            {
                Bar = bar,
                Words = words,
                Left = left,
                Close = Kit.Close(Kit.Box("Close", screen, Kit.TopRight, -24, -24, 100, 100)),
                Journey = (Rect)screen.Tree().First(node => node.Name == "Journey"),
                Clouds = [.. screen.Tree().Where(node => node.Name == "Cloud").Cast<Rect>()],
                Ended = ended,
            }
        );
    }

    private sealed class Video : Component
    {
        private const float Seconds = 15;
        private const float SecondsPerLine = 5;
        /// <summary>
        /// Starts at a random text, so that videos do not all begin with the same words.
        /// </summary>
        private readonly int _firstLine = Dice.Int(0, Lines);
        /// <summary>
        /// -1 matches neither the first line, 0, nor the first count, 15, so the calls in OnCreated
        /// write both texts at once.
        /// </summary>
        private int _line = -1;
        private int _left = -1;
        private float _played;
        private bool _isTold;

        public required ProgressBar Bar { get; init; }
        public required HintsPanel Words { get; init; }
        public required Label Left { get; init; }
        public required Button Close { get; init; }
        public required Rect Journey { get; init; }
        public required Rect[] Clouds { get; init; }
        public required Action<bool> Ended { get; init; }

        protected override void OnCreated()
        {
            // Stops game time, which is why everything below counts with Clock.RealDelta.
            Clock.Scale = 0;
            Speak();
            Count();
            Close.Clicked.Add(() => End(false));
        }

        protected override void OnFrame()
        {
            _played += Clock.RealDelta;
            Bar.SetValueImg(_played, Seconds, true);
            Speak();
            Count();
            Drive();
            // Checked before the key, so Escape in the very last frame still counts as watched.
            if (_played >= Seconds)
                End(true);
            else if (Input.Hit(Key.Escape))
                End(false);
        }

        /// <summary>Whoever waits for it is told in any case.</summary>
        protected override void OnDestroyed()
        {
            // Lets the game run again however the video went away. The Tell after it does nothing
            // if End has already reported.
            Clock.Scale = 1;
            Tell(false);
        }

        private void Speak()
        {
            if (_line == (int)(_played / SecondsPerLine))
                return;
            _line = (int)(_played / SecondsPerLine);
            // The remainder wraps round the texts: starting from 4, the first five seconds show
            // Lore5, the next Lore1, then Lore2.
            Words.UpdateHint("Lore" + (1 + (_firstLine + _line) % Lines), true);
        }

        private void Count()
        {
            // Rounds up, so it shows 15 at the start and 1 until the last second is over. The text
            // is only rebuilt when this number changes, not each frame.
            int left = (int)MathF.Ceiling(Seconds - _played);
            if (_left == left)
                return;
            _left = left;
            Left.Text = "<sprite=\"ADsNew\" index=0> " + LocalizationController.Localize("timing.sec", left);
        }

        /// <summary>The truck rocks over the bumps, and the sky passes by.</summary>
        private void Drive()
        {
            // Swings between 98 and 122, five radians a second, while the tilt below runs at 3.1,
            // so the two do not keep step and the ride looks uneven.
            Journey.Offset = new(0, 110 + 12 * MathF.Sin(5 * _played));
            Journey.LocalAngles = new(0, 0, 1.2f * MathF.Sin(3.1f * _played));
            foreach (var cloud in Clouds)
                cloud.Offset -= new Vector2(70 * Clock.RealDelta, 0);
        }

        private void End(bool watched)
        {
            // Must come before Destroy: OnDestroyed tells false, and in the other order a watched
            // video would be reported as hidden.
            Tell(watched);
            Node.Destroy();
        }

        private void Tell(bool watched)
        {
            if (_isTold)
                return;
            // Set before the call, so a listener that removes the video from within does not cause
            // a second report.
            _isTold = true;
            Ended(watched);
        }
    }
}
