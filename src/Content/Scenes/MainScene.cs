using Engine;
using Game;

namespace Content;

/// <summary>
/// Scene 1: the town, the screen round it, and the root that starts the game. Whatever controllers look for when they
/// start stands here, each thing on a line of its own.
/// </summary>
internal static class MainScene
{
    public static void Build()
    {
        var eye = Eye();
        new Node("City").Add(new PrestigeHolder());
        Rider();
        foreach (var feature in Features.All)
            feature.BuildStages();
        MainScreens.Build(Screen("Screen", 0));
        Ground(Screen("Behind", -1));
        new Node("Root").Add(new CompositionRoot { MainCameraView = eye });
    }

    /// <summary>The rules and the town that they play, without a screen round it.</summary>
    public static CompositionRoot BareTown(Node world)
    {
        new Node("City", world).Add(new PrestigeHolder());
        return new Node("Root", world).Add(new CompositionRoot { MainCameraView = Eye(world) });
    }

    /// <summary>The town brings its own light.</summary>
    private static MainCameraView Eye(Node? world = null) => CameraRig.Build(TownDesign.All[0].Palette, world);

    /// <summary>The camera that rides on cars.</summary>
    private static void Rider()
    {
        var seat = new Node("CarCamera") { Active = false };
        var rider = seat.Add(
            new CarCamera
            {
                Camera = seat.Add(
                    new Camera
                    {
                        Depth = 5,
                        Fov = 60,
                        Near = 0.5f,
                        Far = 400,
                    }
                ),
            }
        );
        new Node("CarCameraHolder").Add(new CarCameraHolder { CarCamera = rider });
    }

    private static Rect Screen(string name, int order)
    {
        var screen = new Rect(name);
        screen.Add(new Canvas { Order = order });
        return screen;
    }

    /// <summary>Hears the taps and drags that no widget caught.</summary>
    private static void Ground(Rect screen)
    {
        screen.Add(new Image());
        screen.Add(new InputView { InputType = InputType.MainScreen });
    }
}
