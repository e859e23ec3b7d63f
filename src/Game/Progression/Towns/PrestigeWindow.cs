/*
 * Fills the window for going from one town to the next. SetPrestigeData has to come first: it
 * stores both rows, sets pictures and price, and calls UpdateRewards, which fills the gift tiles,
 * shows the unlock lines, sizes the window and ends in UpdateTexts. SetIsLockedByPurchaseTask then
 * picks the button from the same stored rows. A line's Active flag is what the height, the heading
 * and the texts go by.
 */
using Engine;

namespace Game;

/// <summary>Shows this town beside the next one: what waits there, and what it takes to go.</summary>
public sealed class PrestigeWindow : PanelBase
{
    private PrestigeData? _currentPrestigeData;
    private PrestigeData? _nextPrestigeData;

    /// <summary>By the town's number.</summary>
    public required Func<int, Sprite?> PrestigeSprites { get; init; }

    /// <summary>Boxes by their name, and what is unlocked by its id.</summary>
    public required SpriteHolderbyId RewardSprites { get; init; }
    public required IReadOnlyList<RewardField> RewardFields { get; init; }
    public required Image CurrentCityIcon { get; init; }
    public required Image NextCityIcon { get; init; }
    public required Label CurrentCityIdText { get; init; }
    public required Label NextCityIdText { get; init; }
    public required Label CurrentMaxCarLevelText { get; init; }
    public required Gift Lootbox { get; init; }
    public required Gift TruckParts { get; init; }
    public required Gift IncomeMod { get; init; }
    public required Node GiftsBlock { get; init; }
    public required Node UnlocksHeading { get; init; }
    public required SoftMoneyButtonWithProgressBar BuildButton { get; init; }
    public required ButtonWithProgressBar LockedPurchaseInactiveButton { get; init; }
    public required Node Indication { get; init; }
    public required Node LastPrestigeTextBlock { get; init; }

    /// <summary>The window's height for so many lines, with or without gifts.</summary>
    public required Func<int, bool, float> Dimensions { get; init; }

    public Button ActiveButton =>
        BuildButton.Node.Active ? BuildButton.ActualButton! : LockedPurchaseInactiveButton.Button;
    public Node LockedButton => LockedPurchaseInactiveButton.Node;

    /// <summary>
    /// True without a next row and also for a row with a negative LocationTier, so a next row alone
    /// does not mean that there is a town to go to.
    /// </summary>
    private bool IsLastPrestige => _nextPrestigeData is not { LocationTier: >= 0 };
    /// <summary>
    /// On the last town the number is counted on: at tier 7 the name and picture of 8 are asked
    /// for. That branch reads the current row, so SetPrestigeData must have run.
    /// </summary>
    private int NextTown => IsLastPrestige ? _currentPrestigeData!.LocationTier + 1 : _nextPrestigeData!.LocationTier;

    public override void Initialize()
    {
        base.Initialize();
        LocalizationController.LocalizeOnDataLoaded(UpdateTexts);
    }

    public void SetPrestigeData(PrestigeData currentPrestigeData, PrestigeData? nextPrestigeData)
    {
        // Both rows are stored before anything else, since NextTown, IsLastPrestige and
        // UpdateRewards read the fields and not the parameters.
        _currentPrestigeData = currentPrestigeData;
        _nextPrestigeData = nextPrestigeData;
        CurrentCityIcon.Sprite = PrestigeSprites(currentPrestigeData.LocationTier);
        NextCityIcon.Sprite = PrestigeSprites(NextTown);
        if (!IsLastPrestige)
            BuildButton.SetPrice(nextPrestigeData!.PriceSoft);
        UpdateRewards();
    }

    public void SetBuildCallback(Action? callback)
    {
        BuildButton.onClick.Clear();
        if (callback is not null)
            BuildButton.onClick.Add(callback);
    }

    public void SetIsLockedByPurchaseTask(bool isLocked)
    {
        // Exactly one of the three nodes ends up visible: the text on the last town, otherwise the
        // locked or the build button.
        LockedButton.Active = isLocked && !IsLastPrestige;
        BuildButton.Node.Active = !isLocked && !IsLastPrestige;
        LastPrestigeTextBlock.Active = IsLastPrestige;
    }

