/*
 * Leads the player through a city's tasks in order, one at a time. BeginTasks loads the line,
 * Begin records a task's starting count and target, and Claim compares Progress with them, hands
 * out the reward and begins the next. A prestige task stays open until MoveOn raises _canMove for
 * its Claim and then sets Moves.
 */
namespace DataTool.Play;

internal sealed partial class Player
{
    private PlayerTaskData[] _line = [];
    private int _task;
    private double _countedBefore;
    private double _target;
    private bool _canMove;

    private bool AreTasksDone => _task >= _line.Length || _line[_task].Main == "prestige";

    private void BeginTasks()
    {
        _line =
        [
            .. _tables.PlayerTaskData.Where(task => task.Prestige == City.Number).OrderBy(task => task.TaskNumber),
        ];
        Begin(0);
    }

    private void Begin(int place)
    {
        _task = place;
        if (place >= _line.Length)
            return;
        var task = _line[place];
        // Counters run on across tasks, so only the rise counts: 40 at the start and a target of
        // 10 are done at 50.
        _countedBefore = Counted(task);
        // Coin goals scale with the income of this moment: Target 5 at income 30.5 asks for 152.
        _target = task is { Main: "gain", Object: "soft" } ? Math.Floor(task.Target * City.TotalIncome) : task.Target;
    }

    /// <summary>
    /// A box name that is no LootboxesType falls back to the plain openLootbox key; a missing key
    /// counts as 0.
    /// </summary>
    private double Counted(PlayerTaskData task) =>
        game.Counts.GetValueOrDefault(
            task.Main switch
            {
                "gain" or "spend" or "unload" or "collect" => task.Main + ":" + task.Object,
                "openLootbox" when Enum.TryParse<LootboxesType>(task.Object, out _) => "openLootbox:" + task.Object,
                _ => task.Main,
            }
        );

    private static CarType Car(string name) =>
        name switch
        {
            "Field" => CarType.Pickup,
            "Delivery" => CarType.Truck,
            "Station" => CarType.Jeep,
            _ => CarType.WaterCar,
        };

    /// <summary>
    /// Cases that read present state, such as levels or cars, can be fulfilled before the task
    /// begins; the default measures only the rise since Begin.
    /// </summary>
    private double Progress(PlayerTaskData task) =>
        task.Main switch
        {
            "lvlup" => Building(task).Level,
            "speedup" => Building(task).Growth,
            "buyfactory" => Building(task).IsBought ? 1 : 0,
            "buystock" => City.HasOrderStock ? 1 : 0,
            "buymachine" => City.CarCount[(int)Car(task.Object)],
            "driverup" => City.Grade[(int)Car(task.Object)],
            "kill" => game.RivalsBeaten,
            "derbyLevel" => game.RaceLevel,
            "trainManagers" => game.Managers.Values.Count(manager =>
                game.IsOpen(manager) && manager.Level >= int.Parse(task.Object)
            ),
            "trainManager" => game.Managers[task.Object].Level,
            "prestige" => _canMove ? task.Target : 0,
            _ => Counted(task) - _countedBefore,
        };

    private Building Building(PlayerTaskData task) => City.Buildings.First(building => building.Id == task.Object);

    private bool Claim()
    {
        // The tolerance forgives small remainders: 9.95 of 10 is enough, 9.8 is not.
        if (_task >= _line.Length || Progress(_line[_task]) - _target < -0.1)
            return false;
        var task = _line[_task];
        game.Bought($"task {task.TaskNumber} {task.Main} {task.Object} {_target:0}", note: true);
        switch (task.RewardType)
        {
            case "currency":
                game.Give(task.RewardInfo, task.Reward);
                break;
            case "managercards":
                game.Managers[task.RewardInfo].Cards += (int)task.Reward;
                break;
            case "lootboxmanagers":
                game.OpenBox(task.RewardInfo);
                break;
            case "lootboxgarage":
                game.OpenGarageBox(Enum.Parse<Enums.GarageLootboxType>(task.RewardInfo));
                break;
        }
        // Comes last, so that counts raised by the reward fall into the next task's starting
        // count, and because it overwrites _target, which the log needs.
        Begin(_task + 1);
        return true;
    }

    private void MoveOn()
    {
        // Makes a prestige task's progress equal its target for this one Claim; lowering it again
        // keeps the next city's task open.
        _canMove = true;
        Claim();
        _canMove = false;
        game.Bought("moves on", note: true);
        Moves = true;
    }
}
