namespace Engine;

/// <summary>Lets the player rate the game. Each step answers with the name of an error, or with nothing.</summary>
public interface IReview
{
    void Request(Action<string?> done);
    void Launch(Action<string?> done);
}
