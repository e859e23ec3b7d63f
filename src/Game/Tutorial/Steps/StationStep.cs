/*
 * Queues the purchase of the first station as a script: the camera turns to it, the purchase is
 * explained, the first jeep is followed, then camera and HUD are given back.
 */
using System.Numerics;

namespace Game;

/// <summary>The first factory is bought, and its off-roader sets out.</summary>
public sealed class StationStep : NewBuildingStep
{
    private static readonly Vector2 HandOffset = new(-91.4f, -101.3f);

    public StationStep(StepContext context, string firstFieldId, BaseFactory station)
        : base(context, TutorialStep.Station, firstFieldId, station)
    {
        LookAtFactory(station.ID);
        ExplainAndBuy(HandOffset);
        FollowFirst(CarType.Jeep);
        Say(3);
        ReleaseCamera();
        ShowHud();
    }
}
