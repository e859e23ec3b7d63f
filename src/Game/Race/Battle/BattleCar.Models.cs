/*
 * Puts models on the truck, looking them up by lower-case id. A player's part goes through
 * SetDetail to the swap in BattleCarAnimations. A rival's whole model is built by SetBossModel
 * under an inactive node, its body and wheels are picked out by name for their places, and the
 * remainder is destroyed.
 */
using Engine;

namespace Game;

/// <summary>The models that the truck wears: the player's parts, or a rival's body and wheels.</summary>
public sealed partial class BattleCar
{
    private const string BodyName = "boss";
    private static readonly string[] WheelNames = ["wheel_rl", "wheel_rr", "wheel_fl", "wheel_fr"];

    public required MeshesHolderbyId MeshesHolderbyId { get; init; }

    /// <summary>The rival's body and wheels, the rear pair first. The player's truck has none.</summary>
    public ModelPlace? BossBase { get; init; }
    public IReadOnlyList<ModelPlace> BossWheels { get; init; } = [];

    public static Node? FindObjectContainingName(IEnumerable<Node> objects, string keyword) =>
        objects.FirstOrDefault(node => node.Name.Contains(keyword, StringComparison.OrdinalIgnoreCase));

    public void SetDetail(string part, ItemType itemType, Action? callback, bool fast) =>
        Animations.ChangeDetail(itemType, MeshesHolderbyId.GetGameObject(part.ToLowerInvariant()), callback, fast);

    public void SetBossModel(string name)
    {
        if (BossBase is not null && MeshesHolderbyId.GetGameObject(name.ToLowerInvariant()) is { } model)
            ChangeBossModel(BossBase, model);
    }

    private void ChangeBossModel(ModelPlace bodyPlace, Template<Node> model)
    {
        var rest = new Node("Rest", Node) { Active = false };
        Node[] objects = [.. model.Make(rest).Tree()];
        if (bodyPlace.Take(FindObjectContainingName(objects, BodyName)))
        {
            bodyPlace.Model?.Get<MeshView>()?.CastsShadow = false;
            // Zip pairs by index and stops at the shorter list, so BossWheels must keep the order
            // of WheelNames.
            foreach (var (place, name) in BossWheels.Zip(WheelNames))
            {
                if (!place.Take(FindObjectContainingName(objects, name)))
                    break;
            }
        }
        // This node hangs under the truck, so it goes before the list is rebuilt; otherwise the
        // search for flashing views could pick up the leftovers.
        rest.Destroy();
        Animations.UpdateDetailsList();
    }
}
