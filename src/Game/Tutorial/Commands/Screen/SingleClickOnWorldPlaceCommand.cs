using System.Numerics;
using Engine;

namespace Game;

/// <summary>Points at something in the town and ends with the first tap.</summary>
public sealed class SingleClickOnWorldPlaceCommand(
    Action finished,
    TutorialIndicatorsView indicators,
    Node place,
    Camera camera,
    Vector2 areaSize,
    Action? clickAction,
    string? clickAudioTrigger
) : ClickOnUIPlaceCommand(finished, indicators, null, clickAction, null, clickAudioTrigger)
{
    protected override bool TryShowHand()
    {
        Indicators.ShowTutorialHand(place, camera, areaSize, Angle);
        return true;
    }
}
