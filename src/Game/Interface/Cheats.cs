/*
 * Gathers the parts of the debug overlay: its window, tab heads, the entry button, and the toggles
 * that force battle effects. The button registers itself with ViewHolder, and its state is
 * switched from outside. CheatSelectPerk reads its TogglePerk items and copies their values into
 * static flags, which other code can read without a reference to the panel.
 */
using Engine;

namespace Game;

/// <summary>The window of the debug overlay. Nothing opens it, and no tab is ever built in it.</summary>
public sealed class CheatsWindow : PanelBase
{
    /// <summary>Told which tab was pressed.</summary>
    public Action<string>? TabClicked { get; set; }

#pragma warning disable CA1822 // callers hold the window
    public void TryDeleteSelectorCheatAndAmend(string cheatTab, string selectorCheatID, SelectorCheatItem newItem)
    {
        Log.Notice("Tab with name " + cheatTab + " doesn't exist");
        Log.Notice(selectorCheatID + " cheat not found");
    }
#pragma warning restore CA1822
}

/// <summary>The head of one tab.</summary>
public sealed class CheatTabView : Component
{
    public required Label Header { get; init; }
    public required Button Button { get; init; }

    public void SetHeaderText(string text) => Header.Text = text;
    /// <summary>
    /// The header is read at click time, so the callback receives the text shown then.
    /// </summary>
    public void SetButtonCallback(Action<string> onClick) => Button.Clicked.Add(() => onClick(Header.Text));
}

/// <summary>Would open the debug overlay; it is hidden and dead.</summary>
public sealed class OpenCheatsWindowButton : BaseButton
{
    private bool _isInit;
    public IReadOnlyList<Node> ContentViews { get; init; } = [];

    protected override void OnCreated() => Init();

    /// <summary>
    /// May be called before or after creation: the flag lets the base set-up and the registration
    /// run only once.
    /// </summary>
    public void Init()
    {
        if (_isInit) return;
        _isInit = true;
        base.OnCreated();
        ViewHolder.AddView(this);
    }

    /// <summary>
    /// Switches the button's response, its content nodes and its own picture together. Nodes that
    /// no longer exist are passed over, and a button without an Image is accepted.
    /// </summary>
    public void SetOverrideCheatState(bool activated)
    {
        Interactable = activated;
        foreach (var view in ContentViews) if (view.Exists()) view.Active = activated;
        if (Node.Get<Image>() is { } image) image.Enabled = activated;
    }
}

/// <summary>Switches that force an effect in the Derby. The panel that holds them is never shown.</summary>
public sealed class CheatSelectPerk : Component
{
    private readonly Dictionary<BattleEffecType, TogglePerk> _perkDic = [];

    /// <summary>
    /// Static flags outlive one panel, so a reset to false is handed to Host.Fresh.
    /// </summary>
    static CheatSelectPerk() => Host.Fresh(() => Burn = Dodge = IsCrit = Regen = Combo = Speed = Stun = Steal = false);

    public static bool Burn { get; private set; }
    public static bool Dodge { get; private set; }
    public static bool IsCrit { get; private set; }
    public static bool Regen { get; private set; }
    public static bool Combo { get; private set; }
    public static bool Speed { get; private set; }
    public static bool Stun { get; private set; }
    public static bool Steal { get; private set; }

    public required Button SetBtn { get; init; }
    public required Button ResetBtn { get; init; }
    public required IReadOnlyList<TogglePerk> Perks { get; init; }
    public required Node PerksContainer { get; init; }

    public void Init()
    {
        // A filled map shows that the buttons are already wired, which keeps a repeated call from
        // adding their handlers again.
        if (_perkDic.Count > 0) return;
        // Add throws on a repeated key, so no two toggles may share an effect.
        foreach (var perk in Perks) _perkDic.Add(perk.Perk, perk);
        // Flags change only on this click, not while toggles are being moved, so several effects
        // are applied together.
        SetBtn.Clicked.Add(() =>
        {
            foreach (var perk in Perks) Switch(perk.Perk, _perkDic[perk.Perk].Value);
        });
        ResetBtn.Clicked.Add(ResetValue);
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            foreach (var perk in Perks) perk.Localize();
        });
    }

    public void ResetValue()
    {
        foreach (var perk in Perks)
        {
            perk.ResetValue();
            // Runs after the toggle is cleared, so the flag receives false without waiting for the
            // set button.
            Switch(perk.Perk, perk.Value);
        }
    }

    private static void Switch(BattleEffecType effect, bool on)
    {
        switch (effect)
        {
            case BattleEffecType.Stun: Stun = on; break;
            case BattleEffecType.Steal: Steal = on; break;
            case BattleEffecType.Burn: Burn = on; break;
            case BattleEffecType.Dodge: Dodge = on; break;
            case BattleEffecType.Crit: IsCrit = on; break;
            case BattleEffecType.Regen: Regen = on; break;
            case BattleEffecType.Combo: Combo = on; break;
            case BattleEffecType.Speed: Speed = on; break;
            // An effect without a case throws, so a new toggle needs a flag and a case here.
            default: throw new ArgumentOutOfRangeException(nameof(effect), effect, null);
        }
    }
}

/// <summary>
/// Pairs one effect with a toggle and its caption. Perk must be set before Localize, since the
/// caption's key is built from it.
/// </summary>
public sealed class TogglePerk : Component
{
    public required Toggle Toggle { get; init; }
    public required Label Lable { get; init; }
    public BattleEffecType Perk { get; set; }
    public bool Value => Toggle.On;

    public void ResetValue() => Toggle.On = false;
    /// <summary>
    /// Burn, for example, looks up the key perk.burn. Invariant lowering keeps the key the same
    /// under every system culture.
    /// </summary>
    public void Localize() => Lable.Text = LocalizationController.Localize("perk." + Perk.ToString().ToLowerInvariant());

    public void SetPerk(BattleEffecType perk)
    {
        Perk = perk;
        // Shows the plain enum name until Localize replaces it with the translated one.
        Lable.Text = perk.ToString();
    }
}
