/*
 * Draws the player's level as a star badge beside a progress bar, with a second layout for the
 * highest level. Build gives both layouts to a PlayerLvlHolder and adds a state machine that plays
 * a short celebration on the level-up trigger. Cheer is the one place that poses the star and the
 * rays, for the celebration and for rest alike.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The race level, where the town has its current task.</summary>
internal static class RaceLevel
{
    private const float Text = 132;
    private const float CheerTime = 0.9f;

    public static PlayerLvlHolder Build(Rect at)
    {
        var plate = Kit.Fill("Plate", at, 40);
        Kit.Surface(plate, "Row");
        var badge = Kit.Box("Badge", at, Kit.Left, 0, 2, 126, 126);
        var rays = Kit.Icon(Kit.Box("Rays", badge, Kit.Middle, 0, 0, 460, 460), "Kit/Rays", Colours.Highlight, 0);
        Kit.Icon(Kit.Fill("Ring", badge), "Kit/RoundGarage");
        var star = Kit.Box("Star", badge, Kit.Middle, 0, 3, 92, 92);
        Kit.Icon(star, "Icons/star");

        var rising = Kit.Fill("Rising", at, Text, 22);
        var (bar, experience) = Kit.TextBar(Kit.Band("Bar", rising, 52, 44), Colours.Wheat);
        // Lies in the same place as Rising, so it starts hidden and the two must not be shown
        // together.
        var limit = Kit.Fill("Limit", at, Text, 22);
        limit.Active = false;
        var cheer = new Clip("Cheer", CheerTime, (_, share) => Cheer(share, star, rays));
        // Rest is a clip of no length that poses the star at share 0. Cheer leads back to it,
        // which clears whatever the last frame left.
        var machine = new StateMachine()
            .State("Rest", new Clip("Rest", 0, (_, _) => Cheer(0, star, rays)))
            .State("Cheer", cheer, next: "Rest")
            .On(PlayerLvlHolder.LevelUpTrigger, "Cheer");
        return at.Add(
            new PlayerLvlHolder
            {
                InProgressState = rising,
                InMaxLvlState = limit,
                PlayerLvlTxt = Kit.Text(Kit.Band("Level", rising, 8, 44, 6), TextStyle.Body),
                PlayerLvlProgress = rising.Add(new ProgressBar { FillImg = bar, Text = experience }),
                CurrentMaxLvlTxt = Kit.Text(Kit.Band("Level", limit, 10, 44, 6), TextStyle.Body),
                RequarePrestigeTxt = Kit.Text(Kit.Band("Next", limit, 52, 42, 6), TextStyle.Small),
                Animator = at.Add(new StatePlayer { Machine = machine }),
            }
        );
    }

    private static void Cheer(float share, Rect star, Image rays)
    {
        // Half a sine wave: 0 at the start, 1 halfway, when the star is 1.8 times its size, and
        // about 0 at the end.
        float swell = MathF.Sin(MathF.PI * share);
        star.LocalScale = new(1 + 0.8f * swell);
        // One whole turn. It ends at -360, which looks the same as 0, so the step back to Rest
        // does not show.
        star.LocalAngles = new(0, 0, -360 * Ease.OutQuad(share));
        rays.Node.Active = swell > 0;
        rays.Node.LocalAngles = new(0, 0, 50 * share);
        rays.Colour = Colour.Hex(Colours.Highlight, swell);
    }
}
