namespace Desktop;

/// <summary>
/// Makes the driver draw now and then. Without a graphics card it keeps some 400 bytes of every triangle until the
/// picture is complete; so it needs a fraction of that.
/// </summary>
internal sealed unsafe class DrawingPauses
{
    private const int Most = 30_000; // triangles
    private readonly delegate* unmanaged<void> _finish;
    private int _waiting;

    public DrawingPauses()
    {
        if (OpenGl.IsSoftware)
            _finish = (delegate* unmanaged<void>)OpenGl.Call("Finish");
    }

    /// <summary>Counts what a call has drawn; to be called after each.</summary>
    public void Count(int triangles)
    {
        if (_finish is null || (_waiting += triangles) < Most)
            return;
        _waiting = 0;
        _finish();
    }
}
