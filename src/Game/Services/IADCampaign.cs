namespace Game;

/// <summary>More income for some minutes after each advertisement.</summary>
public interface IADCampaign
{
    bool IsActive { get; }
    float GetAdModMulty { get; }
    float RemainingActiveTimer { get; }
    GameTimestamp? AdCampaignTimer { get; }
    void ProcessPassiveIncomeCollected();

    /// <summary>When it starts and when it ends.</summary>
    void SetOnAdChange(Action callback);

    /// <summary>What it makes of the income; 1 while it doesn't run.</summary>
    float GetAdMod { get; }
    int TotalActivationCount { get; }
}
