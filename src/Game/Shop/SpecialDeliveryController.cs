/*
 * Meets the interfaces of a delivery controller with empty methods: nothing is loaded, saved or
 * reset, and AddCaseOffer ignores its arguments. The one value it gives is ContainerType, which
 * names SpecialDeliveryDataContainer as its data.
 */
namespace Game;

/// <summary>Cases that fall from the sky.</summary>
[Unbuilt]
public sealed class SpecialDeliveryController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        IPostInit,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        ISpecialDelivery
{
    public Type ContainerType => typeof(SpecialDeliveryDataContainer);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init() { }

    public void PostInit() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void AddCaseOffer(PriceType priceType, int price, string itemId) { }
}
