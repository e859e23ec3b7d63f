/*
 * Switches a gift between its button and its countdown. SetEndTime stores the end and shows the
 * state at once; OnFrame then feeds the countdown until no seconds are left, clears the end and
 * brings the button back. OnCreated applies what was set before creation.
 */
using Engine;

namespace Game;

/// <summary>A gift that shows either its button or the wait for it.</summary>
public class FreeOfferWithTimerPanel : ShopOfferPanel
{
    private Node? _currentBtn;
    private GameTimestamp? _endTime;
    private bool _state;

    public required Countdown TimerPanel { get; init; }

    /// <summary>It costs nothing.</summary>
    public new required Button BuyButton { get; init; }
    public RewardAdButton? RewardBtn { get; init; }
    public bool ShowAdBtn { get; set; }

    public void EnableAdBtn(bool enable)
    {
        ShowAdBtn = enable;
        RewardBtn?.Node.Active = enable;
        BuyButton.Node.Active = !enable;
    }

    /// <summary>
    /// Must follow a change of ShowAdBtn, or ChangeState goes on switching the former button.
    /// </summary>
    public void CurrentBtnAD() => _currentBtn = ShowAdBtn ? RewardBtn?.Node : BuyButton.Node;

    /// <summary>True: it waits.</summary>
    public void ChangeState(bool waits)
    {
        // Kept because _currentBtn is null until CurrentBtnAD has run; OnCreated applies it again.
        _state = waits;
        TimerPanel.Node.Active = waits;
        _currentBtn?.Active = !waits;
    }

    public void SetEndTime(GameTimestamp? end)
    {
        _endTime = end;
        ChangeState(end is not null);
        OnFrame();
    }

    protected override void OnCreated()
    {
        EnableAdBtn(ShowAdBtn);
        CurrentBtnAD();
        ChangeState(_state);
    }

    protected override void OnFrame()
    {
        if (_endTime is null)
            return;

        long seconds = GameTime.SecondsUntil(_endTime);
        if (seconds > 0)
        {
            TimerPanel.Set(seconds);
            return;
        }

        _endTime = null;
        ChangeState(false);
    }
}
