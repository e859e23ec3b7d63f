using Engine;

namespace Game;

/// <summary>
/// Lies over everything as long as nothing can be saved. After a start that found a part of the saved game damaged it
/// tells of that, until the player puts it away.
/// </summary>
public sealed class SavingNotice : Component
{
    private DataBaseController? _saves;

    public required Rect Sign { get; init; }
    public required Rect LossSign { get; init; }
    public required Label LostFile { get; init; }
    public required Button LossSeen { get; init; }

    public void Watch(DataBaseController saves)
    {
        _saves = saves;
        if (saves.TakeLost() is [var file, .. var others])
            TellLoss(others.Length == 0 ? file : $"{file} +{others.Length}");
    }

    public void TellLoss(string file)
    {
        LostFile.Text = file.Replace("[", "[\n"); // long names have no blank to break at
        LossSign.Active = true;
    }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        LossSeen.Clicked.Add(() => LossSign.Active = false);
    }

    protected override void OnFrame()
    {
        if (_saves is not null)
            Sign.Active = !_saves.CanSave;
    }
}
