namespace Game;

public interface ISessionInit
{
    /// <summary>Counts one more session.</summary>
    void SessionInit();
}
