/*
 * Replaces SoundData with one row for each entry of SoundList.All, whose name becomes both AudioID
 * and Trigger.
 */
namespace DataTool;

/// <summary>How each sound is played.</summary>
internal static class SoundTables
{
    public static void Fill(Tables t) =>
        t.SoundData = [
            .. SoundList.All.Select(sound => new SoundData
            {
                AudioID = sound.Name,
                AudioType = sound.Kind,
                Trigger = sound.Name,
            }),
        ];
}
