/*
 * Shows the language buttons and keeps the present language unchoosable. One of two set-up methods
 * runs first and wires the clicks; Activate then marks the current language each time the window
 * opens.
 */
using Engine;

namespace Game;

/// <summary>The window of languages.</summary>
public sealed class LanguagePanel : PanelBase
{
    public required Label Header { get; init; }
    public required IReadOnlyList<LanguageButton> LanguageButtons { get; init; }

    public override void Initialize()
    {
        ViewHolder.AddView(this);
        CloseButton?.Clicked.Add(Close);
        LocalizationController.LocalizeOnDataLoaded(UpdateHeader);
        foreach (var button in LanguageButtons)
            button.Init();
    }

    /// <summary>On the loading screen no holder prepares it.</summary>
    public void InitializeFromLoadScene()
    {
        // Neither registers the view nor subscribes the header, so the caller has to use
        // UpdateHeader itself. Run together with Initialize, it would bind each click twice.
        CloseButton?.Clicked.Add(Close);
        foreach (var button in LanguageButtons)
            button.Init();
    }

    public void UpdateHeader() =>
        Header.Text =
            "<sprite=\"IconSettingsLanguage\" index=0> " + LocalizationController.Localize("language2.settings");

    public void UpdateCurrentLanguage(CurrentLanguage language)
    {
        foreach (var button in LanguageButtons)
            button.SetSelected(button.Language != language);
    }

    public void SetOnLanguageChangeCallback(Action<CurrentLanguage> callback)
    {
        foreach (var button in LanguageButtons)
            button.SetCallBack(callback);
    }

    public override void Activate()
    {
        // Marked before the window shows, since the language may have changed while it was closed.
        UpdateCurrentLanguage(LocalizationController.CurrentLanguage);
        base.Activate();
    }
}
