/*
 * Fills the farewell panel with the town's picture, texts and figures, and passes its button press
 * on to a callback. PrestigeController sets the town number and the callback, and refreshes the
 * figures through SetStats each time the panel opens. The texts are built from the stored number,
 * so they can be written again once the localization data is there.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>The farewell to a town. Its one button completes the move.</summary>
public sealed class FinishPrestigePanel : PanelBase
{
    private Action? _finishPrestigeCallback;
    /// <summary>
    /// Starts at 1 so that UpdateTexts has a town to name even before SetPrestigeNumber is called.
    /// </summary>
    private int _prestigeNumber = 1;

    public required Func<int, Sprite?> PrestigeSprites { get; init; }
    public required Image PrestigeIcon { get; init; }
    public required Button FinishPrestigeButton { get; init; }
    public required Label PrestigeNameText { get; init; }
    public required Label BigText { get; init; }
    public required Label TasksCount { get; init; }
    public required Label OrdersCount { get; init; }
    public required Label CarsCount { get; init; }
    public required Label DerbyCount { get; init; }
    public required Node DerbyBlock { get; init; }

    /// <summary>What comes along besides, once there is a Derby.</summary>
    public required Node DerbyLuggage { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        FinishPrestigeButton.Clicked.Add(OnFinishPrestigeCallback);
        LocalizationController.LocalizeOnDataLoaded(UpdateTexts);
    }

    /// <summary>
    /// Deliberately empty: the back key must not dismiss the panel, as the move is already bought
    /// and waits for the button.
    /// </summary>
    public override void ProcessBackButtonPressed() { }

    public void SetFinishPrestigeCallback(Action finishPrestigeCallback) =>
        _finishPrestigeCallback = finishPrestigeCallback;

    public void OnFinishPrestigeCallback()
    {
        AudioController.CallTrigger("AnyButtonClick");
        _finishPrestigeCallback?.Invoke();
    }

    public void SetPrestigeNumber(int prestigeNumber)
    {
        _prestigeNumber = prestigeNumber;
        PrestigeIcon.Sprite = PrestigeSprites(prestigeNumber);
        UpdateTexts();
    }

    public void UpdateTexts()
    {
        // Town 3 reads "prestige.gratz.3" for the long text; its name, "prestige.name.3", is
        // localized first and then put into the farewell line.
        BigText.Text = LocalizationController.Localize("prestige.gratz." + _prestigeNumber);
        PrestigeNameText.Text = LocalizationController.Localize(
            "prestige.gratz.farewell",
            LocalizationController.Localize("prestige.name." + _prestigeNumber)
        );
    }

    public void SetStats(FinishPrestigePanelStatsData stats)
    {
        TasksCount.Text = stats.TasksCount.ToString(CultureInfo.InvariantCulture);
        OrdersCount.Text = stats.OrdersCount.ToString(CultureInfo.InvariantCulture);
        CarsCount.Text = stats.CarsCount.ToString(CultureInfo.InvariantCulture);
        // Only a negative count means that there was no Derby and hides both blocks; 0 is a real
        // result and is shown as "0".
        DerbyCount.Text = stats.DerbyCount < 0 ? "???" : stats.DerbyCount.ToString(CultureInfo.InvariantCulture);
        DerbyBlock.Active = stats.DerbyCount >= 0;
        DerbyLuggage.Active = stats.DerbyCount >= 0;
    }

    /// <summary>The Derby's count is -1 where there was none.</summary>
    public readonly record struct FinishPrestigePanelStatsData(
        int TasksCount,
        int OrdersCount,
        int CarsCount,
        int DerbyCount
    );
}
