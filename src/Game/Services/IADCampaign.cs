namespace Game;

/// <summary>The campaign: more income for some minutes after each advertisement.</summary>
public interface IADCampaign
{
    bool IsActive { get; }
    float GetAdModMulty { get; }
    float RemainingActiveTimer { get; }
    GameTimestamp? AdCampaignTimer { get; }
    void ProcessPassiveIncomeCollected();

    /// <summary>Sets who is told when the campaign starts and when it ends.</summary>
    void SetOnAdChange(Action callback);

    /// <summary>What it makes of the income; 1 while it doesn't run.</summary>
    float GetAdMod { get; }
    int TotalActivationCount { get; }
}
