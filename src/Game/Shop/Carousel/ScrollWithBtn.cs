using Engine;

namespace Game;

/// <summary>One section of a carousel: its list, its tab, and where the strip stands while it is shown.</summary>
public sealed class ScrollWithBtn(ShopNavButton btn, float xPositions, ScrollView? scrollRect)
{
    public ShopNavButton Btn => btn;
    public float XPositions => xPositions;

    /// <summary>None until a borrowed list is put in.</summary>
    public ScrollView? ScrollRect { get; private set; } = scrollRect;
    public Rect? ContentHolder => ScrollRect?.Content;
    public bool IsButtonEnabled => btn.IsEnabled;

    public void SetIndex(int index) => btn.SetIndex(index);

    public void SetBtnCallback(Action<int> callback) => btn.SetBtnCallback(callback);

    public void EnableButtonIndication(bool enabled) => btn.EnableIndication(enabled);

    public void EnableButton(bool enabled) => btn.SetEnabled(enabled);

    public void SetActiveBtn(bool active) => btn.SetActiveBtn(active);

    public void SetScroll(ScrollView scroll) => ScrollRect = scroll;
}
