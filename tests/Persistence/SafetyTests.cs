/*
 * Drives the save system through crashes, power cuts, full disks, blocked or damaged files and
 * hostile bytes, and checks what is left afterwards. Most tests share one headless game over the
 * in-memory LocalFiles, whose Changing and Reading hooks throw to play a failing disk; two use a
 * real temporary folder. The usual path is to save through a DbValue or a Ledger, let frames run,
 * break something, call Restart(killed: true) and read again through a new DataBaseController. The
 * restart matters, since without it a new controller still finds values that no file has taken.
 */
using System.Numerics;
using Data.Snapshots;
using Engine;
using Game;
using Kills;
using Xunit;

namespace Tests.Persistence;

/// <summary>Saved values when something goes wrong around them.</summary>
public sealed class SafetyTests : IDisposable
{
    private static readonly string Folder = Path.Combine("/device", "SaveV3");
    private readonly LocalFiles _files = new();
    private readonly Headless _game;

    /// <summary>
    /// The fixed seed makes the random cuts, flips and mutations repeat from run to run, so that a
    /// failure can be reproduced.
    /// </summary>
    public SafetyTests()
    {
        _game = new(
            static () => Scenes.Define(0, "Saves", static () => { }),
            new() { Folder = "/device", Files = _files }
        );
        Dice.Seed(5);
    }

    public void Dispose() => _game.Dispose();

    private static string PathOf(string name) => Path.Combine(Folder, name);

    private void Put(string name, byte[] content)
    {
        using var file = _files.Create(PathOf(name));
        file.Write(content);
    }

    /// <summary>
    /// Evaluated anew at each use, so it reflects the log as it is at that moment, over the whole
    /// test.
    /// </summary>
    private IEnumerable<string> Errors =>
        _game.Lines.Where(line => line.Level >= LogLevel.Error).Select(line => line.Text);

