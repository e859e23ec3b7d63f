using Content;
using Data.Snapshots;
using Engine;
using Game;

namespace Tests.Progression;

/// <summary>A whole town, with what the tests of tasks, moves and returns need to get about in it.</summary>
public abstract class ProgressionTest() : TownTest(Begin())
{
    protected PlayerTasksController Tasks => (PlayerTasksController)Get<IPlayerTasks>();
    protected int Crystals => Get<IHardCurrency>().HardCurrBalance;

    protected static T View<T>()
        where T : class => ViewHolder.GetView<T>()!;

    /// <summary>In the town, with nothing over it.</summary>
    protected void Settle()
    {
        ReachTown();
        Game.Frames(5);
        for (int tries = 0; tries < 20 && ViewHolder.CurrentPanel is { } window and not WelcomeDialogPanel; tries++)
        {
            window.CloseInstant();
            Game.Frames(5);
        }
    }

    protected void WaitForRewards()
    {
        Game.Until(() => !View<RewardEffectContainer>().Showing);
        Game.Run(0.7);
    }

    /// <summary>Starts the town again with these tasks saved.</summary>
    protected void StartWith(IEnumerable<(int Number, string State)> saved, double progress = 0)
    {
        Settle();
        new DbValue<BaseSnapshots<PlayerTaskSnapshot, int>?>(Get<IDataBase>(), PlayerTasksController.SaveKey).Save(
            new()
            {
                Snapshots =
                [
                    .. saved.Select(one => new PlayerTaskSnapshot
                    {
                        ID = one.Number,
                        State = one.State,
                        Progress = progress,
                    }),
                ],
            }
        );
        Game.Frames();
        Game.Restart(killed: true);
        Settle();
    }

    protected void StartAt(int task) => StartWith(Enumerable.Range(0, task).Select(number => (number, "Claimed")));

    /// <summary>The first town, with the second one's lessons finished too. A restart goes on wherever the player has come to.</summary>
    private static Action Begin()
    {
        bool isRestart = false;
        return () =>
        {
            All.Add();
            if (isRestart)
                return;

            isRestart = true;
            Device.Current.Preferences.Write(MainSceneLoadController.BootedKey, "1");
            SavedTown.SkipLessons(2);
        };
    }
}
