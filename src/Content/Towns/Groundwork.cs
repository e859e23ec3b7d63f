using Engine;
using Game;

namespace Content;

/// <summary>
/// All of a town that no building decides: its plan and colours, the land, the streets, the quays, and who uses which
/// ground so far. Worked out on another thread while the loading screen is up.
/// </summary>
internal sealed class Groundwork
{
    private static Task<Groundwork>? Begun;

    static Groundwork() => Host.Fresh(() => Begun = null);

    private Groundwork(TownDesign design)
    {
        var plan = new TownPlan(design);
        var palette = design.Palette;
        Design = design;
        Plan = plan;
        Land = new Land(plan, palette).Lay();
        Scenery = new() { Height = Land.Height };
        Green = new(palette);
        Inhabitants.TakePlaces(plan, Room); // first, so that nobody stands in a flower bed
        Land.Build(Scenery);
        new Streets(plan, palette, Scenery, Room).Build();
        new Quays(plan, palette, Scenery, Room, Land).Build();
    }

    public TownDesign Design { get; }
    public TownPlan Plan { get; }
    public Land Land { get; }
    public Scenery Scenery { get; }
    public Greenery Green { get; }
    public Room Room { get; } = new();

    /// <summary>Begins with the town that the player is in, unless one is begun already.</summary>
    public static void Begin()
    {
        if (Begun is not null || !Device.Current.Workers)
            return;
        int city;
        using (var saves = new DataBaseController())
            city = new DbValue<int>(saves, SavedTown.NumberKey, 1).Value;
        if (city >= 1 && city <= TownDesign.All.Count)
            Begun = Task.Run(() => new Groundwork(TownDesign.All[city - 1]));
    }

    /// <summary>What was begun, if it is this town's.</summary>
    public static Groundwork Of(TownDesign design)
    {
        var begun = Interlocked.Exchange(ref Begun, null);
        return begun?.Result is { } done && done.Design == design ? done : new(design);
    }
}
