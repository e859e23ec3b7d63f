using Game;

namespace Bench;

/// <summary>Which of the windows that the towns hold have ever been open.</summary>
internal sealed class WindowsSeen
{
    private readonly HashSet<Type> _all = [];
    private readonly HashSet<Type> _seen = [];
    private PanelBase[] _waiting = [];
    private int _next;

    public WindowsSeen(Player player) =>
        player.Arrived += () =>
        {
            _waiting = [.. ViewHolder.GetAllBasicViews<PanelBase>().Where(window => !_seen.Contains(window.GetType()))];
            _all.UnionWith(_waiting.Select(window => window.GetType()));
            player.Log.EachFrame += Look;
        };

    public IEnumerable<string> Never => _all.Except(_seen).Select(type => type.Name).Order(StringComparer.Ordinal);

    /// <summary>Some open without taking a place on the stack: of those he asks one in each frame.</summary>
    private void Look()
    {
        if (ViewHolder.CurrentPanel is { } top)
            _seen.Add(top.GetType());
        if (_waiting.Length > 0 && _waiting[_next++ % _waiting.Length] is { Activated: true } open)
            _seen.Add(open.GetType());
    }
}
