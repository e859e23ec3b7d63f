/*
 * Fills the game's holders by hand with a few entries and asks for ones that are there, missing,
 * null or empty. Entries are compared by reference or by the name of their picture, so each test
 * shows which entry stood in.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>What catalogues answer when they are asked for something that isn't in them.</summary>
public sealed class CatalogueTests
{
    private static readonly Sprite Coin = Picture("coin");
    private static readonly Sprite Crystal = Picture("crystal");
    private static readonly Sprite Box = Picture("box");

    [Theory]
    [InlineData(-2, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    [InlineData(7, 2)]
    public void BeyondTheLastCityComesTheLastOne(int city, int place)
    {
        Template<Node>[] towns = [new(() => new Node("a")), new(() => new Node("b")), new(() => new Node("c"))];
        // Cities count from 1 and places from 0: city 3 gets place 2, city 7 is held at 2, and 0
        // and -2 are held at 0.
        Assert.Same(towns[place], new PrestigeViewPrefabHolder(towns).GetPrestigeLevelPrefab(city));
        Assert.Null(new PrestigeViewPrefabHolder([]).GetPrestigeLevelPrefab(city));
    }

    [Theory]
    [InlineData("", "coin")]
    [InlineData("soft", "coin")]
    [InlineData("hard", "crystal")]
    [InlineData("other", "box")]
    public void ARewardWithoutAPictureOfItsOwnTakesThatOfItsKind(string info, string picture)
    {
        const PlayerTaskRewardType Kind = default;
        var rewards = new PlayerTasksSpriteHolder(
            new(Kind, "soft", Coin),
            new(Kind, "hard", Crystal),
            new(Kind, "", Box)
        );
        // An empty info takes the first entry of the kind, the coin, while an unknown one takes
        // the entry whose own info is empty, the box.
        Assert.Equal(picture, rewards.GetRewardSprites(Kind, info)!.RewardSprite.Name);
        Assert.Null(rewards.GetRewardSprites(Kind + 1, info));
    }

    [Fact]
    public void ACityWithoutRoadsBorrowsThem()
    {
        List<Template<TrackTile>> roads = [];
        var tiles = new RaceTileHolderSO(
            new()
            {
                [1] = null,
                [2] = roads,
                [3] = [],
            }
        );
        // City 5 has no entry and gets the roads of city 2, not the null of 1 or the empty list of
        // 3. City 1 has an entry, so its null is handed out as it is.
        Assert.Same(roads, tiles.GetTilesByPrestige(5));
        Assert.Null(tiles.GetTilesByPrestige(1));
    }

    private static Sprite Picture(string name) => Sprite.Photo(name, 1, new(() => new Node(name)));
}
