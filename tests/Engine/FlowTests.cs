/*
 * Checks that a Flow stacks the visible rows of a rectangle, fits the height to them, and does so
 * again after each kind of change. One test follows the height out to the window around the list;
 * the other changes one list step by step, each step building on the state left by the last.
 */
using Engine;
using Xunit;

namespace Tests.Engine;

/// <summary>A list that rests costs nothing, yet follows whatever happens to it.</summary>
public sealed class FlowTests : ScreenTest
{
    [Fact]
    public void AWindowIsAsHighAsTheRowsInIt()
    {
        var window = new Rect("Window", Front) { Extra = new(400, 0), Pivot = new(0.5f, 0) };
        var body = new Rect("Body", window)
        {
            AnchorMin = new(0),
            AnchorMax = new(1),
            Extra = new(0, -30), // 20 above, 10 below
            Offset = new(0, -5),
        };
        body.Add(new Flow { Fits = true });
        Rect joins = new("Joins", body) { Extra = new(400, 50) },
            stays = new("Stays", body) { Extra = new(400, 100) };
        Game.Frames();
        // Rows of 50 and 100 make the body 150. It is stretched over the window less 30, so the
        // window has to become 180.
        Assert.Equal((180, 150), (window.Height, body.Height));
        var place = stays.OnScreen;

        joins.Active = false;
        Game.Frames();

        Assert.Equal((130, 100), (window.Height, body.Height));
        // The window's pivot is at its bottom edge, so it shrinks from the top and the lowest row
        // stays put.
        Assert.Equal(place, stays.OnScreen);
    }

    [Fact]
    public void ListsFollowTheirRows()
    {
        var list = new Rect("List", Front) { Extra = new(400, 10), Pivot = new(0.5f, 1) };
        var flow = list.Add(new Flow { Fits = true, Gap = new(0, 10) });
        var rows = Enumerable.Range(0, 3).Select(i => new Rect("Row " + i, list) { Extra = new(400, 100) }).ToArray();
        var inner = new Rect("Inner", list) { Extra = new(400, 0) };
        inner.Add(new Flow { Fits = true });
        // Three rows of 100 and three gaps of 10: the inner list has no height yet but still gets
        // a gap.
        Stands("laid out", 330, 0, -110, -220);
        rows[1].Active = false;
        // A hidden row takes its gap along, leaving 200 + 20.
        Stands("one hidden", 220, 0, null, -110);
        rows[1].Active = true;
        rows[2].Height = 50;
        Stands("one lower", 280, 0, -110, -220);
        // The row of 50 now comes first, so the others begin at -60 and -170.
        rows[2].Index = 0;
        Stands("another order", 280, -60, -170, 0);
        rows[0].LocalPosition = new(77, 5, 0);
        Stands("its places are its own", 280, -60, -170, 0);
        flow.Gap = default;
        Stands("closer", 250, -50, -150, 0);
        new Rect("Late", inner) { Extra = new(400, 40) };
        Stands("a list inside it grows", 290, -50, -150, 0);
        rows[0].Destroy();
        Stands("one gone", 190, null, -50, 0);
        rows[1].Put(Front);
        Stands("one lent away", 90, null, null, 0);

        void Stands(string when, float height, params float?[] tops)
        {
            Game.Frames();
            Assert.True(MathF.Abs(height - list.Height) < 0.01f, $"{when}: {list.Height} instead of {height}");
            for (int i = 0; i < tops.Length; i++)
            {
                // Null stands for a row that is hidden, gone or elsewhere and has no place to
                // check.
                if (tops[i] is not { } top)
                    continue;
                // The top edge, worked out from the pivot: at pivot 0.5 a row 100 high standing at
                // -50 has its top at 0.
                float at = rows[i].LocalPosition.Y + rows[i].Height * (1 - rows[i].Pivot.Y);
                Assert.True(MathF.Abs(at - top) < 0.01f, $"{when}, row {i}: {at} instead of {top}");
                Assert.True(MathF.Abs(rows[i].LocalPosition.X) < 0.01f, $"{when}, row {i}: {at} instead of {top}");
            }
        }
    }
}
