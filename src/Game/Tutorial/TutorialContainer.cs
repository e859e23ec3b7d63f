/*
 * Keeps dialogue rows by string key; Default throws while _bgd is empty.
 */
namespace Game;

public class TutorialContainer : IPartialGameDataContainer
{
    private BasicGameData[] _bgd = [];
    public StringKeyArray<TutorialDialogueData> TutorDialogueData = new([]);
    public BasicGameData Default => _bgd[0];
}
