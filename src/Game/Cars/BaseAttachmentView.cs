using Engine;

namespace Game;

/// <summary>A harvesting tool. It lies on the shelf of its field's toolshed or sits on a pickup.</summary>
public abstract class BaseAttachmentView : Component
{
    private IAttachmentWorkBehaviour? _work;

    public required ToolType ToolType { get; init; }
    public required AttachmentType AttachmentType { get; init; }

    public void StartWork() => _work?.StartWork();

    public void EndWork() => _work?.EndWork();

    protected override void OnCreated() => _work = Node.Get<IAttachmentWorkBehaviour>();
}
