using Engine;

namespace Game;

/// <summary>A panel outside the window stack that opens and closes with its tweens.</summary>
public sealed class TweenHolderSimplePanel : Component
{
    private UITweenHolder? _tweenHolder;
    private bool _isInit;

    public bool IsOpening { get; private set; }
    public bool IsClosing { get; private set; }
    public bool Activated => Node.Active && !IsOpening && !IsClosing;

    /// <summary>It is open, or on its way there.</summary>
    public bool IsShown => Node.Active && !IsClosing;

    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        _tweenHolder = Node.Get<UITweenHolder>();
        _tweenHolder?.SetOnOpenCallback(() => Enable(true));
        _tweenHolder?.SetOnCloseCallback(() => Enable(false));
    }

    public void Open()
    {
        Init();
        Enable(true);
        if (_tweenHolder is null)
            return;
        if (!Node.ActiveInTree)
        {
            Log.Notice("Force opening tweens");
            _tweenHolder.ForceFinishTweens(true);
            return;
        }
        IsOpening = true;
        _tweenHolder.OnOpenPanel(true);
    }

    public void Close()
    {
        Init();
        if (_tweenHolder is null || !Node.ActiveInTree)
        {
            Enable(false);
            return;
        }
        IsClosing = true;
        _tweenHolder.OnClosePanel(true);
    }

    public void OpenInstant() => Jump(true);

    public void CloseInstant() => Jump(false);

    /// <summary>Opens or closes it, unless it is there or on its way already.</summary>
    public void Show(bool isShown)
    {
        if (isShown == IsShown)
            return;
        if (isShown)
            Open();
        else
            Close();
    }

    /// <summary>Ends the tween that is under way. Call it when a parent hides, since the end wouldn't be heard then.</summary>
    public void Settle()
    {
        if (IsOpening || IsClosing)
            Jump(open: !IsClosing);
    }

    public void Enable(bool enable)
    {
        IsOpening = IsClosing = false;
        Node.Active = enable;
    }

    private void Jump(bool open)
    {
        Init();
        if (_tweenHolder is null)
            throw new InvalidOperationException(Node.Name + " has no tweens to end");
        if (open)
            Enable(true); // tweens of hidden views are left out
        _tweenHolder.ClearActive();
        _tweenHolder.SetNotifyEnd(false);
        _tweenHolder.ForceFinishTweens(open);
        Enable(open);
    }
}
