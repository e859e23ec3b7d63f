using Engine;

namespace Game;

/// <summary>Keeps a label in the player's language.</summary>
public class TextLocalizationComponent(string localeId = "", Label? text = null) : Component, ILocalizationExpectant
{
    private Label? _text = text;
    private string _localeId = localeId;

    public object?[]? Params { get; set; }

    public virtual string LocalizationKey
    {
        get => _localeId;
        set
        {
            _localeId = value;
            UpdateText();
        }
    }

    public virtual void SetData(string desiredString) => (_text ??= Node.Get<Label>()!).Text = desiredString;

    public void UpdateText() => SetData(LocalizationController.Localize(_localeId, Params));

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(this, Params);
}

/// <summary>One on the loading canvas, which outlives scenes and writes its texts itself.</summary>
public sealed class TextLocalizationComponentAtLoader(string localeId = "", Label? text = null)
    : TextLocalizationComponent(localeId, text)
{
    protected override void OnCreated() { }
}
