namespace Game;

public enum ToolType
{
    Cutter,
    EggHarvestKit,
    SugarCaneHarvestKit,
    MilkHarvestKit,
}

/// <summary>Where on a car a tool sits.</summary>
public enum AttachmentType
{
    Trailer,
    Chain,
    Snare,
    Front,
}

/// <summary>What a tool shows while its car harvests.</summary>
public interface IAttachmentWorkBehaviour
{
    void StartWork();
    void EndWork();
}