    [Fact]
    public void KilledWhileSavingNothingPaidIsLost() => Assert.Empty(CrashTest.Run(8));

    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, int.MaxValue)] // frames here take no time, so the other thread may come to a file only after thousands of them
    public void APowerCutCostsASecondAndPartsNothing(bool workers, int most)
    {
        using var game = new Headless(
            static () => Scenes.Define(0, "Saves", static () => { }),
            new()
            {
                Folder = "/device",
                Files = _files,
                Workers = workers,
            }
        );
        int thread = Environment.CurrentManagedThreadId;
        for (int cut = 0; cut < 300; cut++)
        {
            // Each cut starts from what the last one left on the disk, so damage that doesn't show
            // at once can still surface in a later round as a Fault.
            var ledger = new Ledger(new DataBaseController());
            Assert.Null(ledger.Fault);
            int changes = Dice.Int(1, 300);
            // A budget of disk changes: with changes at 3, three pass and the fourth brings it to
            // -1 and throws, as does each one after it. The decrement is interlocked because a
            // worker thread may call this while the loop below reads the number.
            _files.Changing = _ =>
            {
                if (Environment.CurrentManagedThreadId != thread)
                    Thread.SpinWait(3000); // a disk is slower than this one, and the game goes on meanwhile
                if (Interlocked.Decrement(ref changes) < 0)
                    throw new IOException("No power");
            };
            while (changes >= 0)
            {
                ledger.Trade();
                if (!workers && Dice.Int(0, 30) == 0)
                    game.Host.Tell(AppEvent.Paused); // which brings the files up to date
                game.Frames();
                game.Host.Tell(AppEvent.Resumed);
            }
            // The hook stays in place until the game is gone, so its end can't write anything
            // more. Only then is the hook lifted and the power cut applied to the files.
            game.Restart(killed: true);
            _files.Changing = null;
            _files.CutPower();
            // Never more days than were traded, and at most the given number fewer.
            Assert.InRange(new Ledger(new DataBaseController()).Days, ledger.Days - most, ledger.Days);
        }
    }

    [Fact]
    public void ADamagedFileIsPutAsideAndItsCopyRead()
    {
        new DbValue<int>(new DataBaseController(), "coins").Save(7);
        // Disposing a controller brings the files up to date, which is why the file can be read on
        // the next line. Other tests here use the same step.
        new DataBaseController().Dispose();
        byte[] stamped = _files.Read(PathOf("sInt32.sa"))!;
        // 11 is the record that ends a message in this format. Cutting after it removes the stamp,
        // leaving contents that the checks below can compare without it.
        byte[] whole = stamped[..(Array.LastIndexOf(stamped, (byte)11) + 1)]; // as earlier versions wrote it
        // Nothing at all, a cut end, zeros of the right length, a well-formed file of another
        // type, and bytes that aren't the format.
        byte[][] damaged =
        [
            [],
            whole[..^9],
            new byte[whole.Length],
            Nrbf.Write(new Dictionary<string, Item>()),
            [1, 2, 3],
        ];
        foreach (byte[] bytes in damaged)
        {
            Put("sInt32.sa", bytes);
            _game.Restart(killed: true);
            Assert.Equal(7, new DbValue<int>(new DataBaseController(), "coins").Value);
            // An empty file has nothing worth keeping, so only the others must turn up unchanged
            // under the name with ".damaged".
            if (bytes.Length > 0)
                Assert.Equal(bytes, _files.Read(PathOf("sInt32.sa.damaged")));
            new DataBaseController().Dispose();
            // Only the beginning is compared, because the rewritten file carries a stamp after its
            // contents.
            Assert.Equal(whole, _files.Read(PathOf("sInt32.sa"))![..whole.Length]);
        }
        // Four errors for five files: the empty one is replaced from its copy without an error in
        // the log.
        Assert.Equal(
            damaged.Length - 1,
            Errors.Count(text => text.StartsWith("SAVE CONTAINER CREATION EXCEPTION: ", StringComparison.Ordinal))
        );
    }

    [Fact]
    public void AFileTooLargeForMemoryGivesWayToItsCopy()
    {
        string home = Directory.CreateTempSubdirectory("brindles-").FullName;
        // The game lives inside the try block, so it is disposed before the finally block deletes
        // the folder it works in.
        try
        {
            using var game = new Headless(
                static () => Scenes.Define(0, "Saves", static () => { }),
                new() { Folder = home, Files = new DiskFiles() }
            );
            new DbValue<int>(new DataBaseController(), "coins").Save(7);
            new DataBaseController().Dispose();
            foreach (string name in new[] { "sInt32.sa", "journal.1" })
            {
                using var file = File.Create(Path.Combine(home, "SaveV3", name));
                // Read as a little-endian length, the first four bytes give 0x7FFFFF00, or
                // 2,147,483,392.
                file.Write([0, 255, 255, 127, 1]); // of a journal: a record of nearly 2 GB
                // 3 GB is more than a byte array can hold, so reading the whole file into one
                // can't succeed whatever memory there is.
                file.SetLength(3L << 30);
            }
            game.Restart(killed: true);
            Assert.Equal(7, new DbValue<int>(new DataBaseController(), "coins").Value);
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    /// <summary>
    /// Three cases side by side: sInt32 is broken in both places and sDouble is empty in both, so
    /// both are lost; sBoolean still has its copy, so it is read and not named.
    /// </summary>
    [Fact]
    public void WhatIsDamagedLikeItsCopyIsNamedOnce()
    {
        new DbValue<int>(new DataBaseController(), "coins").Save(7);
        new DbValue<bool>(new DataBaseController(), "isRich").Save(true);
        new DbValue<double>(new DataBaseController(), "debts").Save(7);
        new DataBaseController().Dispose();
        Put("sInt32.sa", [1, 2, 3]);
        Put("sInt32.sa.copy", new byte[100]);
        Put("sBoolean.sa", [1, 2, 3]);
        Put("sDouble.sa", []);
        Put("sDouble.sa.copy", []);
        _game.Restart(killed: true);
        Assert.True(new DbValue<bool>(new DataBaseController(), "isRich").Value);
        Assert.Equal(0, new DbValue<double>(new DataBaseController(), "debts").Value);
        Assert.Equal(["sInt32.sa", "sDouble.sa"], new DataBaseController().TakeLost());
        // Taking the names clears them, even for a controller made later. The restart below shows
        // that the files were replaced too, since nothing is reported again.
        Assert.Empty(new DataBaseController().TakeLost());
        new DataBaseController().Dispose();
        _game.Restart(killed: true);
        Assert.Empty(new DataBaseController().TakeLost());
    }

    [Fact]
    public void NoFlippedBitIsReadAsAnotherValue()
    {
        new DbValue<int>(new DataBaseController(), "coins").Save(7);
        new DataBaseController().Dispose();
        byte[] whole = _files.Read(PathOf("sInt32.sa"))!;
        for (int i = 0; i < whole.Length; i++)
        {
            byte[] flipped = [.. whole];
            // Flips one random bit of the byte, for example 7 to 15 when bit 3 is drawn. Over the
            // loop, each byte of the file has its turn, the stamp's included.
            flipped[i] ^= (byte)(1 << Dice.Int(0, 8));
            Put("sInt32.sa", flipped);
            _game.Restart(killed: true);
            // The index stands in both tuples only so that a failure tells which byte was flipped.
            Assert.Equal((i, 7), (i, new DbValue<int>(new DataBaseController(), "coins").Value));
        }
    }

    [Theory]
    [InlineData("sInt32.sa")]
    [InlineData("journal.2")]
    [InlineData("")]
    public void WhatIsKeptShutIsNeverTakenForANewGame(string name)
    {
        var ledger = new Ledger(new DataBaseController());
        // The pause empties the journal into the files, so the trade after it lands in a later
        // one. The assertion below makes sure that this is journal.2, which one of the cases
        // blocks.
        _game.Host.Tell(AppEvent.Paused);
        _game.Frames();
        _game.Host.Tell(AppEvent.Resumed);
        ledger.Trade();
        _game.Frames();
        Assert.Contains("journal.2", _files.List(Folder));
        // Practically endless at first, so that the controller has to give up with an exception
        // instead of starting with empty values.
        int refusals = int.MaxValue;
        _files.Reading = path =>
        {
            if (path == PathOf(name).TrimEnd('/') && refusals-- > 0)
                throw new UnauthorizedAccessException("Another program has it");
        };
        _game.Restart(killed: true);
        Assert.Equal(PathOf(name), Assert.Throws<SavesShutException>(static () => new DataBaseController()).Path);
        // Two reads fail and the third passes, as 2 and 1 are above zero and 0 isn't. Prepare has
        // to get past this by trying again.
        refusals = 2; // a backup is done with it after a moment
        DataBaseController.Prepare(_files, "/device");
        ledger = new(new DataBaseController());
        // The one trade made before the restart is still there, so neither refusal cost anything.
        Assert.Equal((1, null), (ledger.Days, ledger.Fault));
    }

    [Fact]
    public void AFolderInPlaceOfAFileAndItsCopyIsNotTakenForANewGame()
    {
        string home = Directory.CreateTempSubdirectory("brindles-").FullName;
        try
        {
            string file = Path.Combine(home, "SaveV3", "sInt32.sa");
            // A folder at the file's path exists but can't be read as a file. It must count as
            // shut, not as missing, or the player would start anew.
            Directory.CreateDirectory(file);
            Directory.CreateDirectory(file + ".copy");
            using var game = new Headless(
                static () => Scenes.Define(0, "Saves", static () => { }),
                new() { Folder = home, Files = new DiskFiles() }
            );
            Assert.Equal(file, Assert.Throws<SavesShutException>(static () => new DataBaseController()).Path);
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    [Fact]
    public void AFolderThatTakesNothingIsToldAtTheStart()
    {
        // Every change is refused, so Prepare must find out by trying to write, before the game
        // has anything to lose.
        _files.Changing = static _ => throw new IOException("No space left");
        var refusal = Assert.Throws<SavesShutException>(() => DataBaseController.Prepare(_files, "/device"));
        Assert.Equal((Folder, true), (refusal.Path, refusal.IsFull));
    }

    [Theory]
    [InlineData("sInt32.sa")]
    [InlineData("sInt32.sa.copy")]
    [InlineData("journal.1")]
    public void OneFileThatStaysBlockedHoldsUpNoOther(string blocked)
    {
        var ledger = new Ledger(new DataBaseController());
        // Runs before the block is set, so the files can be created first and the refusal hits
        // later updates.
        _game.Run(1);
        _files.Changing = path =>
        {
            if (path == PathOf(blocked))
                throw new IOException("Another program has it");
        };
        for (int i = 0; i < 2000; i++)
        {
            ledger.Trade();
            _game.Frames();
        }
        int journals = _files
            .List(Folder)
            .Where(name => name.StartsWith("journal", StringComparison.Ordinal))
            .Sum(name => _files.Read(PathOf(name))!.Length);
        // 2000 frames of trades must not pile up in the journals while one file can't be brought
        // up to date.
        Assert.InRange(journals, 0, 1_000_000);
        // Read straight from the file and not through a controller, to show that sDouble.sa moves
        // on while another is blocked.
        double held = Nrbf.Read<Dictionary<string, double>>(_files.Read(PathOf("sDouble.sa"))!)["held"];
        Assert.NotEqual(0, held);
        // The block is still in force here, so the 2000 days must come from whatever the journals
        // and the other files hold together.
        _game.Restart(killed: true);
        ledger = new(new DataBaseController());
        Assert.Equal((2000, null), (ledger.Days, ledger.Fault));

        _files.Changing = null;
        new DataBaseController().Dispose();
        Assert.DoesNotContain(_files.List(Folder), name => name.StartsWith("journal", StringComparison.Ordinal));
    }

    [Fact]
    public void ABackupOverAKilledGameBringsBackAllOfIt()
    {
        var ledger = new Ledger(new DataBaseController());
        Play(100);
        _game.Restart();
        // Taken after an orderly restart, so it is a consistent set of files with 100 days in it.
        var backup = _files.List(Folder).ToDictionary(name => name, name => _files.Read(PathOf(name))!);
        ledger = new(new DataBaseController());
        Play(340); // 11 s, so that the files have moved on
        _game.Restart(killed: true);
        // Overwrites only names that the backup knows. Files made since then stay beside it, and
        // their later state must not be mixed in: the result is 100 days, not 440 or something
        // between.
        foreach (var (name, content) in backup)
            Put(name, content);
        _game.Restart(killed: true);
        ledger = new(new DataBaseController());
        Assert.Equal((100, null), (ledger.Days, ledger.Fault));
        Assert.Contains(_files.List(Folder), name => name.StartsWith("set-aside", StringComparison.Ordinal));

        // Uses the variable ledger and not the object it held at first, so after a reassignment it
        // trades on the new one.
        void Play(int days)
        {
            for (int i = 0; i < days; i++)
            {
                ledger.Trade();
                _game.Frames();
            }
        }
    }

    [Fact]
    public void FilesThatAreDeletedDuringPlayComeBackWhole()
    {
        var ledger = new Ledger(new DataBaseController());
        // Since no later save carries it, this value comes back only if the game rewrites whole
        // files and not just what changed.
        new DbValue<string>(new DataBaseController(), "name").Save("Cargo"); // which never changes again
        ledger.Trade();
        _game.Run(6);
        foreach (string name in _files.List(Folder))
            _files.Delete(PathOf(name));
        for (int i = 0; i < 400; i++)
        {
            ledger.Trade();
            _game.Frames();
        }
        _game.Restart(killed: true);
        ledger = new(new DataBaseController());
        // One trade before the files were deleted and 400 after.
        Assert.Equal((401, null), (ledger.Days, ledger.Fault));
        Assert.Equal("Cargo", new DbValue<string>(new DataBaseController(), "name").Value);
    }

    /// <summary>Their journals don't tell what they build on, and their files have no stamp.</summary>
    [Fact]
    public void AGameThatAnEarlierVersionLeftKilledIsReadWhole()
    {
        Put("sInt32.sa", Nrbf.Write(new Dictionary<string, int> { ["coins"] = 1, ["cars"] = 2 }));
        // Builds a journal by hand. A record is the body's length as an int, a rising number as a
        // long, a checksum, and then the body: file name, content length and the whole content.
        var journal = new MemoryStream();
        for (int coins = 5; coins < 8; coins++)
        {
            byte[] content = Nrbf.Write(new Dictionary<string, int> { ["coins"] = coins, ["cars"] = 2 });
            var body = new MemoryStream();
            using (var to = new BinaryWriter(body))
            {
                to.Write("sInt32.sa");
                to.Write(content.Length);
                to.Write(content);
            }
            byte[] record =
            [
                .. BitConverter.GetBytes((int)body.ToArray().Length),
                .. BitConverter.GetBytes((long)coins),
            ];
            // CRC-32C over the twelve bytes of the header and then the body, starting from all
            // ones and without the usual inversion at the end. A record with another sum wouldn't
            // match its contents.
            uint sum = uint.MaxValue;
            foreach (byte part in record.Concat(body.ToArray()))
                sum = BitOperations.Crc32C(sum, part);
            journal.Write([.. record, .. BitConverter.GetBytes(sum), .. body.ToArray()]);
        }
        journal.Write([1, 2, 3]); // the record at which it was killed
        Put("journal.4", journal.ToArray());
        var db = new DataBaseController();
        // The records hold 5, 6 and 7 coins in turn and the last complete one wins over the file's
        // 1. The three stray bytes after it must not spoil those before them.
        Assert.Equal((7, 2), (new DbValue<int>(db, "coins").Value, new DbValue<int>(db, "cars").Value));
        db.Dispose();
        // The second start shows that the values have moved into the current files and don't
        // depend on the old journal being read again.
        _game.Restart(killed: true);
        Assert.Equal(7, new DbValue<int>(new DataBaseController(), "coins").Value);
    }

    [Fact]
    public void AFullDiskKeepsEverythingForLater()
    {
        var ledger = new Ledger(new DataBaseController());
        _game.Run(1);
        _files.Changing = static _ => throw new IOException("No space left");
        for (int i = 0; i < 300; i++)
        {
            ledger.Trade();
            _game.Frames();
        }
        // No restart here: the new controller finds the 300 days in memory, although no file has
        // taken them.
        Assert.Equal(300, new Ledger(new DataBaseController()).Days);
        // One message for 300 failed frames, so a full disk doesn't flood the log.
        Assert.Single(Errors);
        Assert.StartsWith("ERROR ON SAVE: ", Errors.Single(), StringComparison.Ordinal);
        Assert.Contains(
            "Error on Save System.Double",
            ((LocalTracker)_game.Device.Tracker).Sent.Select(one => one.What)
        );
        // One second with room on the disk must be enough for all that was held back, since the
        // kill follows at once.
        _files.Changing = null;
        _game.Run(1);
        _game.Restart(killed: true);
        ledger = new Ledger(new DataBaseController());
        Assert.Equal((300, null), (ledger.Days, ledger.Fault));
    }

    /// <summary>The journals from before and after don't share a base: what no file had taken came again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverIsKilledSoonAfterAFullDiskLosesNothing(bool isPowerCut)
    {
        // The folder carries over from round to round, so each one also starts from the files that
        // the last kill or cut left.
        for (int round = 0; round < 100; round++)
        {
            var ledger = new Ledger(new DataBaseController());
            Play(Dice.Int(1, 400));
            _files.Changing = static _ => throw new IOException("No space left");
            Play(Dice.Int(1, 200));
            _files.Changing = null;
            Play(Dice.Int(100, 200)); // what comes back is flushed after two seconds
            _game.Restart(killed: true);
            if (isPowerCut)
                _files.CutPower();
            var found = new Ledger(new DataBaseController());
            Assert.Null(found.Fault);
            // A kill alone may cost nothing. A power cut may cost up to 30 days, one for each
            // frame since the last flush.
            Assert.InRange(found.Days, ledger.Days - (isPowerCut ? 30 : 0), ledger.Days);

            void Play(int days)
            {
                for (int i = 0; i < days; i++)
                {
                    ledger.Trade();
                    _game.Frames();
                }
            }
        }
    }

    [Fact]
    public void AReadOnlyFolderIsStillRead()
    {
        var ledger = new Ledger(new DataBaseController());
        new DataBaseController().Dispose();
        ledger.Trade(); // is in the journal alone
        _game.Frames();
        // A file under its earlier name would normally be moved to the new one. In a read-only
        // folder that fails, and its value must be readable all the same.
        Put("sBoo873922939.sa", Nrbf.Write(new Dictionary<string, bool> { ["old"] = true }));
        _game.Restart(killed: true);
        _files.Changing = static _ => throw new UnauthorizedAccessException("Read only");
        var db = new DataBaseController();
        Assert.Equal((1, null), (new Ledger(db).Days, new Ledger(db).Fault));
        Assert.True(new DbValue<bool>(db, "old").Value);
        _game.Run(3);
        // Three seconds of refused writes add up to one error.
        Assert.Single(Errors);
    }

    [Fact]
    public void OneValueThatCannotBeStoredStopsNoOther()
    {
        var db = new DataBaseController();
        new DbValue<int>(db, "coins").Save(7);
        // The value's class is derived from the declared one, which the writer refuses. That must
        // cost this value alone, not the int saved in the same frame.
        new DbValue<Item>(db, "item").Save(new StrangeItem());
        _game.Frames();
        _game.Restart(killed: true);
        Assert.Equal(7, new DbValue<int>(new DataBaseController(), "coins").Value);
        Assert.StartsWith("ERROR ON SAVE: ", Errors.Single(), StringComparison.Ordinal);
    }

    [Fact]
    public void HostileFilesAreRefusedCheaply()
    {
        // 2001 objects nested in each other, which a reader that recurses without a limit would
        // follow down the stack.
        var deepest = new Everything();
        for (int depth = 0; depth < 2_000; depth++)
            deepest = new() { Inner = deepest };
        byte[] deep = Nrbf.Write(deepest);
        byte[] wide = Nrbf.Write(new PurchasedFactoriesSnapshot { PurchasedIds = [null!, null!] });
        // Looks for the array's length, 2, followed by two null records of one byte each (10).
        int array = wide.AsSpan().IndexOf((ReadOnlySpan<byte>)[2, 0, 0, 0, 10, 10]); // two empty places, told one by one
        // Replaces those six bytes with nine that claim two billion places and fill them with a
        // single record, 14, which stands for a run of nulls. The file stays tiny while the array
        // would need 16 GB at eight bytes a reference.
        wide =
        [
            .. wide[..array],
            .. BitConverter.GetBytes(2_000_000_000),
            14,
            .. BitConverter.GetBytes(2_000_000_000),
            .. wide[(array + 6)..],
        ];
        // Counted for this thread alone. The limit of 1 MB shows that the claim is refused before
        // the array is allocated, not after.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<InvalidDataException>(() => Nrbf.Read<PurchasedFactoriesSnapshot>(wide));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
        Assert.Throws<InvalidDataException>(() => Nrbf.Read<Everything>(deep));
    }

    private sealed class StrangeItem : Item;

    [Fact]
    public void MutatedFilesNeverDoMoreThanFail()
    {
        byte[] file = Nrbf.Write(
            new Dictionary<string, BaseSnapshots<Item, string>?>
            {
                ["a"] = new()
                {
                    Snapshots =
                    [
                        new()
                        {
                            ID = "x",
                            At = new(),
                            Other = new() { Parts = [1, 2] },
                        },
                        new() { ID = "y" },
                    ],
                },
                ["b"] = null,
            }
        );
        int whole = 0;
        for (int round = 0; round < 3000; round++)
        {
            byte[] bytes = [.. file];
            // Overwrites one to three bytes; the upper bound is exclusive, as the use for an index
            // requires. About one file in four is cut short as well.
            for (int changes = Dice.Int(1, 4); changes > 0; changes--)
                bytes[Dice.Int(0, bytes.Length)] = (byte)Dice.Int(0, 256);
            if (Dice.Int(0, 4) == 0)
                bytes = bytes[..Dice.Int(0, bytes.Length)];
            long before = GC.GetAllocatedBytesForCurrentThread();
            // InvalidDataException is the one accepted way to fail. Anything else, such as an
            // index out of range, ends the test.
            try
            {
                Nrbf.Read<Dictionary<string, BaseSnapshots<Item, string>?>>(bytes);
                whole++;
            }
            catch (InvalidDataException) { }
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000_000);
        }
        // Both outcomes must occur, otherwise the mutations were too weak or too strong to show
        // anything.
        Assert.InRange(whole, 1, 2999);
    }
}
