using Game;

namespace GameData;

/// <summary>
/// A hint of the loading screen: the key of its text. Hints are told by group, so the group is the id.
/// </summary>
public class HintsData : IGameDataTypeString
{
    public string HintID = "";
    public string GroupID = "";
    public string ID => GroupID;
}

public class SoundData : IGameDataTypeString
{
    public string AudioID = "";
    public string AudioType = "";
    public string Trigger = "";
    public float Delay;
    public string ID => Trigger;
}
