using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Covers the screen while a scene loads and its controllers start. It outlives every scene, and every change of scene
/// goes through it.
/// </summary>
public sealed class LoadCanvas : Component
{
    private const float Loaded = 0.9f; // a scene waits there until it may begin
    private static Routine? FadeOut;

    private SceneWork? _sceneLoadAsync;
    private float _sceneProgress;
    private float _initProgress;
    private float _totalProgress;
    private bool _sceneLoaded;
    private bool _sceneInitialized;

    static LoadCanvas() =>
        Host.Fresh(() =>
        {
            Instance = null;
            FadeOut = null;
            SceneLoadedTimeStamp = null;
            UsingLoadingScreen = false;
        });

    public static LoadCanvas? Instance { get; private set; }

    /// <summary>When the scene that loads, or loaded last, stood ready.</summary>
    public static GameTimestamp? SceneLoadedTimeStamp { get; private set; }
    public static bool UsingLoadingScreen { get; private set; }
    public static bool IsFading => FadeOut is { Running: true };

    public required Group CanvasGroup { get; init; }

    /// <summary>
    /// A camera in front of every other one that sees nothing: pictures of a town that nobody sees would only hold up
    /// its start.
    /// </summary>
    public required Camera Blind { get; init; }
    public required InputView InputView { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required LanguagePanel LanguageWindow { get; init; }
    public required PrivacyWindowView PrivacyWindowView { get; init; }
    public required ConnectionPopUpError InternenPopUpError { get; init; }
    public required HintsPanel HintsPanel { get; init; }

    /// <summary>Covers the screen and changes to that scene; one that loads already ends first.</summary>
    public static void ChangeToScene(int targetScene, Func<bool>? additionalRequirement)
    {
        if (!Instance.Exists())
            Instance = Scenes.Find<LoadCanvas>() ?? Assets.Require<Template<LoadCanvas>>("LoadCanvas").Make();
        Instance.Cover();
        if (LoadScreenHintsController.Instance is { IsFirstHintShowing: false } hints)
        {
            hints.UpdateHintGroups();
            hints.ShowNextHint();
            hints.SetCanTick(true);
        }
        Instance.Run(Instance.Change(targetScene, additionalRequirement));
    }

    /// <summary>The last controller of the new scene has started.</summary>
    public static void OnSceneInited()
    {
        if (!Instance.Exists())
            return;
        Instance._sceneInitialized = true;
        Instance.Blind.Enabled = false; // the town's first pictures take long, so they are drawn while it is still covered
        FadeOut = Instance.Run(Instance.Fade());
    }

    public void ShowNotInternetError(bool value, string v)
    {
        Log.Info("connection error " + v);
        InternenPopUpError.Node.Active = value;
    }

    public void SetReconnectCallBack(Action reconnectCallBack) =>
        InternenPopUpError.SetReconnectCallback(reconnectCallBack);

    public void ResetReconnectBtn() => InternenPopUpError.ResetRecconectBtn();

    public void SetOnPrivacyAcceptedCallBack(Action callback) => PrivacyWindowView.OnPolicyAccepted += callback;

    public void EnablePolicyWindow() => PrivacyWindowView.Node.Active = true;

    /// <summary>
    /// Writes every text anew. Nobody else does: a reload forgets all texts that wait for a change of language, and
    /// this canvas outlives it.
    /// </summary>
    public void UpdateLanguageOnCanvas()
    {
        foreach (var text in Node.AllBelow<TextLocalizationComponentAtLoader>())
            text.SetData(LocalizationController.Localize(text.LocalizationKey));
        InternenPopUpError.Locolize();
        LanguageWindow.UpdateHeader();
        HintsPanel.UpdateCurrentHintLoc();
    }

    protected override void OnCreated()
    {
        Instance = this;
        InternenPopUpError.Localize();
        Scenes.Keep(Node);
        LanguageWindow.InitializeFromLoadScene();
        LanguageWindow.SetOnLanguageChangeCallback(language =>
        {
            LanguageWindow.UpdateCurrentLanguage(language);
            UpdateLanguageOnCanvas();
        });
        PrivacyWindowView.Initialize();
        UpdateLanguageOnCanvas();
        InputView.SubToOnPointerUp(_ => LoadScreenHintsController.Instance?.ShowNextHint());
    }

    protected override void OnFrame()
    {
        LoadScreenHintsController.Instance?.Tick();
        if (LanguageWindow.Activated && Input.Hit(Key.Escape))
            LanguageWindow.ProcessBackButtonPressed(); // the town's input isn't there yet
        Clock.Hurries = UsingLoadingScreen && !InternenPopUpError.Node.Active;
    }

    protected override void OnHidden() => Clock.Hurries = false;

    private IEnumerator Change(int targetScene, Func<bool>? additionalRequirement)
    {
        while (UsingLoadingScreen)
            yield return null;
        UsingLoadingScreen = true; // before the load's first step, or two changes of one frame would both begin
        FadeOut?.Stop();
        FadeOut = null;
        UpdateLanguageOnCanvas();
        Run(
            InternetConnectionChecker.StartCoroutineWithInternetCheck(
                Load(targetScene, additionalRequirement),
                3,
                3,
                this,
                this
            )
        );
    }

    private IEnumerator Load(
        int targetScene,
        Func<bool>? additionalRequirement,
        bool additive = false,
        Action? callback = null
    )
    {
        UsingLoadingScreen = true;
        Cover();
        if (!additive && Scenes.Active.Number != 0)
        {
            // the old town goes first, so that there are never two
            var old = Scenes.Active;
            Scenes.Active = Scenes.Make("empty");
            new Node("camera").Add(new Camera());
            var unload = Scenes.Unload(old);
            while (!unload.Done)
                yield return null;
        }
        Log.Info("Load scene " + targetScene);
        yield return Wait.Seconds(0.2f);
        _sceneLoadAsync = Scenes.Load(targetScene, additive);
        _sceneLoadAsync.MayActivate = false;
        _sceneLoaded = false;
        _sceneInitialized = false;
        _sceneProgress = 0;
        _initProgress = 0;
        FillBar(_sceneLoadAsync.Progress);
        SceneLoadedTimeStamp = null;
        while (true)
        {
            if (_sceneLoadAsync.Progress >= Loaded)
            {
                SceneLoadedTimeStamp ??= GameTime.Now;
                if (additionalRequirement is null || additionalRequirement())
                {
                    _sceneLoaded = true;
                    _sceneLoadAsync.MayActivate = true;
                    _sceneProgress = 1;
                }
            }
            if (_sceneLoadAsync.Done && _sceneLoaded && (_sceneInitialized || additive))
                break;
            _sceneProgress = _sceneLoadAsync.Progress;
            _initProgress = additive ? 1 : Initer.InitReference?.InitProgress ?? 1;
            FillBar((_sceneProgress + _initProgress) * 0.5f);
            yield return null;
        }
        callback?.Invoke();
        if (additive)
            FadeOut = Run(Fade());
        UsingLoadingScreen = false;
        LoadScreenHintsController.Instance?.SetCanTick(false);
        LoadScreenHintsController.Instance?.SetFirstHintShowed();
    }

    private void Cover()
    {
        CanvasGroup.Alpha = 1;
        Node.Active = Blind.Enabled = true;
    }

    private IEnumerator Fade(bool destroy = false)
    {
        while (UsingLoadingScreen)
            yield return null; // hidden, this canvas would end a load that still waits for the network, and no other could ever begin
        yield return Wait.RealSeconds(0.5f);
        for (float left = 1 - 2 * Clock.Delta; left > 0; left -= 2 * Clock.Delta)
        {
            CanvasGroup.Alpha = left;
            yield return null;
        }
        CanvasGroup.Alpha = 0;
        FadeOut = null;
        if (destroy)
            Node.Destroy();
        else
            Node.Active = false; // ends this routine
    }

    private void FillBar(float progress) => ProgressBar.SetValueImg(_totalProgress = progress, 1, true);
}
