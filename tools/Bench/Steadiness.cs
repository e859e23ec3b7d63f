using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Tells the frames in which things only move on from those in which something happens: a text changes, something
/// appears, goes or is handed on, a tween begins or ends, a sound begins, a file is written, a crop is ripe, or a car
/// goes on to its next piece of work.
/// </summary>
internal sealed class Steadiness
{
    private readonly IReadOnlyList<BaseCar> _cars;
    private readonly Field[] _fields;
    private readonly RecordedSound _sound;
    private int _writes;
    private int _state;
    private bool _wasQuiet;

    public Steadiness(FullTown town)
    {
        _cars = ((CarsController)town.Controllers.Require<ICarsController>()).Cars;
        _fields =
        [
            .. town.Controllers.Require<IFactoryController>().GetCurrentProductionLinesInPrestige().OfType<Field>(),
        ];
        _sound = (RecordedSound)town.Game.Device.Sound;
        ((LocalFiles)town.Game.Device.Files).Changing = _ => _writes++;
    }

    /// <summary>Asked after every frame. The one after a change isn't steady yet: it starts what has appeared.</summary>
    public bool FrameWasSteady()
    {
        int state = State();
        bool isQuiet = state == _state;
        bool isSteady = isQuiet && _wasQuiet;
        _state = state;
        _wasQuiet = isQuiet;
        return isSteady;
    }

    private int State()
    {
        var state = new HashCode();
        state.Add(_writes);
        state.Add(_sound.Began.Count);
        foreach (var component in Scenes.Shown<Component>())
        {
            state.Add(RuntimeHelpers.GetHashCode(component));
            state.Add(RuntimeHelpers.GetHashCode(component.Node.Parent));
            state.Add((component as Label)?.Text);
        }
        foreach (var tween in Tween.Moving)
            state.Add(tween);
        foreach (var field in _fields)
            state.Add(field.GetReadyForHarvestingPacksCount());
        foreach (var car in _cars)
        {
            state.Add(car.CurrentTask);
            state.Add(car.CurrentState);
            state.Add(car.CurrentPath);
            state.Add(car.NextNodeId);
            state.Add(car.TrunkLoad);
        }
        return state.ToHashCode();
    }
}
