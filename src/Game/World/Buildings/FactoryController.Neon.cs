/*
 * Ties the neon sign to income and chooses when its offer opens. The sign's own state lives in
 * _neonSign, which GetControllers creates, so nothing here may be used before that.
 */
namespace Game;

/// <summary>When the neon sign is offered, and how it raises all income.</summary>
public sealed partial class FactoryController
{
    private NeonSign _neonSign = null!;
    private IUpdateSubscription? _updates;
    private bool _isNeonSignOfferPending;

    public event Action<bool> OnNeonSignStateChange
    {
        add => _neonSign.StateChanged += value;
        remove => _neonSign.StateChanged -= value;
    }

    public bool IsNeonOfferActive => _neonSign.IsPurchased;
    /// <summary>
    /// A neutral 1 until the sign is bought and the game data is there.
    /// </summary>
    public float CurrentNeonMod => IsNeonOfferActive && _gameData is { } data ? data.Offers.NeonMod : 1;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void EnableNeonSign(bool enable)
    {
        _neonSign.Enable(enable);
        // The sign is a factor in GetAllMods, so each shown income is stale after the switch.
        UpdateIncomePanels();
    }

    /// <summary>Opens the neon sign's offer in a quiet moment.</summary>
    public void AppendOpenNeonSignOfferWindow()
    {
        if (
            _isNeonSignOfferPending
            || !_neonSign.CanBeOffered
            || _updates is null
            || !_tutorial.IsTutorialFinished(TutorialStep.Stock)
        )
            return;
        // Stays set until the offer has opened, so repeated calls can't queue a second one.
        _isNeonSignOfferPending = true;
        _updates.On(
            IsQuiet,
            () =>
            {
                _neonSign.Offer();
                _isNeonSignOfferPending = false;
            },
            once: true
        );

        bool IsQuiet() =>
            ViewHolder.IsScreenFree && !_tutorial.IsTutorialInProgress && !_camera.IsZoomCutsceneInProgress();
    }
}
