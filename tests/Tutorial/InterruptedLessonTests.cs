using Game;
using Xunit;

namespace Tests.Tutorial;

/// <summary>After an interruption at any command a lesson goes on, starts again or counts as finished.</summary>
public sealed class InterruptedLessonTests
{
    private const double TwoHours = 7200;

    /// <summary>Without those that share their script with another one.</summary>
    public static TheoryData<TutorialStep> Lessons =>
        [.. Syllabus.InOrder.Except([TutorialStep.ClaimTask1, TutorialStep.ClaimTask2, TutorialStep.ThirdMap])];

    /// <summary>Two kills with no write between them leave the same behind, so the second is spared.</summary>
    [Theory]
    [MemberData(nameof(Lessons))]
    public void AKillAtEveryCommand(TutorialStep lesson) =>
        InterruptEverywhere(lesson, rig => rig.Kill(), onlyAfterWrites: true);

    [Theory]
    [InlineData(TutorialStep.Fields)]
    [InlineData(TutorialStep.Ads)]
    public void TwoHoursAwayAtEveryCommand(TutorialStep lesson) =>
        InterruptEverywhere(
            lesson,
            rig =>
            {
                rig.Minimise(TwoHours);
                Assert.True(AdController.AdsEnabled);
            }
        );

    /// <summary>One game serves for as long as its lesson starts again.</summary>
    private static void InterruptEverywhere(
        TutorialStep lesson,
        Action<LessonRig> interrupt,
        bool onlyAfterWrites = false
    )
    {
        for (int reached = 0; ; )
        {
            using var rig = LessonRig.Start(lesson);
            do
            {
                var step = rig.Step!;
                rig.AdvanceTo(() => step.CommandNumber >= reached || !step.IsExecuting);
                int writes = onlyAfterWrites && step.CommandNumber == reached ? rig.Writes : -1;
                rig.AdvanceTo(() => step.CommandNumber > reached && rig.Writes != writes || !step.IsExecuting);
                if (!step.IsExecuting)
                    return;
                reached = step.CommandNumber;
                interrupt(rig);
                rig.Until(
                    () => rig.Tutorial.CurrentStepType == lesson || rig.Tutorial.IsTutorialFinished(lesson),
                    $"{lesson} goes on after command {reached}"
                );
            } while (rig.Tutorial.CurrentStepType == lesson);
            Syllabus.AssertOutcome(lesson, rig);
        }
    }
}
