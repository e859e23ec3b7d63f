/*
 * Turns the lesson part of a town's plan into nodes and components under one "Tutorial" node.
 * Build first turns the town's existing nodes, then ties lesson locations to them by name, and
 * last lays the camera's flight as a curve with its zooms. The town must therefore have its nodes
 * before Build is called. Investor and CurvePoint make the smaller parts under the same root.
 */
using System.Numerics;
using System.Text.Json;
using Engine;
using Game;

namespace Content;

/// <summary>What lessons need of a town: named places, the flight over it, and the investor's parasol.</summary>
internal static class TutorialPlaces
{
    /// <summary>On the grass beside the order storage's yard, out of every car's way.</summary>
    private static readonly Vector3 ParasolPlace = new(-7.2f, 0, 72.6f);
    private const float ParasolHeading = 70;

    public static void Build(Town town, Node parent)
    {
        var plan = town.Plan;
        // The third number of a node's entry is its heading in degrees. Each name in the plan must
        // already be a node of the town.
        foreach (var node in plan.GetProperty("nodes").EnumerateObject())
            town.Nodes[node.Name].Node.LocalAngles = new(0, node.Value[2].GetSingle(), 0);
        var root = new Node("Tutorial", parent);
        // A location is only a second name for a node, so several may point to the same one. The
        // investor's place exists in the first town alone and is null elsewhere, which users of
        // the holder have to allow for.
        root.Add(
            new TutorialLocationsHolder
            {
                Locations =
                [
                    .. plan.GetProperty("locations")
                        .EnumerateObject()
                        .Select(place => new TutorialLocation(place.Name, town.Nodes[place.Value.GetString()!])),
                ],
                InvestorPlace = town.Design.Number == 1 ? Investor(root) : null,
            }
        );
        // Points and zooms keep the order of the plan, and each zoom is a pair of numbers. Both
        // lists are required: GetProperty throws for a town whose plan lacks either.
        root.Add(
            new CameraMovePointsView
            {
                BezierCurve = root.Add(
                    new BezierCurve
                    {
                        Points = [.. plan.GetProperty("fly").EnumerateArray().Select(point => CurvePoint(point, root))],
                    }
                ),
                Zooms =
                [
                    .. plan.GetProperty("zooms")
                        .EnumerateArray()
                        .Select(key => new CameraMovePointsView.ZoomRange(key[0].GetSingle(), key[1].GetSingle())),
                ],
            }
        );
    }

    private static Node Investor(Node parent)
    {
        // Made inactive, so the figure under it stays unseen until something switches the place
        // on.
        var place = new Node("InvestorPlace", parent)
        {
            LocalPosition = ParasolPlace,
            LocalAngles = new(0, ParasolHeading, 0),
            Active = false,
        };
        Assets.Require<Template<Node>>("Figures/investor/place").Make(place);
        return place;
    }

    private static BezierCurvePoint CurvePoint(JsonElement point, Node parent)
    {
        // The point and its two handles are siblings under the root, so all three are given in the
        // same space. Moving the point later would not take its handles along.
        Node Place(string name) => new(name, parent) { LocalPosition = Town.Point(point.GetProperty(name)) };
        return new(Place("point"), Place("left"), Place("right"));
    }
}
