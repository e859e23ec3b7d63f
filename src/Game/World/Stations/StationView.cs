using Engine;

namespace Game;

/// <summary>A station in the town: jeeps bring goods on one side and fetch the product on the other.</summary>
public sealed class StationView : BaseFactoryView
{
    public required ResourceType ResourceType { get; init; }

    /// <summary>The grade that it takes.</summary>
    public int InGrade { get; init; } = 1;
    public CarSpots? InCarSpots { get; init; }
    public CarSpots? OutCarSpots { get; init; }
    public StationBackZone? BackZone { get; init; }
    public required PalletView InPalletView { get; init; }
    public required PalletView OutPalletView { get; init; }
    public Image? TransformProgressBar { get; init; }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        BackZone?.Station = this;
    }

    /// <summary>Empties the bar.</summary>
    public void SetProgress()
    {
        if (TransformProgressBar.Exists())
            TransformProgressBar.Fill = 0;
    }

    /// <summary>Where jeeps unload.</summary>
    public sealed class StationBackZone(PathNode[] pathNodes) : IPathZone
    {
        /// <summary>None before the view is there.</summary>
        public StationView? Station { get; internal set; }
        public PathNode[] PathNodes => pathNodes;
        public string? PathZoneId => Station is null ? null : Station.ID + "_BackZone";
    }
}
