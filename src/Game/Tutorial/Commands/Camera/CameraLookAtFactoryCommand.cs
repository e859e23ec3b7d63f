/*
 * Gives the framing command a lambda, so the factory id is looked up when that lambda runs.
 */
namespace Game;

public sealed class CameraLookAtFactoryCommand(
    Action finished,
    IFactoryController factories,
    string factoryId,
    ICamera? camera,
    float zoom
) : CameraFramingCommand(finished, () => factories.LookAtFactory(factoryId), camera, zoom);
