/*
 * Announces changes of a transport boost, passing a CarType and a float.
 */
namespace Game;

public interface ITransportBoost
{
    event Action<CarType, float> OnTransportBoostChanged;
}
