/*
 * Moves a single dimmer node through the tree so that it sits just behind the view using it.
 * TryEnable starts the Place routine, or queues the request while one is running, and Place calls
 * LieBehind for each request in turn. _currentlyBehindUser remembers the last user served, which
 * decides both reordering and the wait after a pop-up.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The one dimmer of the screen. It lies directly behind the topmost view that asks for it; requests are served one
/// after another.
/// </summary>
public sealed class DarkBackgroundView : Component
{
    /// <summary>
    /// The queue's element type is not nullable, so a request to hide is queued as this object.
    /// </summary>
    private static readonly IUseDarkBackground Null = new NullDarkBgUser();
    private readonly Queue<IUseDarkBackground> _enableQueue = new();
    private Node? _defaultParent;
    private bool _isCallbackLocked;
    private Action? _callback;
    private IUseDarkBackground? _currentlyBehindUser;
    private PanelHolder? _panelHolder;
    private Routine? _placing;

    /// <summary>Covers the screen.</summary>
    public required Button Button { get; init; }

    /// <summary>The darkness itself.</summary>
    public Node? Shade { get; init; }

    /// <summary>Larger than the screen, since it may lie in a window that is smaller.</summary>
    public Vector3 Scale { get; init; } = new(1.5f);

    /// <summary>Stands for nobody in the queue.</summary>
    private sealed class NullDarkBgUser : IUseDarkBackground
    {
        public bool IsUsingDarkBg => false;
        public Node? SelfTransform => null;
    }

    protected override void OnCreated()
    {
        _defaultParent ??= Node.Parent;
        ViewHolder.SetDarkBackground(this);
    }

    public void SetPanelHolder(PanelHolder holder) => _panelHolder = holder;

    public void SetCallbackLocked(bool locked) => _isCallbackLocked = locked;

    public void ResetScale() => Node.LocalScale = Scale;

    public void SetButtonCallback(Action callback)
    {
        _callback = callback;
        Button.Clicked.Add(OnDarkbackgroundClicked);
    }

    public void OnDarkbackgroundClicked()
    {
        if (!_isCallbackLocked)
            _callback?.Invoke();
    }

    /// <summary>Lies down behind that user, or hides when there is none.</summary>
    public void TryEnable(IUseDarkBackground? lastDarkBgUser)
    {
        // The holder runs the routine, so requests are dropped while it is missing or inactive.
        if (!_panelHolder.Exists() || !_panelHolder.Node.ActiveInTree)
            return;
        if (_placing is { Running: true })
            _enableQueue.Enqueue(lastDarkBgUser ?? Null);
        else
            _placing = _panelHolder.Run(Place(lastDarkBgUser));
    }

    private IEnumerator Place(IUseDarkBackground? user)
    {
        while (true)
        {
            // Hiding after a pop-up waits a frame first. A request arriving meanwhile is queued
            // and served in the same pass as the hiding, so the dimmer does not stay off between
            // two pop-ups.
            if (user is null or NullDarkBgUser && _currentlyBehindUser is PanelPopUpView)
                yield return null;
            LieBehind(user);
            ResetScale();
            if (!_enableQueue.TryDequeue(out user))
                yield break;
        }
    }

    private void LieBehind(IUseDarkBackground? user)
    {
        var place = user?.SelfTransform;
        MoveTo(place?.Parent ?? _defaultParent);
        if (user is null or NullDarkBgUser || place is null)
        {
            // Forgetting the user makes the next request work out the order again, even if it
            // comes from the same view.
            _currentlyBehindUser = null;
            Node.Active = false;
            return;
        }
        if (user != _currentlyBehindUser)
        {
            // Taking the dimmer out shifts later siblings down by one. With the dimmer at 2 and
            // the view at 5, the target is 4, and the view ends at 5 right after it. With the view
            // at 1 and the dimmer at 4, the target stays 1 and the view moves to 2.
            int index = place.Index;
            if (index >= Node.Index)
                index--;
            Node.Index = Math.Max(0, index);
            _currentlyBehindUser = user;
        }
        Shade?.Active = !user.KeepsTownInSight;
        // Behind a pop-up, taps on the dimmer do not reach the callback.
        SetCallbackLocked(user is PanelPopUpView);
        Node.Active = true;
    }

    private void MoveTo(Node? parent)
    {
        if (Node.Parent != parent)
            Node.Put(parent);
    }
}
