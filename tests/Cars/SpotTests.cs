/*
 * Checks how parking spots are given out, kept and restored, and which points count as inside a
 * zone. Row builds a line of spots and Car makes a car with a given id. InitCarSpots has to run
 * before spots are asked for, with the saved list or with null for a fresh start.
 */
using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

public sealed class SpotTests : GameTest
{
    [Fact]
    public void ACarKeepsItsPlaceUntilItLeaves()
    {
        var spots = Row(3);
        spots.InitCarSpots(null, null);
        BaseCar a = Car("A"),
            b = Car("B");
        spots.OccupySpot(1, a, false);
        // A is given its own spot 1 again although it is taken, while B gets the first free one,
        // 0. A spot not used yet has an empty car id.
        Assert.Equal(
            (1, 0, "", true),
            (spots.GetVacantSpotId(a), spots.GetVacantSpotId(b), spots.GetSpot(0).CarId, spots.GetSpot(1).IsOccupied)
        );
        spots.LeaveSpot(1, false);
        // Having left, A has no claim any more and gets the first free spot like B did. The id is
        // now null, not empty.
        Assert.Equal((0, null), (spots.GetVacantSpotId(a), spots.GetSpot(1).CarId));
    }

    /// <summary>Saved in another order, for a smaller yard, and with a place that there never was.</summary>
    [Fact]
    public void SavedPlacesFindTheirOwnAndNewOnesAreFree()
    {
        var spots = Row(4);
        // ID 2 goes to the third spot although it is listed first. ID 9 has no spot among four, so
        // B's entry is dropped, and the spots not listed are free.
        spots.InitCarSpots(
            null,
            [
                new()
                {
                    ID = 2,
                    CarId = "A",
                    IsOccupied = true,
                },
                new()
                {
                    ID = 9,
                    CarId = "B",
                    IsOccupied = true,
                },
                new() { ID = 0 },
            ]
        );
        Assert.Equal(4, spots.CarSpotArray.Length);
        // This is a new car object with the same id, so the spot is found by id and not by object.
        Check("A stands on the third", spots.GetSpotOccupiedBy(spots.GetVacantSpotId(Car("A"))) == spots.Spots[2]);
        Check("the others are free", spots.CarSpotArray.Count(spot => !spot.IsOccupied) == 3);
    }

    /// <summary>
    /// The rows with 0 and 10 fix the borders: a point on the low edge is inside, one on the high
    /// edge is not. The point is 3 above the corners, so height doesn't count.
    /// </summary>
    [Theory]
    [InlineData(5, 5, true)]
    [InlineData(15, 5, false)]
    [InlineData(0, 5, true)]
    [InlineData(10, 5, false)]
    public void AZoneIsWhatLiesBetweenItsCorners(float x, float z, bool inside)
    {
        var zone = new Node("Zone");
        Vector3[] corners = [new(0, 0, 0), new(10, 0, 0), new(10, 0, 10), new(0, 0, 10)];
        Assert.Equal(
            inside,
            zone.Add(
                    new CarZoneView
                    {
                        ZoneType = ZoneType.FieldZone,
                        Points = [.. corners.Select(at => new Node("Corner", zone) { LocalPosition = at })],
                    }
                )
                .IsInside(new(x, 3, z))
        );
    }

    /// <summary>
    /// Spots stand along Z at 5, 10, 15 and so on, in the order of their ids.
    /// </summary>
    private static CarSpots Row(int count) =>
        new Node("Row").Add(
            new CarSpots
            {
                Spots =
                [
                    .. Enumerable.Range(0, count).Select(i => new Node("Spot") { Position = new(0, 0, 5 + 5 * i) }),
                ],
            }
        );

    private static Car Car(string id) => new(Assets.Require<Template<BaseCarView>>("Cars/PickupView").Make(), id);
}
