namespace Game;

/// <summary>A truck as the battle's scene sees it.</summary>
public interface IBatlleCar
{
    /// <summary>Plays its turn, and calls back when all of it has been seen.</summary>
    void TryHit(Action afterHitCallBack);
    bool IsDestroyed();
    void SentToWin();
    void SentToWin(float time, Action? callback);
    void SentEnemyToWin(float time, Action? callback);
}
