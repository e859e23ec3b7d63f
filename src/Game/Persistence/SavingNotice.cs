using Engine;

namespace Game;

/// <summary>Lies over everything as long as nothing can be saved.</summary>
public sealed class SavingNotice : Component
{
    private IDataBase? _saves;

    public required Rect Sign { get; init; }

    public void Watch(IDataBase saves) => _saves = saves;

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnFrame()
    {
        if (_saves is not null)
            Sign.Active = !_saves.CanSave;
    }
}
