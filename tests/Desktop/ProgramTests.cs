/*
 * Tests the desktop side of the game: options, window size, application events, mouse input,
 * settings, folders, the cache of painted pictures, smaller copies of pictures and mail links.
 * Most tests call one class directly with invented numbers or files. Some play a sequence through
 * a local function, Hears or Look, which changes the simulated state, asks the class once and
 * names the step that fails. Those steps build on each other, so their order matters. Tests that
 * write to disk use the temporary folder, which Dispose deletes.
 */
using Desktop;
using Engine;
using Xunit;

namespace Tests.Desktop;

/// <summary>What the program does round the game.</summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>
    /// The runner makes a new instance for each case, so each one gets an empty folder of its own.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("brindles-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>
    /// Each row is what was typed and a part of the answer. Split at the spaces, "--save " leaves
    /// an empty word behind the option, which is another case than no word at all.
    /// </summary>
    [Theory]
    [InlineData("--gallery all", "--shot")]
    [InlineData("--gallery Windows/Orders Hud/Screen", "--shot")]
    [InlineData("--language en,ru", "--shot")]
    [InlineData("--language xx", "one of en")]
    [InlineData("--size 720", "720x1280")]
    [InlineData("--size 0x0", "720x1280")]
    [InlineData("--at soon", "seconds")]
    [InlineData("--town 99", "from 1 to")]
    [InlineData("--town 2.7", "from 1 to")]
    [InlineData("--save", "a folder")]
    [InlineData("--save ", "a folder")]
    [InlineData("--cars Truck_1", "alone")]
    [InlineData("--quick", "--quick")]
    [InlineData("quick", "quick")]
    public void AWrongWordIsAnsweredWithWhatIsRight(string typed, string named) =>
        Assert.Contains(named, Assert.Throws<Refusal>(() => Options.Read(typed.Split(' '))).Message);

    [Fact]
    public void AllWordsAreUnderstoodTogether()
    {
        var options = Options.Read(
            "--gallery Windows/Orders Hud/ --shot pictures --at 1.5 --language de,pt --size 1280x720 --town 2 --save here --cars".Split(
                ' '
            )
        );
        // The words after an option belong to it until the next option begins. Those of the
        // gallery are kept as typed, with their slash.
        Assert.Equal(["Windows/Orders", "Hud/"], options.Gallery);
        Assert.Equal(["de", "pt"], options.Spoken);
        Assert.Equal(
            ("pictures", 1.5, (1280, 720), 2, "here"),
            (options.Shot, options.At, options.Size!.Value, options.Town, options.Save)
        );
        Assert.True(options.ExplainsCars);
    }

    /// <summary>
    /// On a wide screen the height is the screen's less 100 times the scale, and the width follows
    /// at 16 to 9: 1080 - 100 = 980, and 980 * 16 / 9 = 1742. Drawn by software the window stands
    /// upright: 1960 * 9 / 16 = 1102. A remembered size wins but is cut to the room there is, so
    /// 1900x1000 becomes 1366x668. "full screen" without a size gives the usual one.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1, false, "", 1742, 980)]
    [InlineData(1366, 768, 1, false, "", 1187, 668)]
    [InlineData(3840, 2160, 2, false, "", 3484, 1960)]
    [InlineData(3840, 2160, 2, true, "", 1102, 1960)]
    [InlineData(1080, 1920, 1, false, "", 720, 1280)]
    [InlineData(1920, 1080, 1, false, "720x900", 720, 900)]
    [InlineData(1366, 768, 1, false, "1900x1000", 1366, 668)]
    [InlineData(1920, 1080, 1, false, "full screen", 1742, 980)]
    [InlineData(1920, 1080, 1, false, "full screen 900x700", 900, 700)]
    public void TheWindowFitsItsScreen(
        int screenWidth,
        int screenHeight,
        float scale,
        bool isSoftware,
        string shape,
        int width,
        int height
    )
    {
        var size = Window.SizeOn(new(screenWidth, screenHeight), scale, isSoftware, shape);
        // Fractions are cut off, not rounded: 668 * 16 / 9 is 1187.6 and counts as 1187.
        Assert.Equal((width, height), ((int)size.X, (int)size.Y));
    }

    [Fact]
    public void TheGameHearsWhatBecomesOfItsWindow()
    {
        var told = new List<AppEvent>();
        var presence = new AppLifecycle(told.Add);
        Hears("open", false, 0, false);
        Hears("a slow frame", false, 4, false);
        Hears("minimised", true, 5, false, AppEvent.FocusLost, AppEvent.Paused);
        Hears("minimised for long, and asleep", true, 500, false);
        Hears("back", false, 501, false, AppEvent.Resumed, AppEvent.FocusGained);
        // More than two hours lie between two looks, so the machine must have slept. The four
        // seconds of the slow frame were not enough for that. The game is told of leaving and
        // coming back in a single look.
        Hears(
            "asleep with the window open",
            false,
            9000,
            false,
            AppEvent.FocusLost,
            AppEvent.Paused,
            AppEvent.Resumed,
            AppEvent.FocusGained
        );
        Hears("closed", false, 9001, true, AppEvent.Quit);
        // The window still wants to close, but Quit is told only once.
        Hears("still closing", false, 9002, true);

        // The events must agree in number and order, and with none given the game must hear
        // nothing.
        void Hears(string when, bool away, double uptime, bool closes, params AppEvent[] what)
        {
            told.Clear();
            presence.Look(away, (long)(uptime * TimeSpan.TicksPerSecond), closes);
            Assert.True(told.SequenceEqual(what), when + ": " + string.Join(", ", told));
        }
    }

    [Fact]
    public void AClickBetweenTwoPicturesIsFoundOnce()
    {
        int pressed = 0;
        // Clicks compares a running count of presses with the button's state at each picture. A
        // press that is counted but not seen waits for one more look, as the state may only be
        // late. If the button is still up then, the click began and ended between two pictures.
        var clicks = new Clicks();
        Look("nothing", 0, false, 0);
        Look("over before anybody looked", 1, false, 0); // the window may only be slow to hear of it
        Look("so it was a click", 0, false, 1);
        Look("and only one", 0, false, 0);
        // Here the state comes first and the count one look later. Both belong to one press that
        // was seen, so nothing was missed.
        Look("seen, but counted late", 0, true, 0);
        Look("counted", 1, true, 0);
        Look("released", 0, false, 0);
        // The other way round, the count comes first. The press is seen at the next look, so the
        // waiting one is dropped.
        Look("counted, but seen late", 1, false, 0);
        Look("seen", 0, true, 0);
        Look("released again", 0, false, 0);
        Look("three at once", 3, false, 0);
        Look("all three", 0, false, 3);
        Look("two in two places", 2, false, 0);
        Look("only the last one's is known", 0, false, 1, wasMoving: true);
        Look("beside the window", 1, false, 0, here: false);
        Look("not ours", 0, false, 0);

        void Look(string when, int more, bool down, int missed, bool here = true, bool wasMoving = false)
        {
            // The counter never falls, as a system's count of presses would not. Each step says
            // only how many are new.
            pressed += more;
            int found = clicks.Missed(pressed, down, here, wasMoving);
            Assert.True(found == missed, $"{when}: {found}");
        }
    }

    [Fact]
    public void EveryTurnOfTheWheelIsFoundOnce()
    {
        int counted = 0;
        float taken = 0;
        var turns = new WheelTurns(() => counted, () => taken);
        Look("nothing", 0, 0, 0);
        Look("one", 1, 1, 1);
        // The count tells how many turns there were and the last one tells their direction: 4
        // times -1 is -4.
        Look("four, of which one was kept", 4, -1, -4);
        // The turn is reported when it is heard. Its count arrives at the next step and must not
        // report it again.
        Look("heard, but counted late", 0, 1, 1);
        Look("counted", 1, 0, 0);
        // No turn was heard here, so the three counted ones belong elsewhere and are dropped. The
        // next step gives 2 and not 5.
        Look("over another window", 3, 0, 0);
        Look("ours again", 2, 1, 2);
        // What this source reports is added to what the library heard: 2.5 alone at first, then
        // 2.5 + 1 = 3.5.
        taken = 2.5f;
        Look("taken before the library heard", 0, 0, 2.5f);
        Look("and one that it heard", 0, 1, 3.5f);

        void Look(string when, int more, float last, float all)
        {
            counted += more;
            turns.Count();
            float found = turns.Since(last);
            Assert.True(found == all, $"{when}: {found}");
        }
    }

    [Fact]
    public void SettingsOutliveTheProgramAndADamagedFileDoesNotStopIt()
    {
        string file = Path.Combine(_folder, "new", "preferences.json");
        // The folder "new" doesn't exist yet, so saving has to create it.
        var first = new FilePreferences(new DiskFiles(), file);
        first.Write("music", "0");
        first.Write("gone", "1");
        // Writing null removes the entry, and the next reader must not find its former value.
        first.Write("gone", null);
        first.Flush();
        var second = new FilePreferences(new DiskFiles(), file);
        Assert.Equal(("0", null), (second.Read("music"), second.Read("gone")));

        // The text breaks off in the middle, as after an interrupted write. Reading must then give
        // null and not throw.
        File.WriteAllText(file, "{\"music\": ");
        var third = new FilePreferences(new DiskFiles(), file);
        Assert.Null(third.Read("music"));
        third.Write("music", "1");
        third.Flush();
        Assert.Equal("1", new FilePreferences(new DiskFiles(), file).Read("music"));
        // The unreadable text is set aside unchanged under another name before new settings take
        // its place.
        Assert.Equal("{\"music\": ", File.ReadAllText(file + ".damaged"));
    }

    [Fact]
    public void SettingsThatCannotBeReadAreNotReplaced()
    {
        var files = new LocalFiles();
        using (var file = files.Create("/preferences.json"))
            file.Write("{\"music\": \"0\"}"u8);
        // A file that can't be opened is not a damaged one, and its content may be whole. Flush
        // must therefore leave it alone, or the stored "0" would be lost.
        files.Reading = static _ => throw new IOException("Another program has it");
        var shut = new FilePreferences(files, "/preferences.json");
        shut.Write("music", "1");
        shut.Flush();
        files.Reading = null;
        Assert.Equal("0", new FilePreferences(files, "/preferences.json").Read("music"));
    }

    [Fact]
    public void TwoGamesDoNotShareOneFolder()
    {
        var folders = Folders.Of(_folder);
        // The folder is held until the result of Take is disposed. The call after this block shows
        // that it is free again.
        using (folders.Take())
            Assert.Contains("open already", Assert.Throws<Refusal>(folders.Take).Message);
        folders.Take().Dispose();
        // A plain file stands where the folder should be, so nothing can be written beneath it.
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        Assert.Contains(
            "can't write",
            Assert.Throws<Refusal>(() => Folders.Of(Path.Combine(_folder, "file")).Take()).Message
        );
    }

    [Fact]
    public void PicturesAreMadeOnceAndNeverMixedUp()
    {
        int made = 0;
        // The twins share name and size, and only their painted bytes, 1 and 2, tell them apart.
        Sprite sky = Square("Sky"),
            one = Square("Twin"),
            other = Square("Twin");
        byte[] Make(Sprite sprite)
        {
            made++;
            return [.. Enumerable.Repeat((byte)(sprite == other ? 2 : 1), 64)];
        }

        for (int start = 1; start <= 3; start++)
        {
            made = 0;
            var cache = new PictureCache(_folder);
            Assert.Equal(1, cache.Get(sky, Make)[0]);
            Assert.Equal(2, cache.Get(other, Make)[0]); // another order than last time
            Assert.Equal(1, cache.Get(one, Make)[0]);
            // The first start paints all three. Later ones read the sky from disk, but a name that
            // two sprites share can't tell which picture is whose, so both twins are painted
            // again.
            Assert.Equal(start == 1 ? 3 : 2, made);
            cache.Finish();
        }
        // Files cut to 20 bytes can't hold a whole picture. The cache has to paint again and not
        // fail on them.
        foreach (var file in Directory.GetFiles(_folder))
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..20]);
        Assert.Equal(1, new PictureCache(_folder).Get(sky, Make)[0]);
    }

    [Fact]
    public void PicturesThatCannotBeKeptTakeNoRoomAndCostNoOthers()
    {
        var first = new PictureCache(_folder);
        first.Get(Square("Sky"), static _ => new byte[64]);
        first.Finish();
        string kept = Directory.GetFiles(_folder).Single();
        string former = Path.Combine(_folder, "pictures-of-another-build");
        File.Move(kept, former);
        Directory.CreateDirectory(Path.Combine(kept, "blocks")); // so nothing can take this name
        var second = new PictureCache(_folder);
        second.Get(Square("Sky"), static _ => new byte[64]);
        second.Finish();
        // The failed attempt leaves no half-written file behind, and the other build's file stays
        // because nothing could replace it.
        Assert.Equal([former], Directory.GetFiles(_folder));
    }

    [Fact]
    public void APreparedPictureIsPaintedOnceAndNotByWhoeverDraws()
    {
        // Paint waits here for its release, so the picture can't be ready at the first two calls
        // of Prepare. Both must answer false and not wait for it.
        using var mayPaint = new SemaphoreSlim(0);
        int painted = 0;
        var sprite = Sprite.Painted("reward", 4, 4, Paint);
        var first = new PictureCache(_folder);
        Assert.False(first.Prepare(sprite));
        Assert.False(first.Prepare(sprite));
        // One release lets one painting through. If the second call had started another, that one
        // would raise the count to 2 after its wait.
        mayPaint.Release();
        Fetch(first);
        first.Finish();
        // A new cache has only the files of the first, so the picture must come from disk.
        Fetch(new PictureCache(_folder));
        Assert.Equal(1, painted);

        byte[] Paint()
        {
            mayPaint.Wait(TimeSpan.FromSeconds(20));
            // Painting runs on another thread than the test, hence the atomic count.
            Interlocked.Increment(ref painted);
            return [.. Enumerable.Repeat((byte)7, 64)];
        }

        void Fetch(PictureCache cache)
        {
            Assert.True(SpinWait.SpinUntil(() => cache.Prepare(sprite), TimeSpan.FromSeconds(20)));
            // Whoever draws must find the picture ready, so the painter handed over here throws if
            // it is called.
            Assert.Equal(7, cache.Get(sprite, _ => throw new InvalidOperationException("The frame paints"))[0]);
        }
    }

    [Fact]
    public void APictureCanBeHadAgainOnceItIsKept()
    {
        int made = 0;
        Sprite sky = Square("sky"),
            other = Square("sky"),
            sea = Square("sea");
        var cache = new PictureCache(_folder);
        foreach (var sprite in new[] { sky, other, sea })
            cache.Get(sprite, Make);
        // Nothing is written yet, so the picture couldn't be had a second time.
        Assert.False(cache.Holds(sea));
        cache.Finish();
        Assert.True(cache.Keep());
        // The first two share the name "sky", so what is stored can't be given back to either with
        // certainty. The sea's name is its own.
        Assert.Equal([false, false, true], new[] { sky, other, sea }.Select(cache.Holds));
        // Make numbers its pictures, so 3 is the sea as first painted. Had it been painted again,
        // its bytes would be 4.
        Assert.Equal(3, cache.Get(sea, Make)[0]);
        Assert.Equal(3, cache.Get(sea, Make)[0]);
        Assert.Equal(3, made);

        byte[] Make(Sprite sprite) => [.. Enumerable.Repeat((byte)++made, 64)];
    }

    [Fact]
    public void PagesThatWerePaintedButNeverSeenAreKeptToo()
    {
        const int large = 600; // one fills a page
        Sprite[] Pages(global::Content.Atlas album) =>
            [
                .. Enumerable
                    .Range(0, 2)
                    .Select(i => album.Add("drawing " + i, large, () => new global::Content.Drawing()).Whole!),
            ];
        var cache = new PictureCache(_folder);
        // Only the first page is asked for here, yet the next cache must find both without
        // painting.
        cache.Get(Pages(new("kept"))[0], page => page.Pixels!());
        cache.Finish();
        var next = new PictureCache(_folder);
        // This is a new atlas with the same name and drawings, so its pages can only be matched by
        // what they are called or hold.
        foreach (var page in Pages(new("kept")))
            Assert.NotEmpty(
                next.Get(page, page => throw new InvalidOperationException(page.Name + " is painted anew"))
            );
    }

    /// <summary>
    /// The first array is the picture, the others its smaller copies. In the first row 0, 4, 2 and
    /// 6 have the mean 3, while 8, 100, 10 and 100 give 54.5, rounded up to 55. The mean of 3 and
    /// 55 is 29. Halving ends at a single pixel, so a picture of 1 by 1 has no copies.
    /// </summary>
    [Theory]
    [InlineData(4, 2, new byte[] { 0, 4, 8, 100, 2, 6, 10, 100 }, new byte[] { 3, 55 }, new byte[] { 29 })]
    [InlineData(3, 1, new byte[] { 10, 20, 30 }, new byte[] { 20 })]
    [InlineData(5, 1, new byte[] { 10, 20, 30, 40, 50 }, new byte[] { 15, 45 }, new byte[] { 30 })]
    [InlineData(1, 1, new byte[] { 7 })]
    public void SmallerCopiesAreTheMeanOfWhatTheyStandFor(int width, int height, params byte[][] levels)
    {
        byte[] Grey(byte[] values) => [.. values.SelectMany(value => new[] { value, value, value, value })];
        // The levels follow each other in one array, the full size first. Each grey value fills
        // the four bytes of its pixel.
        Assert.Equal(levels.SelectMany(Grey), Mipmaps.Copies(Grey(levels[0]), width, height));
        // Count gives the number of levels and the pixels in all of them, for the first row 3 and
        // 8 + 2 + 1 = 11.
        Assert.Equal((levels.Length, levels.Sum(level => level.Length)), Mipmaps.Count(width, height));
    }

    [Fact]
    public void AHalvedPhotoStandsUprightAndHasNoDarkEdges()
    {
        // The lowest byte is red and the highest is alpha, so both colours are opaque.
        const uint red = 0xFF0000FF,
            blue = 0xFFFF0000;
        uint[] photo = [red, 0, 0, 0, 0, 0, 0, 0, blue, blue, 0, 0, blue, blue, 0, 0]; // from below
        // The photo's rows run upwards and the result's downwards, so the blue block comes first.
        // The red block has one opaque pixel in four: its alpha is 255 / 4, rounded to 64, but its
        // red stays 255. A plain mean with the clear pixels would darken the colour to 64 as well.
        Assert.Equal(
            [0, 0, 255, 255, 0, 0, 0, 0, 255, 0, 0, 64, 0, 0, 0, 0],
            Mipmaps.Shrink(photo, 4, 4).Select(part => (int)part)
        );
    }

    /// <summary>
    /// One pixel of four is red and the others are clear black. The clear ones take on the red and
    /// keep alpha 0, so filtering at the edge mixes no black in. The single smaller pixel is full
    /// red with alpha 64.
    /// </summary>
    [Fact]
    public void WhatIsClearOnAPhotoTakesTheColourBesideIt() =>
        Assert.Equal(
            [255, 0, 0, 255, 255, 0, 0, 0, 255, 0, 0, 0, 255, 0, 0, 0, 255, 0, 0, 64],
            Mipmaps.Copies([255, 0, 0, 255, .. new byte[12]], 2, 2, isPhoto: true).Select(part => (int)part)
        );

    /// <summary>
    /// A space becomes %20, since a plus sign would stay a plus in a mail link. The line break
    /// becomes the pair %0D%0A, and other letters are written as their UTF-8 bytes, so Д gives
    /// %D0%94.
    /// </summary>
    [Fact]
    public void ALetterArrivesAsItWasWritten() =>
        Assert.Equal(
            "mailto:help@example.org?subject=A%20%26%20B&body=1%3D2%0D%0A%D0%94%D0%B0%3F",
            SystemShell.Letter("help@example.org", "A & B", "1=2\nДа?")
        );

    /// <summary>
    /// Four bytes for each of 4 by 4 pixels make 64. The sprite's own painter gives only zeros, so
    /// other bytes show that the painter handed to the cache was used.
    /// </summary>
    private static Sprite Square(string name) => Sprite.Painted(name, 4, 4, () => new byte[64]);
}
