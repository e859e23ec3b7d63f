using Engine;

namespace Game;

/// <summary>
/// A button of the main screen that opens a window. The feature that owns the window binds the click and decides when
/// it is locked.
/// </summary>
public class OpenPanelButton : BaseButton
{
    /// <summary>The dot that asks for attention.</summary>
    public Node? Indication { get; init; }
    public Image? Icon { get; init; }

    /// <summary>Its name below it, where it has one.</summary>
    public Node? Caption { get; set; }
    public Sprite? LockedSprite { get; init; }
    public Sprite? UnlockedSprite { get; init; }
    private bool _canClose = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        Init();
    }

    protected virtual void Init() => ViewHolder.AddView(this);

    /// <summary>Shows or hides it, unless it is fixed.</summary>
    public void Enable(bool value)
    {
        if (_canClose)
            Node.Active = value;
    }

    public void CanClose(bool v) => _canClose = v;

    public void SetUnlocked(bool isUnlocked)
    {
        if (!Icon.Exists() || LockedSprite is null || UnlockedSprite is null)
            return;
        Icon.Sprite = isUnlocked ? UnlockedSprite : LockedSprite;
        Indication?.Get<Image>()?.Enabled = isUnlocked; // what is locked asks for nothing
        EnableBtn(isUnlocked);
    }

    public void EnableBtn(bool state)
    {
        if (ActualButton.Exists())
            ActualButton.Enabled = state;
    }
}

public sealed class OpenCarManagementPanelButton : OpenPanelButton;

public sealed class OpenGarageButton : OpenPanelButton;

public sealed class OpenManagersWindowButton : OpenPanelButton;

/// <summary>Opens the catalogue of buildings. Its dot says that one of them can be bought.</summary>
public sealed class OpenStatsButton : OpenPanelButton
{
    protected override void Init()
    {
        base.Init();
        if (Indication.Exists())
            Indication.Active = false;
    }
}

/// <summary>Opens the settings.</summary>
public sealed class OpenSettingsButton : BaseButton
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ViewHolder.AddView(this);
    }
}
