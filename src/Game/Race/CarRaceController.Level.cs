namespace Game;

/// <summary>The race level: recycled parts raise it, as far as the town allows.</summary>
public sealed partial class CarRaceController
{
    private DbValue<PlayerRaceSnap> _playerLevel = null!;
    private int _maxPlayerLevel = 1;
    private bool _showExpEffect = true;

    public event Action<int>? PlayerLevelChanged;

    public int PlayerLevel => _playerLevel?.Value.Lvl ?? 0;
    public PlayerTruckLvl? GetPlayerTruckLvlData { get; private set; }

    private int AllowedLevel => Math.Min(PlayerLevel, _maxPlayerLevel);
    private PlayerTruckLvl LevelRow => _data.PlayerTruckLvlData[Id(AllowedLevel)];

    private void UpdatePlayerLvlData()
    {
        GetPlayerTruckLvlData = LevelRow;
        RollItemLevel();
        CheckCanUpgradeGeheration();
    }

    private void OnPlayerExpChanged()
    {
        var level = _playerLevel.Value;
        bool isFull = level.Experience >= LevelRow.ExpNext;
        if (isFull && AllowedLevel < _maxPlayerLevel)
        {
            LevelUp();
            return;
        }
        if (isFull)
        {
            level.Experience = LevelRow.ExpNext - 1;
            _showExpEffect = false;
        }
        _playerLevel.Save();
        SetPlayerLvlProgressView();
    }

    /// <summary>What was gathered beyond the threshold is dropped.</summary>
    private void LevelUp()
    {
        _playerLevel.Save(new() { Lvl = PlayerLevel + 1 });
        UpdatePlayerLvlData();
        SetPlayerLvlProgressView();
        PlayerLevelChanged?.Invoke(PlayerLevel);
        _analytics.OnRacePlayerLvlChange(Id(AllowedLevel));
        if (_autoLootBtn is { IsBlocked: true })
            _autoLootBtn.SetBlockedState(IsAutoLootUnlocked);
    }

    private void SetPlayerLvlProgressView() =>
        _window?.SetPlayerLvl(PlayerLevel, _playerLevel.Value.Experience, LevelRow.ExpNext);
}
