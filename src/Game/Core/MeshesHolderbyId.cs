/*
 * Finds a model's template by its id. The holders passed to the constructor go on to the Catalogue
 * base with their ID as key, and an unknown id gives null.
 */
using Engine;

namespace Game;

/// <summary>A model by id.</summary>
public sealed record GameObjectByIdHolder(string ID, Template<Node> GameObject);

/// <summary>A set of models by id.</summary>
public sealed class MeshesHolderbyId(IEnumerable<GameObjectByIdHolder> meshes)
    : Catalogue<string, GameObjectByIdHolder>(meshes, static holder => holder.ID)
{
    public IReadOnlyDictionary<string, GameObjectByIdHolder> Meshes => Index;
    public int GameObjectsCount => Count;

    public Template<Node>? GetGameObject(string id) => Index.GetValueOrDefault(id)?.GameObject;
}
