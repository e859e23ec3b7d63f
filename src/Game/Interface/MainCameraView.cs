using Engine;

namespace Game;

/// <summary>The camera over the town.</summary>
public class MainCameraView : Component
{
    public virtual void Init() { }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
