/*
 * Tests path finding on small road nets written as text. Build turns edges such as "S>A" into
 * nodes with one-way links, the roads controller searches them, and Way turns the path found back
 * into letters. The nodes are shared through a dictionary that is filled as names turn up.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>A handful of nodes on the road of the empty stage.</summary>
public sealed class RoadTests : GameTest
{
    private readonly Dictionary<string, PathNode> _nodes = [];
    private readonly PathController _roads = new();

    /// <summary>
    /// Nodes stand 5 apart in the order they are first named. In the third row A, B and G lie 5 + 5
    /// + 5 = 15 along, while C costs 20 + 5 = 25, yet "CG" wins: fewer nodes count, not distance.
    /// The start is left out of the answer.
    /// </summary>
    [Theory]
    [InlineData("S>A S>B A>G B>G", "AG")]
    [InlineData("S>A S>B B>X B>Y X>G Y>G", "BYG")] // Y got the place in front that A had left
    [InlineData("S>A A>B B>G S>C C>G", "CG")]
    [InlineData("S>A G>A", null)] // one way only
    public void TheShortestWayWins(string edges, string? way)
    {
        Build(edges);
        Assert.Equal(way, Way(_roads.GetPath(_nodes["S"], _nodes["G"])));
    }

    [Fact]
    public void CarsShareTheWaysBetweenPlaces()
    {
        Build("S>A T>A A>G");
        var car = new Car(Assets.Require<Template<BaseCarView>>("Cars/TruckView").Make(), "Truck_1");
        Zone from = new("from", [_nodes["S"], _nodes["T"]]),
            to = new("to", [_nodes["G"]]);
        car.SetPositionAndRotation(_nodes["T"].Node.Position, Quaternion.Identity);
        var path = _roads.GetPath(car, from, to);
        Assert.Equal("AG", Way(path));
        Check("the very same", path == _roads.GetPath(car, from, to));
        // From a zone to itself there is a path, not null, but without nodes: its last index is
        // -1.
        Assert.Equal(-1, _roads.GetPath(car, to, to)!.LastNodeId);
    }

    private void Build(string edges)
    {
        foreach (string edge in edges.Split(' '))
            Node(edge[..1]).Neighbours.Add(Node(edge[2..]));

        PathNode Node(string name) =>
            _nodes.TryGetValue(name, out var known)
                ? known
                : _nodes[name] = new Node(name) { Position = new(0, 0, 3 + 5 * _nodes.Count) }.Add(new PathNode());
    }

    /// <summary>
    /// Nodes are recognised by position, which works because Build gives each its own. Null stays
    /// null, so "no way" differs from an empty way.
    /// </summary>
    private string? Way(NodePath? path) =>
        path is null
            ? null
            : string.Concat(
                Enumerable
                    .Range(0, path.LastNodeId + 1)
                    .Select(i => _nodes.First(node => node.Value.Node.Position == path.TakeNode(i)).Key)
            );
}
