using Engine;

namespace Game;

/// <summary>
/// Holds one element of the HUD while the rest is hidden. A gap keeps its place in its row, and it follows that gap
/// when the window is resized.
/// </summary>
public sealed class TutorialLiftLayer : Component
{
    private Rect? _element;
    private Rect? _gap;

    public void Lift(Rect element)
    {
        PutBack();
        _element = element;
        _gap = new Rect("Gap", element.Parent) { Index = element.Index };
        CopyPlace(element, _gap);
        element.Put(Node);
        element.Active = true;
        _gap.Parent!.Get<Flow>()?.Arrange(); // hidden rows are not laid out by themselves
        element.Position = _gap.Position;
    }

    public void PutBack(bool active = true)
    {
        if (_element is null || _gap is null)
            return;
        _element.Active = active;
        _element.Put(_gap.Parent, Keep.Local);
        _element.Index = _gap.Index;
        CopyPlace(_gap, _element);
        _gap.Destroy();
        _element = null;
        _gap = null;
    }

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnLate()
    {
        if (_gap is not null)
            _element!.Position = _gap.Position;
    }

    private static void CopyPlace(Rect from, Rect to)
    {
        to.AnchorMin = from.AnchorMin;
        to.AnchorMax = from.AnchorMax;
        to.Pivot = from.Pivot;
        to.Offset = from.Offset;
        to.Extra = from.Extra;
    }
}
