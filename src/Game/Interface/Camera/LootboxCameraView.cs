namespace Game;

/// <summary>The camera that looks at an opening box; it draws when its depth is the highest.</summary>
public sealed class LootboxCameraView : BaseCameraView
{
    protected override void OnCreated() => ViewHolder.AddView(this);
}
