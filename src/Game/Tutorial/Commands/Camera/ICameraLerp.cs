namespace Game;

/// <summary>One value of the camera during a glide.</summary>
public interface ICameraLerp
{
    /// <summary>Notes where it starts and where it goes.</summary>
    void Init();

    /// <summary>Shares outside 0..1 count as the ends.</summary>
    void Lerp(float t);
}
