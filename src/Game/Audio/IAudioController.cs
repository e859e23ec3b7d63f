/*
 * Sets music and sound volume separately and switches between derby and main.
 */
namespace Game;

public interface IAudioController
{
    float MusicVolume { get; set; }
    float SoundVolume { get; set; }
    void SwitchToDerby();
    void SwtichToMain();
}
