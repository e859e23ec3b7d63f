/*
 * Plays the truck's sounds over two channels: the idle one loops from Init on and is only muted or
 * unmuted here, while the events channel gets single shots through Play. Muted follows the place,
 * race or garage, and Enabled follows OnSoundChange, so neither switch overwrites the other. Init
 * must run first, as it starts the loop.
 */
using Engine;

namespace Game;

/// <summary>The engine of the player's truck, and everything that is heard once.</summary>
public sealed class RaceSounds : Component
{
    public required SoundChannel AudioSourceEvents { get; init; }
    public required SoundChannel AudioSourceIdle { get; init; }
    public required IReadOnlyList<SoundClip> BattleSounds { get; init; }
    public required IReadOnlyDictionary<BattleEffecType, SoundClip> EffectSounds { get; init; }
    public required SoundClip AfterGarageSound { get; init; }
    public required SoundClip EnterBtlSound { get; init; }
    public required SoundClip DetailSound { get; init; }
    public required SoundClip FinishSound { get; init; }
    public required SoundClip DefeatSound { get; init; }

    public void Init()
    {
        AudioSourceIdle.Loop = true;
        AudioSourceIdle.Muted = true;
        AudioSourceIdle.Play();
    }

    public void OnEnterRace(bool inRace)
    {
        AudioSourceEvents.Muted = !inRace;
        AudioSourceIdle.Muted = !inRace;
    }

    public void OnSoundChange(bool value)
    {
        AudioSourceEvents.Enabled = value;
        AudioSourceIdle.Enabled = value;
    }

    /// <summary>
    /// Only the engine falls silent, so event sounds are still heard in the garage.
    /// PlayAfterGarageSound brings the engine back.
    /// </summary>
    public void OnEnterGarage() => AudioSourceIdle.Muted = true;

    public void PlayBattleSound() => Play(BattleSounds[Dice.Int(0, BattleSounds.Count)]);

    /// <summary>
    /// Each type passed in needs an entry in EffectSounds: the lookup throws on a missing key, even
    /// while the channel is off.
    /// </summary>
    public void PlayEffectSound(BattleEffecType type) => Play(EffectSounds[type]);

    public void PlayEnterBattleSound() => Play(EnterBtlSound);

    public void PlayDetailSound() => Play(DetailSound);

    public void PlayFinishSound() => Play(FinishSound);

    public void PlayDefeatSound() => Play(DefeatSound);

    public void PlayAfterGarageSound()
    {
        Play(AfterGarageSound);
        AudioSourceIdle.Muted = false;
    }

    /// <summary>A channel that stands still would keep its shots, and play them all when the race is opened.</summary>
    private void Play(SoundClip clip)
    {
        if (AudioSourceEvents.Enabled && Node.ActiveInTree)
            AudioSourceEvents.Once(clip);
    }
}
