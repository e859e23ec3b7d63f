/*
 * Builds the readouts of a battle in two places: a fixed panel on the screen and floating texts on
 * a board that the caller supplies. Panel makes two mirrored sides and two speech bubbles and
 * joins them in a FightingPanel. Damage and Effects put texts on the board and return their
 * components, with distances to rise, for others to play. Side and Effect settle what differs
 * between the player and the rival, so a change of layout there touches both.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>What is read during a battle: the two health bars with names and banter, and the texts over the trucks.</summary>
internal static class BattleHud
{
    private const float Top = 136;
    private const float SideWidth = 500;
    private const float SideHeight = 180; // it ends above the column of boosters
    private const float PictureSide = 150;
    /// <summary>
    /// It is a height and a threshold at once: a rival's effect at 150 or higher is moved sideways.
    /// Crit, Burn, Stun, Combo and Regen qualify, Dodge and Steal don't.
    /// </summary>
    private const float High = 150;
    private const uint Good = 0x88FF59;
    private const uint Bad = 0xFFE040;
    private const uint Fiery = 0xFFA060;

    /// <summary>
    /// The portrait is held in a static field, so panels share one picture. The callback builds a
    /// truck of its own for it.
    /// </summary>
    private static readonly Sprite OwnPicture = Coachwork.Portrait(
        "Rizozor",
        256,
        () =>
        {
            var truck = new Node("Truck");
            Rizozor.Park(truck);
            return truck;
        }
    );

    /// <summary>Each effect has a line of its own, so that those of one turn don't cover one another.</summary>
    private static readonly (BattleEffecType Type, float Height, float Size)[] Lines =
    [
        (BattleEffecType.Dodge, 0, 64),
        (BattleEffecType.Crit, High, 80),
        (BattleEffecType.Burn, High, 64),
        (BattleEffecType.Stun, High, 60),
        (BattleEffecType.Combo, High, 64),
        (BattleEffecType.Regen, 250, 64),
        (BattleEffecType.Steal, 40, 64),
    ];

    /// <summary>The panel hangs from the top of a rectangle that is as high as the screen, just below the counters.</summary>
    public static FightingPanel Panel(Rect screen)
    {
        var root = Kit.Box("FightingPanel", screen, Kit.Top, 0, -Top, 1040, SideHeight);
        var player = Side(root, isPlayer: true);
        var boss = Side(root, isPlayer: false);
        // The player's picture and name are settled here and aren't passed on. The rival's go to
        // the view as BossImage and BossName, with RivalTrucks.Pictures to choose from.
        player.Picture.Sprite = OwnPicture;
        player.Name.Node.Add(new TextLocalizationComponent("battle.rizozor", player.Name));
        return root.Add(
            new FightingPanel
            {
                PlayerHealth = player.Health,
                BossHealth = boss.Health,
                PlayerPower = player.Power,
                BossPower = boss.Power,
                BossName = boss.Name,
                BossImage = boss.Picture,
                SpriteHolder = RivalTrucks.Pictures,
                PlayerDialogEffect = Bubble(root, isPlayer: true),
                BossDialogEffect = Bubble(root, isPlayer: false),
            }
        );
    }

    public static HealhTxt Damage(Rect board)
    {
        var at = Kit.Box("Damage", board, Kit.Middle, 0, 0, 600, 110);
        return at.Add(
            new HealhTxt
            {
                Text = Large(at, 80),
                Group = at.Add(new Group()),
                Rise = new(0, 90, 0),
            }
        );
    }

    /// <summary>
    /// The array follows the order of Lines, with one text for each entry.
    /// </summary>
    public static EffectTxt[] Effects(Rect board, bool isPlayer) =>
        [.. Lines.Select(line => Effect(board, line.Type, line.Height, line.Size, isPlayer))];

    private static EffectTxt Effect(Rect board, BattleEffecType type, float height, float size, bool isPlayer)
    {
        // The first matching arm wins. The player's Stun lands at 60 / 4 + 90 = 105, the rival's
        // Crit at 80 / 4 - 130 = -110, and the player's Crit at just 20.
        float aside = (isPlayer, type) switch
        {
            (true, BattleEffecType.Stun or BattleEffecType.Dodge) => 90, // long words, and the edge of an upright screen is near
            (false, _) when height >= High => -130, // beside the rival stands the column of boosters
            _ => 0,
        };
        var at = Kit.Box(type.ToString(), board, Kit.Middle, size / 4 + aside, height, 600, 110);
        var icon = Kit.Box("Icon", at, Kit.Middle, 0, 0, size * 1.25f, size * 1.25f);
        // Measured from its right edge, the icon extends to the left of its position whatever its
        // size. This is set after Kit.Box, which was given the middle.
        icon.Pivot = Kit.Right;
        Kit.Icon(icon, "Icons/" + type.ToString().ToLowerInvariant());
        return at.Add(
            new EffectTxt
            {
                EffecType = type,
                Text = Large(at, size),
                Icon = icon,
                Group = at.Add(new Group()),
                Rise = new(0, 60, 0),
                PositiveColor = Colour.Hex(Good),
                NegativeColor = Colour.Hex(type == BattleEffecType.Burn ? Fiery : Bad),
            }
        );
    }

    /// <summary>
    /// Size and smallest size are equal, which leaves the label no room to shrink a long text.
    /// </summary>
    private static Label Large(Rect at, float size)
    {
        var text = Kit.Text(Kit.Fill("Text", at), TextStyle.Reward);
        text.Size = size;
        text.SmallestSize = size;
        return text;
    }

    /// <summary>
    /// Everything is measured from the outer top corner, and inwards turns the sign of x, so one
    /// set of numbers serves both sides. The picture starts at 12 and is 140 wide, so it ends at
    /// 152; the name starts at 164 and ends at 164 + 324 = 488 of 500.
    /// </summary>
    private static (FightingHealth Health, Label Power, Label Name, Image Picture) Side(Rect root, bool isPlayer)
    {
        var corner = isPlayer ? Kit.TopLeft : Kit.TopRight;
        float inwards = isPlayer ? 1 : -1;
        float beside = inwards * (PictureSide + 14);
        var side = Kit.Box(isPlayer ? "Player" : "Boss", root, corner, 0, 0, SideWidth, SideHeight);
        Kit.Surface(side, "Row").Catches = false;
        var tile = Kit.Box("Tile", side, corner, inwards * 12, -12, PictureSide - 10, 98);
        Kit.Surface(tile, "Plate", isPlayer ? 0xD6C8F6u : 0xFFC8B8u).Catches = false;
        var picture = Kit.Box("Picture", tile, Kit.Middle, 0, 10, PictureSide * 1.1f, PictureSide * 1.1f);
        picture.LocalScale = new(inwards, 1, 1); // they face one another
        var name = Kit.Text(
            Kit.Box("Name", side, corner, beside, -2, SideWidth - PictureSide - 26, 66),
            TextStyle.Body,
            "",
            Align.Middle
        );
        var power = Kit.Counter(Kit.Box("Power", side, corner, beside + inwards * 56, -64, 212, 48), "Icons/power");

        // The power counter ends 64 + 48 = 112 below the top and the bar runs from 117 to 167,
        // inside the side's 180.
        var bar = Kit.Band("Health", side, 117, 50, 12, 12);
        var orange = Kit.Bar(bar, 0xFFC04A, onPlum: true);
        // Red is made after orange and inside the same bar. The view gets both, so that it can set
        // them apart from one another.
        var red = Kit.Surface(Kit.Fill("Red", bar, 5, 5, 6, 5), "Fill", 0xF0504A);
        var text = Kit.Text(Kit.Fill("Text", bar, 12, 12), TextStyle.Body, Colours.PlumRim);
        var health = bar.Add(
            new FightingHealth
            {
                TotalHealthText = text,
                HealthRed = red,
                HealthOrange = orange,
            }
        );
        return (health, power, name, picture.Add(new Image { Catches = false }));
    }

    /// <summary>Below its truck, since the numbers rise above it; and clear of the other, since both may be seen at once.</summary>
    private static DialogEffectTxt Bubble(Rect root, bool isPlayer)
    {
        // Both ends count from the top of the panel, far below its own height, so moving the panel
        // moves the bubbles too. A bubble travels 40 down: the player's goes from -1470 to -1510.
        var end = isPlayer ? new Vector2(-225, -1510) : new Vector2(235, -1380);
        var at = Kit.Box(isPlayer ? "PlayerBanter" : "BossBanter", root, Kit.Top, 0, 0, 590, 140);
        // The pivot is moved to the middle, so the positions above mean the bubble's centre and
        // not its top edge.
        at.Pivot = Kit.Middle;
        Kit.Surface(at, "Bubble").Catches = false;
        var tail = Kit.Box("Tail", at, Kit.Top, 0, -6, 48, 34);
        // The sprite's tail points down; a scale of -1 in y turns it up, towards the truck above.
        tail.LocalScale = new(1, -1, 1);
        Kit.Icon(tail, "Kit/TailDown", 0xFFFFFF);
        var text = Kit.Text(Kit.Fill("Text", at, 26, 26, 10, 18), TextStyle.Heading, "", Align.Middle);
        return at.Add(
            new DialogEffectTxt
            {
                IsPlayer = isPlayer,
                EffectTxt = text,
                Tail = tail,
                StartPosition = end + new Vector2(0, 40),
                EndPos = end,
            }
        );
    }
}
