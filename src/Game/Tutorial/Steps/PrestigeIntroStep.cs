using System.Numerics;

namespace Game;

/// <summary>The cars arrive in a later town, and the guides show what is new there.</summary>
public abstract class PrestigeIntroStep : CityIntroStep
{
    private const float BackToCarsSeconds = 1.2f;
    private static readonly Vector3 FlyOverEnd = new(1.756f, 0.2792409f, 68.20229f);
    private static readonly Vector3 CamInitPos = new(-15.0653f, 0, 284.9f);

    /// <summary>Each of the sights has a part of the dialogue.</summary>
    protected PrestigeIntroStep(StepContext context, TutorialStep stepType, Field? field, params Vector3[] sights)
        : base(context, stepType, field)
    {
        DialogueController = context.Dialogue;
        PlaceCarsAt(Location("Entrance"));
        context.FlyOver.SetEndPosition(FlyOverEnd);

        int part = 1;
        HideHud();
        DriveToOrderStock();
        FlyOver();
        WaitForCars();
        Say(part++);
        DriveToStorage();
        ReleaseCamera();
        foreach (var sight in sights)
        {
            Visit(sight);
            Say(part++);
        }
        Visit(CamInitPos, BackToCarsSeconds);
        WaitForCars();
        Follow(Pickup);
        Say(part, wait: false);
        Do(ParkTruck);
        Do(ParkPickup);
        HandCarsBack();
        WaitForDialogue();
        Do(RestorePickupSpeed);
        ZoomOut();
    }
}
