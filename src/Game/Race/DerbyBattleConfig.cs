using Engine;

namespace Game;

public sealed record DerbyBattleStepConfig(bool IsPlayerMove, bool IsCritHit, bool IsCombo);

/// <summary>A battle whose first turns are known beforehand.</summary>
public sealed class DerbyBattleConfig(DerbyBattleStepConfig[]? steps)
{
    private int _current;

    /// <summary>Nothing, once the script has run out.</summary>
    public DerbyBattleStepConfig? GetCurrentConfig()
    {
        if (steps is null)
            Log.Error("STEP CONFIGS ARE NULL!");
        return steps?.ElementAtOrDefault(_current);
    }

    public void SetNextConfig() => _current++;
}
