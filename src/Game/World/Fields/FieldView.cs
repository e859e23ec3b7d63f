namespace Game;

/// <summary>A field in the town.</summary>
public class FieldView : BaseFactoryView
{
    /// <summary>What grows here.</summary>
    public required ResourceType ResourceType { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
