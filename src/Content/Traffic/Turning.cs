/*
 * Sets up a gallery scene with two parallel roads and a car on each, both sent to a point behind
 * them. Add builds the roads and then the component, Send makes each car and gives it a path, and
 * OnFrame drives them all from the shared list.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>A car that has to go back the way it came, and one whose way is barred: to see how they turn.</summary>
internal sealed class Turning : Component
{
    private static readonly Mesh Road = MeshBuilder.Build(shapes =>
    {
        shapes.Strip([new(0, -15), new(0, 15)], 0, 11, 0x8F8BA0);
        // A thin pale line, raised by 0.02 so that it does not lie in the same plane as the road.
        shapes.Strip([new(0, -15), new(0, 15)], 0.02f, 0.3f, 0xFFF3DC);
    });
    private readonly List<Car> _cars = [];

    public static void Add() => Gallery.Add("Life/Turning", (_, world) =>
    {
        new Template<Node>(() =>
        {
            var road = new Node("Road");
            foreach (float x in new[] { 0f, 14f })
            {
                road.Add(new Walkable { Line = [new(x, 0, -15), new(x, 0, 15)], Width = 9 });
                new Node("Lane", road) { LocalPosition = new(x, 0, 0) }.Add(new MeshView { Mesh = Road, Material = Material.Toy });
            }
            return road;
        }).Make(world);
        var turning = new Node("Turning", world).Add(new Turning());
        // The target is 10 back and 4 across, so the pickup has to change sides as it turns.
        turning.Send(CarType.Pickup, new(2, 0, -4), new(-2, 0, -14));
        // It starts 2 short of the road's end at 15, with its target 27 straight behind it.
        turning.Send(CarType.Truck, new(14, 0, 13), new(14, 0, -14));
    });

    protected override void OnFrame()
    {
        // A car made here moves only through this call, so one left out of the list would stand
        // still.
        foreach (var car in _cars) car.Tick();
    }

    private void Send(CarType type, Vector3 from, Vector3 to)
    {
        var car = new Car(Assets.Load<Template<BaseCarView>>($"Cars/{type}View")!.Make(Node), type.ToString());
        car.SetPositionAndRotation(from, Quaternion.Identity);
        car.SetBaseSpeed(8);
        car.SetSpeed(8);
        car.SetPath(new([to]));
        _cars.Add(car);
    }
}
