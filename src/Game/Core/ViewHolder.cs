using Engine;

namespace Game;

/// <summary>May want the screen dimmed behind it.</summary>
public interface IUseDarkBackground
{
    bool IsUsingDarkBg { get; }

    /// <summary>The dimmer takes the taps beside it, but darkens nothing.</summary>
    bool KeepsTownInSight => false;
    Node? SelfTransform { get; }
}

/// <summary>
/// Where controllers find the views of the scene, by class and number, and the stack of open windows. Views register
/// themselves when they are created.
/// </summary>
public static class ViewHolder
{
    private static readonly Dictionary<(Type Class, int Index), object> Holder = [];
    private static readonly List<object> InOrder = [];
    private static readonly List<PanelBase> PanelsStack = [];
    private static readonly List<IUseDarkBackground> DarkBackgroundUsersStack = [];
    private static DarkBackgroundView? Dimmer;

    static ViewHolder() =>
        Host.Fresh(() =>
        {
            Reset();
            Dimmer = null;
            AdActive = false;
        });

    /// <summary>An advertisement is shown; no window closes meanwhile.</summary>
    public static bool AdActive { get; set; }
    public static PanelBase? CurrentPanel => PanelsStack.Count > 0 ? PanelsStack[^1] : null;

    /// <summary>Neither a window nor a reward has the screen, so the next thing may ask for attention.</summary>
    public static bool IsScreenFree => CurrentPanel is null && !IsRewardShown;
    public static bool IsRewardShown => GetView<RewardEffectContainer>() is { Gone: false, Showing: true };
    public static PanelBase? FarPanel => PanelsStack.Count > 0 ? PanelsStack[0] : null;

    /// <summary>Registers it under its own class and the first free number from the given one on.</summary>
    public static void AddView(object view, int id = 0)
    {
        while (!Holder.TryAdd((view.GetType(), id), view))
            id++;
        InOrder.Add(view);
    }

    /// <summary>The view of exactly this class.</summary>
    public static T? GetView<T>(int id = 0)
        where T : class => Holder.TryGetValue((typeof(T), id), out object? view) ? (T)view : null;

    public static T[] GetAllViews<T>()
        where T : class => [.. InOrder.Where(view => view.GetType() == typeof(T)).Cast<T>()];

    /// <summary>Views of this class and of those that derive from it.</summary>
    public static T[] GetAllBasicViews<T>()
        where T : class => [.. InOrder.OfType<T>()];

    public static void Reset()
    {
        Holder.Clear();
        InOrder.Clear();
        PanelsStack.Clear();
        DarkBackgroundUsersStack.Clear();
    }

    public static void PushPanel(PanelBase panel) => PanelsStack.Add(panel);

    public static PanelBase? PopPanel()
    {
        if (CurrentPanel is not { } top)
            return null;
        PanelsStack.RemoveAt(PanelsStack.Count - 1);
        return top;
    }

    public static PanelBase PopPanel(PanelBase panel)
    {
        PanelsStack.Remove(panel);
        return panel;
    }

    public static void PopNClose() => PopPanel()?.Close();

    public static bool Contains(PanelBase panel) => PanelsStack.Contains(panel);

    public static bool Contains<T>(out T? panel)
        where T : PanelBase
    {
        panel = null;
        foreach (var open in PanelsStack)
        {
            if (open is not T found)
                continue;
            panel = found;
            return true;
        }
        return false;
    }

    public static void SetDarkBackground(DarkBackgroundView? darkBackground) => Dimmer = darkBackground;

    public static void PushDarkBgUser(IUseDarkBackground useDarkBackground)
    {
        if (!useDarkBackground.IsUsingDarkBg || DarkBackgroundUsersStack.Contains(useDarkBackground))
            return;
        DarkBackgroundUsersStack.Add(useDarkBackground);
        UpdateDarkBg();
    }

    public static void RemoveDarkBgUser(IUseDarkBackground useDarkBackground)
    {
        if (DarkBackgroundUsersStack.Remove(useDarkBackground))
            UpdateDarkBg();
    }

    public static void UpdateDarkBg()
    {
        if (Dimmer.Exists())
            Dimmer!.TryEnable(GetLastDarkBgUser());
    }

    public static IUseDarkBackground? GetLastDarkBgUser()
    {
        for (int i = DarkBackgroundUsersStack.Count - 1; i >= 0; i--)
        {
            if (
                DarkBackgroundUsersStack[i] is
                { IsUsingDarkBg: true, SelfTransform: { Gone: false, Active: true } } user
            )
                return user;
        }
        return null;
    }
}
