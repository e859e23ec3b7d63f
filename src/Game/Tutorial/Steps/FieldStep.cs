/*
 * Scripts the field upgrade between two parts of dialogue, starting from a view of the hub
 * storage; a skip closes the factory window and restores camera, dialogue and HUD before the base
 * class skips.
 */
namespace Game;

/// <summary>The older lesson on the first upgrade, with talk before and after.</summary>
public sealed class FieldStep : FieldUpgradeStep
{
    public FieldStep(StepContext context, BaseFactory field, int targetLevel)
        : base(context, field, targetLevel)
    {
        DialogueController = context.Dialogue;
        HideHud();
        LookAtStorage(Storages.HubStockId);
        SayAndFade(1);
        ShowField();
        UpgradeField();
        Say(2);
        ShowHud();
    }

    public override string GetRelatedData() => FieldId;

    public override void Skip()
    {
        Factories.CloseFactoryWindow();
        RestoreScreen();
        base.Skip();
    }
}
