/*
 * Gives the field lessons two script blocks: ShowField frames the field, and UpgradeField opens
 * its window, tops up the money, has the upgrade button held until the target level, and closes
 * the window. Both append commands, so a derived constructor's call order is the order of play.
 */
namespace Game;

/// <summary>What both lessons on the first field share: the button is held until the level is reached.</summary>
public abstract class FieldUpgradeStep(StepContext context, BaseFactory field, int targetLevel)
    : ScriptedStep(context, TutorialStep.Fields)
{
    protected string FieldId => @field.ID;

    protected void ShowField()
    {
        LookAtFactory(FieldId, FramingZoom);
        PointAtCentre(click: null);
    }

    protected void UpgradeField()
    {
        var window = Factories.GetFactoryWindow(FieldId)!;
        Add(new OpenFactoryWindowCommand(OnCommandFinished, Factories, FieldId));
        Do(TopUp);
        ShowTapPanel();
        WaitUntilOpened(window);
        WaitTicks(1);
        Add(
            new AutoTapCommand(
                OnCommandFinished,
                Context.Indicators,
                window.IncreaseQualityRect!,
                window.UpgradeQualityMoneyButton,
                Get<IAutoTap>(),
                () => field.CurrentLevel >= targetLevel
            )
        );
        PointAt(window.CloseButtonRect, Factories.CloseFactoryWindow);
        MarkCompleted();
    }

    /// <summary>
    /// Sums the prices when the command runs: from level 7 to target 10 it adds those of levels 7,
    /// 8 and 9. At the target the sum is zero, and a larger balance is not lowered.
    /// </summary>
    private void TopUp()
    {
        double total = 0;
        for (int level = field.CurrentLevel; level < targetLevel; level++)
            total += Factories.GetQualityUpgradePrice(field, level);
        var wallet = Get<ISoftCurrency>();
        if (total > wallet.SoftAmount)
            wallet.SetSoftAmount(total);
    }
}