    /// <summary>
    /// 3 of 4 gives "3/4" and 0.75. With a total of 0 the bar stays at 0 instead of dividing by
    /// zero.
    /// </summary>
    public void UpdateTasksProgress(int tasksCompleted, int tasksTotalToComplete) =>
        LockedPurchaseInactiveButton.UpdateProgressValue(
            $"{tasksCompleted}/{tasksTotalToComplete}",
            tasksTotalToComplete > 0 ? tasksCompleted / (float)tasksTotalToComplete : 0
        );

    public void UpdateRewards()
    {
        if (_currentPrestigeData is null)
            return;

        var next = _nextPrestigeData ?? new();
        Lootbox.Icon.Sprite = RewardSprites.GetSprite(next.Reward);
        Lootbox.Show(1, Lootbox.Icon.Sprite is not null);
        TruckParts.Show(next.RewardTruck, next.RewardTruck > 0);
        IncomeMod.Show(next.ModShow, next.ModShow > 1);
        GiftsBlock.Active = Lootbox.Place.Active || TruckParts.Place.Active || IncomeMod.Place.Active;

        // Lines left over from the town shown before have to go first, because ShowUnlock only
        // switches lines on.
        foreach (var field in RewardFields)
            field.Line.Active = false;
        foreach (var (kind, value) in Unlocks())
            ShowUnlock(kind, value);
        // Counts visible lines, not unlocks: two products that share a line count once.
        UpdateDimenstions(RewardFields.Count(field => field.Line.Active));
        UpdateTexts();
    }

    public void UpdateDimenstions(int rewardsLength)
    {
        UnlocksHeading.Active = rewardsLength > 0;
        ((Rect)Node).Height = Dimensions(rewardsLength, GiftsBlock.Active);
    }

    public void UpdateTexts()
    {
        if (_currentPrestigeData is null)
            return;

        CurrentCityIdText.Text = LocalizationController.Localize("prestige.name." + _currentPrestigeData.LocationTier);
        NextCityIdText.Text = LocalizationController.Localize("prestige.name." + NextTown);
        foreach (var (kind, value) in Unlocks())
        {
            // Hidden lines are passed over, and maxlevel keeps the number that ShowUnlock wrote.
            if (kind is "product" or "building" or "global" && FieldOf(kind, value) is { Line.Active: true } field)
                field.Text.Text = LocalizationController.Localize((kind == "global" ? "global." : "unlock.") + value);
        }
    }

    private IEnumerable<(string Kind, string Value)> Unlocks() => _nextPrestigeData?.GetRewards() ?? [];

    private RewardField? FieldOf(string kind, string value)
    {
        // A product whose value ends in 1 goes to the Field line: "a1" and "a11" do, "a2" goes to
        // Product. An unknown kind gives null, which matches no line, so that unlock is left out.
        string? type = kind switch
        {
            "product" => value.EndsWith('1') ? "Field" : "Product",
            "maxlevel" => "MaxLevel",
            "derby" => "Derby",
            "building" => "Building",
            "global" => "Global",
            _ => null,
        };
        return RewardFields.FirstOrDefault(field => field.RewardType == type);
    }

    /// <summary>A line whose picture or levels are missing stays hidden.</summary>
    private void ShowUnlock(string kind, string value)
    {
        if (FieldOf(kind, value) is not { } field)
            return;

        var picture = RewardSprites.GetSprite(value);
        if (kind is "product" or "building" && picture is null)
            return;
        if (kind == "maxlevel")
        {
            // "10/20" writes 10 for this town and 20 on the line; a value without exactly one
            // slash is dropped.
            if (value.Split('/') is not [string now, string then])
                return;
            CurrentMaxCarLevelText.Text = now;
            field.Text.Text = then;
        }
        // Derby, global and maxlevel may lack a picture of their own and then keep the icon the
        // line already has.
        field.Icon.Sprite = picture ?? field.Icon.Sprite;
        field.Line.Active = true;
    }

    /// <summary>The line for one kind of thing that the next town unlocks.</summary>
    public sealed record RewardField(string RewardType, Node Line, Label Text, Image Icon);

    /// <summary>A tile with something that the next town gives.</summary>
    public sealed record Gift(Node Place, Image Icon, Label Count)
    {
        public void Show(int count, bool isShown)
        {
            Count.Text = $"x{count}";
            Place.Active = isShown;
        }
    }
}
