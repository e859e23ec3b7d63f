using Game;
using Xunit;

namespace Tests.Tutorial;

/// <summary>No key, click, short absence or change of the window leads a lesson astray.</summary>
public sealed class PesteredLessonTests
{
    public static TheoryData<TutorialStep> Lessons => [.. Syllabus.InOrder];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void ALessonEndsAndHasDoneItsWork(TutorialStep lesson)
    {
        using var rig = LessonRig.Start(lesson);

        rig.Finish(() =>
        {
            rig.Pester();
            rig.Minimise(seconds: 60);
        });

        Assert.True(rig.Tutorial.IsTutorialFinished(lesson));
        Syllabus.AssertOutcome(lesson, rig);
    }
}
