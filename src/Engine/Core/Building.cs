/*
 * Puts off the Create hooks of nodes made inside Run until the outermost Run has finished
 * building, then wakes them in tree order. Nested runs share Depth and Waiting, so only the
 * outermost one wakes the collected nodes or, on failure, destroys them.
 */
namespace Engine;

/// <summary>
/// Holds hooks back while a template or a scene is being built; afterwards the whole tree wakes in order.
/// </summary>
internal static class Building
{
    private static int Depth;
    private static List<Node> Waiting = [];

    public static T Run<T>(Func<T> build, Action<T>? place = null)
    {
        Depth++;
        T made;
        try
        {
            made = build();
            place?.Invoke(made);
        }
        catch
        {
            // The finally block runs after this, so Depth still counts the failing run and 1 means
            // the outermost.
            if (Depth == 1)
            {
                foreach (var node in Interlocked.Exchange(ref Waiting, []))
                    node.Destroy();
            }
            throw;
        }
        finally
        {
            Depth--;
        }
        if (Depth > 0)
            return made;
        // Swapped before waking, so a Create hook that builds something itself collects into a
        // fresh list.
        var nodes = Waiting;
        Waiting = [];
        Wake([.. nodes]);
        return made;
    }

    public static void Woken(Node node)
    {
        if (Depth > 0)
            Waiting.Add(node);
        else
            Wake([node]);
    }

    private static void Wake(HashSet<Node> nodes)
    {
        var tops = nodes.Where(node => !node.Gone && (node.Parent is null || !nodes.Contains(node.Parent))).ToArray();
        var order = tops.SelectMany(top => top.Tree()).Where(nodes.Contains).ToArray();
        foreach (var node in order)
        {
            foreach (var component in node._components.ToArray())
                component.Create();
        }
        foreach (var node in order)
        {
            if (!node.Gone)
                node.Refresh(); // a hook may have moved one elsewhere
        }
    }
}
