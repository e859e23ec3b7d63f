/*
 * Calls the controllers that Init collected, each within its own Meter and Log.Guard, and keeps
 * one list of timed calls that TickCoroutines runs and then clears of disposed entries.
 * Subscribers receive that list in Init, and the public Every, On and OnceAfter methods add to the
 * same one. The network check is itself such a timed call; it compares what it finds with
 * _internetAvailable and tells the network users through Report. Init has to come first: until
 * then the controller arrays are empty and nothing looks for the network.
 */
using Engine;

namespace Game;

/// <summary>
/// The game's heartbeat: calls all controllers in every frame, then the timed calls, and looks for the network once a
/// second.
/// </summary>
public sealed class Ticker(IGetController getController, Component coroutineRoot) : IUpdateSubscription
{
    private readonly CoroutinesCaller _coroutines = new();
    private ITick[] _ticks = [];
    private ILateTick[] _lateTicks = [];
    private IFixedTick[] _fixedTicks = [];
    private IInternetUser[] _internetUsers = [];
    /// <summary>
    /// Starts as false, so the first ping that succeeds counts as a change and is reported.
    /// </summary>
    private bool _internetAvailable;

    /// <summary>
    /// To be called once: a second call would add a second network check to the list.
    /// </summary>
    public void Init()
    {
        _ticks = getController.GetControllers<ITick>();
        _lateTicks = getController.GetControllers<ILateTick>();
        _fixedTicks = getController.GetControllers<IFixedTick>();
        _internetUsers = getController.GetControllers<IInternetUser>();
        _coroutines.Every(1, CheckInternet);
        foreach (var subscriber in getController.GetControllers<IUpdateSubscriber>())
            subscriber.ReceiveSubscriberObject(_coroutines);
        // Every waits a full second before its first call, so the first check is made by hand. It
        // comes after the arrays are filled, because it may already report to the network users.
        CheckInternet();
    }

    public void Tick()
    {
        GameTime.Cache();
        foreach (var one in _ticks)
        {
            // The static lambda gets the controller as an argument, so no closure is made for each
            // call.
            using (Meter.For(one))
                Log.Guard(static one => one.Tick(), one);
        }
    }

    public void TickCoroutines()
    {
        // Disposed calls are removed only after the walk, since removing one during it would shift
        // the places and skip its neighbour.
        _coroutines.Call();
        _coroutines.CleanDisposed();
    }

    public void FixedTick()
    {
        GameTime.Cache();
        foreach (var one in _fixedTicks)
        {
            using (Meter.For(one))
                Log.Guard(static one => one.FixedTick(), one);
        }
    }

    public void LateTick()
    {
        foreach (var one in _lateTicks)
        {
            using (Meter.For(one))
                Log.Guard(static one => one.LateTick(), one);
        }
    }

    public IUpdateCoroutine Every(float seconds, Action action) => _coroutines.Every(seconds, action);

    public IUpdateCoroutine On(Func<bool> condition, Action action, bool once) =>
        _coroutines.On(condition, action, once);

    public IUpdateCoroutine OnceAfter(float seconds, Action action) => _coroutines.OnceAfter(seconds, action);

    public IUpdateCoroutine OnceAfterTicks(int ticks, Action action) => _coroutines.OnceAfterTicks(ticks, action);

    /// <summary>
    /// Tries the cheapest answer first. Under the loading screen a changed ConnectionEstablished is
    /// reported without a ping, and a ping that is still running is left alone. Missing reach
    /// counts only while the network is held to be available; once it is held to be lost, the check
    /// goes on to a ping, which can notice its return.
    /// </summary>
    private void CheckInternet()
    {
        bool established = InternetConnectionChecker.ConnectionEstablished;
        if (LoadCanvas.UsingLoadingScreen && established != _internetAvailable)
            Report(established);
        else if (InternetConnectionChecker.IsPinging)
            return;
        else if (!coroutineRoot.Exists() || _internetAvailable && Device.Current.Network.Reach == Reach.None)
            Report(false);
        else
            TakePing(InternetConnectionChecker.Ping());
    }

    private void TakePing(bool available)
    {
        // The ping comes every second, but users hear of it only when the answer changes. The time
        // is synchronised only on the change from lost to available.
        if (available == _internetAvailable)
            return;
        Report(available);
        if (available)
            GameTime.TrySyncTime(1, null);
    }

    private void Report(bool available)
    {
        _internetAvailable = available;
        Log.Info(available ? "Network available" : "Network lost");
        foreach (var user in _internetUsers)
            user.OnNetworkStateChanged(available);
    }

    private sealed class CoroutinesCaller : IUpdateSubscription
    {
        private readonly List<UpdateCoroutine> _coroutines = [];

