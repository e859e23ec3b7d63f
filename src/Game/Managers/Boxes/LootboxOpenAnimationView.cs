/*
 * Shows loot that is already drawn, first one reward at a time and then as a list. Activate takes
 * the loot, builds the list's cards and resets the show; each ShowReward then moves on by one
 * reward and starts a timed reveal, which ends by itself or through HideCurrentReward. After the
 * last reward, or on the skip button, ShowAfterStages turns to the list. The box scene reads
 * IsAnimating and ShowEnded to decide whether to shake again, so both must be right whenever a
 * reveal ends.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lies over an opening box: one reward for each shake, then all of them on pages. It grants nothing.</summary>
public sealed class LootboxOpenAnimationView : PanelBase, ILootboxUIAnimation
{
    public const string Open = "Open";
    public const string OpenBig = "OpenBig";
    public const string Close1 = "Close";
    public const int ItemsPerPage = 9;
    public const float RevealSeconds = 1.25f;
    private const float RewardsDelay = 0.12f;
    private const float RewardScaleTime = 0.16f;

    private readonly List<LootCard> _rewardEffects = [];
    /// <summary>
    /// Keyed by what LootKeys.IdOf returns, in any letter case. Managers come in through Describe;
    /// an id without an entry gets a Common card and an empty name key.
    /// </summary>
    private readonly Dictionary<string, LootLabel> _labels = new(StringComparer.OrdinalIgnoreCase)
    {
        [LootKeys.Soft] = new("loot.soft", LootGrade.Common),
        [LootKeys.Hard] = new("loot.hard", LootGrade.Common),
        [LootKeys.ManagerCoins] = new("loot.managercoins", LootGrade.Common),
        ["truck"] = new("loot.truck", LootGrade.Common),
        ["truckparts"] = new("loot.truck", LootGrade.Common),
    };
    private IReadOnlyList<KeyValuePair<string, double>> _loot = [];
    /// <summary>
    /// Index into the loot of the reward now shown; -1 until the first shake.
    /// </summary>
    private int _currentLootStage = -1;
    private Routine? _reveal;
    private Action? _onShowEnded;
    private Action? _onShowAllRewards;

    public required LootCard LootItemUIBig { get; init; }
    public required Template<LootCard> SmallItem { get; init; }
    public required StatePlayer SinglePanelAnimator { get; init; }
    public required StatePlayer RewardsListAnimator { get; init; }
    public required Button SkipButton { get; init; }
    public required Button SkipStageFullscreenButton { get; init; }
    public required Template<Node> Page { get; init; }
    public required PageDots Pagination { get; init; }
    public required Node Counter { get; init; }
    public required Label RemainingLootCountText { get; init; }

    /// <summary>Looks out from behind the list's title.</summary>
    public required Image BoxImage { get; init; }
    public required SpriteHolderbyId BoxSprites { get; init; }

    /// <summary>Told how many rewards the fullest page has, so that few of them don't stand in an empty frame.</summary>
    public required Action<int> FitList { get; init; }

    public bool IsAnimating { get; private set; }
    public bool ShowEnded { get; private set; }
    public IReadOnlyList<KeyValuePair<string, double>> Loot => _loot;
    public IReadOnlyList<LootCard> Items => _rewardEffects;

    private bool IsAtLastReward => _currentLootStage >= _loot.Count - 1;

    public override void Initialize()
    {
        base.Initialize();
        SkipButton.Clicked.Add(ShowAfterStages);
    }

    /// <summary>Names the cards of a manager or a find.</summary>
    public void Describe(string id, LootLabel label) => _labels[id] = label;

    public void SetBox(string lootboxId)
    {
        BoxImage.Sprite = BoxSprites.GetSprite(lootboxId) ?? BoxSprites.GetSprite(nameof(LootboxesType.FreeLootbox));
    }

    public void SetOnShowEndCallback(Action callback) => _onShowEnded = callback;

    /// <summary>
    /// Callbacks add up here, while SetOnShowEndCallback keeps only the last one given. These run
    /// once the list is up, whether it was reached by skipping or not.
    /// </summary>
    public void SetOnClickSkippBtn(Action callback) => _onShowAllRewards += callback;

    public void SetOnSkipStageCallback(Action<ILootboxUIAnimation> callback)
    {
        SkipStageFullscreenButton.SetOnlyListener(() => callback(this));
    }

    public void Activate(IReadOnlyList<KeyValuePair<string, double>> loot)
    {
        // Must come first: FillPages and the counter in Activate both read it.
        _loot = loot;
        FillPages();
        Ui.Expect(Node); // while the box falls
        Activate();
    }

    public override void Activate()
    {
        base.Activate();
        // A reveal left from the box before would otherwise run out during this show and call
        // EndReward on it.
        _reveal?.Stop();
        _currentLootStage = -1;
        IsAnimating = false;
        ShowEnded = false;
        RewardsListAnimator.Node.Active = false;
        LootItemUIBig.Node.Active = false;
        SinglePanelAnimator.Node.Active = true;
        SkipButton.Node.Active = true;
        Counter.Active = false;
        WriteCounter(_loot.Count);
    }

    /// <summary>The box has shaken.</summary>
    public void ShowReward()
    {
        if (ShowEnded)
            return;
        _currentLootStage++;
        // The reward on show still counts: of three, the shakes write 3, 2, 1.
        WriteCounter(Math.Max(0, _loot.Count - _currentLootStage));
        Counter.Active = true;
        _reveal?.Stop();
        IsAnimating = true;
        if (_currentLootStage < _loot.Count)
            _reveal = Run(AnimateReward());
    }

    /// <summary>
    /// Cuts a reveal short. It has to go through EndReward, because for the last reward that opens
    /// the list, which the stopped routine can no longer do.
    /// </summary>
    public void HideCurrentReward()
    {
        if (ShowEnded || _currentLootStage < 0)
            return;
        _reveal?.Stop();
        SinglePanelAnimator.Node.Active = false;
        EndReward();
    }

    /// <summary>Goes on to the list of all rewards.</summary>
    public void ShowAfterStages()
    {
        if (ShowEnded)
            return;
        _reveal?.Stop();
        IsAnimating = false;
        // Set before the callbacks, so that a second call returns at the top and a box waiting on
        // IsAnimating does not shake again.
        ShowEnded = true;
        _onShowEnded?.Invoke();
        SinglePanelAnimator.Node.Active = false;
        SkipButton.Node.Active = false;
        Counter.Active = false;
        RewardsListAnimator.Node.Active = true;
        Run(RewardDelayedScaling());
        _onShowAllRewards?.Invoke();
    }

    private void FillPages()
    {
        var pages = Pagination.Pages.Content;
        // The loop ends only because Destroy takes the child off the list at once.
        while (pages.Children.Count > 0)
            pages.Children[^1].Destroy();
        _rewardEffects.Clear();
        FitList(Math.Min(_loot.Count, ItemsPerPage));
        // Twenty rewards make pages of 9, 9 and 2; FitList was told 9, the size of the fullest.
        foreach (var onePage in _loot.Chunk(ItemsPerPage))
        {
            var page = Page.Make(pages);
            foreach (var (key, amount) in onePage)
            {
                var item = SmallItem.Make(page);
                Fill(item, key, amount);
                item.Node.LocalScale = Vector3.Zero;
                _rewardEffects.Add(item);
            }
        }
        Pagination.Refresh();
        Pagination.Pages.Page = 0;
        Pagination.Pages.Position = Vector2.UnitY;
    }

    /// <summary>
    /// The key "managerCard#x" looks up the label of x, while "soft" has no # and looks up itself.
    /// </summary>
    private void Fill(LootCard card, string key, double amount) =>
        card.Show(key, amount, _labels.GetValueOrDefault(LootKeys.IdOf(key)));

    private void WriteCounter(int count) => RemainingLootCountText.Text = count.ToString(CultureInfo.CurrentCulture);

    private IEnumerator AnimateReward()
    {
        var (key, amount) = _loot[_currentLootStage];
        SinglePanelAnimator.Node.Active = true;
        Fill(LootItemUIBig, key, amount);
        LootItemUIBig.Node.Active = true;
        LootItemUIBig.Reward.SetToLootbox();
        SinglePanelAnimator.Set(Open);
        AudioController.CallTrigger("Reward");
        yield return Wait.Seconds(RevealSeconds);
        _reveal = null; // it ends by itself, and must not be stopped on its way out
        EndReward();
    }

    /// <summary>
    /// Shared by the timed and the early ending. Clearing IsAnimating lets the waiting box shake
    /// for the next reward.
    /// </summary>
    private void EndReward()
    {
        LootItemUIBig.Node.Active = false;
        IsAnimating = false;
        if (IsAtLastReward)
            ShowAfterStages();
    }

    private IEnumerator RewardDelayedScaling()
    {
        RewardsListAnimator.Set(OpenBig);
        var pause = Wait.Seconds(RewardsDelay);
        yield return pause;
        foreach (var item in _rewardEffects)
        {
            item.Reward.SetToLootbox();
            // Not waited for, so the cards overlap: each starts 0.12 s after the one before and
            // takes 0.16 s. The ninth starts at about 1.08 s and is full-grown at about 1.24 s.
            item.Run(Utils.ScaleLerp(item.Node, Vector3.One, RewardScaleTime));
            yield return pause;
        }
    }
}
