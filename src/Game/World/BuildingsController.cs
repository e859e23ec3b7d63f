/*
 * Accepts the calls of its interfaces and does nothing in them: OpenWindow shows nothing, and a
 * change of soft currency has no effect. Only ContainerType gives an answer, the type
 * StatisticContainer.
 */
namespace Game;

/// <summary>The window that lists all buildings of the town.</summary>
public sealed class BuildingsController : IGetControllers, IGameDataConsumer, IInit, ISoftCurrencyChangedListener, IBuildingsController
{
    public Type ContainerType => typeof(StatisticContainer);

    public void GetControllers(IGetController getHolder) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Init() { }

    public void OnSoftCurrencyChanged(double amount) { }
    public void OpenWindow() { }
}
