using Engine;

namespace Game;

// Showing boxes, one at a time. The window that was open before the first comes back after the last.
public sealed partial class LootboxesController
{
    private const float SkipLock = 0.5f;

    private readonly Queue<Opening> _waiting = new();
    private LootboxOpenAnimationView? _panel;
    private LootboxView? _scene;
    private IncomeView? _incomeView;
    private Opening? _shown;
    private PanelBase? _earlierWindow;

    /// <summary>True from the first box until the completion of the last has run, which may open another.</summary>
    private bool _isBusy;
    private float _timeOut;

    public bool IsOpening => _shown is not null || _waiting.Count > 0;
    public bool IsLootboxWindowActive => _scene is { ActiveZone.Active: true };

    public void Tick()
    {
        _timeOut = Math.Max(0, _timeOut - Clock.Delta);
        if (_waiting.Count > 0)
            ShowIfFree();
    }

    public void Open(
        string id,
        LootboxActionBy actionBy,
        Action? onCompleted = null,
        bool noAnim = false,
        bool isMultiplierSoft = false
    ) => Open(Generate(id, actionBy, isMultiplierSoft), onCompleted, noAnim);

    public void Open(ILootboxInstance loot, Action? onCompleted, bool noAnim)
    {
        if (noAnim)
        {
            onCompleted?.Invoke();
            Log.Notice("Lootbox opened fast");
            return;
        }
        _waiting.Enqueue(new(loot, onCompleted));
        ShowIfFree();
    }

    public void MultipleOpening(string[] ids, Action? afterEach, Action? onCompleted) =>
        MultipleOpening(
            ids.Select(id => Generate(id, LootboxActionBy.free, isMultiplierSoft: false)).ToArray(),
            afterEach,
            onCompleted
        );

    public void MultipleOpening(LootboxInstance[] lootboxes, Action? afterEach, Action? onCompleted)
    {
        if (lootboxes.Length == 0)
            onCompleted?.Invoke();
        foreach (var (place, box) in lootboxes.Index())
            Open(box, place == lootboxes.Length - 1 ? afterEach + onCompleted : afterEach, noAnim: false);
    }

    private void BindViews()
    {
        if (_panel is not { } panel)
            return;
        panel.SetOnCloseCallBack(OnClose);
        panel.SetOnShowEndCallback(OnShowEnd);
        panel.SetOnSkipStageCallback(SkipStage);
        foreach (var entry in _gameData.LootboxContents.SelectMany(row => row.Pool))
        {
            if (_managers.GetManagerByID(entry.PossibleContent) is { } manager)
                panel.Describe(manager.ID, LootLabel.Of(manager));
        }
        foreach (var receiver in _scene?.EventReceivers ?? [])
        {
            receiver.OnShake += OnAnyBoxShake;
            receiver.OnShakeEnd += OnAnyBoxShakeEnd;
        }
    }

    private void OnShowEnd() => _scene?.ScaleDown();

    /// <summary>Each shake reveals a reward, and the next shake waits for it.</summary>
    private void OnAnyBoxShake() => _panel?.ShowReward();

    private void OnAnyBoxShakeEnd()
    {
        if (_panel is not null)
            _scene?.ShakeAgain(_panel);
    }

    /// <summary>
    /// During a video no window closes, so those that are open would stay beneath the box for good. The welcome has a
    /// reward to give, which it would lose by closing; whoever has just come back may be due one.
    /// </summary>
    private void ShowIfFree()
    {
        if (
            !_isBusy
            && !ViewHolder.AdActive
            && !GameController.IsCheckingAbsence
            && !ViewHolder.Contains<WelcomeDialogPanel>(out _)
        )
            ShowNext();
    }

    private void ShowNext()
    {
        _isBusy = true;
        _shown = _waiting.Dequeue();
        var loot = _shown.Loot;
        if (_panel is not null)
            Present(loot, _panel);
        if (loot is LootboxInstance cards && OnLootboxOpened is { } listeners)
            Log.Guard(listeners, cards.LootboxID);
        if (_panel is null)
            Complete(); // a town without a screen
    }

    private void Present(ILootboxInstance loot, LootboxOpenAnimationView panel)
    {
        _earlierWindow ??= ViewHolder.FarPanel;
        while (ViewHolder.PopPanel() is { } window)
            window.CloseInstant(replaced: true, mute: false);
        _incomeView.SetActiveOptimize(false);
        _camera.SwitchToLootboxCamera(true);
        _scene?.Activate(loot.LootboxId);
        panel.SetBox(loot.LootboxId);
        panel.Activate(loot.LootboxContent);
    }

    private void OnClose()
    {
        _camera.SwitchToLootboxCamera(false);
        _scene?.Hide();
        _incomeView.SetActiveOptimize(true);
        Complete();
    }

    private void Complete()
    {
        var completion = _shown?.OnCompleted;
        _shown = null;
        if (completion is not null)
            Log.Guard(completion);
        _isBusy = false;
        if (_waiting.Count > 0)
            return; // the next tick shows it, unless the welcome comes first
        var window = _earlierWindow;
        _earlierWindow = null;
        window?.Activate();
    }

    private void SkipStage(ILootboxUIAnimation panel)
    {
        if (_timeOut > 0)
            return;
        _panel?.HideCurrentReward();
        _scene?.ForceShakeAgain(panel);
        _timeOut = SkipLock;
    }

    private sealed record Opening(ILootboxInstance Loot, Action? OnCompleted);
}
