using System.Collections;
using System.Diagnostics;
using Engine;

namespace Game;

/// <summary>
/// Starts all controllers, and tells them when the game pauses, ends or is torn down. While the loading screen is up,
/// one controller starts in each frame, so that the bar moves.
/// </summary>
public sealed class Initer : IInitBehavior, IPostInitBehaviour, IPauseBehavior, IDestroyBehavior, IExit
{
    private readonly IInit[] _init;
    private readonly IPostInit[] _postInitNotifications;
    private readonly IPause[] _pause;
    private readonly IDestroy[] _destroy;
    private readonly IExit[] _exit;
    private readonly IFocus[] _focus;
    private readonly Component _mono;
    private readonly ILoad _load;

    static Initer() =>
        Host.Fresh(() =>
        {
            InitReference = null;
            Spent = default;
        });

    public Initer(IGetController getController, Component mono, ILoad load)
    {
        _init = getController.GetControllers<IInit>();
        _postInitNotifications = getController.GetControllers<IPostInit>();
        _pause = getController.GetControllers<IPause>();
        _destroy = getController.GetControllers<IDestroy>();
        _exit = getController.GetControllers<IExit>();
        _focus = getController.GetControllers<IFocus>();
        _mono = mono;
        _load = load;
        InitReference = this;
        Spent = default;
    }

    /// <summary>The one of the scene that runs.</summary>
    public static Initer? InitReference { get; private set; }

    /// <summary>
    /// What the start of all controllers has cost, from building them to the last Init, without the frames between.
    /// </summary>
    public static TimeSpan Spent { get; private set; }

    /// <summary>The share of controllers that have started behind the loading screen.</summary>
    public float InitProgress { get; private set; }

    /// <summary>Counts work as part of the start.</summary>
    public static void Count(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        Spent += Stopwatch.GetElapsedTime(start);
    }

    public void Init()
    {
        GameTime.Cache();
        if (LoadCanvas.UsingLoadingScreen)
        {
            _mono.Run(InitStepwise());
            return;
        }
        _load.SetLoadStatus(true);
        foreach (var one in _init)
        {
            if (!TryInit(one))
                ViewHolder.GetView<ErrorPanel>()?.ActivateWithType(ErrorPanelBase.ErrorType.ErrorOnLoading);
        }
        PostInit();
    }

    public void PostInit()
    {
        foreach (var one in _postInitNotifications)
            one.PostInit();
    }

    public void Pause(bool pauseStatus, GamePauseReason reason)
    {
        foreach (var one in _pause)
            one.Pause(pauseStatus, reason);
    }

    public void OnFocusChanged(bool status)
    {
        foreach (var one in _focus)
            one.FocusChange(status);
    }

    public void OnExit()
    {
        foreach (var one in _exit)
            one.OnExit();
    }

    public void OnDestroy()
    {
        try
        {
            foreach (var one in _destroy)
                one.OnDestroy();
        }
        finally
        {
            InitReference = null;
        }
    }

    private IEnumerator InitStepwise()
    {
        InitProgress = 0;
        for (int done = 0; done < _init.Length; InitProgress = ++done / (float)_init.Length)
        {
            var one = _init[done];
            if (done == 0)
                TryInit(one); // whoever called Init counts it
            else
            {
                yield return null;
                Count(() => TryInit(one));
            }
        }
        yield return null;
        LoadCanvas.OnSceneInited();
        _load.SetLoadStatus(true);
        Count(PostInit);
    }

    private static bool TryInit(IInit one)
    {
        try
        {
            one.Init();
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, one.GetType().Name + " did not start");
            return false;
        }
    }
}
