namespace Game;

/// <summary>The last town: the cars already stand at the order storage, and there is nothing left to teach.</summary>
public sealed class GlobalDropStep : CityIntroStep
{
    public GlobalDropStep(StepContext context, Field? field)
        : base(context, TutorialStep.GlobalDrop, field)
    {
        DialogueController = context.Dialogue;
        var jack = Location("JackIntro");
        PlaceCars(jack.Position, Location("JillIntro").Position, FacingIn(jack));
        Pickup?.CurrentZone = Storages.OrderStock;
        Truck?.CurrentZone = Storages.OrderStock;
        context.FlyOver.SetEndPosition(jack.Position);

        HideHud(incomeView: true);
        FlyOver();
        Follow(Pickup);
        Say(1);
        Do(RestorePickupSpeed);
        Do(RestoreTruckSpeed);
        Do(ReserveField);
        HandCarsBack();
        Say(2);
        ZoomOut();
    }
}
