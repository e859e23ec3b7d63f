/*
 * Runs the steps between the start of the program and the first change of scene. OnCreated reads
 * whether this is a first start, settles the language and puts up a hint. StartUp then waits for
 * the time, for the consent service and for a short pause, starts attribution and advertising, and
 * calls TryLoadGame. That loads the game directly, or on a first start opens the privacy window,
 * whose acceptance leads to the same LoadGame.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Prepares what must hold before the town may load: the language, the time, the player's consent, and the services
/// that ask for it.
/// </summary>
public sealed class MainSceneLoadController : Component
{
    /// <summary>"1" once the player has accepted the privacy statement.</summary>
    public const string BootedKey = "DizErevBooted_2";
    private const string ConsentAskedAgainKey = "user_accept_ump_again";
    private const string SavedLanguageKey = "savedLanguage";
    private const float TryLoadingOffset = 0.25f;

    private bool _isFirstTimeBooted;
    private bool _waitForTryTimeSync;

    public required LoadCanvas LoadCanvas { get; init; }

    /// <summary>The next start counts as the first one.</summary>
    public static void DeletePrivacyPolicySave() => Device.Current.Preferences.Write(BootedKey, null);

    public void TryLoadGame()
    {
        // _isFirstTimeBooted was read in OnCreated and does not change when the player accepts, so
        // the accept path calls LoadGame directly instead of coming back here.
        if (!_isFirstTimeBooted)
        {
            LoadGame();
            return;
        }
        Device.Current.Preferences.Write(SavedLanguageKey, null);
        LocalizationController.DetermineCurrentLanguage();
        // Hidden while the player reads the privacy window; LoadGame shows it again.
        LoadCanvas.ProgressBar.Node.Active = false;
        LoadCanvas.SetOnPrivacyAcceptedCallBack(ProcessPrivacyPolicyAccepted);
        LocalizationController.SetCurrentLanguage(LocalizationController.CurrentLanguage);
        LoadCanvas.UpdateLanguageOnCanvas();
        LoadCanvas.EnablePolicyWindow();
    }

    public void LoadGame()
    {
        LoadCanvas.ProgressBar.Node.Active = true;
        LoadCanvas.ChangeToScene(1, null);
    }

    public void ProcessPrivacyPolicyAccepted()
    {
        // Saved and flushed before the scene changes, so that the next start finds the acceptance.
        Device.Current.Preferences.Write(BootedKey, "1");
        Device.Current.Preferences.Flush();
        LoadGame();
    }

    protected override void OnCreated()
    {
        // A missing key and "0" both count as a first start.
        _isFirstTimeBooted = Device.Current.Preferences.Read(BootedKey) is null or "0";
        var data = GameDataBase.Load<LoadGameData>(GameDataBase.LoadGameDataName);
        LocalizationController.DetermineCurrentLanguage();
        // The hints controller outlives this scene, so a later visit keeps the one that exists.
        if (LoadScreenHintsController.Instance is null)
            ShowHints(data.PrepareContainer<HintsDataContainer>());
    }

    protected override void OnStarted() => Run(StartUp());

    private void ShowHints(HintsDataContainer data)
    {
        var hints = new LoadScreenHintsController(data, _isFirstTimeBooted);
        // The panel must be set and the groups unlocked before the first hint, which otherwise
        // would not appear or would be drawn without the groups the player has earned.
        hints.SetHintsPanel(LoadCanvas.HintsPanel);
        hints.UpdateHintGroups();
        hints.ShowFirstHint();
        hints.SetCanTick(true);
    }

    private IEnumerator StartUp()
    {
        yield return SyncTime();
        bool mayContinue = false,
            consentAvailable = true;
        AskConsent(available =>
        {
            mayContinue = true;
            consentAvailable = available;
        });
        // The answer may come at once or many frames later, so the callback only sets flags and
        // the routine looks at them.
        yield return Wait.Until(() => mayContinue);
        yield return Wait.RealSeconds(TryLoadingOffset);
        Attribution.Start(consentAvailable, acceptedBefore: !_isFirstTimeBooted);
        AdController.InitializeAdSdk();
        TryLoadGame();
    }

    /// <summary>The game never starts without the time.</summary>
    private IEnumerator SyncTime()
    {
        while (true)
        {
            LoadCanvas.ResetReconnectBtn();
            // Raised before the call, so that a callback that runs at once is not overwritten.
            _waitForTryTimeSync = true;
            GameTime.TrySyncTime(10, () => _waitForTryTimeSync = false);
            // Goes on when the attempt reports back or the time is known, whichever is first. If
            // the time is still missing, the notice appears and the next attempt follows after 3
            // seconds.
            yield return Wait.Until(() => !_waitForTryTimeSync || GameTime.TimeSynced);
            if (GameTime.TimeSynced)
                break;
            LoadCanvas.ShowNotInternetError(true, "Sync time no connection");
            yield return Wait.Seconds(3);
        }
        LoadCanvas.ShowNotInternetError(false, "Sync time has connection");
    }

    /// <summary>Answers once, whatever goes wrong, with whether there is a service that asks for consent.</summary>
    private static void AskConsent(Action<bool> done)
    {
        var consent = Device.Current.Consent;
        var preferences = Device.Current.Preferences;
        // The stored "1" keeps this reset to a single time for as long as the preferences last.
        if (preferences.Read(ConsentAskedAgainKey) is null or "0")
        {
            consent.Reset();
            preferences.Write(ConsentAskedAgainKey, "1");
            preferences.Flush();
        }
        consent.Update(error =>
        {
            if (error is not null)
            {
                Log.Warning("Consent information: " + error);
                // An error still answers true, as does a form that was refused or failed; only a
                // service without a form answers false. Each branch must call done, or StartUp
                // would wait for ever.
                done(true);
            }
            else if (consent.HasForm)
                consent.ShowForm(refusal =>
                {
                    if (refusal is not null)
                        Log.Warning("Consent form: " + refusal);
                    done(true);
                });
            else
            {
                Log.Notice("CONSENT FORM UNAVAILABLE, CONTINUE LOADING");
                done(false);
            }
        });
    }
}
