/*
 * Shows one of several failure messages and refuses to close unless one of its buttons asks.
 * ActivateWithType stores the kind, writes the texts and opens the panel with closing barred;
 * ForceClose lifts the bar and closes it. The texts are written again by UpdateLoc when
 * localization data has loaded, from the stored kind.
 */
using Engine;

namespace Game;

/// <summary>A window that tells of a failure of some kind.</summary>
public abstract class ErrorPanelBase : PanelBase
{
    public enum ErrorType
    {
        NoNetwork,
        NoAd,
        AdLoadingTooSlow,
        ErrorOnLoading,
    }

    public abstract void ActivateWithType(ErrorType type);
}

/// <summary>The one error popup. Only its own two buttons close it.</summary>
public sealed class ErrorPanel : ErrorPanelBase
{
    private ErrorType _current;
    /// <summary>
    /// Set by ForceClose and reset at each activation, so a close allowed once doesn't carry over
    /// to the next error.
    /// </summary>
    private bool _canClose;

    public required Button AcceptButton { get; init; }
    public required Label Content { get; init; }
    public required Label RetryButtonText { get; init; }

    public override void Initialize()
    {
        ViewHolder.AddView(this);
        AcceptButton.Clicked.Add(ForceClose);
        CloseButton?.Clicked.Add(ForceClose);
        LocalizationController.LocalizeOnDataLoaded(UpdateLoc);
    }

    public override void ActivateWithType(ErrorType type)
    {
        Log.Info("Called error with type: " + type);
        _current = type;
        // Texts are written before the panel opens, so the last error's message isn't seen.
        UpdateLoc();
        _canClose = false;
        Activate();
    }

    public void UpdateLoc()
    {
        // ErrorOnLoading falls to the last case, as would a kind added to the enum without its own
        // line here.
        var (message, button) = _current switch
        {
            ErrorType.NoNetwork => ("popup.nointernet.UI", "check.connection.UI"),
            ErrorType.NoAd => ("popup.norewardedforwatch.UI", "okay.UI"),
            ErrorType.AdLoadingTooSlow => ("popup.slowconnection.UI", "check.connection.UI"),
            _ => ("popup.loaderror.UI", "okay.UI"),
        };
        Content.Text = LocalizationController.Localize(message);
        RetryButtonText.Text = LocalizationController.Localize(button);
    }

    public void ForceClose()
    {
        _canClose = true;
        Close(false, false);
    }

    /// <summary>
    /// A request from elsewhere, such as another panel replacing this one, is ignored while
    /// _canClose is false.
    /// </summary>
    public override void Close(bool replaced, bool mute)
    {
        if (_canClose)
            CloseAtOnce(replaced, mute);
    }
}
