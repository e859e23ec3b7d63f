/*
 * Turns gathered experience into race levels. RecycleItem adds experience and calls
 * OnPlayerExpChanged, which raises the level, or holds it below the threshold at the town's limit,
 * and saves. Rows are found through _playerLvlStr, so UpdatePlayerLvlData must run after a change
 * of level and before LevelRow is read.
 */
using Engine;

namespace Game;

/// <summary>The race level: recycled parts raise it, as far as the town allows.</summary>
public sealed partial class CarRaceController
{
    private DbValue<PlayerRaceSnap> _playerLevel = null!;
    private int _maxPlayerLevel = 1;
    private string _playerLvlStr = "1";
    private bool _showExpEffect = true;

    public event Action<int>? PlayerLevelChanged;

    /// <summary>
    /// 0 until the database has been handed over.
    /// </summary>
    public int PlayerLevel => _playerLevel?.Value.Lvl ?? 0;
    public PlayerTruckLvl? GetPlayerTruckLvlData { get; private set; }

    /// <summary>
    /// A saved level above the town's limit still reads the row of the limit.
    /// </summary>
    private int AllowedLevel => Math.Min(PlayerLevel, _maxPlayerLevel);
    private PlayerTruckLvl LevelRow => _data.PlayerTruckLvlData[_playerLvlStr];

    private void UpdatePlayerLvlData()
    {
        SetPlayerLvlTxt();
        GetPlayerTruckLvlData = LevelRow;
        UpdateItemPowerData();
        CheckCanUpgradeGeheration();
    }

    /// <summary>The key of its row in the tables.</summary>
    private void SetPlayerLvlTxt() => _playerLvlStr = Id(AllowedLevel);

    private void OnPlayerExpChanged()
    {
        var level = _playerLevel.Value;
        bool isFull = level.Experience >= LevelRow.ExpNext;
        if (isFull && AllowedLevel < _maxPlayerLevel)
        {
            level.Lvl++;
            OnPlayerLvlChange();
            return;
        }
        if (isFull)
        {
            // One point short of full: with a threshold of 500 it stays at 499, so the level can't
            // rise here.
            level.Experience = LevelRow.ExpNext - 1;
            _showExpEffect = false;
        }
        _playerLevel.Save();
        SetPlayerLvlProgressView();
    }

    /// <summary>What was gathered beyond the threshold is dropped.</summary>
    private void OnPlayerLvlChange()
    {
        _playerLevel.Value.Experience = 0;
        _playerLevel.Save();
        // Before the progress is shown, which needs the new row's threshold.
        UpdatePlayerLvlData();
        SetPlayerLvlProgressView();
        PlayerLevelChanged.Tell(PlayerLevel);
        _analytics.OnRacePlayerLvlChange(_playerLvlStr);
        CheckAutoLootBtn();
    }

    private void SetPlayerLvlProgressView() =>
        _window?.SetPlayerLvl(PlayerLevel, _playerLevel.Value.Experience, LevelRow.ExpNext);
}
