using Xunit;

namespace Tests.Loading;

/// <summary>The running game leaves no garbage behind in a frame in which nothing is bought, opened or saved.</summary>
public sealed class QuietTownTests : TownTest
{
    private const int Stamps = 3 * 64; // the clock gives out a new stamp for the frame and for each of its steps

    [Fact]
    public void FramesMakeNothingButTimeStamps()
    {
        ReachTown();
        Game.Run(10);
        var made = new long[100];
        for (int i = 0; i < made.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Game.Frames();
            made[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(made);
        Assert.True(
            made[75] <= Stamps,
            $"Most frames should make {Stamps} bytes at most, but one in four makes {made[75]}"
        ); // now and then a car has done a piece of work
    }
}
