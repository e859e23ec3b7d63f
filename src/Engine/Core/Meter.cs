namespace Engine;

/// <summary>Tells whoever measures a frame whose work is being done. Without a listener it does nothing.</summary>
public readonly ref struct Meter : IDisposable
{
    private readonly IListener? _listener;

    private Meter(IListener? listener) => _listener = listener;

    /// <summary>Pieces of work may lie within one another.</summary>
    public interface IListener
    {
        /// <summary>The owner is a component, a controller, a delegate or routine of one, or the type of a part of the engine.</summary>
        void Enter(object owner);
        void Leave();
    }

    public static IListener? Listener { get; set; }

    public static Meter For(object owner)
    {
        Listener?.Enter(owner);
        return new(Listener);
    }

    public void Dispose() => _listener?.Leave();
}
