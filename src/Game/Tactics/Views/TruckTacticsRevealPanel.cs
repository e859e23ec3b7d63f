/*
 * Runs the show of cards for the panels derived from it. Their SetRewards calls BeginRewards and
 * then AddView for each card; Open must come after that, as it arranges and shrinks the views
 * gathered in _currentRewards. Reveal then starts one tween after another and ends in
 * FinishReveal, which derived classes extend. Opening again, closing or new rewards stop a reveal
 * that is still running.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Cards that grow out of nothing, one after another, over the power that they bring.</summary>
public abstract class TruckTacticsRevealPanel<TView> : Component
    where TView : TruckTacticsItemUIView
{
    private const int PooledCards = 10;
    private const float GrowSeconds = 0.3f;
    private const float SecondsApart = 0.03f;

    private readonly List<TView> _currentRewards = [];
    private readonly List<Tween> _currentTweens = [];
    /// <summary>
    /// Made by Init, together with the sprite callback, so Init must run before rewards are set.
    /// </summary>
    private ObjectPool<TView> _itemPool = null!;
    private Func<TruckTactics, Sprite?> _getSpriteCallback = null!;
    private Routine? _reveal;

    /// <summary>Covers the screen.</summary>
    public required Button SelfButton { get; init; }
    public required Button AcceptButton { get; init; }
    public required TacticsCardSpread RewardsHolder { get; init; }
    public required Template<TView> CardTemplate { get; init; }
    public required Label PowerText { get; init; }

    public Rect AcceptButtonRect => (Rect)AcceptButton.Node;
    public bool IsActivated => Node.Active;

    /// <summary>Ends with its routine, however that was stopped.</summary>
    public bool IsOpeningRewards => _reveal is { Running: true };
    public IReadOnlyList<TView> CurrentRewards => _currentRewards;

    public void Init(Func<TruckTactics, Sprite?> getSprite)
    {
        SelfButton.Clicked.Add(Close);
        AcceptButton.Clicked.Add(Close);
        _getSpriteCallback = getSprite;
        _itemPool = new(CardTemplate, RewardsHolder.Grid.Node, PooledCards);
    }

    public void Open()
    {
        StopReveal();
        RewardsHolder.Arrange(_currentRewards.Count);
        foreach (var view in _currentRewards)
            view.Node.LocalScale = Vector3.Zero;
        Node.Active = true;
        // Under a hidden parent there is nothing to watch, so the cards get their full size at
        // once.
        if (Node.ActiveInTree)
            _reveal = Run(Reveal());
        else
            FinishReveal();
    }

    /// <summary>
    /// Stops the reveal without FinishReveal, so what a derived class adds there does not happen
    /// when the player closes early.
    /// </summary>
    public void Close()
    {
        StopReveal();
        Node.Active = false;
    }

    /// <summary>
    /// Must precede AddView: it hands the last cards back to the pool and empties the list, which
    /// would otherwise go on growing.
    /// </summary>
    protected void BeginRewards(double previousPower, double powerGain)
    {
        StopReveal();
        _itemPool.DisableAll();
        _currentRewards.Clear();
        string previous = Utils.ShortStringAfter1K(previousPower, default);
        string gain = Utils.ShortStringAfter1K(powerGain, default);
        PowerText.Text = $"{previous}  <color=#88FF59>(+{gain})</color>";
    }

    protected TView AddView(TruckTactics card)
    {
        var view = _itemPool.GetItem();
        view.SetTactics(card, _getSpriteCallback(card));
        view.SetInUse(false);
        view.SetSelected(false);
        view.Node.Active = true;
        _currentRewards.Add(view);
        return view;
    }

    protected virtual void FinishReveal()
    {
        // The tweens go first, or one still running could overwrite the full size set below.
        KillTweens();
        foreach (var view in _currentRewards)
            view.Node.LocalScale = Vector3.One;
    }

    private IEnumerator Reveal()
    {
        AudioController.CallTrigger("BoxBurst");
        for (int i = 0; i < _currentRewards.Count; i++)
        {
            _currentTweens.Add(_currentRewards[i].Node.TweenScale(Vector3.One, GrowSeconds).Eased(Ease.OutBack));
            // The wait is shorter than a card's growth, so several grow at once; only the last
            // card gets its full time. Ten cards take 9 * 0.03 + 0.3 = 0.57 seconds.
            yield return Wait.Seconds(i < _currentRewards.Count - 1 ? SecondsApart : GrowSeconds);
        }
        FinishReveal();
    }

    private void StopReveal()
    {
        KillTweens();
        _reveal?.Stop();
        _reveal = null;
    }

    private void KillTweens()
    {
        foreach (var tween in _currentTweens)
            tween.Kill();
        _currentTweens.Clear();
    }
}
