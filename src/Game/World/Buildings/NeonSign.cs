using Engine;

namespace Game;

/// <summary>The neon sign: whether it is bought, its view and its offer. The buildings say when it is offered.</summary>
public sealed class NeonSign
{
    private static bool IsOfferShown;

    private readonly NeonSignView? _view = ViewHolder.GetView<NeonSignView>();
    private readonly NeonOfferWindow? _offer = ViewHolder.GetView<NeonOfferWindow>();
    private DbValue<bool> _isPurchased = null!;

    static NeonSign() => Host.Fresh(() => IsOfferShown = false);

    public event Action<bool>? StateChanged;

    public bool IsPurchased => _isPurchased.Value;

    /// <summary>Once in each run of the program.</summary>
    public bool CanBeOffered => !IsPurchased && !IsOfferShown && _offer is not null;

    public void AcquireDatabase(IDataBase db) => _isPurchased = new(db, "IsNeonSignPurchased");

    public void FullReset() => _isPurchased.Save(false);

    public void Enable(bool enable)
    {
        if (enable != IsPurchased)
            _isPurchased.Save(enable);
        StateChanged.Tell(enable);
        _view?.EnableView(enable);
    }

    public void Offer()
    {
        _offer?.Activate();
        IsOfferShown = true;
    }
}

/// <summary>The sign over the hangar.</summary>
public sealed class NeonSignView : Component
{
    protected override void OnCreated() => ViewHolder.AddView(this);

    public void EnableView(bool enable) => Node.Active = enable;
}
