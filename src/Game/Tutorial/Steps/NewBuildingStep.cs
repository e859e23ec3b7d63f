/*
 * Opens a building lesson in the constructor by resetting the building and talking at the first
 * field; a derived constructor calls ExplainAndBuy later to unlock it, have it tapped and close
 * its window.
 */
using System.Numerics;

namespace Game;

/// <summary>What the lessons on a new building share: it is shown, turns up for sale, and a tap buys it.</summary>
public abstract class NewBuildingStep : ScriptedStep
{
    private readonly BaseFactory _building;

    protected NewBuildingStep(StepContext context, TutorialStep stepType, string firstFieldId, BaseFactory building)
        : base(context, stepType)
    {
        DialogueController = context.Dialogue;
        _building = building;
        // Takes effect while the script is built; the switch to Unlocked is a command and waits
        // for its turn.
        building.View.SetFactoryState(FactoryState.Default);

        HideHud();
        LookAtFactory(firstFieldId);
        SayAndFade(1);
    }

    protected void ExplainAndBuy(Vector2 handOffset)
    {
        var window = Factories.GetFactoryWindow(_building.ID);
        SayAndFade(2, clear: false);
        BlockTapsUntil(() => !Context.Dialogue.IsClosed);
        Do(() => _building.View.SetFactoryState(FactoryState.Unlocked));
        PointAtCentre(() => Factories.OnFactoryClicked(_building.ID), handOffset);
        ShowTapPanel();
        WaitUntilOpened(window);
        WaitTicks(1);
        PointAtCloseButton(window);
    }
}
