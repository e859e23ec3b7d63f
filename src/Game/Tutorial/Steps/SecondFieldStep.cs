/*
 * Queues its script in the constructor: with the tap panel shown, a half-second camera glide to
 * the second field, then the purchase, a closing line and the HUD. StepBase runs the commands in
 * that order.
 */
using System.Numerics;

namespace Game;

/// <summary>The hen yard is bought.</summary>
public sealed class SecondFieldStep : NewBuildingStep
{
    private const float GlideSeconds = 0.5f;
    private static readonly Vector3 ViewOffset = new(-10, 0, 0);

    public SecondFieldStep(StepContext context, string firstFieldId, BaseFactory secondField)
        : base(context, TutorialStep.Secfield, firstFieldId, secondField)
    {
        ShowTapPanel();
        // OnCommandFinished is what moves the script on once the glide ends.
        Add(
            new CameraLerpCommand(
                OnCommandFinished,
                GlideSeconds,
                null,
                null,
                new CameraPositionLerp(Camera, secondField.View.CameraPos + ViewOffset)
            )
        );
        HideTapPanel();
        ExplainAndBuy(Vector2.Zero);
        Say(3);
        ShowHud();
    }
}
