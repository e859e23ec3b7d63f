using System.Globalization;
using Game;

namespace GameData;

/// <summary>
/// One line of a lesson's talk. The id says where it belongs: step, part and place, with dots between.
/// </summary>
public class TutorialDialogueData : IGameDataTypeString
{
    public string DialogueId = "";
    public string CharId = "";
    public string Showtime = "";

    public string ID => DialogueId;
    public TutorialStep Step =>
        Enum.TryParse(DialogueId.Split('.')[0], ignoreCase: true, out TutorialStep step) ? step : TutorialStep.None;
    public int StepPart => Number(1);
    public int StepSubPart => Number(2);

    private int Number(int place) =>
        DialogueId.Split('.').ElementAtOrDefault(place) is { } text
        && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
            ? number
            : -1;
}
