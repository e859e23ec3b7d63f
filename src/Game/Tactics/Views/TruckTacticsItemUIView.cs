/*
 * Draws one tactics card, or an empty place, for several layouts; most parts are optional, and a
 * layout without one just skips it. SetTactics chooses the card and redraws everything, while
 * UpdateValues refreshes count, level, stars and availability of the same card. The view keeps a
 * reference to the card and does not watch it, so a caller that changes the card must ask for the
 * refresh.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>One tactics card, or the empty place of one: in the grid, in a slot, in a reveal.</summary>
public class TruckTacticsItemUIView : Component
{
    private const int PooledStars = 3;
    /// <summary>
    /// Stays null if the layout has no star template or holder; then no stars are drawn.
    /// </summary>
    private ObjectPool<Node>? _starsPool;

    // Set after construction by the one function that dresses this class and the one derived from it.
    public Image ItemIcon { get; set; } = null!;
    public Image EmptyIcon { get; set; } = null!;
    public Image BgIcon { get; set; } = null!;
    public IReadOnlyList<TacticalRaritySprites> RarityDependantIcons { get; set; } = [];
    /// <summary>
    /// If null, a card that is not owned keeps its background and is only greyed.
    /// </summary>
    public Sprite? UnavailableBgSprite { get; set; }

    /// <summary>Behind the picture; it turns grey with it.</summary>
    public Image? Backdrop { get; set; }
    public Template<Node>? StarTemplate { get; set; }
    public Node? StarsHolder { get; set; }
    public Node? InUseLabel { get; set; }
    public Node? LevelBg { get; set; }
    public Label? LevelLabel { get; set; }
    public Node? ProgressBg { get; set; }
    public Image? ProgressFill { get; set; }
    public Label? CountLabel { get; set; }
    public Button? Button { get; set; }
    public Node? SelectedImage { get; set; }

    /// <summary>It can be upgraded.</summary>
    public Node? Indication { get; set; }
    /// <summary>
    /// Null for an empty place. Clicks pass on whatever is here at that moment.
    /// </summary>
    public TruckTactics? CurrentTactics { get; private set; }

    protected override void OnCreated() => Init();

    /// <summary>
    /// May be repeated, since the pool is built only once. SetStarsCount calls it too, in case the
    /// star template was set after OnCreated ran.
    /// </summary>
    public void Init()
    {
        if (StarTemplate is not null && StarsHolder is not null)
            _starsPool ??= new(StarTemplate, StarsHolder, PooledStars);
    }

    public void SetTactics(TruckTactics? card, Sprite? picture = null)
    {
        CurrentTactics = card;
        ItemIcon.Sprite = picture;
        if (card is null)
        {
            SetEmpty();
            return;
        }

        ItemIcon.Node.Active = true;
        EmptyIcon.Node.Active = false;
        // Must precede the rarity sprites, because SetEmpty overwrites the picture of each icon
        // even when it is told false. UpdateValues follows last, as it may put the unavailable
        // background in place.
        SetEmptySprites(false);
        SetRaritySprites(card.Rarity);
        UpdateValues();
    }

    /// <summary>
    /// Hides the card's parts but leaves CurrentTactics alone; SetTactics with null clears both.
    /// </summary>
    public void SetEmpty()
    {
        ItemIcon.Node.Active = false;
        EmptyIcon.Node.Active = true;
        Indication?.Active = false;
        ProgressBg?.Active = false;
        LevelBg?.Active = false;
        SetEmptySprites(true);
        SetInUse(false);
        SetStarsCount(0);
    }

    public void UpdateValues()
    {
        if (CurrentTactics is not { } card)
            return;
        Indication?.Active = card.CanUpgrade();
        UpdateCounter();
        UpdateLevelText();
        SetStarsCount(card.Stars);
        // A count of 0 means the card is not owned, so it is shown grey, without level, stars or
        // progress.
        SetAvailable(card.Count > 0);
    }

    public void UpdateCounter()
    {
        if (CurrentTactics is not { } card)
            return;
        // One copy is the card itself and is left out on both sides: a count of 4 with 6 needed
        // reads 3/5, and the bar fills to 0.6.
        CountLabel?.Text = $"{card.Count - 1}/{card.GetCountForLevelUp() - 1}";
        ProgressFill?.Fill = TacticsProgress.Share(card);
    }

    public void UpdateLevelText()
    {
        if (CurrentTactics is { } card)
            LevelLabel?.Text = card.Level.ToString(CultureInfo.InvariantCulture);
    }

    public void SetStarsCount(int count)
    {
        Init();
        if (_starsPool is null)
            return;
        // Put back first, or the stars of the previous card would be added to these.
        _starsPool.DisableAll();
        for (int i = 0; i < count; i++)
            _starsPool.GetItem().Active = true;
    }

    public void SetAvailable(bool available)
    {
        ItemIcon.Grey = !available;
        Backdrop?.Grey = !available;
        if (!available && UnavailableBgSprite is not null)
            BgIcon.Sprite = UnavailableBgSprite;
        LevelBg?.Active = available;
        StarsHolder?.Active = available;
        ProgressBg?.Active = available;
    }

    public void SetEmptySprites(bool empty)
    {
        foreach (var icon in RarityDependantIcons)
            icon.SetEmpty(empty);
    }

    public void SetRaritySprites(Enums.TruckTacticsRarity rarity)
    {
        foreach (var icon in RarityDependantIcons)
            icon.SetRaritySprite(rarity);
    }

    public void SetOnClickCallback(Action<TruckTactics?>? callback)
    {
        // Views are set up again for other uses, so the old handlers go first; otherwise one click
        // would call both. Passing null only removes them.
        Button?.Clicked.Clear();
        // Reads the card at the click, so the callback stays right after a later SetTactics, and
        // gets null from an empty place.
        if (callback is not null)
            Button?.Clicked.Add(() => callback(CurrentTactics));
    }

    public void SetInUse(bool isInUse) => InUseLabel?.Active = isInUse;

    public void SetSelected(bool isSelected) => SelectedImage?.Active = isSelected;
}
