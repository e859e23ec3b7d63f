/*
 * Checks that a cane taken through rising progress ends with its fifth stage as the only active
 * one, so no earlier stage is left showing.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.World;

public sealed class CaneTests : GameTest
{
    [Fact]
    public void CaneThatGrowsInSmallStepsEndsRipe()
    {
        Node[] stages = [new(), new(), new(), new(), new()];
        var cane = new Node("Cane").Add(new ResourceCanePoint { Stages = stages });
        foreach (float progress in new[] { 0, 0.5f, 0.99f, 1 })
            cane.SetStage(progress);
        Assert.Same(stages[4], Assert.Single(stages, stage => stage.Active));
    }
}
