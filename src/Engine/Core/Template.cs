namespace Engine;

/// <summary>Something that can be made again and again: a build function whose nodes wake together.</summary>
public sealed class Template<T>(Func<T> build)
    where T : Entity
{
    /// <summary>
    /// Builds one under a parent (none: the root of the active scene). All OnCreated and OnShown have run when it
    /// returns.
    /// </summary>
    public T Make(Node? parent = null) =>
        Building.Run(
            build,
            made =>
            {
                if (parent is not null)
                    made.Node.Put(parent, Keep.Local);
            }
        );
}
