/*
 * Plays a reward on a node that can be used again and again. PlayGetRewardEffect fills in picture
 * and text through SetInfo, then starts the Play routine, which runs the animation and the count
 * and ends in Complete. Complete may also be called from outside to cut the show short; either way
 * it hides the node and tells the listeners, who may then reuse the effect. CurrentRewardType is
 * shared by these steps: it decides how the number is written and is still readable when the
 * listeners are told.
 */
using System.Collections;
using Engine;

namespace Game;

public enum RewardType
{
    Default,
    Soft,
    Hard,
    AdSkipTicket,
    ManagerCoins,
    ManagerCard,
    FreeLootbox,
    PremiumLootbox,
    SalesLootbox,
    Print,
    PrestigeMedals,
    Wrench,
    Experience,
    Truck,
    TruckParts,
}

/// <summary>One reward, large: its picture drops in while the number counts up.</summary>
public sealed class RewardEffect : Component
{
    public const string REWARD_START_ANIM_NAME = "RewardStart";
    public const string REWARD_LOOTBOX_ANIM_NAME = "RewardLootbox";
    private const float CountsAfter = 0.35f;
    private const float Counts = 0.4f;
    /// <summary>
    /// One holder serves all effects. LoadSprites fills it on first need, and after the reset in
    /// the static constructor the next call loads it again.
    /// </summary>
    private static SpriteHolderbyId? RewardSprites;

    private readonly Signal<RewardEffect> _onEffectCompleted = new();
    private Routine? _playing;
    private Tween? _count;

    static RewardEffect() => Host.Fresh(() => RewardSprites = null);

    public required Image RewardImage { get; init; }
    public required Label RewardAmountText { get; init; }
    public required StatePlayer Animator { get; init; }

    /// <summary>What flies to its counter when this ends.</summary>
    public CurrencyTypes CurrentRewardType { get; set; } = CurrencyTypes.Default;

    protected override void OnCreated() => LoadSprites();

    /// <summary>
    /// The name in lower case serves as the sprite id, so AdSkipTicket becomes "adskipticket".
    /// </summary>
    public void PlayGetRewardEffect(double amount, RewardType rewardType) =>
        PlayGetRewardEffect(amount, rewardType.ToString().ToLowerInvariant());

    public void PlayGetRewardEffect(double amount, string? rewardType)
    {
        LoadSprites();
        Node.Active = false;
        // Set here as well as in SetInfo, which returns early without sprites or a type; a reused
        // effect would otherwise keep the currency of its last reward.
        CurrentRewardType = CurrencyOf(rewardType);
        SetInfo(amount, rewardType);
        Node.Active = true;
        _playing = Run(Play(amount, rewardType));
    }

    /// <summary>A kind of reward in any case; of "managerCard#legendary" only the last part counts.</summary>
    public void SetInfo(double amount, string? rewardType)
    {
        LoadSprites();
        if (RewardSprites is null)
        {
            Log.Notice("Reward effect doesn't have reward sprites");
            return;
        }
        if (string.IsNullOrEmpty(rewardType))
        {
            Log.Notice("Reward type is NULL or empty");
            return;
        }
        string id = rewardType.ToLowerInvariant();
        // Without a '#', LastIndexOf gives -1 and the slice starts at 0, so a plain "managercard"
        // stays whole.
        if (id.Contains("managercard", StringComparison.Ordinal))
            id = id[(id.LastIndexOf('#') + 1)..];
        // Must come before Written, which chooses its format by this type.
        CurrentRewardType = CurrencyOf(id);
        RewardImage.Sprite = RewardSprites.GetSprite(id);
        RewardAmountText.Text = Written(amount);
    }

    public void SetToLootbox() => Animator.Play(REWARD_LOOTBOX_ANIM_NAME);

    /// <summary>
    /// Stopping the routine keeps Play from reaching its own Complete later. Call it once per play,
    /// as each call tells the listeners again.
    /// </summary>
    public void Complete()
    {
        _playing?.Stop();
        _count?.Kill();
        Node.Active = false;
        _onEffectCompleted.Raise(this);
    }

    public void SetEffectCompletedCallBack(Action<RewardEffect> callback) => _onEffectCompleted.Add(callback);

    private static CurrencyTypes CurrencyOf(string? reward) =>
        reward?.ToLowerInvariant() switch
        {
            "soft" => CurrencyTypes.Soft,
            "hard" => CurrencyTypes.Hard,
            "experience" => CurrencyTypes.Experience,
            "truck" => CurrencyTypes.TruckResources,
            _ => CurrencyTypes.Default,
        };

    private static void LoadSprites() => RewardSprites ??= Assets.Load<SpriteHolderbyId>("Sprites/RewardsSpriteHolder");

    /// <summary>
    /// Soft money has no "x" and gets the dotted form below 100; other kinds are written as "x" and
    /// the short number.
    /// </summary>
    private string Written(double amount)
    {
        if (CurrentRewardType != CurrencyTypes.Soft)
            return "x" + Utils.ShortString(amount);
        return amount >= 100
            ? Utils.ShortStringRoundOrFloorIfLessThanThousand(amount)
            : Utils.ShortStringWithDot(amount);
    }

    private IEnumerator Play(double amount, string? rewardType)
    {
        if (CurrentRewardType == CurrencyTypes.Experience)
        {
            // Experience shows no animation. The frame's wait lets the caller finish first: the
            // container darkens its ground after starting the effect, and that must precede the
            // fade back that Complete brings.
            yield return null;
            Complete();
            yield break;
        }
        Animator.Play(REWARD_START_ANIM_NAME);
        AudioController.CallTrigger("Reward");
        // An amount of 1 or less keeps the text from SetInfo. A larger one is blanked until the
        // count starts, so the result isn't given away. At share 0.5, 250 reads as 125; at share 1
        // the exact amount is written, unrounded.
        if (amount > 1 && !string.IsNullOrEmpty(rewardType))
        {
            RewardAmountText.Text = "";
            _count = Tween
                .To(
                    this,
                    static () => 0f,
                    share => RewardAmountText.Text = Written(share < 1 ? Math.Round(amount * share) : amount),
                    1,
                    Counts
                )
                .After(CountsAfter);
        }
        // The animation alone decides when the effect ends; a count still running then is killed
        // by Complete.
        while (Animator.Progress < 1)
            yield return null;
        Complete();
    }
}
