/*
 * Fills the three windows of the pass with game data and made-up progress, so that the gallery
 * shows them at telling moments. Rewards and Mission turn table rows into states. Week, End and
 * Offer each open a window by its path and feed it, so the templates must be registered, which
 * PassFeature does just before it calls Add.
 */
using Engine;
using Game;
using GameData;

namespace Content;

/// <summary>The pass's windows in the gallery, filled from the real tables.</summary>
internal static class PassSamples
{
    private const long TimeLeft = 3 * TimeFormatter.DAY + 17 * TimeFormatter.HOUR;

    /// <summary>
    /// Each use loads and prepares the tables anew, as nothing is kept here.
    /// </summary>
    private static NewbiePassDataContainer Tables =>
        GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<NewbiePassDataContainer>();

    public static void Add()
    {
        Gallery.Add("Pass/FirstDay", (screen, _) => Week(screen, today: 1, reached: 0));
        Gallery.Add("Pass/SixthDay", (screen, _) => Week(screen, today: 6, reached: 4));
        Gallery.Add("Pass/LastDay", (screen, _) => Week(screen, today: 7, reached: 10));
        Gallery.Add("Pass/End", (screen, _) => End(screen));
        // The time is one second short of a full day; the sample for the last chance passes 0
        // instead.
        Gallery.Add("Pass/Offer", (screen, _) => Offer(screen, OfferIds.NewbiePassOffer2, reached: 6, seconds: 86_399));
        Gallery.Add(
            "Pass/LastChance",
            (screen, _) => Offer(screen, OfferIds.NewbiePassOffer1, reached: 10, seconds: 0)
        );
    }

    /// <summary>
    /// Rewards up to claimed are done, those up to reached are ready, and the rest are still ahead.
    /// With 4 and 6, numbers 1 to 4 are completed, 5 and 6 ready, and 7 onwards active.
    /// </summary>
    private static Dictionary<int, PassRewardState> Rewards(int claimed, int reached) =>
        Tables.NewbiePassRewards.ToDictionary(
            row => row.Number,
            row => new PassRewardState(row)
            {
                State =
                    row.Number <= claimed ? TaskState.Completed
                    : row.Number <= reached ? TaskState.Ready
                    : TaskState.Active,
            }
        );

    private static NewBieTask Mission(int day, NewbiePassMissions row)
    {
        var mission = new NewBieTask(day, row);
        // Fixed ids give each day a mix: mission 1 is done, mission 3 can be claimed, and the
        // others stand half way. The state comes first because the progress is worked out from it.
        mission.State = row.MissionID switch
        {
            1 => TaskState.Completed,
            3 => TaskState.Ready,
            _ => TaskState.Active,
        };
        mission.Progress = mission.State == TaskState.Active ? mission.TargetValue / 2 : mission.TargetValue;
        return mission;
    }

    private static void Week(Rect screen, int today, int reached)
    {
        var window = MainWindow.Open<NewbiePassWindow>(PassWindow.Path, screen);
        var days = Tables.NewbiePassTaskData.ToDictionary(
            day => day.Day,
            day => day.Missions.Select(row => Mission(day.Day, row)).ToList()
        );
        // The last two rewards reached stay unclaimed. On the first day this passes -2 and 0, so
        // every reward with a positive number is active.
        var rewards = Rewards(reached - 2, reached);
        window.Initialize(days, _ => { }, _ => { });
        window.InitRewards(rewards);
        // On day 6, days 1 to 6 are open, 1 to 3 are complete, and dots stand on 4 and 6. On day 1
        // only that day is open, with a dot, and none is complete.
        foreach (int day in days.Keys)
        {
            window.SetUnlockDay(day, day <= today);
            window.SetAllComplete(day, day < today - 2);
            window.ShowIndication(day, day == today || day == today - 2);
        }

        window.SetSelectedDay(today);
        // No reward has been reached on the first day, so the lookup may find nothing, and the
        // points then fall back to 0.
        window.Track.SetPassProgress(reached, 0, rewards.GetValueOrDefault(reached)?.RewardData.Threshold ?? 0);
        window.SetTime(TimeLeft);
    }

    private static void End(Rect screen)
    {
        var window = MainWindow.Open<NewbiePassEndPopUp>(PassEndWindow.Path, screen);
        window.InitRewards(Rewards(claimed: 4, reached: 6));
        window.Track.SetPassProgress(6, 0.5f, 175);
    }

    private static void Offer(Rect screen, string id, int reached, long seconds)
    {
        SampleStore.Open();
        var window = MainWindow.Open<NewbieOffer>(PassOfferWindow.Path, screen);
        // Claimed equals reached, so no reward is ready: each is either completed or active.
        window.InitRewards(Rewards(reached, reached));
        // The pack is the same for both ids. The id passed in only goes to SetOfferId and decides
        // the last flag of the price.
        var pack = Tables.SpecialOffersData[OfferIds.NewbiePassOffer];
        window.SetData(pack);
        window.SetDiscountedPriceValue(pack.Advertiser, "6 €", id == OfferIds.NewbiePassOffer1);
        window.SetOfferId(id);
        window.SetTime(seconds);
    }
}
