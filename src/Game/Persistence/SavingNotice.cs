using Engine;

namespace Game;

/// <summary>
/// Lies over everything as long as nothing can be saved. After a start that found a part of the saved game damaged it
/// tells of that, until the player clicks.
/// </summary>
public sealed class SavingNotice : Component
{
    private const double Reading = 3; // seconds in which a click was meant for something else
    private DataBaseController? _saves;
    private double _shownFor;

    public required Rect Sign { get; init; }
    public required Rect LossSign { get; init; }
    public required Label LostFile { get; init; }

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

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnFrame()
    {
        if (_saves is not null)
            Sign.Active = !_saves.CanSave;
        if (!LossSign.Active || LoadCanvas.UsingLoadingScreen)
            return;
        _shownFor += Clock.RealDelta;
        LossSign.Active = !Input.Pressed || _shownFor < Reading;
    }
}
