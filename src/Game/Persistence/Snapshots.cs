namespace Data.Snapshots;

// Saved records are plain classes with public fields and a constructor without arguments; files name them by their full type name.
public abstract class BaseSnapshot<TID>
{
    public TID ID = default!;
}

public class BaseSnapshots<TSnapshot, TID>
    where TSnapshot : BaseSnapshot<TID>
{
    public TSnapshot[] Snapshots = [];
}
