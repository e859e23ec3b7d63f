using System.Numerics;
using Engine;

namespace Game;

/// <summary>A place for one tool and for the car that comes for it.</summary>
public sealed class ToolPlace
{
    public required Node CarPoint { get; init; }
    public required Node ToolPoint { get; init; }

    /// <summary>What lies here.</summary>
    public BaseAttachmentView? Tool { get; private set; }

    /// <summary>It is on a car.</summary>
    public bool IsToolTaken { get; set; }
    public bool HoldsTool => !IsToolTaken && Tool is not null;

    public void SetTool(BaseAttachmentView? tool) => Tool = tool;
}

/// <summary>A row of tools beside a field. There are as many as cars may harvest at once.</summary>
public sealed class ToolshedView : Component
{
    public required ToolType ToolType { get; init; }
    public required ToolPlace[] ToolPlaces { get; init; }
    public required CarSpots Spots { get; init; }
    public int ToolsCount { get; init; } = 4;
    public float EquipTime => 2;

    public void Init(Template<BaseAttachmentView>? template)
    {
        if (template is null)
            return;
        foreach (var place in ToolPlaces)
            place.SetTool(template.Make(place.ToolPoint));
    }

    /// <summary>
    /// The number of a car spot: the car's own one, else the nearest at which there is a tool to take, or room for one.
    /// -1: none.
    /// </summary>
    public int GetClosestToolpoint(BaseCar car, bool equip) => Find(car, equip, 1);

    public int GetFarthestToolpoint(BaseCar car, bool equip) => Find(car, equip, -1);

    public ToolPlace? GetToolPlace(int spotId)
    {
        if (spotId < 0 || spotId >= Spots.CarSpotArray.Length)
            return null;
        var spot = Spots.CarSpotArray[spotId].Spot;
        return Array.Find(ToolPlaces, place => place.CarPoint == spot);
    }

    public BaseAttachmentView? TakeTool(int spotId)
    {
        if (GetToolPlace(spotId) is not { } place)
            return null;
        var tool = place.Tool;
        place.SetTool(null);
        place.IsToolTaken = true;
        return tool;
    }

    public void ReturnTool(int spotId, BaseAttachmentView tool) => Lay(GetToolPlace(spotId), tool);

    public void ReturnTool(BaseAttachmentView tool) => Lay(Array.Find(ToolPlaces, place => place.Tool == tool), tool);

    private int Find(BaseCar car, bool equip, int sign)
    {
        if (Spots.GetSpotIdByCar(car) is >= 0 and var own)
            return own;
        int best = -1;
        float least = float.PositiveInfinity;
        foreach (var place in ToolPlaces)
        {
            int spot = Spots.GetIdByTransform(place.CarPoint);
            if (place.HoldsTool != equip || spot < 0 || Spots.CarSpotArray[spot].IsOccupied)
                continue;
            float distance = sign * Vector3.Distance(place.CarPoint.Position, car.Position);
            if (distance < least)
            {
                best = spot;
                least = distance;
            }
        }
        return best;
    }

    private static void Lay(ToolPlace? place, BaseAttachmentView tool)
    {
        if (place is null)
            return;
        place.SetTool(tool);
        place.IsToolTaken = false;
        tool.Node.Put(place.ToolPoint, Keep.Nothing);
    }
}
