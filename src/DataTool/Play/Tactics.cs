/*
 * Collects tactics cards and turns them into strength for a race truck. OpenPack draws cards,
 * through Draw by the chances of the current chest level, and Collect merges duplicates into
 * levels and moves the chest on. AddCards later reads the levels from _cards.
 */
namespace DataTool.Play;

internal sealed partial class Session
{
    /// <summary>
    /// Count holds the copies left at the present level, including the one that is the card itself.
    /// </summary>
    private readonly Dictionary<string, (int Level, int Count)> _cards = [];
    private int _chestLevel = 1;
    private int _chestExperience;

    public int CardsOwned => _cards.Count;
    public bool AllCardsAtTop => Tables.TruckTacticsData.All(IsAtTop);

    private bool IsAtTop(TruckTacticsData card) =>
        _cards.TryGetValue(card.Id, out var mine) && mine.Level >= card.MaxLevel;

    /// <summary>All cards add their strength, the three rarest also their perk.</summary>
    private void AddCards(Truck truck)
    {
        int used = 0;
        foreach (
            var (row, level) in _cards
                .Select(mine => (Row: Tables.TruckTacticsData.First(card => card.Id == mine.Key), mine.Value.Level))
                .OrderByDescending(card => card.Row.Rarity)
        )
        {
            // Level 1 gives the base values alone; each further level adds one step.
            truck.Hp += row.BaseHp + row.AddHp * (level - 1);
            truck.Damage += row.BaseDamage + row.AddDamage * (level - 1);
            // The cards come rarest first, so the first three get past this to their perk.
            if (used++ >= 3)
                continue;
            // A perk named "Anti" plus an effect goes to Against under the number of that effect.
            bool against = row.Perk.StartsWith("Anti", StringComparison.Ordinal);
            int effect = (int)Enum.Parse<BattleEffecType>(against ? row.Perk[4..] : row.Perk);
            double value = Math.Min(row.MaxPerk, row.BasePerk + row.AddPerk * (level - 1));
            if (effect == SpeedEffect)
                truck.Speed += value;
            else
                (against ? truck.Against : truck.Perks)[effect] += value;
        }
    }

    public void OpenPack(int count, bool legendary)
    {
        for (int i = 0; i < count + (legendary ? 1 : 0); i++)
        {
            // Looked up anew for every card, since the one before may have reached its top.
            var open = Tables.TruckTacticsData.Where(card => !IsAtTop(card)).ToArray();
            if (open.Length == 0)
                return;
            // The extra card of a legendary pack comes from all legendary cards, even those at
            // their top.
            Collect(
                i < count
                    ? Draw(open)
                    : Any(Tables.TruckTacticsData.Where(card => card.Rarity == Enums.TruckTacticsRarity.legendary))
            );
        }
        Event("tactics pack");
    }

    private TruckTacticsData Draw(TruckTacticsData[] open)
    {
        double drawn = Random.NextDouble() * 99.99,
            sum = 0;
        TruckTacticsGenChanceData? kind = null;
        foreach (
            var chance in Tables
                .TruckTacticsGenData.First(row => row.Level == Math.Min(_chestLevel, Tables.TruckTacticsGenData.Length))
                .ChancesData.Where(chance => chance.ChanceValue > 0)
        )
        {
            sum += chance.ChanceValue;
            // A kind without open cards still adds to the sum, so its share falls to the next open
            // kind. With chances 60, 30 and 10 and the second closed, a draw of 75 gives the
            // third; were that closed too, the first would stay chosen.
            if (!open.Any(card => card.Rarity == chance.TacticsRarity && card.Stars == chance.Stars))
                continue;
            kind = chance;
            if (drawn < sum)
                break;
        }
        return Any(open.Where(card => kind is null || card.Rarity == kind.TacticsRarity && card.Stars == kind.Stars));
    }

    private TruckTacticsData Any(IEnumerable<TruckTacticsData> cards)
    {
        var pool = cards.ToArray();
        // The pool must hold a card; an empty one throws.
        return pool[Random.Next(pool.Length)];
    }

    private void Collect(TruckTacticsData card)
    {
        var (level, count) = _cards.GetValueOrDefault(card.Id);
        count++;
        if (level == 0)
            level = 1;
        int Needed() => Math.Min(level + 1, card.MaxLevel);
        // A step to level n takes n copies and uses up n - 1. The first card gives level 1, the
        // second level 2 with one copy left, and two more make three copies and level 3.
        while (level < card.MaxLevel && count >= Needed())
        {
            count -= Needed() - 1;
            level++;
        }
        _cards[card.Id] = (level, count);
        // Every card collected is one point of experience, and the count starts from 0 at each new
        // chest level.
        if (
            _chestLevel >= Tables.TruckTacticsGenData.Length
            || ++_chestExperience < Tables.TruckTacticsGenData[_chestLevel - 1].XpForNextLevel
        )
            return;
        _chestLevel++;
        _chestExperience = 0;
    }
}
