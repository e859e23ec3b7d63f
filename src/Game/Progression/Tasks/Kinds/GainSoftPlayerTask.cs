/*
 * Adds up coins reported through OnSoftGained, against a target that UpdateTarget turns from
 * minutes into coins.
 */
namespace Game;

/// <summary>Earn coins. The table gives the target in minutes of income.</summary>
public sealed class GainSoftPlayerTask(PlayerTaskData data, IFactoryIncome income)
    : PlayerTask(data),
        IUpdatableTargetPlayerTask
{
    public bool IsTargetUpdated { get; set; }
    public override string ProgressToDisplay => Utils.ShortStringFloor(Progress);
    public override string TargetToDisplay => Utils.ShortStringFloor(Target);
    public override object[] LocParams => [Enums.TMPSprite[Enums.TMPSpriteType.Soft0]];

    public void UpdateTarget()
    {
        if (IsTargetUpdated)
            return;

        // A target of 30 at an income of 1250.5 gives 37515 before RoundNumber. The flag stops a
        // second call from multiplying that again.
        Target = Utils.RoundNumber(Math.Floor(Target * income.GetTotalIncomeWithMods()));
        IsTargetUpdated = true;
    }

    public void UpdateTargetFromSave(double target) => Target = target;

    public void OnSoftGained(double amount) => Add(amount);

    public override void GoTo() => income.OpenStatistics();
}
