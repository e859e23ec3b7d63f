/*
 * Announces the Derby in a window with two pages, one of which SetPrestige chooses. Add registers
 * the window, the two photos and a gallery scene for each page. Build lays both pages over the
 * same body, and the photos are taken of small 3D scenes that share one starting line: a truck
 * that is ready to race, and something under a cloth.
 */
using Engine;
using Game;

namespace Content;

/// <summary>What the player is told of the Derby before he can go there: first where it is, then when.</summary>
internal static class RaceAnnouncement
{
    public const string Path = "Windows/RaceAnnouncement";

    public static void Add()
    {
        Assets.Add(Path, () => new Template<RaceAnnouncementWindow>(Build));
        Assets.Add("Photos/GarageRacing", () => Sprite.Photo("GarageRacing", 720, new(Racing)));
        Assets.Add("Photos/GarageCovered", () => Sprite.Photo("GarageCovered", 720, new(Covered)));
        Gallery.Add(
            Path + "/First",
            (screen, _) => MainWindow.Open<RaceAnnouncementWindow>(Path, screen).SetPrestige(1)
        );
        Gallery.Add(
            Path + "/Soon",
            (screen, _) => MainWindow.Open<RaceAnnouncementWindow>(Path, screen).SetPrestige(2)
        );
    }

    private static RaceAnnouncementWindow Build()
    {
        var frame = Kit.Window("RaceAnnouncement", null, 960, 1010, "announcement.title", Topic.Garage);
        var window = new RaceAnnouncementWindow
        {
            CloseButton = frame.Close,
            Prestig1Go = Page(frame.Body, "first", "Photos/GarageRacing"),
            CurrentPrestige = Page(frame.Body, "soon", "Photos/GarageCovered"),
        };
        // It must follow the initializer, which sets both pages. Without it a new window would not
        // have settled on one of them.
        window.SetPrestige(1);
        Kit.Button(Kit.Box("Okay", frame.Body, Kit.Bottom, 0, 0, 420, 112), Paint.Green, "okay.UI")
            .Clicked.Add(window.Close);
        return frame.Root.Add(window);
    }

    /// <summary>
    /// The name serves as the node's name and as part of the text keys: "first" leads to
    /// announcement.first.head and announcement.first.text.
    /// </summary>
    private static Rect Page(Rect body, string name, string photo)
    {
        var page = Kit.Fill(name, body);
        var scene = Kit.Band("Scene", page, 0, 400);
        Kit.Icon(scene, "Kit/Meadow");
        // The photo is larger than its scene on purpose of layout: 520 high and raised by 36, it
        // reaches 24 below the band of 400. That is 424, still clear of the heading at 440.
        Kit.Icon(Kit.Box("Photo", scene, Kit.Middle, 0, 36, 520, 520), photo);
        Kit.Text(Kit.Band("Head", page, 440, 56), TextStyle.Heading, $"announcement.{name}.head", Align.Middle);
        Kit.Text(Kit.Band("Text", page, 502, 150, 24, 24), TextStyle.Body, $"announcement.{name}.text", Align.Middle);
        return page;
    }

    private static Node Racing()
    {
        var root = StartingLine();
        // Park returns the anchors that the view needs as Transforms, so the truck is parked
        // before the view is made, and items are set only after that.
        var anchors = Rizozor.Park(new Node("Truck", root));
        var truck = root.Add(new GarageTruckView { Transforms = anchors, MeshesHolderbyId = TruckParts.Models });
        truck.SetItem("charger_common_1", ItemType.Charger);
        truck.SetItem("trunk_common_2", ItemType.Trunk);
        return root;
    }

    private static Node Covered()
    {
        var root = StartingLine();
        new Node("Tarpaulin", root).Add(new MeshView { Mesh = OpenGarage.Cloth, Material = Material.Toy });
        return root;
    }

    private static Node StartingLine()
    {
        var road = MeshBuilder.Build(shapes =>
        {
            // The top of the road lies at height 0, as -0.2 + 0.4 / 2 shows; the tiles, 0.04 high
            // around 0, stand out by 0.02 and so aren't swallowed by it.
            shapes.Box(new(0, -0.2f, 0.5f), new(5, 0.4f, 8.6f), 0x9A95AC, 0.18f);
            // Lays two rows of eight tiles. The whole-number i / 2 is the column and i % 2 the
            // row, so x runs from -1.96 to 1.96. Adding the column to i makes neighbours differ: 0
            // is white, 1 and 2 are dark, 3 is white again.
            for (int i = 0; i < 16; i++)
                shapes.Box(
                    new(-1.96f + i / 2 * 0.56f, 0, 3.5f + i % 2 * 0.56f),
                    new(0.56f, 0.04f, 0.56f),
                    (i + i / 2) % 2 == 0 ? 0xFFFFFFu : 0x4A4E60
                );
        });
        return new Node("StartingLine").Add(new MeshView { Mesh = road, Material = Material.Toy }).Node;
    }
}
