using Engine;

namespace Game;

/// <summary>The way to the next town. The last tap presses nothing: the end of this lesson pays for the move.</summary>
public sealed class PrestigeStep : ScriptedStep
{
    public PrestigeStep(StepContext context)
        : base(context, TutorialStep.GlobalMap)
    {
        DialogueController = context.Dialogue;
        var button = ViewHolder.GetView<OpenPrestigeButton>()!;
        var window = ViewHolder.GetView<PrestigeWindow>()!;

        HideHud();
        LookAtStorage(Storages.HubStockId);
        Say(1);
        ShowTapPanel();
        Lift(button.Rect);
        HideHud(incomeView: true);
        PointAt(button.Rect, button.OnClick, sound: null);
        PutBack(button.Rect);
        WaitUntilOpened(window);
        WaitTicks(1);
        PointAt(() => window.ActiveButton.Node as Rect, click: null);
        ShowHudOnceNoWindowIsOpen(() => !Get<IPrestige>().IsNextPrestigePending); // if the move is refused
    }
}
