using Engine;

namespace Game;

/// <summary>The neon sign, which raises all income, and the speed of the whole game.</summary>
public sealed partial class FactoryController
{
    private static bool IsNeonSignOfferShowed;
    private readonly List<Action> _onSpeedModChanged = [];
    private DbValue<bool> _isNeonSignPurchased = null!;
    private NeonSignView? _neonSignView;
    private NeonOfferWindow? _neonOfferWindow;
    private IUpdateSubscription? _updates;
    private bool _isNeonSignOfferPending;
    private bool _speedUpBoostActive;

    static FactoryController() => Host.Fresh(() => IsNeonSignOfferShowed = false);

    public event Action<bool>? OnNeonSignStateChange;

    public bool IsNeonOfferActive => _isNeonSignPurchased.Value;
    public float CurrentNeonMod => IsNeonOfferActive && _gameData is { } data ? data.Offers.NeonMod : 1;
    public float SpeedModifier => Clock.Scale * (_speedUpBoostActive ? 2 : 1);

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void EnableNeonSign(bool enable)
    {
        if (enable != _isNeonSignPurchased.Value)
            _isNeonSignPurchased.Save(enable);
        OnNeonSignStateChange.Tell(enable);
        _neonSignView?.EnableView(enable);
        UpdateIncomePanels();
    }

    /// <summary>Once in each run of the program, in a quiet moment.</summary>
    public void AppendOpenNeonSignOfferWindow()
    {
        if (
            IsNeonOfferActive
            || IsNeonSignOfferShowed
            || _isNeonSignOfferPending
            || _neonOfferWindow is not { } offer
            || _updates is null
            || !_tutorial.IsTutorialFinished(TutorialStep.Stock)
        )
            return;
        _isNeonSignOfferPending = true;
        _updates.On(
            IsQuiet,
            () =>
            {
                offer.Activate();
                IsNeonSignOfferShowed = true;
                _isNeonSignOfferPending = false;
            },
            once: true
        );

        bool IsQuiet() =>
            ViewHolder.IsScreenFree && !_tutorial.IsTutorialInProgress && !_camera.IsZoomCutsceneInProgress();
    }

    public void SetTimeScale(float scale)
    {
        Clock.Scale = scale;
        InvokeOnSpeedModChange();
    }

    public void SetActiveSpeedUpBooster(bool active)
    {
        _speedUpBoostActive = active;
        InvokeOnSpeedModChange();
    }

    public void SetOnSpeedModChange(Action callback) => _onSpeedModChanged.Add(callback);

    public void InvokeOnSpeedModChange()
    {
        foreach (var callback in _onSpeedModChanged)
            callback();
    }
}

/// <summary>The sign over the hangar.</summary>
public sealed class NeonSignView : Component
{
    protected override void OnCreated() => ViewHolder.AddView(this);

    public void EnableView(bool enable) => Node.Active = enable;
}
