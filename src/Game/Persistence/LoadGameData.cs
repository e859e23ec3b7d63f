using Game;

namespace GameData;

/// <summary>What the loading screen needs, and for which program the data set is meant.</summary>
public sealed class LoadGameData : GameDataBase
{
    public SupportedAppVersionData? SupportedAppVersionData;
    private LocalizationData[] _localizationData = [];
    private HintsData[] _hintsData = [];
    private BasicGameData[] _basicData = [];
}
