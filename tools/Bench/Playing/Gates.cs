using Game;

namespace Bench;

/// <summary>What a player goes through again and again, or once, and how long it may stand still.</summary>
internal sealed class Gates
{
    /// <summary>Days: he plays for minutes, and doesn't get round to everything on each of them.</summary>
    private const int Rare = 14;

    private readonly Gate[] _gates;

    public Gates(Player player)
    {
        _gates =
        [
            new("the line of tasks", 30, () => Tasks(player)),
            new("the delivery's level", 30, () => $"{Delivery(player).GetCurrentLevel()}"),
            new("delivered cases", Rare, () => Times("opened a delivered case")),
            new("free crystals", Rare, () => Times("took the gift " + OfferIds.FreeHard)),
            new("free boxes", Rare, () => Times("took the gift " + OfferIds.FreeLootBoxId)),
            new("free bolts", Rare, () => Times("took the gift " + OfferIds.TruckParts1)),
            new("free coupons", Rare, () => Times("took the gift TacticsCoupons1")),
            new("the campaign's box", Rare, () => Times("claimed the campaign's box")),
            new("a manager's present", 30, () => Times("took a manager's present")),
            new("clients", Rare, () => Times("sold an order")),
            new("rivals", 60, () => Rivals(player)),
            new("the pass", 10, () => Pass(player)),
        ];

        string Times(string deed) => $"{player.Log.Deeds.GetValueOrDefault(deed).Count}";
    }

    /// <summary>Those that stood still for too long, each once.</summary>
    public IReadOnlyCollection<string> Shut =>
        [.. _gates.Where(gate => gate.ShutOn > 0).Select(gate => $"{gate.Name} stood still from day {gate.ShutOn} on")];

    public void Look(int day)
    {
        foreach (var gate in _gates)
            gate.Look(day);
    }

    public override string ToString() => string.Join(", ", _gates.Select(gate => $"{gate.Name} {gate.State}"));

    private static SpecialDeliveryController Delivery(Player player) =>
        (SpecialDeliveryController)player.Town.Require<ISpecialDelivery>();

    private static string? Tasks(Player player) =>
        player.Town.Require<IPlayerTasks>().AllTaskOnPrestigeCompleted ? null
        : player.Adviser.Task is { } task ? $"{task.Number} {task.Main} {task.ProgressToDisplay}/{task.TargetToDisplay}"
        : "without a task";

    /// <summary>After those of the table come ever stronger ones, whom nothing asks for.</summary>
    private static string? Rivals(Player player)
    {
        var derby = (CarRaceController)player.Town.Require<ICarRaceController>();
        return derby.CurrentBoss.Id == CarRaceController.ExtraBossId ? null : $"{derby.CurrentBossId}";
    }

    /// <summary>It is over when its last reward is earned.</summary>
    private static string? Pass(Player player)
    {
        var pass = (NewbiePassController)player.Town.Require<INewbiePassOffer>();
        return pass.Rewards.Last().State is TaskState.Ready or TaskState.Completed ? null : $"{pass.Points}";
    }

    /// <param name="Name">What the report calls it.</param>
    /// <param name="Days">So long it may stand still.</param>
    /// <param name="Read">Nothing: all is done.</param>
    private sealed record Gate(string Name, int Days, Func<string?> Read)
    {
        private int _lastMove = 1;
        public string? State { get; private set; } = "";
        public int ShutOn { get; private set; }

        public void Look(int day)
        {
            string? now = Read();
            if (now is null || now != State)
                _lastMove = day;
            else if (day - _lastMove > Days && ShutOn == 0)
                ShutOn = _lastMove;
            State = now;
        }
    }
}
