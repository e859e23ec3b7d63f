using Game;
using GameData;

namespace Content;

/// <summary>A task of the tables that watches nothing, for the gallery.</summary>
internal sealed class SampleTask(PlayerTaskData data) : PlayerTask(data)
{
    public static SampleTask Of(int number, PlayerTaskState state, double progress = 0)
    {
        var task = new SampleTask(Rows()[number]) { Progress = progress };
        task.SetState(state);
        return task;
    }

    /// <summary>The first town's line with so many claimed, without the move at its end.</summary>
    public static PlayerTask[] Line(int claimed) =>
        [
            .. Rows()
                .Where(row => row.Prestige == 1)
                .Select(row =>
                    Of(row.TaskNumber, row.TaskNumber < claimed ? PlayerTaskState.Claimed : PlayerTaskState.Inactive)
                ),
        ];

    public override void GoTo() { }

    private static StringKeyArray<PlayerTaskData> Rows() => SampleTables.Of<PlayerTasksContainer>().PlayerTaskData;
}
