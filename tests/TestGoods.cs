/*
 * Supplies tests with four fixed goods in two chains: wheat and flour share type 1, eggs and
 * mayonnaise type 2, each at grades 1 and 2. A test that needs to see units calls Show() first,
 * which makes a pool of views for each row it is given.
 */
using Engine;
using Game;
using GameData;

namespace Tests;

/// <summary>Two crops and what is made of them.</summary>
public static class TestGoods
{
    public static readonly ResourceData Wheat = new()
    {
        ResId = "res.t1g1",
        ResType = 1,
        Grade = 1,
        ResSeq = 1,
        ResMaterial = "Straw",
    };
    public static readonly ResourceData Eggs = new()
    {
        ResId = "res.t2g1",
        ResType = 2,
        Grade = 1,
        ResSeq = 2,
        ResMaterial = "Tray",
    };
    public static readonly ResourceData Flour = new()
    {
        ResId = "res.t1g2",
        ResType = 1,
        Grade = 2,
        ResSeq = 3,
        ResMaterial = "Sack",
    };
    public static readonly ResourceData Mayonnaise = new()
    {
        ResId = "res.t2g2",
        ResType = 2,
        Grade = 2,
        ResSeq = 4,
        ResMaterial = "Glass",
    };

    /// <summary>From now on units of them can be seen.</summary>
    public static void Show(params ResourceData[] goods)
    {
        var pools = new ResourcePoolController();
        // The view's name is the ID without its first four characters: "res.t1g1" loads
        // "Goods/t1g1".
        foreach (var one in goods)
            pools.CreatePool(one, Assets.Load<Template<BaseResourceView>>("Goods/" + one.ResId[4..]), 0);
    }
}
