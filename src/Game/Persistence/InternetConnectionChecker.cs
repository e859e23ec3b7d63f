using System.Collections;
using Engine;

namespace Game;

/// <summary>Knows whether there is a network, and holds up a routine while there is none.</summary>
public static class InternetConnectionChecker
{
    static InternetConnectionChecker() =>
        Host.Fresh(() =>
        {
            ConnectionEstablished = false;
            IsPinging = false;
        });

    /// <summary>What the latest check found.</summary>
    public static bool ConnectionEstablished { get; private set; }
    public static bool IsPinging { get; private set; }

    /// <summary>Asks the system alone, so it never waits.</summary>
    public static bool Ping() => ConnectionEstablished = Device.Current.Network.Reach != Reach.None;

    public static IEnumerator PingCoroutine(Action<bool>? callback, int timeOut)
    {
        IsPinging = true;
        try
        {
            Ping();
            callback?.Invoke(ConnectionEstablished);
        }
        finally
        {
            IsPinging = false;
        }
        yield break;
    }

    /// <summary>
    /// Steps another routine, waits for whatever that one waits for, and looks for the network before each of its
    /// steps.
    /// </summary>
    public static IEnumerator StartCoroutineWithInternetCheck(
        IEnumerator enumerator,
        int timeOut,
        float reconnectRate,
        LoadCanvas loadCanvas,
        Component mono
    )
    {
        do
        {
            while (IsPinging)
                yield return null;
            yield return enumerator.Current;
            yield return PingCoroutine(null, timeOut);
            if (!ConnectionEstablished)
                yield return OpenNoInternetWindow(loadCanvas, timeOut);
        } while (enumerator.MoveNext());
    }

    public static IEnumerator OpenNoInternetWindow(LoadCanvas loadCanvas, int timeOut)
    {
        bool connected = false;
        loadCanvas.ShowNotInternetError(true, "OpenNoInternetWindow no connection");
        while (true)
        {
            loadCanvas.ResetReconnectBtn();
            if (connected)
                break;
            yield return Wait.Seconds(timeOut);
            yield return PingCoroutine(result => connected = result, timeOut);
        }
        loadCanvas.ShowNotInternetError(false, "OpenNoInternetWindow has connection");
    }
}
