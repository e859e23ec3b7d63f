using System.Numerics;
using Engine;

namespace Game;

/// <summary>What a car does with its load and its tools. Nothing here changes the game's state; whoever begins a movement is told when it has ended.</summary>
public sealed class CarAnimations : Component
{
    private const float Jump = 0.45f, Height = 1.6f;
    private readonly List<BaseResourceView> _cargoList = [];

    /// <summary>One unit stands on the other, all of one height.</summary>
    public required Node CargoTrunk { get; init; }
    public required float CargoHeight { get; init; }
    public AttachmentPoint[] AttachmentPoints { get; init; } = [];
    /// <summary>Carries a tool between shelf and car; takes "install" and "uninstall".</summary>
    public StatePlayer? AttachmentAnimator { get; init; }
    /// <summary>Shown while there is no cargo.</summary>
    public Node? Cover { get; init; }
    public IReadOnlyList<BaseResourceView> Cargo => _cargoList;

    public void EndBrokenIdle() { }

    /// <summary>At once, as when a saved game is restored.</summary>
    public void LoadCargoImmediately(BaseResourceView cargo, Action? endCallback)
    {
        Add(cargo);
        endCallback?.Invoke();
    }

    /// <summary>Through the air in a bow; what lies below feels it land.</summary>
    public void LoadCargo(BaseResourceView cargo, Action? endCallback, float mod, Action? audioCallback)
    {
        if (_cargoList.Contains(cargo)) { Log.Info("Cargo already in cargoList"); return; }
        var (from, turn) = (cargo.Node.Position, cargo.Node.Rotation);
        Add(cargo);
        var to = cargo.Node.LocalPosition;
        (cargo.Node.Position, cargo.Node.Rotation) = (from, turn);
        Throw(cargo, to, mod, () =>
        {
            foreach (var other in _cargoList) other.Bounce();
            audioCallback?.Invoke();
            endCallback?.Invoke();
        });
    }

    /// <summary>The last view of that kind flies to a place.</summary>
    public void UnloadCargo(ResourceData resourceData, Node? to, Action? endCallback, float mod, Action? audioCallback)
    {
        if (to is null || Take(resourceData) is not { } cargo) { endCallback?.Invoke(); return; }
        cargo.Node.Put(to);
        Throw(cargo, Vector3.Zero, mod, () =>
        {
            audioCallback?.Invoke();
            endCallback?.Invoke();
        });
    }

    /// <summary>The last view of that kind goes back to its pool.</summary>
    public void UnloadCargoInstant(ResourceData resourceData)
    {
        if (Take(resourceData) is not { } cargo) return;
        cargo.Node.Put(null, Keep.Nothing);
        cargo.Node.Active = false;
    }

    /// <summary>From its shelf onto its place on the car.</summary>
    public void InstallAttachment(BaseAttachmentView? attachment, Action? endCallback)
    {
        if (attachment is null) { Log.Error("Car attachment is NULL"); endCallback?.Invoke(); return; }
        Carry(attachment, AttachmentPoints.First(point => point.Type == attachment.AttachmentType).Point, "install", endCallback);
    }

    /// <summary>Back to a place on the shelf.</summary>
    public void UnistallAttachment(Node place, BaseAttachmentView? attachment, Action? endCallback)
    {
        if (attachment is null) { Log.Error("AttachmentView is NULL"); endCallback?.Invoke(); return; }
        Carry(attachment, place, "uninstall", endCallback);
    }

    private static void Throw(BaseResourceView cargo, Vector3 to, float mod, Action landed)
    {
        var start = cargo.Node.LocalPosition;
        float seconds = Jump / mod;
        Tween.To(cargo, () => 0f, share => cargo.Node.LocalPosition = Vector3.Lerp(start, to, share) + Vector3.UnitY * (Height * 4 * share * (1 - share)), 1, seconds).Eased(Ease.Linear).OnEnd(landed);
        cargo.Node.TweenTurn(Vector3.Zero, seconds);
    }

    private void Add(BaseResourceView cargo)
    {
        cargo.Node.Put(CargoTrunk, Keep.Nothing);
        cargo.Node.LocalPosition = new(0, CargoHeight * _cargoList.Count, 0);
        cargo.Node.Active = true;
        _cargoList.Add(cargo);
        Cover?.Active = false;
    }

    private BaseResourceView? Take(ResourceData resourceData)
    {
        int place = _cargoList.FindLastIndex(cargo => cargo.Data == resourceData);
        if (place < 0) return null;
        var cargo = _cargoList[place];
        _cargoList.RemoveAt(place);
        for (int i = place; i < _cargoList.Count; i++) _cargoList[i].Node.LocalPosition = new(0, CargoHeight * i, 0);
        Cover?.Active = _cargoList.Count == 0;
        return cargo;
    }

    private void Carry(BaseAttachmentView tool, Node to, string how, Action? end)
    {
        var hand = AttachmentAnimator!.Node;
        var driver = hand.Parent!;
        (driver.Position, driver.Rotation) = (tool.Node.Position, tool.Node.Rotation);
        tool.Node.Put(hand, Keep.Nothing);
        AttachmentAnimator.Set(how);
        new Sequence(tool).Then(Length(how + "_start")).Then(driver.TweenTo(to, Length(how))).Then(Length(how + "_end")).Then(() =>
        {
            tool.Node.Put(to, Keep.Nothing);
            end?.Invoke();
        }).Play();
    }

    private float Length(string clip) => AttachmentAnimator!.Machine.Clip(clip)!.Seconds;
}
