namespace Game;

/// <summary>A button that is held is pressed again and again, faster and faster.</summary>
public interface IAutoTap
{
    /// <summary>One frame of holding it.</summary>
    void OnTap(AutoTapSoftMoneyButton button);
    void OnPointerUp();
    bool IsTapping { get; }
}
