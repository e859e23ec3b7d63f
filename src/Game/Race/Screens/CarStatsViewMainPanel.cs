using Engine;

namespace Game;

/// <summary>One stat of a truck or a part: icon, name and value.</summary>
public class CarStatsViewMainPanel : Component
{
    private string _locId = "";

    public required Label StatsValueTxt { get; init; }
    public required Image StatsImg { get; init; }
    public required SpriteHolderbyId StatsSprites { get; init; }

    /// <summary>The stat's name; where there is no room for it, the icon must do.</summary>
    public Label? StatsNameTxt { get; init; }
    public Node? IsTopImg { get; init; }
    public string Id { get; private set; } = "";
    public float Value { get; private set; }
    public bool IsMarked { get; private set; }

    public void InitStat(string locId, string id)
    {
        _locId = locId;
        Id = id;
        StatsImg.Sprite = StatsSprites.GetSprite(id);
        Localize();
    }

    public void Localize() => StatsNameTxt?.Text = _locId == "" ? "" : LocalizationController.Localize(_locId);

    public virtual void IsTop(bool istop)
    {
        IsMarked = istop;
        IsTopImg?.Active = istop;
    }

    public virtual void SetStats(float value, bool usePercent)
    {
        Value = value;
        StatsValueTxt.Text = usePercent ? RaceTexts.Percent(value) : RaceTexts.Short(value);
    }

    protected override void OnCreated()
    {
        IsTopImg?.Active = IsMarked;
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }
}
