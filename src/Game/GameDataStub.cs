/*
 * A record for tables keyed by text, with Version as its id.
 */
namespace GameData;

public sealed class ABTestData : Game.IGameDataTypeString
{
    public string Version = "";
    public int A1;
    public string ID => Version;
}
