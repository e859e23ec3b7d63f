namespace Game;

/// <summary>The first upgrade, without a word: the intro has said it all.</summary>
public sealed class FieldNewStep : FieldUpgradeStep
{
    public const int TargetLevel = 10;

    public FieldNewStep(StepContext context, BaseFactory field)
        : base(context, field, TargetLevel)
    {
        HideHud();
        ShowTapPanel();
        ShowField();
        ShowHud();
        UpgradeField();
        ShowHud();
    }
}
