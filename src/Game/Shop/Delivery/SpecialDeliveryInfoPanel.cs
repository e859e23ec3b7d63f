/*
 * Pages through levels and shows, for the chosen one, the chance of each card in the pool. AddCard
 * builds a card per pool entry, Init supplies the level, chance and sprite lookups, and Open or an
 * arrow goes through ShowLevel, which redraws chances, arrows and title. Cards and chances are
 * matched by position, so cards must be added in pool order.
 */
using Engine;

namespace Game;

/// <summary>Lists all that a case may hold, with the chances of a level that the player picks.</summary>
public sealed class SpecialDeliveryInfoPanel : Component
{
    private readonly List<SpecialDeliveryInfoCard> _infoCards = [];
    private Func<int>? _getCurrentLevel;
    private Func<int, float[]?>? _getChances;
    private Func<string, string, string, Sprite?>? _getSprite;
    private int _currentLevel = 1;
    private int _maxLevel;

    public required Button CloseButton { get; init; }
    public required Button SelectPreviousLevel { get; init; }
    public required Button SelectNextLevel { get; init; }
    public required Label SelectedLevelText { get; init; }
    public required Template<SpecialDeliveryInfoCard> InfoCard { get; init; }
    public required Node InfoCardsHolder { get; init; }
    public IReadOnlyList<SpecialDeliveryInfoCard> InfoCards => _infoCards;

    /// <summary>
    /// Capped because the delivery level can pass the last row: with _maxLevel 20, level 25 opens
    /// the list at 20.
    /// </summary>
    private int ReachedLevel => Math.Min(_maxLevel, _getCurrentLevel?.Invoke() ?? 1);

    public void Init(
        Func<int>? getCurrentLevel,
        Func<int, float[]?> getChances,
        int maxLevel,
        Func<string, string, string, Sprite?> getSprite,
        Action close
    )
    {
        _getCurrentLevel = getCurrentLevel;
        _getChances = getChances;
        _maxLevel = maxLevel;
        _getSprite = getSprite;
        // Needs _getCurrentLevel and _maxLevel, which are therefore set first; with _maxLevel
        // still 0 the level would be 0.
        _currentLevel = ReachedLevel;
        CloseButton.SetOnlyListener(close);
        SelectPreviousLevel.SetOnlyListener(SetPreviousLevel);
        SelectNextLevel.SetOnlyListener(SetNextLevel);
        LocalizationController.LocalizeOnDataLoaded(UpdateLevelText);
    }

    public void Open()
    {
        Node.Active = true;
        ShowLevel(ReachedLevel);
    }

    public void SetNextLevel() => ShowLevel(Math.Min(_currentLevel + 1, _maxLevel));

    public void SetPreviousLevel() => ShowLevel(Math.Max(_currentLevel - 1, 1));

    public void AddCard(SpecialDeliveryPoolData entry)
    {
        var card = InfoCard.Make(InfoCardsHolder);
        card.SetRewardType(entry);
        card.SetRewardValueText(DeliveryRewards.Written(entry.Value));
        // Listed before the ranking, so that the new card is counted among its kind.
        _infoCards.Add(card);

        var ranked = CardsOf(entry.RewardID).OrderBy(one => DeliveryRewards.AmountOf(one.PoolData.Value)).ToArray();
        if (ranked.Length == 1 || DeliveryRewards.AmountOf(entry.Value) is null)
        {
            ShowPicture(card, "");
            return;
        }

        // Cards of the kind are redrawn together, as a new amount can shift the ranks. Amounts 10,
        // 20 and 30 give _small, no suffix and _large; with only two, the greater has no suffix.
        foreach (var (rank, one) in ranked.Index())
            ShowPicture(one, SuffixOf(rank));
    }

    public void UpdateSoftReward(double amount)
    {
        // Only the text changes; PoolData keeps its value, so the ranking is unaffected.
        foreach (var card in CardsOf(DeliveryRewards.Soft))
            card.SetRewardValueText(DeliveryRewards.Written(amount));
    }

    private static string SuffixOf(int rank) =>
        rank switch
        {
            0 => "_small",
            2 => "_large",
            _ => "",
        };

    private IEnumerable<SpecialDeliveryInfoCard> CardsOf(string kind) =>
        _infoCards.Where(card => card.PoolData.RewardID == kind);

    private void ShowPicture(SpecialDeliveryInfoCard card, string suffix) =>
        card.SetIconSprite(_getSprite?.Invoke(card.PoolData.RewardID, card.PoolData.Value, suffix));

    private void ShowLevel(int level)
    {
        _currentLevel = level;
        UpdateChances();
        UpdateLevelText();
    }

    private void UpdateChances()
    {
        // Null chances leave the former texts and arrows in place.
        if (_getChances?.Invoke(_currentLevel) is not { } chances)
            return;

        // Pairs card i with chance i and stops at the shorter of the two.
        foreach (var (card, chance) in _infoCards.Zip(chances))
            card.SetChanceText(chance);
        SelectPreviousLevel.Node.Active = _currentLevel > 1;
        SelectNextLevel.Node.Active = _currentLevel < _maxLevel;
    }

    private void UpdateLevelText() =>
        SelectedLevelText.Text = LocalizationController.Localize(
            _currentLevel < _maxLevel ? "list.level.specialdelivery" : "list.level.specialdelivery.extra",
            $"<color=#FFE6AA>{_currentLevel}</color>"
        );
}
