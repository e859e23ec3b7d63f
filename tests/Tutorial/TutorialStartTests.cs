/*
 * Starts a game and checks that five lessons, from Stock to Tactic, are not yet marked as finished
 * in its tutorial controller.
 */
using Game;
using Xunit;

namespace Tests.Tutorial;

public sealed class TutorialStartTests : StartTest
{
    [Fact]
    public void ANewGameHasItsLessonsBeforeIt()
    {
        var tutorial = Start().Require<ITutorialController>();
        Assert.All(
            [TutorialStep.Stock, TutorialStep.Managers, TutorialStep.Derby, TutorialStep.Garage, TutorialStep.Tactic],
            step => Assert.False(tutorial.IsTutorialFinished(step))
        );
    }
}
