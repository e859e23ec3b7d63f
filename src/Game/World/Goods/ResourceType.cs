/*
 * Lists the types of goods, numbered from 1, so an unset value matches none.
 */
namespace Game;

public enum ResourceType
{
    ResType1 = 1,
    ResType2,
    ResType3,
    ResType4,
}
