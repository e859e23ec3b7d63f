/*
 * Keeps the register of sources: a list of all that were added, for pausing and resuming together,
 * and a dictionary for finding one by its ID. AddSource also chooses the mixer groups, with
 * separate ones for an AudioPlayerView.
 */
namespace Game;

/// <summary>All places that can be heard, by name where they have one.</summary>
public sealed class CityAudioSources
{
    private readonly Dictionary<string, CityAudioSource> _namedSources = [];
    private readonly List<CityAudioSource> _allSources = [];

    /// <summary>
    /// A source without an ID goes into the list alone. A second source with the same ID takes over
    /// the name, but both stay in the list.
    /// </summary>
    public void AddSource(CityAudioSource source)
    {
        if (!string.IsNullOrEmpty(source.ID))
            _namedSources[source.ID] = source;
        _allSources.Add(source);
        string loop = "MainWorldSFXGroup",
            oneShot = loop;
        if (source is AudioPlayerView playerView)
        {
            AudioController.SetAudioPlayerViewToMusicGroup(playerView);
            loop = "GlobalAmbiance";
            oneShot = "GlobalOneShot";
        }
        AudioController.SetAudioSourceLoopToAudioMixerGroup(source, loop);
        AudioController.SetAudioSourceOneShotToAudioMixerGroup(source, oneShot);
    }

    public void RemoveSource(CityAudioSource source)
    {
        // The name is freed only if it still belongs to this source, so removing one that was
        // replaced does not lose its successor.
        if (source.ID is { Length: > 0 } id && _namedSources.GetValueOrDefault(id) == source)
            _namedSources.Remove(id);
        _allSources.Remove(source);
    }

    /// <summary>
    /// The argument is lowercased but the stored keys are not, so only a source registered under a
    /// lower-case ID is found.
    /// </summary>
    public CityAudioSource? GetAudioSource(string id) => _namedSources.GetValueOrDefault(id.ToLowerInvariant());

    public void PauseAll()
    {
        foreach (var source in _allSources)
            source.PauseAmbient();
    }

    public void ResumeAll()
    {
        foreach (var source in _allSources)
            source.ResumeAmbient();
    }
}
