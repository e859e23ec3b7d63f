using Engine;

namespace Game;

/// <summary>Stands at the pack while its goods fly into the tool, one after the other.</summary>
public sealed class HarvestEggCarTask(
    Field field,
    HarvestPackView pack,
    BaseAttachmentView? attachment,
    BaseCar car,
    int harvestPointId,
    float progress
) : HarvestResourceCarTask(field, pack, attachment, car, harvestPointId, progress)
{
    private bool _isCollecting;
    private bool _isHeard;

    public override void TickTask()
    {
        if (IsFinished || HasNoRoom(_isCollecting) || IsDriving() || _isCollecting)
            return;
        if (Attachment is not HarvestKitAttachmentView kit || Point.ResourceView is not { } goods)
        {
            Log.Notice("Missing egg like harvesting attachment!");
            OnAnimEnd();
            return;
        }
        _isCollecting = true;
        if (!_isHeard)
            Begin(); // at a pack's first point the car has only just arrived
        Attachment.StartWork();
        Car.Animations.HarvestEgg(kit, goods, Seconds, OnAnimEnd, Field.ResourceType);
    }

    protected override void Begin()
    {
        _isHeard = true;
        Car.Audio.StartFieldWorkAudio(Field);
    }

    protected override void OnAnimEnd()
    {
        _isCollecting = false;
        _isHeard = false;
        if (!IsOver)
            base.OnAnimEnd();
    }
}
