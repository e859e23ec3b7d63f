/*
 * Leads the player from a trigger to the question, and from there to a store review or a letter.
 * Init reads the saved state and sets up at most one trigger: a won race, a finished order or the
 * start of the game. The triggers wait in WhenFree until nothing is in the way, then open
 * RateUsPanel, whose buttons lead to TakeAnswer, RateUs or the support letter. GetControllers and
 * AcquireDatabase must run before Init, and _updates must be set before a trigger fires.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Asks how the player likes the game: after his third order, and once more after a won race in a later town if he gave
/// no answer.
/// </summary>
public sealed class RateUsController(Component coroutiner) : IGetControllers, IDatabaseUser, IInit, IUpdateSubscriber
{
    private const int NotAsked = 0;
    private const int AskedOnce = 1;
    private const int Answered = 2;
    private const int OrdersBeforeAsking = 3;
    private const int WelcomeSlot = 13;

    private ITutorialController _tutorial = null!;
    private IWelcomeReward _welcome = null!;
    private IPrestige _prestige = null!;
    private IOrdersController _orders = null!;
    private ICarRaceController _race = null!;
    private ISendSupportEmail _support = null!;
    private ILootboxes _lootboxes = null!;
    private IUpdateSubscription _updates = null!;
    private RateUsPanel? _panel;
    /// <summary>
    /// Compare it with &lt;= AskedOnce, not with Answered: closing the window adds one as well, so
    /// a dislike saves 2 and the closing after it saves 3.
    /// </summary>
    private DbValue<int> _state = null!;

    private bool IsFirstTown => _prestige.CurrentPrestige <= 1;

    public void GetControllers(IGetController getHolder)
    {
        _tutorial = getHolder.Require<ITutorialController>();
        _welcome = getHolder.Require<IWelcomeReward>();
        _prestige = getHolder.Require<IPrestige>();
        _orders = getHolder.Require<IOrdersController>();
        _race = getHolder.Require<ICarRaceController>();
        _support = getHolder.Require<ISendSupportEmail>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _panel = ViewHolder.GetView<RateUsPanel>();
    }

    public void AcquireDatabase(IDataBase db) => _state = new(db, "RateUsState");

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        // In a later town, 0 is raised to 1, so a single closing there ends the asking. In the
        // first town, a player with fewer than three orders is asked after an order; one who has
        // them already and was not asked yet is asked at the start.
        if (_state.Value <= AskedOnce && !IsFirstTown)
        {
            _state.Save(AskedOnce);
            _race.BattleFinished += OnBattleFinished;
        }
        else if (_state.Value == NotAsked && _orders.GetCompletedOrders < OrdersBeforeAsking)
            _orders.OrderFinished += OnOrderFinished;
        else if (_state.Value == NotAsked)
            _welcome.SetOnTakenOrSkipped(WelcomeSlot, AskAtStart);

        if (_panel is null)
            return;
        // The panel may still hold the content of its last use, so each opening goes back to the
        // question.
        _panel.SetOnOpenCallBack(_panel.ActivateDefaultContent);
        _panel.SetRateUsCallback(RateUs);
        _panel.SetTellUsCallback(() => _support.OpenSupportEmailForm(isRateUs: true));
        _panel.SetReviewCallback(TakeAnswer);
    }

    /// <summary>Opens it as soon as the player isn't busy, unless an earlier question was answered by then.</summary>
    public void ShowRateUsWindow() =>
        WhenFree(() =>
        {
            if (_state.Value <= AskedOnce)
                _panel?.Activate();
        });

    public void RateUs()
    {
        if (!coroutiner.Exists())
        {
            Log.Notice("The rate-us routine cannot start");
            return;
        }
        coroutiner.Run(RateUsAndroid()); // first, since closing counts as an answer
        _panel?.Close();
    }

    private void WhenFree(Action show)
    {
        Log.Info("Rate us window requested");
        _updates.On(IsPlayerFree, show, once: true);
    }

    /// <summary>
    /// In the first town the tutorial, the screen and the panel decide alone; later the garage step
    /// must be finished too, and no lootbox may be opening.
    /// </summary>
    private bool IsPlayerFree() =>
        !_tutorial.IsTutorialInProgress
        && ViewHolder.IsScreenFree
        && _panel is not { Activated: true } // while it fades out it would refuse to open
        && (IsFirstTown || _tutorial.IsTutorialFinished(TutorialStep.Garage) && !_lootboxes.IsOpening);

    private void OnBattleFinished(bool isWon)
    {
        if (isWon && _state.Value <= AskedOnce && _race.CurrentBossId > 0)
            ShowRateUsWindow();
    }

    private void OnOrderFinished(IOrder order)
    {
        // The handler stays subscribed, so the state is checked again: from the third order on,
        // each finished one asks until the state has moved.
        if (_state.Value == NotAsked && _orders.GetCompletedOrders >= OrdersBeforeAsking)
            ShowRateUsWindow();
    }

    /// <summary>
    /// One way or the other goOn has to be passed on or called, since the start waits for it.
    /// </summary>
    private void AskAtStart(bool isLaunch, Action goOn)
    {
        if (isLaunch)
            WhenFree(() => StartupWindow.Show(_panel, goOn));
        else
            goOn();
    }

    /// <summary>
    /// Null comes from closing the window: from 0 to 1 leaves one more question, from 1 to 2 leaves
    /// none. A like saves nothing here; that is left to the closing or to a finished review.
    /// </summary>
    private void TakeAnswer(bool? likes)
    {
        if (likes is null)
        {
            _state.Save(_state.Value + 1);
            return;
        }
        if (!likes.Value)
            _state.Save(Answered);
        _panel!.ActivateAppropriateContent(likes.Value);
    }

    private IEnumerator RateUsAndroid()
    {
        Log.Info($"Android rate us should start. State value is {_state.Value}");
        // Read before RateUs closes the panel. From state 1 the closing saves 2, and a check after
        // it would stop the review.
        if (_state.Value > AskedOnce)
            yield break;
        var review = Device.Current.Review;
        // Launch runs only after Request has answered without an error. Each step answers through
        // a callback, and the routine waits frame by frame until then. An error ends it before
        // Answered is saved.
        foreach (var step in new Action<Action<string?>>[] { review.Request, review.Launch })
        {
            bool isDone = false;
            string? error = null;
            step(answer =>
            {
                error = answer;
                isDone = true;
            });
            while (!isDone)
                yield return null;
            if (error is null)
                continue;
            Log.Notice(error);
            yield break;
        }
        _state.Save(Answered);
        Log.Info("Rate us is done");
    }
}
