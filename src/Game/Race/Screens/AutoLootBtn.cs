/*
 * Works out the look of the autoloot button from three flags: running, unlocked, and allowed by
 * the screen. Each setter stores its flag and calls Refresh, which sets interactability, picture
 * and text together. A press only runs the callback given to Init; IsOn changes when the owner
 * answers through SetActiveState.
 */
using Engine;

namespace Game;

/// <summary>Switches autoloot on and off, and tells why it is locked. While autoloot runs it can always be pressed.</summary>
public sealed class AutoLootBtn : Component
{
    /// <summary>
    /// The screen's own consent, apart from the level lock; false until TrySetInteractable is
    /// called.
    /// </summary>
    private bool _isAllowed;
    private int _playerLvlReq;

    public required Button Btn { get; init; }
    public required Label StateTxt { get; init; }
    public required Image Image { get; init; }
    public required Sprite OnSprite { get; init; }
    public required Sprite OffSprite { get; init; }
    public required Sprite BlockedSprite { get; init; }
    public bool IsOn { get; private set; }

    /// <summary>The race level is too low.</summary>
    public bool IsBlocked { get; private set; } = true;

    /// <summary>
    /// Call it once, since each call adds another click handler. The last argument is the level
    /// that is required, not the one the player has.
    /// </summary>
    public void Init(bool isUnlocked, Action onClick, int playerLvl)
    {
        _playerLvlReq = playerLvl;
        Btn.Clicked.Add(onClick);
        SetBlockedState(isUnlocked);
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    /// <summary>True lifts the lock.</summary>
    public void SetBlockedState(bool isUnlocked)
    {
        IsBlocked = !isUnlocked;
        Refresh(OnSprite);
    }

    public void SetActiveState(bool isAutoLootEnabled)
    {
        IsOn = isAutoLootEnabled;
        Log.Info($"AutoLootBtn isAutoLootEnabled: {isAutoLootEnabled}");
        ChangeState();
    }

    public void ChangeState() => Refresh(IsOn ? OffSprite : OnSprite);

    public void TrySetInteractable(bool isInteractable)
    {
        _isAllowed = isInteractable;
        Refresh(OnSprite);
    }

    public void EnableBtn() => Node.Active = true;

    /// <summary>
    /// The lock goes first: while it holds, the required level is shown whether or not autoloot
    /// runs.
    /// </summary>
    public void Localize() =>
        StateTxt.Text = IsBlocked
            ? LocalizationController.Localize("demand.playerlevel", _playerLvlReq)
            : LocalizationController.Localize(IsOn ? "autoloot.stop" : "autoloot.start");

    private void Refresh(Sprite pressable)
    {
        // && binds tighter than ||, so a running autoloot is enough by itself and can be stopped
        // even when locked or not allowed; to start it, both the consent and the lifted lock are
        // needed.
        Btn.Interactable = IsOn || _isAllowed && !IsBlocked;
        Image.Sprite = Btn.Interactable ? pressable : BlockedSprite;
        Localize();
    }
}
