namespace Game;

/// <summary>The parts of the champion's truck that are for sale after lost races, one after the other.</summary>
public interface IChampionOffer
{
    bool IsPurchased { get; }
    bool CanShow { get; }
    bool SetShowInThisSession { get; set; }
    string CurrentOffer { get; }
    bool AllreadyPurchased { get; }
    void ActivateOffer(Action? callback);
    void InitOffer();

    /// <summary>The store has sold that offer, and so it is the current one, whichever runs by now.</summary>
    void RecallOffer(string id);
    void OnPurchase();
}
