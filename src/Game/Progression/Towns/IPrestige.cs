namespace Game;

/// <summary>The row of cities, and the move to the next one.</summary>
public interface IPrestige
{
    int GetPrestigeMod { get; }
    int GetPrestigeModShow { get; }

    /// <summary>The city one is in, from 1 on.</summary>
    int CurrentPrestige { get; }
    int MaxPrestige { get; }

    /// <summary>-1 in the last city.</summary>
    double NextTierSoftCurrencyCost { get; }
    void OnNextPrestige(bool reloadScene);
    void ActivatePrestigePanel();
    bool IsFinishPrestigePanelActive { get; }

    /// <summary>The next city is paid for, but the move was not completed.</summary>
    bool IsNextPrestigePending { get; }
    event Action OnPrestigeChengedEvent;
    event Action<int> PrestigePurchased;
    bool IsResourceAvailableOnCurrentPrestige(string resourceId, out int availableAtPrestigeNum);
}
