using Engine;

namespace Game;

/// <summary>The field is dry, the task bar says what to do, and the hangar sells the first water truck.</summary>
public sealed class WaterStep : ScriptedStep
{
    public WaterStep(StepContext context, string fieldId)
        : base(context, TutorialStep.Water)
    {
        DialogueController = context.Dialogue;
        var taskBar = ViewHolder.GetView<PlayerTaskTopBarView>();
        var taskBarRect = taskBar?.Node as Rect;
        var window = Cars.ManagementPanel;
        var purchase = Cars.GetCarManagementBar(CarType.WaterCar)?.PurchaseButton;

        HideHud();
        Do(() => taskBar?.SkipCollectAnimAndInit());
        LookAtFactory(fieldId, FramingZoom);
        SayAndFade(1);
        Lift(taskBarRect);
        PointAt(taskBarRect, click: null, FromBottomRight, sound: null); // from the left it would cover the task
        PutBack(taskBarRect);
        ShowTapPanel();
        Add(new CameraLookAtHangarCommand(OnCommandFinished, Cars, Camera, FramingZoom));
        WaitForCamera();
        Do(Cars.OpenCarManagementPanel);
        WaitUntilOpened(window);
        WaitTicks(1);
        PointAt(purchase?.Rect, () => purchase!.OnClick(), sound: null);
        PointAtButton(window?.CloseButton);
        FollowFirst(CarType.WaterCar);
        Say(2);
        ReleaseCamera();
        ShowHud();
    }

    public override void Skip()
    {
        RestoreScreen();
        base.Skip();
    }
}
