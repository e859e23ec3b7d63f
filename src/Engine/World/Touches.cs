/*
 * Tells components about colliders they overlap when at least one of the two is a trigger. Now
 * gathers this step's pairs and Before holds the last step's, so OnTouch gets true only when a
 * contact begins.
 */
namespace Engine;

internal static class Touches
{
    private static HashSet<(Component, Collider)> Before = [];
    private static HashSet<(Component, Collider)> Now = [];

    public static void Step()
    {
        Now.Clear();
        foreach (var component in Shown.With(Hooks.OnTouch))
        {
            if (component.Node.Get<Collider>() is not { _shown: true } own)
                continue;
            foreach (var other in Boxes.Round(own))
            {
                // Tested again for each pair, since an OnTouch earlier in the loop may have hidden
                // one of them.
                if (!component._shown || !own._shown || !other._shown || other == own || !own.Trigger && !other.Trigger)
                    continue;
                // Added before the call, so a handler that throws is not told of a new contact
                // next step.
                Now.Add((component, other));
                try
                {
                    component.OnTouch(other, !Before.Contains((component, other)));
                }
                catch (Exception exception)
                {
                    Log.Exception(exception);
                }
            }
        }
        (Before, Now) = (Now, Before);
    }

    public static void Reset()
    {
        Before.Clear();
        Now.Clear();
    }
}
