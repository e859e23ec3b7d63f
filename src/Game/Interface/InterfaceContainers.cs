/*
 * Holds hints, sounds and loading-screen data; LoadingScreenData reads element 0, so the array
 * must be filled first.
 */
namespace Game;

public class HintsDataContainer : IPartialGameDataContainer
{
    private BasicGameData[] _bgd = [];
    public HintsData[] Hints = [];
    public BasicGameData.LoadingScreenData LoadingScreenData => _bgd[0].LoadingData;
}

public class SoundDataContainer : IPartialGameDataContainer
{
    public StringKeyArray<SoundData> Audio = new([]);
}
