/*
 * Chooses the rival to fight and records the beaten ones. While the defeated ids are fewer than
 * the table's rows, UpdateBossData takes CurrentBoss from the table; when the counts match, it
 * takes the saved extra rival or generates one. A win moves only the saved values on, through
 * SaveDefeatedBossId and UpdateBoss, and CurrentBoss, the window and the scene follow at the next
 * UpdateBossData.
 */
using Engine;

namespace Game;

/// <summary>The ladder of rivals: those of the table, then ever stronger ones made from the last of them.</summary>
public sealed partial class CarRaceController
{
    public const string ExtraBossId = "extra";
    private const string BossModel = "boss_";

    private DbValue<int> _bossNumber = null!;
    private DbValue<int> _totalBosses = null!;
    private DbValue<int> _extraBossDefeats = null!;
    private DbValue<DefeatedBossSnapshot?> _defeatedBosses = null!;
    private DbValue<BossSnap?> _extraBoss = null!;

    public event Action? DefeatedBossesListUpdated;

    public int CurrentBossId => _bossNumber?.Value ?? 0;
    public List<int>? DefeatedBossesIds => _defeatedBosses.Value?.DefeatedBossesIds;
    public TruckBossesData CurrentBoss { get; private set; } = new();

    private void UpdateBossData()
    {
        // With nothing saved the count is null, which equals no length, so the table is used.
        bool isExtra = DefeatedBossesIds?.Count == _data.TrackBossesData.Length;
        if (isExtra)
            CurrentBoss = _extraBoss.Value?.ToTruckBossesData() ?? GenerateNewBoss();
        else
        {
            CurrentBoss = _data.TrackBossesData[Id(CurrentBossId)];
            _extraBossDefeats.Reset();
            _extraBoss.Reset();
        }
        _window?.SetBossView(CurrentBoss, (float)GetPlayerPowerRating());
        _scene?.SetBossModel(isExtra ? CurrentBoss.Mesh : BossModel + CurrentBoss.Id);
    }

    private TruckBossesData GenerateNewBoss()
    {
        var last = _data.TrackBossesData.Last();
        var rates = _data.ExtraBattleData;
        // Beating the table's last rival already raises the count to 1, so the first generated one
        // has step 2: the last rival's HP times HPRate squared. The rates build on that table row
        // each time, not on the previous extra.
        int step = _extraBossDefeats.Value + 1;
        var perks = GenerateBossEffects(step + PlayerLevel);
        string look = Id(Dice.Int(1, _data.TrackBossesData.Length));
        var boss = TruckBossesData.Generated(
            ExtraBossId,
            last.HP * MathF.Pow(rates.HPRate, step),
            last.Damage * MathF.Pow(rates.DmgRate, step),
            last.Rep,
            perks,
            look,
            BossModel + look
        );
        _extraBoss.Save(new(boss));
        return boss;
    }

    /// <summary>The points are shared out among his effects.</summary>
    private static ItemData GenerateBossEffects(float points)
    {
        // Enough shares to keep each within MaxPerkValue. Points of 1.5 times that value give a
        // count of 2, so two effects of 0.75 times it.
        int count = (int)MathF.Ceiling(points / MaxPerkValue);
        return new(GenerateEffects(two: count >= 2), points / (count * PerCent));
    }

    private void SaveDefeatedBossId()
    {
        var defeated = _defeatedBosses.Value ?? new();
        // Extra rivals leave CurrentBossId where it is, so wins over them end here. The list keeps
        // one entry per id, which the count in UpdateBossData relies on.
        if (defeated.DefeatedBossesIds.Contains(CurrentBossId))
            return;
        defeated.DefeatedBossesIds.Add(CurrentBossId);
        _defeatedBosses.Save(defeated);
        DefeatedBossesListUpdated.Tell();
    }

    private void UpdateBoss()
    {
        _totalBosses.Save(_totalBosses.Value + 1);
        // Past the table's end the number stays put. The extra count rises instead, and dropping
        // the saved rival makes UpdateBossData generate a new one.
        if (_data.TrackBossesData.ContainsKey(Id(CurrentBossId + 1)))
            _bossNumber.Save(CurrentBossId + 1);
        else
        {
            _extraBossDefeats.Save(_extraBossDefeats.Value + 1);
            _extraBoss.Reset();
        }
    }
}
