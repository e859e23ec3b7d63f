/*
 * Registers the error window and one gallery entry for each value of ErrorType, so a new value
 * appears in the gallery by itself.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Tells what went wrong and what to do now.</summary>
public static class ErrorWindow
{
    public static void Add()
    {
        Assets.Add("Windows/Error", () => new Template<ErrorPanel>(Build));
        foreach (var type in Enum.GetValues<ErrorPanelBase.ErrorType>())
        {
            Gallery.Add(
                "Windows/Error" + type,
                (screen, _) =>
                {
                    // The panel is initialized before it is activated, and ActivateWithType takes
                    // the place of the plain Activate, since the type decides what is shown.
                    var panel = Assets.Require<Template<ErrorPanel>>("Windows/Error").Make(screen);
                    panel.SetPanelHolder(null);
                    panel.Initialize();
                    panel.ActivateWithType(type);
                }
            );
        }
    }

    private static ErrorPanel Build()
    {
        var body = Kit.Message("Error", null, 860, 540);
        // Kit.Message returns the inner body. The panel and its close button belong on the root
        // around it.
        var root = (Rect)body.Parent!;
        // No text key is given here; the caption goes to the panel as RetryButtonText.
        var accept = Kit.Button(Kit.Box("Accept", body, Kit.Bottom, 0, 0, 420, 120), Paint.Green);
        return root.Add(
            new ErrorPanel
            {
                ReplaceOthers = false,
                AcceptButton = accept,
                RetryButtonText = accept.Caption!,
                Content = Kit.Text(Kit.Band("Content", body, 6, 190), TextStyle.Heading, "", Align.Middle),
                CloseButton = Kit.Close(Kit.Box("Close", root, Kit.TopRight, 18, 18, 92, 92)),
            }
        );
    }
}
