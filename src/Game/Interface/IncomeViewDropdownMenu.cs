using Engine;

namespace Game;

/// <summary>
/// The counters that are not always needed. It closes at any touch that isn't on one of its own buttons.
/// </summary>
public sealed class IncomeViewDropdownMenu : Component
{
    private bool _isOpenLocked;
    public required IncomeViewDropdownButton ToggleDropdownButton { get; init; }
    public required Node MenuHolder { get; init; }
    public bool IsOpen { get; private set; } = true;

    public void Init()
    {
        ViewHolder.AddView(this);
        CloseMenu();
        ToggleDropdownButton.SetCallback(ToggleMenu);
        _isOpenLocked = false;
    }

    public void SetMenuOpen(bool isOpen)
    {
        IsOpen = isOpen && !_isOpenLocked;
        MenuHolder.Active = IsOpen;
    }

    public void CloseMenu()
    {
        if (IsOpen)
            SetMenuOpen(false);
    }

    public void ToggleMenu() => SetMenuOpen(!IsOpen);

    public void SetOpenLocked(bool locked)
    {
        _isOpenLocked = locked;
        if (locked)
            CloseMenu();
    }
}
