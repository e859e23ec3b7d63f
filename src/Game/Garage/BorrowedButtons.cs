using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Buttons of the main screen that stay within reach while a window is open, and then go back to their places. They are
/// small there, and leave their names at home.
/// </summary>
internal sealed class BorrowedButtons(params Component?[] buttons)
{
    private readonly Stack<(Node Button, Node Parent, int Index)> _homes = new();

    public void MoveTo(Node parent)
    {
        foreach (var button in buttons)
        {
            if (!button.Exists() || button.Node.Parent is not { } home || home == parent)
                continue;
            _homes.Push((button.Node, home, button.Node.Index));
            ChangeButtonParent(button.Node, parent);
            ShowName(button.Node, false);
        }
    }

    /// <summary>The last one first, so that each finds its row as it left it.</summary>
    public void GiveBack()
    {
        while (_homes.TryPop(out var home))
        {
            ChangeButtonParent(home.Button, home.Parent);
            home.Button.Index = home.Index;
            ShowName(home.Button, true);
        }
    }

    private static void ShowName(Node button, bool isShown) =>
        button.Get<OpenPanelButton>()?.Caption.SetActiveOptimize(isShown);

    private static void ChangeButtonParent(Node element, Node newParent)
    {
        element.Put(newParent, Keep.Local);
        element.LocalScale = Vector3.One;
    }
}
