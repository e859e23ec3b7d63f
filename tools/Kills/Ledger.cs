using Game;

namespace Kills;

/// <summary>
/// Money in several save files that only add up together: what was earned is held, or was paid for something.
/// </summary>
public sealed class Ledger(IDataBase db)
{
    private readonly DbValue<double> _held = new(db, "held");
    private readonly DbValue<int> _earned = new(db, "earned");
    private readonly DbValue<int> _days = new(db, "days");
    private readonly DbValue<Dictionary<string, int>> _paid = new(db, "paid", []);
    private readonly DbValue<float> _chest = new(db, "chest"); // a file that seldom changes shows when others are ahead of it

    public int Days => _days.Value;

    /// <summary>Null when every coin is accounted for.</summary>
    public string? Fault
    {
        get
        {
            int paid = _paid.Value.Values.Sum();
            return _held.Value + _chest.Value + paid == _earned.Value && _earned.Value == _days.Value * 7
                ? null
                : $"Day {_days.Value}: earned {_earned.Value}, held {_held.Value}, in the chest {_chest.Value}, paid {paid}";
        }
    }

    public void Trade()
    {
        _days.Save(_days.Value + 1);
        _earned.Save(_earned.Value + 7);
        _held.Save(_held.Value + 7);
        if (_days.Value % 61 == 0)
        {
            _chest.Save(_chest.Value + (float)_held.Value);
            _held.Save(0);
        }
        if (_held.Value < 20)
            return;
        string what = "thing" + _days.Value % 40;
        _held.Save(_held.Value - 20);
        _paid.Value[what] = _paid.Value.GetValueOrDefault(what) + 20;
        _paid.Save();
    }
}
