/*
 * Scripts the walk from the race button through the tactics window to the small pack, after
 * granting 50 coupons. Taps on each button are followed by a wait for the state that the next
 * pointer depends on. The views are fetched once, in the constructor, so they must exist before
 * the step is built.
 */
namespace Game;

/// <summary>Coupons come as a present and buy the first pack of tactics cards.</summary>
public sealed class TacticsStep : ScriptedStep
{
    public const int COUPONS_AMOUNT = 50;
    private const int ThirdSlot = 2;

    private readonly TruckTacticsPanel _window = ViewHolder.GetView<TruckTacticsPanel>()!;

    public TacticsStep(StepContext context)
        : base(context, TutorialStep.Tactic)
    {
        var button = ViewHolder.GetView<OpenBattleRaceButton>()!;
        var race = ViewHolder.GetView<BattleRacePanel>()!;
        var packs = _window.GetMorePanel;
        var reward = packs.RewardPanel;
        var smallPack = packs.GetSmallPackButton;

        Say(1);
        ShowTapPanel();
        // Runs as a command, so the coupons come in the script's turn, not while the step is being
        // built.
        Do(GrantCoupons);
        PointAt(button.Rect, button.OnClick, FromTopRight, sound: null);
        // The items panel must be up as well, since the next pointer aims at a slot inside it.
        BlockTapsUntil(() => race is { Activated: true, IsOpening: false, ItemsPanel.Activated: true });
        ShowTapPanel();
        WaitTicks(1);
        PointAt(race.TruckTacticsOpenSection.GetItemInPanelRect(ThirdSlot), _window.Activate, FromTopLeft, sound: null);
        BlockTapsUntil(() => _window is { Activated: true, IsOpening: false });
        PointAt(_window.GetMoreButtonRect, _window.GetMoreButton.Clicked.Raise, FromTopRight, sound: null);
        BlockTapsUntil(() => packs.Node.Active);
        PointAt(packs.GetSmallPackButtonRect, smallPack.ActualButton!.Clicked.Raise, FromBottomRight, sound: null);
        BlockTapsUntil(() => !reward.IsOpeningRewards);
        // The target is looked up when asked for, because the accept button matters only while the
        // reward panel is activated.
        PointAt(() => reward.IsActivated ? reward.AcceptButtonRect : null, click: null, FromBottomRight, sound: null);
        Do(packs.Close); // also when no pack was sold, so that there was nothing to accept
        Do(ScrollToFirstCard);
        BlockTapsUntil(() => !packs.Node.Active);
    }

    private void GrantCoupons()
    {
        Get<ITacticsCouponsCurrency>().AddTacticsCoupons("tutorial", "reward", "", COUPONS_AMOUNT, "free");
        ViewHolder.GetView<RewardEffectContainer>()?.EnableRewardEffect(COUPONS_AMOUNT, "TacticsCoupons");
    }

    private void ScrollToFirstCard()
    {
        // Without a first card there is nothing to scroll to, and the script simply goes on.
        if (_window.FirstInvItemRect is { } card)
            _window.ScrollToItem(card);
    }
}
