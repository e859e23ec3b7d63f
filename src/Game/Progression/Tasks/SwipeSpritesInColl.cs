/*
 * Gives each listed image its base sprite or its secondary one in a single call; a null sprite is
 * assigned like any other.
 */
using Engine;

namespace Game;

/// <summary>Switches a set of images between two looks.</summary>
public sealed class SwipeSpritesInColl(params SwipeSpritesInColl.SwipingItem[] items)
{
    public void SwipeSprites(bool isbase)
    {
        foreach (var item in items)
            item.Image.Sprite = isbase ? item.SpriteBase : item.SpriteSecondary;
    }

    public readonly record struct SwipingItem(Image Image, Sprite? SpriteBase, Sprite? SpriteSecondary);
}
