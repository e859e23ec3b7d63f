/*
 * Keeps the components shown now in lists sorted by creation number, one list for each type asked
 * for and one for each hook. Change enters or removes a component in the lists that take its
 * class, which ByClass remembers. A list for a type arises on first use and fills itself from
 * Everyone. Readers get immutable snapshots, rebuilt only when asked for after a change.
 * Components not yet started also go into New, which Start empties.
 */
using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Who is shown now, sorted by what others ask for. A list changes only when somebody on it comes or goes.
/// </summary>
internal static class Shown
{
    /// <summary>
    /// Static fields are set from top to bottom, and the constructor of Kind uses Kinds and
    /// ByClass, so both must stay above Everyone and ByHook.
    /// </summary>
    private static readonly List<Kind> Kinds = [];
    private static readonly Dictionary<Type, Kind[]> ByClass = [];
    private static readonly Kind<Component> Everyone = Kind<Component>.Only; // the first of all: later kinds find their members here
    private static readonly Hooked[] ByHook = [.. Enum.GetValues<Hooks>().Select(hook => new Hooked(hook))];
    private static readonly List<Component> New = [];
    private static readonly List<Component> Starting = [];

    /// <summary>In order of creation.</summary>
    public static ImmutableArray<T> Of<T>()
        where T : class => Kind<T>.Only.All;

    /// <summary>
    /// Takes a single flag, whose bit must match its place among the enum's values: 4 has Log2 2
    /// and so means the third entry.
    /// </summary>
    public static ImmutableArray<Component> With(Hooks hook) => ByHook[BitOperations.Log2((uint)hook)].All;

    public static void Change(Component component, bool now)
    {
        var type = component.GetType();
        // The first component of a class decides for all of that class, so Takes must not depend
        // on the single instance.
        if (!ByClass.TryGetValue(type, out var kinds))
            ByClass[type] = kinds = KindsOf(component);
        foreach (var kind in kinds)
            kind.Change(component, now);
        if (now && !component._started)
            New.Add(component);
    }

    /// <summary>
    /// Starts all that are shown for the first time, the oldest first. Whoever comes meanwhile waits for the next
    /// frame.
    /// </summary>
    public static void Start()
    {
        if (New.Count == 0)
            return;
        Starting.AddRange(New);
        New.Clear();
        Starting.Sort(static (a, b) => a._number.CompareTo(b._number));
        foreach (var one in Starting)
        {
            // One hidden again before its turn is passed over; as long as it isn't started, Change
            // queues it anew when it is shown.
            if (one._shown)
                Log.Guard(static component => component.Start(), one);
        }
        Starting.Clear();
    }

    public static void Reset()
    {
        // The lists are emptied but stay registered, because each Only is made just once and could
        // not register again.
        foreach (var kind in Kinds)
            kind.Clear();
        New.Clear();
        Starting.Clear();
    }

    private static Kind[] KindsOf(Component component) => [.. Kinds.Where(kind => kind.Takes(component))];

    private abstract class Kind
    {
        protected readonly List<Component> _members = [];
        protected bool _stale;

        protected Kind()
        {
            // Everyone is still null while it is being made itself. Filtering its sorted members
            // keeps the new list sorted too.
            if (Everyone is not null)
                _members.AddRange(Everyone._members.Where(Takes));
            _stale = true;
            Kinds.Add(this);
            // The remembered arrays lack the new list, so they are worked out again at the next
            // change.
            ByClass.Clear();
        }

        public abstract bool Takes(Component component);

        public void Change(Component component, bool now)
        {
            // Finds the first place whose number isn't lower. With 3, 7 and 9 on the list, 8 goes
            // in at place 2, and removing 7 finds place 1. Whoever is removed must be on the list,
            // since RemoveAt takes whatever stands there.
            int low = 0,
                high = _members.Count;
            if (high > 0 && _members[high - 1]._number < component._number)
                low = high; // most are new
            while (low < high)
            {
                int middle = (low + high) / 2;
                if (_members[middle]._number < component._number)
                    low = middle + 1;
                else
                    high = middle;
            }
            if (now)
                _members.Insert(low, component);
            else
                _members.RemoveAt(low);
            _stale = true;
        }

        public void Clear()
        {
            _members.Clear();
            _stale = true;
        }
    }

    private sealed class Kind<T> : Kind
        where T : class
    {
        public static readonly Kind<T> Only = new();
        private ImmutableArray<T> _all = [];

        public ImmutableArray<T> All
        {
            get
            {
                if (!_stale)
                    return _all;
                _stale = false;
                // A fresh array each time, so whoever still walks an earlier snapshot sees no
                // change.
                var all = new T[_members.Count];
                for (int i = 0; i < all.Length; i++)
                    all[i] = (T)(object)_members[i];
                // Wraps the array without copying it, which is allowed because nothing writes to
                // it afterwards.
                return _all = ImmutableCollectionsMarshal.AsImmutableArray(all);
            }
        }

        public override bool Takes(Component component) => component is T;
    }

    private sealed class Hooked(Hooks hook) : Kind
    {
        private ImmutableArray<Component> _all = [];

        public ImmutableArray<Component> All
        {
            get
            {
                if (!_stale)
                    return _all;
                _stale = false;
                return _all = [.. _members];
            }
        }

        public override bool Takes(Component component) => component.Has(hook);
    }
}
