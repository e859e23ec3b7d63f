/*
 * Sends the car to a place at the field's toolshed, plays the fitting animation there, and passes
 * the tool between shed and car in the animation's callback. Whether the car wears the tool
 * decides if there is anything to do, at the start and again on arrival. The place is held in
 * _spotId from the start until Leave, and _isFitting marks the time in which the callback is still
 * to come.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Fetches the tool of a field from its shed, or brings it back.</summary>
public sealed class EquipToolCarTask(
    Field field,
    BaseCar car,
    int index,
    bool isEquipping,
    int spotId = -1,
    float progress = -1
) : SiteCarTask(isEquipping ? CarTaskIds.EquipToolTask : CarTaskIds.UnequipToolTask, car, index, progress)
{
    private int _spotId = spotId;
    private bool _isFitting;

    private ToolshedView Shed => @field.Toolshed;
    private bool WearsTool => Car.GetEquippedTool(Shed.ToolType) is not null;

    public override void StartTask()
    {
        if (WearsTool == isEquipping)
        {
            IsFinished = true;
            _spotId = -1;
            return;
        }
        // A saved place is used again only if it exists, holds a tool when fetching or none when
        // returning, and isn't held by another car. Otherwise the shed is asked for a new one.
        if (Shed.GetToolPlace(_spotId) is not { } saved || saved.HoldsTool != isEquipping || IsTaken(_spotId))
            _spotId = isEquipping ? Shed.GetClosestToolpoint(Car, true) : Shed.GetFarthestToolpoint(Car, false);
        if (Shed.Spots.OccupySpot(_spotId, Car, true) is not { } place)
        {
            Log.Notice("EquipToolTask, couldn't find car spot");
            IsFinished = true;
            return;
        }
        // A saved progress of 0 or more means that the drive is already over.
        if (Progress >= 0)
            return;
        DriveTo(Shed.Spots.GetPathTo(place));
    }

    public override void TickTask()
    {
        if (IsFinished || IsDriving())
            return;
        if (_isFitting || Car.Animations.IsFitting)
            return; // the car may have been called away while a tool was in the air
        if (WearsTool == isEquipping)
        {
            IsFinished = true;
            return;
        }
        // Set before the animation starts, so that no later tick starts a second one and a
        // cancellation leaves the place alone.
        _isFitting = true;
        var place = Shed.GetToolPlace(_spotId)!;
        if (isEquipping)
        {
            // The callback reads _spotId when it runs, not now, so the field must keep its value
            // until then.
            Car.Animations.InstallAttachment(place.Tool, () => EquipTool(_spotId));
            return;
        }
        Car.Audio.PlayUnequipAudio(Shed.ToolType);
        Car.Animations.UnistallAttachment(
            place.ToolPoint,
            Car.GetEquippedTool(Shed.ToolType),
            () => EquipTool(_spotId)
        );
    }

    public override void OnTaskFinished() => Leave();

    /// <summary>A tool on its way still arrives, and only then its place is free.</summary>
    public override void OnWorkCancelled()
    {
        base.OnWorkCancelled();
        if (!_isFitting)
            Leave();
    }

    public override string GetEntityID() => field.ID + Sep + _spotId.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Any ID other than that of equipping is taken as a return. An unknown field or too few parts
    /// give null.
    /// </summary>
    internal static EquipToolCarTask? Restore(CarTaskSnapshot saved, BaseCar car, CarTasksController work) =>
        Parts(saved) is [var fieldId, var spot, ..] && work.Fields.GetField(fieldId) is { } field
            ? new(field, car, saved.Index, saved.ID == CarTaskIds.EquipToolTask, Number(spot), saved.Progress)
            : null;

    private void EquipTool(int spot)
    {
        if (isEquipping)
        {
            if (Shed.TakeTool(spot) is { } tool)
            {
                Car.SetTool(tool);
                Car.Audio.PlayEquipAudio(tool.ToolType);
            }
            else
                Log.Error($"After equipping animation tool on {spot} is NULL");
        }
        else if (Car.RemoveTool(Shed.ToolType) is { } worn)
            Shed.ReturnTool(spot, worn);
        else
            Log.Error($"After unequipping animation tool {Shed.ToolType} is NULL");
        // Leave runs again from OnTaskFinished, by then with a spot of -1, so LeaveSpot has to
        // accept that number.
        Leave();
        IsFinished = true;
    }

    private void Leave()
    {
        _isFitting = false;
        // A place that another car holds by now must not be freed.
        if (!IsTaken(_spotId))
            Shed.Spots.LeaveSpot(_spotId, true);
        _spotId = -1;
    }

    /// <summary>
    /// No spot (-1), an empty one and the car's own all count as not taken.
    /// </summary>
    private bool IsTaken(int spot) =>
        spot >= 0 && Shed.Spots.GetSpot(spot) is { IsOccupied: true } held && held.CarId != Car.CarId;
}
