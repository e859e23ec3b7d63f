/*
 * Gives the framing command a lambda, so the storage id is looked up when that lambda runs.
 */
namespace Game;

public sealed class CameraLookAtStorageCommand(
    Action finished,
    IStorageController storages,
    string storageId,
    ICamera? camera,
    float zoom
) : CameraFramingCommand(finished, () => storages.LookAtStorage(storageId), camera, zoom);
