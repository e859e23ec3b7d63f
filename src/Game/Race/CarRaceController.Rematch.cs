namespace Game;

/// <summary>What a lost race leaves behind: how much of the rival was left, for his card and for the player's next try.</summary>
public sealed partial class CarRaceController
{
    /// <summary>A share of his hit points; 0 while he hasn't won yet.</summary>
    private DbValue<float> _rivalLeft = null!;

    /// <summary>With the last blow: the game may end while the rival drives off.</summary>
    private void RememberLoss()
    {
        _rivalLeft.Save(_scene!.BossCar.Fighter.HpShare);
        _window?.BossView.SetLeft(_rivalLeft.Value);
    }
}
