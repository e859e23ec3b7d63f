/*
 * Runs the game on one folder without pause until it is killed, halts itself halfway through a
 * write, or outlives its time. Main takes three words: the folder, the day the ledger must already
 * have reached, and the number of the write to halt in. Errors, a fault on opening, a missing day
 * and then the day count after each frame go to standard output. The log listener is added before
 * the host is built, so errors during its start are printed too.
 */
using System.Globalization;
using Engine;
using Game;

namespace Kills;

/// <summary>
/// The process that gets killed: it trades without a pause, tells each day that is over, and may stop in the middle of
/// a write.
/// </summary>
internal static class SavingProcess
{
    private const int LongestLife = 30;

    private static int Main(string[] words)
    {
        var folder = words[0];
        int paid = int.Parse(words[1], CultureInfo.InvariantCulture);
        int writes = int.Parse(words[2], CultureInfo.InvariantCulture);
        Log.Written.Add(static line =>
        {
            if (line.Level >= LogLevel.Error)
                Console.WriteLine(line.Text.ReplaceLineEndings(" ") + line.Exception?.Message);
        });
        using var host = new Host(
            static () => Scenes.Define(0, "Ledger", static () => { }),
            new Device
            {
                Folder = folder,
                Files = new StoppingFiles(writes),
                Workers = true,
            },
            1,
            1
        );
        var ledger = new Ledger(new DataBaseController());
        if (ledger.Fault is { } fault)
            Console.WriteLine(fault);
        if (ledger.Days < paid)
            Console.WriteLine($"Day {paid} was over, but this is day {ledger.Days}");
        // LongestLife is in seconds and the clock in milliseconds. Reaching the end means nobody
        // killed the process, hence the exit code 1.
        for (long end = Environment.TickCount64 + LongestLife * 1000; Environment.TickCount64 < end; )
        {
            ledger.Trade();
            host.Frame();
            Console.WriteLine(ledger.Days);
        }
        return 1;
    }

    /// <summary>Halts in the middle of one of its writes, and says so.</summary>
    private sealed class StoppingFiles(int writes) : DiskFiles
    {
        private int _left = writes;

        public override IFileWriter Create(string path) => new Writer(this, base.Create(path));

        private sealed class Writer(StoppingFiles files, IFileWriter file) : IFileWriter
        {
            public void Write(ReadOnlySpan<byte> bytes)
            {
                // Writers of all files share this one count, lowered atomically so that only one
                // call can meet 0. With 3 at the start, the third write halts; later calls on
                // other threads go below 0 and write in full.
                if (Interlocked.Decrement(ref files._left) == 0)
                {
                    // Half the bytes are handed on before the message, so whoever reads it knows
                    // the write has begun. The sleep never ends, so this call does not reach the
                    // full write below.
                    file.Write(bytes[..(bytes.Length / 2)]);
                    Console.WriteLine(CrashTest.Stopped);
                    Thread.Sleep(Timeout.Infinite);
                }
                file.Write(bytes);
            }

            public void Flush() => file.Flush();

            public void Dispose() => file.Dispose();
        }
    }
}
