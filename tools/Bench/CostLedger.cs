/*
 * Charges the time and garbage of frames to whoever is at work. Of installs a ledger as the
 * Meter's listener and runs 9 stretches of 300 frames. The Meter reports Enter and Leave, and each
 * of them books what has passed to the entry on top of the stack, changes the stack and starts
 * counting anew. A class is therefore not charged for what others do inside its call.
 */
using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Books the time and the garbage of frames to the classes that cause them.</summary>
internal sealed class CostLedger : Meter.IListener
{
    private const int Stretches = 9;
    private const int FramesInAStretch = 300;

    /// <summary>
    /// Remembers the entry of each object, so its name is worked out once. Objects with the same
    /// name share one entry through _byName.
    /// </summary>
    private readonly Dictionary<object, Entry> _byOwner = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<string, Entry> _byName = [];
    private readonly Stack<Entry> _open = new();
    private long _since;
    private long _bytesSince;

    /// <summary>What one class costs a frame.</summary>
    public sealed record Line(string Name, double Microseconds, double Bytes);

    /// <summary>Dearest first. Times are those of the middle stretch, since others may be at work on the machine.</summary>
    public static Line[] Of(Headless game)
    {
        var ledger = new CostLedger();
        Meter.Listener = ledger;
        for (int stretch = 0; stretch < Stretches; stretch++)
        {
            for (int frame = 0; frame < FramesInAStretch; frame++)
            {
                // Opens an outermost entry, so that work nobody else claims is booked to Host.
                using (Meter.For(typeof(Host)))
                    game.Frames();
            }
            foreach (var entry in ledger._byName.Values)
                entry.EndStretch(stretch);
        }
        Meter.Listener = null;
        return [.. ledger._byName.Select(one => one.Value.Sum(one.Key)).OrderByDescending(line => line.Microseconds)];
    }

    public void Enter(object owner)
    {
        // Booking comes first and GoOn last, so the ledger's own search for a name and an entry in
        // between is charged to nobody.
        Book();
        if (!_byOwner.TryGetValue(owner, out var entry))
        {
            string name = NameOf(owner);
            if (!_byName.TryGetValue(name, out entry))
                _byName[name] = entry = new();
            _byOwner[owner] = entry;
        }
        _open.Push(entry);
        GoOn();
    }

    public void Leave()
    {
        Book();
        _open.Pop();
        GoOn();
    }

    /// <summary>
    /// Lambdas live in nested classes made by the compiler, so the outermost class is named.
    /// Players are told apart by the view they move, as their own type would say little.
    /// </summary>
    private static string NameOf(object owner) =>
        owner switch
        {
            Type part => part.Name,
            Delegate call => Outermost(call.Method.DeclaringType!).Name,
            ClipPlayer or StatePlayer => $"{owner.GetType().Name} of {ViewAbove(((Component)owner).Node)}",
            _ => Outermost(owner.GetType()).Name,
        };

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private static string ViewAbove(Node node)
    {
        for (Node? at = node; at is not null; at = at.Parent)
        {
            // The walk covers everything below the node, so it is cut off at the first component
            // of another node. Parts of the engine are passed over, as the name wanted is that of
            // a view from outside it.
            var view = at.AllBelow<Component>()
                .TakeWhile(one => one.Node == at)
                .FirstOrDefault(one => one.GetType().Namespace != nameof(Engine));
            if (view is not null)
                return view.GetType().Name;
        }
        return "nobody";
    }

    private void Book()
    {
        long now = Stopwatch.GetTimestamp();
        // With an empty stack the time belongs to nobody and is dropped.
        if (!_open.TryPeek(out var entry))
            return;
        entry.Time += now - _since;
        entry.Bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesSince;
    }

    private void GoOn()
    {
        // The clock is read last, so that reading the bytes is not timed.
        _bytesSince = GC.GetAllocatedBytesForCurrentThread();
        _since = Stopwatch.GetTimestamp();
    }

    private sealed class Entry
    {
        private readonly long[] _stretches = new long[Stretches];

        /// <summary>In the stopwatch's ticks.</summary>
        public long Time { get; set; }
        public long Bytes { get; set; }

        /// <summary>
        /// Only the time starts again from zero. Bytes add up over all stretches, and Sum divides
        /// them by 2,700 frames.
        /// </summary>
        public void EndStretch(int stretch)
        {
            _stretches[stretch] = Time;
            Time = 0;
        }

        /// <summary>
        /// Takes the fifth of nine sorted times. With 10,000,000 ticks a second, a middle stretch
        /// of 3,000,000 ticks is 1,000 microseconds a frame. Stretches in which a class did nothing
        /// count as 0, so one at work in only four of them shows no time but still shows its bytes.
        /// </summary>
        public Line Sum(string name) =>
            new(
                name,
                1e6 * _stretches.Order().ElementAt(Stretches / 2) / Stopwatch.Frequency / FramesInAStretch,
                (double)Bytes / (Stretches * FramesInAStretch)
            );
    }
}
