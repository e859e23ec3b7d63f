namespace Game;

/// <summary>Fills the windows that tell what is in a box.</summary>
[Unbuilt]
public sealed class TooltipController : IGetControllers, IGameDataConsumer, IInit
{
    public Type ContainerType => typeof(TooltipDataContainer);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }
}
