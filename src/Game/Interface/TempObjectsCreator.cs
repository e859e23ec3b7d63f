/*
 * Fills marked places in the node's tree with cubes and removes them again. CreateTempObjects
 * remembers each cube it makes in _createdObjects; Clean destroys those that still exist, then
 * empties the list and disables the component.
 */
using Engine;

namespace Game;

/// <summary>Helps whoever builds a scene: puts a cube wherever a node is only a place.</summary>
public sealed class TempObjectsCreator : Component
{
    private readonly List<Node> _createdObjects = [];
    public string NameMask { get; set; } = "Temp";
    public required Template<Node> Cube { get; init; }

    public void CreateTempObjects()
    {
        _createdObjects.Clear();
        // ToArray fixes the places before the first cube is made, because Make adds to the tree
        // being walked. The cubes are called TempCube and would themselves match the default mask.
        foreach (
            var place in Node.Tree()
                .Skip(1)
                .Where(place => place.Name.Contains(NameMask, StringComparison.Ordinal))
                .ToArray()
        )
        {
            var cube = Cube.Make(place);
            cube.Name = "TempCube";
            _createdObjects.Add(cube);
        }
        Log.Info($"Created {_createdObjects.Count} temp object(s).");
    }

    public void Clean()
    {
        foreach (var cube in _createdObjects)
        {
            if (cube.Exists())
                cube.Destroy();
        }
        _createdObjects.Clear();
        Enabled = false;
    }
}
