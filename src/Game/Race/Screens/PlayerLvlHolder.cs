/*
 * Shows level, experience and the town's limit. SetMaxLvl and SetNextPrestige only store their
 * values; SetPlayerLvl compares with the stored limit, switches between the two states and then
 * writes the texts through PlayerLvlLoc. Set the limit and next prestige first, or the display
 * keeps using the old ones until the next refresh.
 */
using Engine;

namespace Game;

/// <summary>The race level with its bar; at the town's limit it tells where it goes on.</summary>
public sealed class PlayerLvlHolder : Component
{
    public const string LevelUpTrigger = "On";
    /// <summary>
    /// Passed to SetNextPrestige to select the text for the last town instead of one naming the
    /// next.
    /// </summary>
    public const int NoFurtherTown = -1;
    private int _playerLvl;
    private int _maxLvl;
    private int _nextPrestige = 1;

    public required Label PlayerLvlTxt { get; init; }
    public required Label CurrentMaxLvlTxt { get; init; }
    public required Label RequarePrestigeTxt { get; init; }
    public required ProgressBar PlayerLvlProgress { get; init; }
    public required Node InProgressState { get; init; }
    public required Node InMaxLvlState { get; init; }
    public required StatePlayer Animator { get; init; }

    public void SetMaxLvl(int maxLvl) => _maxLvl = maxLvl;

    public void SetNextPrestige(int nextPrestige) => _nextPrestige = nextPrestige;

    public void SetPlayerLvl(int value, int experience, int maxExperience)
    {
        _playerLvl = value;
        // Experience beyond the maximum is capped for display: 130 of 100 reads 100/100XP.
        int shown = Math.Min(experience, maxExperience);
        PlayerLvlProgress.SetValueImg(shown, maxExperience, rise: true);
        PlayerLvlProgress.SetValueText($"{RaceTexts.Whole(shown)}/{RaceTexts.Whole(maxExperience)}XP");
        // The limit state starts one point short of a full bar: at the maximum level with 100
        // needed, 99 is enough and 98 is not. Below the maximum level a full bar does not count.
        bool isAtLimit = value == _maxLvl && experience >= maxExperience - 1;
        InMaxLvlState.Active = isAtLimit;
        InProgressState.Active = !isAtLimit;
        PlayerLvlLoc();
    }

    /// <summary>
    /// Uses stored values only, so it can be called alone to rewrite the texts; the experience bar
    /// and the state nodes stay as they are.
    /// </summary>
    public void PlayerLvlLoc()
    {
        CurrentMaxLvlTxt.Text = LocalizationController.Localize("hud.maxlevel", _maxLvl);
        PlayerLvlTxt.Text = LocalizationController.Localize("player.level", _playerLvl);
        RequarePrestigeTxt.Text =
            _nextPrestige == NoFurtherTown
                ? LocalizationController.Localize("truck.limit.last")
                : LocalizationController.Localize(
                    "truck.limit.unlock",
                    LocalizationController.Localize("prestige.name." + RaceTexts.Whole(_nextPrestige))
                );
    }

    public void OnLvlChange() => Animator.Set(LevelUpTrigger);
}
