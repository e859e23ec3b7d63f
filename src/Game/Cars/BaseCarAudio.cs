namespace Game;

/// <summary>One kind of sound that a car makes, with a source of its own, so that no sound cuts off another.</summary>
public abstract class BaseCarAudio
{
    protected BaseCarAudio(BaseCarView view, string id)
    {
        AudioSource = view.Node.Add(new CityAudioSource());
        AudioSource.SetId(id);
    }

    protected CityAudioSource AudioSource { get; }

    protected void Play(string trigger)
    {
        if (trigger.Length > 0)
            AudioController.CallTriggerAt(trigger, AudioSource);
    }

    protected void Stop(string trigger)
    {
        if (trigger.Length > 0)
            AudioController.StopTriggerAt(trigger, AudioSource);
    }
}
