using Game;

namespace GameData;

/// <summary>The texts of all languages.</summary>
public sealed class LocalizationGameData : GameDataBase
{
    private LocalizationData[] _localizationData = [];
}
