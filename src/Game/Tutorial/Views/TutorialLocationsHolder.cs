using System.Numerics;
using Engine;

namespace Game;

/// <summary>The places in a town that lessons send cars to.</summary>
public sealed class TutorialLocationsHolder : Component
{
    private const float UnfoldSeconds = 0.45f;

    public required TutorialLocation[] Locations { get; init; }

    /// <summary>The investor and her parasol, in the town that she visits.</summary>
    public Node? InvestorPlace { get; init; }

    public TutorialLocation? GetLocation(string name) => Array.Find(Locations, location => location.Name == name);

    public void ShowInvestor(bool isShown)
    {
        if (InvestorPlace is not { } place)
            return;
        Tween.KillAll(place);
        place.Active = true;
        if (isShown)
        {
            place.LocalScale = new(0.01f);
            place.TweenScale(Vector3.One, UnfoldSeconds).Eased(Ease.OutBack);
        }
        else
            place.TweenScale(new(0.01f), UnfoldSeconds).OnEnd(() => place.Active = false);
    }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
