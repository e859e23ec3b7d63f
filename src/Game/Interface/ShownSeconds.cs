namespace Game;

/// <summary>Remembers which second a text shows, so that a timer which is set in every frame builds it only when it changes.</summary>
public struct ShownSeconds
{
    private (long Seconds, CurrentLanguage Language)? _shown;

    /// <summary>Whether the text must be written anew; it then counts as written.</summary>
    public bool Changes(long seconds)
    {
        var now = (seconds, LocalizationController.CurrentLanguage);
        if (_shown == now)
            return false;
        _shown = now;
        return true;
    }

    /// <summary>Something else was written there.</summary>
    public void Forget() => _shown = null;
}
