/*
 * Keeps the controllers in the order in which they were added, registers each under its keys, and
 * makes the collections from that list.
 */
using Engine;

namespace Game;

/// <summary>Fills the registry: controllers one by one, then a collection for each interface.</summary>
public sealed class Compositor(IAddController addHolder) : IGetControllers
{
    private readonly List<object> _controllers = [];

    public void AddController(object controller, params Type[] keys)
    {
        // The same instance added again is ignored, along with any new keys.
        if (_controllers.Contains(controller))
            return;
        _controllers.Add(controller);
        Log.Guard(() => addHolder.AddNewControllerType(controller, keys));
    }

    /// <summary>
    /// The array is a snapshot: controllers added afterwards aren't in it.
    /// </summary>
    public void AddControllerCollection<T>()
        where T : class => addHolder.AddNewControllerType(typeof(T), _controllers.OfType<T>().ToArray());

    public void GetControllers(IGetController getHolder)
    {
        foreach (var controller in getHolder.GetControllers<IGetControllers>())
            controller.GetControllers(getHolder);
    }
}
