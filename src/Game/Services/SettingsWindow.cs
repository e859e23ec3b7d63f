/*
 * Wires the settings window: Initialize registers the view, hooks the buttons and toggles, and
 * folds the window to its main size. Audio and support choices go to callbacks set from outside,
 * so nothing is stored or applied here. At most one side panel is unfolded; OpenPanel and
 * ReturnToMainPanel switch it and resize the window through Stand. The version label doubles as
 * the place for the support message, and a new showing or a language change restores the version.
 */
using Engine;

namespace Game;

/// <summary>Music, sounds, the language, and a letter to those who help.</summary>
public sealed class SettingsWindow : PanelBase
{
    private readonly Signal<bool> _onSoundsToggled = new();
    private Action<bool>? _onMusicToggled;
    private Action? _onSupport;
    /// <summary>
    /// Null while the window is folded; the language button and the back button decide by it which
    /// way to go.
    /// </summary>
    private Node? _openPanel;

    public required Node LanguagePanel { get; init; }
    public required Label CurrentLanguageText { get; init; }
    public required Button ToggleLanguagePanelButton { get; init; }
    public required IReadOnlyList<LanguageButton> LanguageButtons { get; init; }
    public required ToggleAnimated MusicToggle { get; init; }
    public required ToggleAnimated SoundsToggle { get; init; }
    public required Button SupportButton { get; init; }
    public required Label VersionText { get; init; }

    /// <summary>The window's height and place, alone and with a panel unfolded.</summary>
    public required (float Main, float Unfolded) MainPanelSize { get; init; }
    public required (float Main, float Unfolded) MainPanelPosition { get; init; }

    public override void Initialize()
    {
        ViewHolder.AddView(this);
        CloseButton?.Clicked.Add(() =>
        {
            // Folding first means the window is not left unfolded for its next opening.
            ReturnToMainPanel();
            Close();
        });
        foreach (var button in LanguageButtons)
        {
            button.Init();
            button.SetCallBack(OnLanguageChanged);
        }
        ShowLanguage(LocalizationController.CurrentLanguage);
        ReturnToMainPanel();
        ToggleLanguagePanelButton.Clicked.Add(() =>
        {
            PlaySound();
            if (_openPanel == LanguagePanel)
                ReturnToMainPanel();
            else
                OpenPanel(LanguagePanel);
        });
        MusicToggle.SetOnClick(isOn =>
        {
            PlaySound();
            _onMusicToggled?.Invoke(isOn);
        });
        SoundsToggle.SetOnClick(isOn =>
        {
            PlaySound();
            _onSoundsToggled.Raise(isOn);
        });
        SupportButton.Clicked.Add(() =>
        {
            PlaySound();
            _onSupport?.Invoke();
        });
    }

    public void SetAudioData(bool music, bool sound)
    {
        MusicToggle.SetState(music);
        SoundsToggle.SetState(sound);
    }

    /// <summary>
    /// Replaces the former callback, whereas SetSoundsToggleCallback adds a listener to its signal.
    /// </summary>
    public void SetMusicToggleCallback(Action<bool> callback) => _onMusicToggled = callback;

    public void SetSoundsToggleCallback(Action<bool> callback) => _onSoundsToggled.Add(callback);

    public void SetSupportButtonCallback(Action callback) => _onSupport = callback;

    /// <summary>
    /// Shows the address to those who have no mail program. The next opening shows the version again.
    /// </summary>
    public void TellAddress(string address) =>
        VersionText.Text = LocalizationController.Localize("support.unopened", address);

    public void OpenPanel(Node panel)
    {
        // The former panel is hidden before the new one is shown, so opening the panel that is
        // already open leaves it visible.
        if (_openPanel.Exists())
            _openPanel.Active = false;
        _openPanel = panel;
        panel.Active = true;
        Stand(MainPanelPosition.Unfolded, MainPanelSize.Unfolded);
    }

    public void ReturnToMainPanel()
    {
        if (_openPanel.Exists())
            _openPanel.Active = false;
        _openPanel = null;
        // At the first call, from Initialize, _openPanel is still null, so the language panel is
        // hidden directly, whatever state it was built in.
        LanguagePanel.Active = false;
        Stand(MainPanelPosition.Main, MainPanelSize.Main);
    }

    /// <summary>First out of the unfolded panel, then out of the window.</summary>
    public override void ProcessBackButtonPressed()
    {
        if (_openPanel.Exists())
            ReturnToMainPanel();
        else
            base.ProcessBackButtonPressed();
    }

    public static void PlaySound() => AudioController.CallTrigger("AnyButtonClick");

    protected override void OnShown() => ShowVersion();

    private void ShowVersion() => VersionText.Text = Device.Current.Version;

    private void OnLanguageChanged(CurrentLanguage language)
    {
        // A message from TellAddress was localized when it was written and would not follow the
        // new language, so the version replaces it.
        ShowVersion();
        ShowLanguage(language);
        ReturnToMainPanel();
    }

    private void ShowLanguage(CurrentLanguage language)
    {
        foreach (var button in LanguageButtons)
        {
            bool isCurrent = button.Language == language;
            // If no button has this language, the label keeps its former text.
            if (isCurrent)
                CurrentLanguageText.Text = button.CurLangText.Text;
            button.SetSelected(!isCurrent);
        }
    }

    private void Stand(float y, float height)
    {
        // Node must be a Rect, or the cast throws; the horizontal offset is set to 0 each time.
        var window = (Rect)Node;
        window.Offset = new(0, y);
        window.Height = height;
    }
}
