/*
 * Moves a horizontal strip so that the section at Index is in view, and keeps tabs and list
 * positions in step with it. InitShop or InitManagers registers which section holds which item and
 * starts at section 0. Tabs and swipes change Index and then call Scroll, which glides or bounces;
 * the Snap methods do the same without animation. The Select methods and the Try methods change
 * only Index, so their caller has to move the strip.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A strip of lists side by side, of which one is seen. Tabs, swipes and code move it.</summary>
public sealed class ScrollCarouselAnim : Component
{
    private const float Overshoot = 100;
    private const float BounceSeconds = 0.25f;
    private const float ToTopSeconds = 0.5f;
    private const float NearEnough = 2;
    private const float Top = 1;

    /// <summary>
    /// Filled by Register and searched by SelectIndex; items created after registration are not
    /// found.
    /// </summary>
    private readonly List<(Rect Rect, int Index)> _rectsByScrollIndex = new(15);
    private readonly TweenChain _tweenChain = new();
    private Tween? _move;

    public required IReadOnlyList<ScrollWithBtn> Sections { get; init; }
    public required SwipeDetection SwipeDetection { get; init; }
    public float Duration { get; init; } = 0.3f;

    /// <summary>The current section.</summary>
    public int Index { get; private set; }
    /// <summary>
    /// True from the start of a glide or bounce to its end. StopMoving clears it directly, so an
    /// interrupted move does not leave it set.
    /// </summary>
    public bool IsScrollInAction { get; set; }

    private float X
    {
        get => Node.LocalPosition.X;
        set => Node.LocalPosition = Node.LocalPosition with { X = value };
    }

    public void InitShop()
    {
        // Tabs report the index given here, so they are bound before anything can press them.
        BindingIndexes();
        foreach (var section in Sections)
            section.EnableButtonIndication(false);
        Register<ShopGridOffer>();
        Register<FixedOffersShopGridOffer>();
        Register<ShopOfferPanel>();
        Begin();
    }

    /// <summary>Its window binds and enables the tabs itself.</summary>
    public void InitManagers()
    {
        Register<ManagerView>();
        Begin();
    }

    public void BindingIndexes()
    {
        foreach (var (index, section) in Sections.Index())
        {
            section.SetIndex(index);
            section.SetBtnCallback(ActivateScrollRect);
        }
    }

    public void ActivateScrollRect(int index) => ScrollToIndex(index);

    public void ScrollToIndex(int index)
    {
        Index = index;
        Scroll();
    }

    /// <summary>Glides to the current section, or bounces off the end if that lies outside.</summary>
    public void Scroll()
    {
        // A move still running would go on writing X against the new one.
        StopMoving();
        if (IsSection(Index))
        {
            Glide();
            ResetScrollPos();
        }
        else
            Bounce();
        // Comes after Bounce, which brings Index back into range; before it, no tab would match.
        ChangeBtnsState();
    }

    public void SnapToIndex(int index)
    {
        Index = index;
        SnapToCurrent();
    }

    public void SnapToCurrent()
    {
        StopMoving();
        ScrollFast();
        ChangeBtnsState();
        ResetScrollPosInstant();
    }

    public void ScrollFast()
    {
        // An index outside the sections leaves the strip where it is.
        if (IsSection(Index))
            X = Sections[Index].XPositions;
    }

    public void ChangeBtnsState()
    {
        foreach (var (index, section) in Sections.Index())
            section.SetActiveBtn(index == Index);
    }

    /// <summary>
    /// Returns true only if Index was moved; closed or empty neighbours are refused, not skipped.
    /// </summary>
    public bool TryIncreaseIndex() => TrySelect(Index + 1);

    public bool TryDecreaseIndex() => TrySelect(Index - 1);

    /// <summary>Whether a swipe may lead there: it is open and shows something.</summary>
    public bool CheckIndex(int index) =>
        IsSection(index)
        && Sections[index] is { IsButtonEnabled: true, ContentHolder: { } content }
        && content.Children.Any(child => child.Active);

    public void OnSwipe(Vector3 direction)
    {
        // A swipe with negative X leads to the next section, any other to the previous one. At
        // either end the index is refused, so a swipe does not cause a bounce.
        if (direction.X < 0 ? TryIncreaseIndex() : TryDecreaseIndex())
            Scroll();
    }

    public void EnableButtonIndication(int index, bool enabled)
    {
        if (IsSection(index))
            Sections[index].EnableButtonIndication(enabled);
    }

    public void EnableButtonAt(int index, bool enabled)
    {
        if (IsSection(index))
            Sections[index].EnableButton(enabled);
    }

    /// <summary>Makes the section current that holds it. One that none holds changes nothing.</summary>
    public void SelectIndex(Rect rect)
    {
        foreach (var (known, index) in _rectsByScrollIndex)
        {
            if (known == rect)
                Index = index;
        }
    }

    public bool SelectIndex(Rect rect, [NotNullWhen(true)] out ScrollView? view)
    {
        // Index changes even if the result is false because the section found has no scroll view.
        SelectIndex(rect);
        if (!IsSection(Index))
            Log.Error($"The carousel has no section {Index}");
        view = IsSection(Index) ? Sections[Index].ScrollRect : null;
        return view is not null;
    }

    public ScrollView? GetTransformScrollParent(Rect rect, bool fast)
    {
        if (!SelectIndex(rect, out var view))
        {
            // The fallback snaps to the first section whatever fast says.
            Index = 0;
            ScrollFast();
            return Sections[0].ScrollRect;
        }

        // Without fast only Index has changed, and the strip stays until Scroll or a snap is
        // called.
        if (fast)
            ScrollFast();
        return view;
    }

    public void SetScroll(int index, ScrollView scroll) => Sections[index].SetScroll(scroll);

    public void ResetScrollPos()
    {
        // Position.Y is 1 at the top, so only lists scrolled down get a tween; lists already there
        // are still stopped.
        foreach (var view in StoppedViews().Where(view => view.Position.Y < Top))
            Tween.To(view, () => view.Position.Y, y => view.Position = new(0, y), Top, ToTopSeconds);
    }

    public void ResetScrollPosInstant()
    {
        foreach (var view in StoppedViews())
            view.Position = new(0, Top);
    }

    protected override void OnShown() => ResetScrollPos();

    protected override void OnFrame()
    {
        if (!Input.Hit(Key.D0))
            return;

        Scroll();
        TryIncreaseIndex();
    }

    /// <summary>
    /// The tweens write to this node's position, so they must not outlive it.
    /// </summary>
    protected override void OnDestroyed() => StopMoving();

    private bool IsSection(int index) => index >= 0 && index < Sections.Count;

    private bool TrySelect(int index)
    {
        if (!CheckIndex(index))
            return false;

        Index = index;
        return true;
    }

    private void Register<T>()
        where T : Component
    {
        foreach (var (index, section) in Sections.Index())
        {
            // A section without a scroll view registers nothing.
            foreach (var view in section.ScrollRect?.Node.AllBelow<T>() ?? [])
                _rectsByScrollIndex.Add(((Rect)view.Node, index));
        }
    }

    private void Begin()
    {
        SwipeDetection.SetSwipeCallBack(OnSwipe, null);
        ScrollToIndex(0);
    }

    /// <summary>
    /// Runs lazily: each list is stopped just before the caller receives it, so a tween started in
    /// the caller's loop is not killed by this pass. Calling it without enumerating stops nothing.
    /// </summary>
    private IEnumerable<ScrollView> StoppedViews()
    {
        foreach (var section in Sections)
        {
            if (section.ScrollRect is not { } view)
                continue;

            Tween.KillAll(view);
            view.Velocity = default;
            yield return view;
        }
    }

    private void StopMoving()
    {
        _tweenChain.Destroy();
        _move?.Kill();
        IsScrollInAction = false;
    }

    private void Glide()
    {
        float x = Sections[Index].XPositions;
        // At a distance of 1.5 the strip is set exactly in place with no tween, and
        // IsScrollInAction stays false.
        if (MathF.Abs(X - x) <= NearEnough)
        {
            X = x;
            return;
        }

        IsScrollInAction = true;
        _move = MoveTo(x, Duration).Eased(Ease.OutCubic).OnEnd(() => IsScrollInAction = false);
    }

    private void Bounce()
    {
        // Needs at least one section. With five sections, index 5 becomes 4 and the strip runs to
        // 100 below that section's X, then back; index -1 becomes 0 and it runs 100 above.
        bool atFirst = Index < 0;
        Index = atFirst ? 0 : Sections.Count - 1;
        float x = Sections[Index].XPositions;
        IsScrollInAction = true;
        _tweenChain.AddAndPlay(MoveTo(atFirst ? x + Overshoot : x - Overshoot, BounceSeconds));
        // Only the second leg clears the flag, so the whole bounce counts as one movement.
        _tweenChain.AddAndPlay(MoveTo(x, BounceSeconds).OnEnd(() => IsScrollInAction = false));
    }

    private Tween MoveTo(float x, float seconds) => Tween.To(this, () => X, value => X = value, x, seconds);
}