        public IUpdateCoroutine Every(float seconds, Action action)
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(seconds); // it would be due for ever
            return Add(new TimeUpdatedCoroutine(seconds, action, once: false));
        }

        public IUpdateCoroutine On(Func<bool> condition, Action action, bool once) =>
            Add(new ConditionUpdatedCoroutine(condition, action, once));

        public IUpdateCoroutine OnceAfter(float seconds, Action action) =>
            Add(new TimeUpdatedCoroutine(seconds, action, once: true));

        public IUpdateCoroutine OnceAfterTicks(int ticks, Action action) =>
            Add(new TicksUpdatedCoroutine(ticks, action));

        /// <summary>What an action adds is tried in the same walk.</summary>
        public void Call()
        {
            // Count is read again in each round and no enumerator is used, as a foreach would
            // throw once an action adds a call.
            for (int i = 0; i < _coroutines.Count; i++)
            {
                using (Meter.For(_coroutines[i].Action))
                    Log.Guard(static one => one.TryCall(), _coroutines[i]);
            }
        }

        public void CleanDisposed()
        {
            // From the end, so that RemoveAt shifts only entries that were already looked at.
            for (int i = _coroutines.Count - 1; i >= 0; i--)
            {
                if (_coroutines[i].State == CoroutineState.DISPOSED)
                    _coroutines.RemoveAt(i);
            }
        }

        private UpdateCoroutine Add(UpdateCoroutine coroutine)
        {
            _coroutines.Add(coroutine);
            return coroutine;
        }
    }

    private abstract class UpdateCoroutine(Action action, bool once) : IUpdateCoroutine
    {
        /// <summary>
        /// No constructor sets it, so it begins as the zero value of CoroutineState, and calls run
        /// only while it is ACTIVE.
        /// </summary>
        public CoroutineState State { get; private set; }
        public Action Action => action;

        /// <summary>
        /// A derived class must check for ACTIVE before it calls this: a paused call with once set
        /// would be disposed here without having run. The finally disposes such a call even if its
        /// action throws, so it isn't tried again.
        /// </summary>
        public virtual void TryCall()
        {
            try
            {
                if (State == CoroutineState.ACTIVE)
                    action();
            }
            finally
            {
                if (once)
                    State = CoroutineState.DISPOSED;
            }
        }

        public bool Pause() => Change(CoroutineState.PAUSED, "Cannot pause coroutine when it is disposed");

        public bool Resume() => Change(CoroutineState.ACTIVE, "Cannot resume coroutine when it is disposed");

        public void Dispose() => State = CoroutineState.DISPOSED;

        /// <summary>
        /// DISPOSED is final: a later Pause or Resume logs an exception and returns false instead
        /// of throwing.
        /// </summary>
        private bool Change(CoroutineState to, string refusal)
        {
            if (State == CoroutineState.DISPOSED)
            {
                Log.Exception(new InvalidOperationException(refusal));
                return false;
            }
            State = to;
            return true;
        }
    }

    /// <summary>Keeps its beat: what a long frame or a pause missed is called in one go.</summary>
    private sealed class TimeUpdatedCoroutine(float delay, Action action, bool once) : UpdateCoroutine(action, once)
    {
        /// <summary>
        /// Counted from creation, so the first call is due one delay later.
        /// </summary>
        private double _lastCall = Clock.Now;

        public override void TryCall()
        {
            if (State != CoroutineState.ACTIVE)
                return;
            // With a delay of 1, a last call at 10 and the clock at 12.5, the action runs for 11
            // and for 12, and 13 is next. A delay of zero would never leave this loop for a
            // repeated call; one with once set is disposed after its first call and returns.
            while (_lastCall + delay <= Clock.Now)
            {
                _lastCall += delay; // first: one that fails must not be called again in every frame
                base.TryCall();
                if (State == CoroutineState.DISPOSED)
                    return;
            }
        }
    }

    private sealed class ConditionUpdatedCoroutine(Func<bool> condition, Action action, bool once)
        : UpdateCoroutine(action, once)
    {
        public override void TryCall()
        {
            // The state is asked first, so a paused call doesn't evaluate its condition. Without
            // once the action runs in each walk while the condition holds, not only when it
            // becomes true.
            if (State == CoroutineState.ACTIVE && condition())
                base.TryCall();
        }
    }

    private sealed class TicksUpdatedCoroutine(int targetTicks, Action action) : UpdateCoroutine(action, once: true)
    {
        /// <summary>
        /// Counts tries, not time, and a paused call doesn't count. For a target of 2 the first two
        /// tries count and the third runs the action; for 0 the first try runs it.
        /// </summary>
        private int _ticks;

        public override void TryCall()
        {
            if (State != CoroutineState.ACTIVE)
                return;
            if (_ticks >= targetTicks)
                base.TryCall();
            else
                _ticks++;
        }
    }
}
