using System.Globalization;
using Engine;

namespace Game;

/// <summary>Counts the units of one good: so many, of so many.</summary>
public sealed class ResourceStrip : Component
{
    private bool _isComplete;
    public required Image ResourceIcon { get; init; }
    public required Label ResourceCount { get; init; }
    public required Colour CanLoadColor { get; init; }
    public required Colour CantLoadColor { get; init; }

    public void Init() => _isComplete = false;

    public void SetIcon(Sprite? icon) => ResourceIcon.Sprite = icon;

    public void SetCount(int current, int target)
    {
        if (_isComplete)
            current = target;
        ResourceCount.Text = string.Create(CultureInfo.CurrentCulture, $"{current}/{target}");
        ResourceCount.Colour = current < target ? CantLoadColor : CanLoadColor;
    }

    /// <summary>From now on it is full, whatever it is told.</summary>
    public void SetComplete(int target)
    {
        _isComplete = true;
        SetCount(target, target);
    }
}
