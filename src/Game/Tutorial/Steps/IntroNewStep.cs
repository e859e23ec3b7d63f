/*
 * Builds the opening scene as one script in which driving, camera and dialogue overlap. The cars
 * set off during the fly-over through SetOff, outside the command list; later the guides show the
 * sights while the cars drive on, and WaitForCars brings the two together again. Dialogue parts 1
 * and 6 are begun without waiting, so that a bubble can serve as the cue for the cars, and
 * WaitForDialogue lets the rest of the talk end afterwards.
 */
using System.Numerics;

namespace Game;

/// <summary>The first minute: two cars come to town, and the guides show the hangar, the barn and the field.</summary>
public sealed class IntroNewStep : CityIntroStep
{
    private const float CarsSetOffAt = 0.12f; // of the fly-over
    private const float BackToCarsSeconds = 1.4f;
    private const int CueBubble = 3;
    private static readonly Vector3 BarnView = new(-30.39f, 0, 283);
    private static readonly Vector3 YardView = new(-14.56215f, 0, 299.6374f);

    /// <summary>
    /// Keeps SetOff from starting the drives again on later progress calls.
    /// </summary>
    private bool _tasksStarted;

    public IntroNewStep(StepContext context, Field field)
        : base(context, TutorialStep.IntroNew, field)
    {
        PlaceCarsAt(Location("Road"));

        HideHud(incomeView: false);
        FlyOver(SetOff);
        WaitForCars();
        Say(1, wait: false);
        WaitForCue();
        DriveToOrderStock();
        Follow(Pickup);
        WaitForCars();
        WaitForDialogue();
        Say(2);
        ReleaseCamera();
        Visit(Cars.Hangar!.CameraPos);
        Say(3);
        DriveToStorage();
        Visit(BarnView);
        Say(4);
        Visit(field.View.CameraPos);
        Say(5);
        Visit(YardView, BackToCarsSeconds);
        WaitForCars();
        Follow(Pickup);
        Say(6, wait: false);
        Do(ParkTruck);
        WaitForCue();
        Do(ParkPickup);
        HandCarsBack();
        WaitForDialogue();
        Do(RestorePickupSpeed);
        ZoomOut();
    }

    /// <summary>A bubble whose time is up and a tap may pass the cue within one frame.</summary>
    private void WaitForCue() =>
        WaitUntil(() => Context.Dialogue.DialogueId >= CueBubble || Context.Dialogue.DialogueIsFinished);

    private void SetOff(float progress)
    {
        if (_tasksStarted || progress < CarsSetOffAt)
            return;
        _tasksStarted = true;
        // Started by hand with an empty callback, so that its end does not advance the script,
        // which is still at the fly-over.
        DriveCommand(static () => { }, Pickup, Leg(Pickup, "Car1Road", 0, Through(Location("Entrance2").Position)))
            .StartCommand();
        DriveCommand(static () => { }, Truck, Leg(Truck, "Car2Road", 0, Through(Location("Entrance").Position)))
            .StartCommand();
    }
}
