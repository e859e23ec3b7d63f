namespace Game;

/// <summary>The cycle of one booster: it cools down, waits on the screen and, if it is taken, may run for a while.</summary>
public sealed class SideOfferBase
{
    private readonly Func<bool> _checkCanActive;
    private Action<bool>? _onActiveStateChange;
    private Action<SideOfferBase>? _tickAction;

    /// <param name="data">Its times.</param>
    /// <param name="button">None in a town without a screen.</param>
    /// <param name="checkCanActive">Whether its button may slide in now.</param>
    public SideOfferBase(BoostrData data, SideOfferBtnBase? button, Func<bool> checkCanActive)
    {
        Data = data;
        Button = button;
        _checkCanActive = checkCanActive;
        Reset(immediately: true);
    }

    public BoostrData Data { get; }
    public SideOfferBtnBase? Button { get; }
    public BoosterState State { get; private set; }

    /// <summary>The end of the present state.</summary>
    public GameTimestamp Timer { get; private set; } = null!;
    public bool IsDue => GameTime.SecondsUntil(Timer) <= 0;

    public void SetChangeStateAction(Action<bool> onActiveStateChange) => _onActiveStateChange = onActiveStateChange;

    public void SetTickAction(Action<SideOfferBase> tickAction) => _tickAction = tickAction;

    public void Tick()
    {
        _tickAction?.Invoke(this);
        if (State == BoosterState.Wait)
            Button?.SetShowOnScreenTimerValue(GameTime.SecondsUntil(Timer), Data.WaitTime);
        else if (State == BoosterState.Active)
            Button?.SetActiveTimerValue(GameTime.SecondsUntil(Timer));
    }

    /// <summary>Begins a whole cooldown. An effect that still runs ends with it.</summary>
    public void Reset(bool immediately)
    {
        if (State == BoosterState.Active)
            _onActiveStateChange?.Invoke(false);
        Enter(BoosterState.Cooldown, Data.CooldownTime);
        if (immediately)
            Button?.DisableOffer();
        else
            Button?.TriggerEndAnim();
    }

    public void ChangeState()
    {
        if (State != BoosterState.Cooldown)
        {
            Reset(immediately: false);
            return;
        }
        Enter(BoosterState.Wait, Data.WaitTime);
        if (_checkCanActive())
            Button?.TriggerStartAnim();
        Button?.EnableIsActiveSticker(false);
    }

    public void SetActiveState()
    {
        if (State == BoosterState.Cooldown)
            Button?.TriggerStartAnim(); // its time on the screen ran out during the video
        Enter(BoosterState.Active, Data.ActiveTime);
        Button?.EnableIsActiveSticker(true);
        Button?.SetShowOnScreenTimerValue(0, 1);
        _onActiveStateChange?.Invoke(true);
    }

    private void Enter(BoosterState state, float seconds)
    {
        State = state;
        Timer = GameTime.Now.AddSeconds(seconds);
    }
}
