namespace Game;

/// <summary>What a box asks of the panel before it shakes again.</summary>
public interface ILootboxUIAnimation
{
    /// <summary>A reward is being revealed.</summary>
    bool IsAnimating { get; }

    /// <summary>All have been, or the player skipped them.</summary>
    bool ShowEnded { get; }
}
