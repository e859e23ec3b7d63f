/*
 * Shows one short film over the whole screen and reports how it went. Play picks the next film,
 * Build makes the controls and a separate stage, runs the film's script on it and adds a Video,
 * which then drives everything frame by frame. While a Video lives the game's clock stands at
 * zero, and its destruction puts clock, city sounds and stage right again. The caller hears of the
 * end once, whichever way it comes. Add offers the same films to the gallery without touching
 * whose turn it is.
 */
using Engine;
using Game;

namespace Content;

/// <summary>
/// The videos that pay for rewards. Nobody advertises here but the firm and its neighbours, in eight short films.
/// </summary>
public static class VideoScreen
{
    private const string LastFilm = "lastFilm";

    /// <summary>
    /// This is the order in which they are shown. Next finds its place by name, so a film that is
    /// renamed while it was the last one shown sends the turn back to the start.
    /// </summary>
    private static readonly Film[] Films =
    [
        BoltsFilm.Film,
        EggsFilm.Film,
        OpeningFilm.Film,
        JumpFilm.Film,
        MayonnaiseFilm.Film,
        CounterFilm.Film,
        WashFilm.Film,
        WinterFilm.Film,
    ];

    /// <summary>How long one lasts in the middle.</summary>
    public static float TypicalSeconds => Films.Average(static film => film.Seconds);

    public static void Add()
    {
        foreach (var film in Films)
            Gallery.Add(
                "Films/" + film.Name,
                (screen, world) =>
                    new Template<Video>(() => Build(Kit.Fill("Video", screen), world, film, static _ => { })).Make()
            );
    }

    /// <summary>
    /// Plays the next one over everything while the game stands still, and tells whether it was watched to its end.
    /// </summary>
    public static void Play(string unit, Action<AdNotice> tell) =>
        new Template<Video>(() =>
        {
            var screen = new Rect("Video");
            screen.Add(new Canvas { Order = 9, CoversAll = true });
            // Paid is told before the film is built, so it comes ahead of Rewarded or Hidden.
            tell(new(AdNews.Paid, unit) { Network = "house", Format = "REWARDED" }); // the firm pays itself nothing
            return Build(screen, null, Next(), watched => tell(new(watched ? AdNews.Rewarded : AdNews.Hidden, unit)));
        }).Make();

    /// <summary>In turn, also over a restart: so none comes twice before all have been seen.</summary>
    private static Film Next()
    {
        var preferences = Device.Current.Preferences;
        int last = Array.FindIndex(Films, film => film.Name == preferences.Read(LastFilm));
        // A name that matches no film gives -1, and (-1 + 1) % 8 = 0 starts with the first; after
        // the last, (7 + 1) % 8 = 0 does the same. The name is written as the film starts, so
        // closing it early still uses up its turn.
        var next = Films[(last + 1) % Films.Length];
        preferences.Write(LastFilm, next.Name);
        return next;
    }

    private static Video Build(Rect screen, Node? world, Film film, Action<bool> ended)
    {
        screen.Add(new Image()); // what lies behind takes no taps
        var hint = Kit.Box("Line", screen, Kit.Bottom, 0, 90, 960, 220);
        Kit.Bubble(Kit.Fill("Text", hint, 246, 0, 10, 10), true, film.Line).Size = 42;
        Kit.Portrait(Kit.Box("Speaker", hint, Kit.Left, 0, 0, 210, 210), film.Speaker);
        var left = Kit.Badge(Kit.Box("Left", screen, Kit.TopLeft, 24, -36, 210, 76), Paint.Violet);
        left.Size = 42;
        var curtain = Kit.Surface(Kit.Fill("Curtain", screen, -20, -20, -20, -20), "Plate", Colours.Night);
        // The curtain stays for the whole film and only its alpha changes, so it mustn't take taps
        // while it can't be seen.
        curtain.Catches = false;
        var close = Kit.Close(Kit.Box("Close", screen, Kit.TopRight, -24, -24, 100, 100));
        // The stage hangs in the world, or nowhere if that is null, but not under the screen.
        // Destroying the screen wouldn't remove it, so Video does that itself.
        var stage = new Node("Film", world);
        var set = new FilmSet(stage, film.Place);
        film.Script(set);
        set.Refine();
        return screen.Add(
            new Video
            {
                Seconds = film.Seconds,
                Left = left,
                Curtain = curtain,
                Close = close,
                Stage = stage,
                Ended = ended,
            }
        );
    }

    private sealed class Video : Component
    {
        private const float Opens = 0.4f;
        private const float Closes = 0.25f;
        private float _scale;
        /// <summary>
        /// No real count starts at -1, so the first call of Count writes the label.
        /// </summary>
        private int _left = -1;
        private float _played;
        private bool _isTold;

        public required float Seconds { get; init; }
        public required Label Left { get; init; }
        public required Image Curtain { get; init; }
        public required Button Close { get; init; }
        public required Node Stage { get; init; }
        public required Action<bool> Ended { get; init; }

        protected override void OnCreated()
        {
            // The old scale is kept, not assumed to be 1, so a game that ran at another speed gets
            // it back.
            _scale = Clock.Scale;
            Clock.Scale = 0;
            AudioController.TurnCitySoundsOff();
            Count();
            Close.Clicked.Add(() => End(false));
        }

        protected override void OnFrame()
        {
            // Real time, since the game's own clock has been stopped.
            _played += Clock.RealDelta;
            Count();
            // The larger of two fades wins. In a film of 8.6 seconds it is 1 at the start, 0.5
            // after 0.2, below zero and so clamped to 0 in the middle, and 1 - 0.1 / 0.25 = 0.6 at
            // 8.5.
            float dark = Math.Max(1 - _played / Opens, 1 - (Seconds - _played) / Closes);
            Curtain.Colour = Curtain.Colour with { A = Math.Clamp(dark, 0, 1) };
            // The end is tested first, so Escape in the very last frame still counts as watched.
            if (_played >= Seconds)
                End(true);
            else if (Input.Hit(Key.Escape))
                End(false);
        }

        /// <summary>Whoever waits for it is told in any case.</summary>
        protected override void OnDestroyed()
        {
            Clock.Scale = _scale;
            AudioController.TurnCitySoundsOn();
            Stage.Destroy();
            // This counts only if the screen was destroyed without End; otherwise the answer has
            // been given already.
            Tell(false);
        }

        private void Count()
        {
            // Rounded up, so 8.6 seconds begin as 9 and 0 shows only when the film is over. The
            // text is made anew only when the whole number changes.
            int left = (int)MathF.Ceiling(Seconds - _played);
            if (_left == left)
                return;
            _left = left;
            Left.Text = "<sprite=\"ADsNew\" index=0> " + LocalizationController.Localize("timing.sec", left);
        }

        private void End(bool watched)
        {
            // Tell has to come first: destroying the node leads to OnDestroyed, whose false would
            // otherwise be the answer that counts.
            Tell(watched);
            Node.Destroy();
        }

        private void Tell(bool watched)
        {
            if (_isTold)
                return;
            // Set before the call, so that a listener who closes the screen himself can't cause a
            // second answer.
            _isTold = true;
            Ended(watched);
        }
    }
}
