/*
 * Switches a manager's figure on and off, through ManagerAnimations where there is one and through
 * the first child node otherwise; with immediately set, the arriving or leaving clip is skipped.
 */
using Engine;

namespace Game;

/// <summary>The manager's figure at his place of work. One without animations is its first child.</summary>
public class ManagerViewGO : Component
{
    public required string Id { get; init; }
    public ManagerAnimations? Animations { get; init; }

    public void EnableManager(bool immediately)
    {
        if (Animations is null)
        {
            ShowPlain(true);
            return;
        }
        Animations.Show();
        Animations.EnableVFX(true);
        // Comes after Show, so that the idle state replaces the arrival.
        if (immediately)
            Animations.ShowWithoutAnimation();
    }

    public void DisableManager(bool immediately)
    {
        if (Animations is null)
            ShowPlain(false);
        else if (immediately)
            Animations.Hide();
        else
            Animations.HideWithAnimation();
    }

    private void ShowPlain(bool shown)
    {
        // Without a child there is no figure, and the node itself keeps its state too.
        if (Node.Children.Count == 0)
            return;
        Node.Children[0].Active = shown;
        Node.Active = shown;
    }
}
