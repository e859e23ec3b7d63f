/*
 * Drives a car's behaviour through states that are entered, ticked and left. Each tick runs the
 * current state first and then tests its transitions in the order they were added, before those
 * valid from any state. At most one transition is followed per check, and nothing happens until
 * SetState has chosen a first state.
 */
namespace Game;

/// <summary>Runs one state at a time; the first transition that holds leads on.</summary>
public sealed class CarStateMachine
{
    private readonly Dictionary<Type, ICarState> _states = [];
    private readonly Dictionary<ICarState, OrderedDictionary<Func<bool>, ICarState>> _transitions = [];
    private readonly OrderedDictionary<Func<bool>, ICarState> _anyTransitions = [];

    public ICarState? CurrentState { get; private set; }

    public void AddState(ICarState state, Type type) => _states[type] = state;

    public void AddTransition(ICarState from, ICarState to, Func<bool> condition)
    {
        if (!_transitions.TryGetValue(from, out var ways))
            _transitions[from] = ways = [];
        // Adding the same delegate again replaces its target but keeps its place in the order.
        ways[condition] = to;
    }

    /// <summary>Asked after those of the current state.</summary>
    public void AddAnyTransition(ICarState to, Func<bool> condition) => _anyTransitions[condition] = to;

    public void SetState(Type type)
    {
        // A type that was not added is ignored, and the current state goes on.
        if (_states.TryGetValue(type, out var state))
            SetState(state);
    }

    public void SetState(ICarState? state)
    {
        // Going to the current state does nothing, so it is neither left nor entered again.
        if (state is null || state == CurrentState)
            return;
        CurrentState?.ExitState();
        // Changed before EnterState, so a state that calls SetState while entering is itself left
        // properly.
        CurrentState = state;
        state.EnterState();
    }

    public void Tick()
    {
        CurrentState?.Tick();
        CheckTransitions();
    }

    public void FixedTick()
    {
        CurrentState?.FixedTick();
        CheckTransitions();
    }

    private void CheckTransitions()
    {
        if (CurrentState is null)
            return;
        if (!_transitions.TryGetValue(CurrentState, out var ways) || !Follow(ways))
            Follow(_anyTransitions);
    }

    private bool Follow(OrderedDictionary<Func<bool>, ICarState> ways)
    {
        for (int i = 0; i < ways.Count; i++)
        {
            var (when, to) = ways.GetAt(i);
            if (!when())
                continue;
            SetState(to);
            // Counts as followed even if the target is already current, which then keeps the
            // any-state transitions from being asked.
            return true;
        }
        return false;
    }
}
