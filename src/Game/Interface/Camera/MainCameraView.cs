using System.Numerics;
using Engine;

namespace Game;

/// <summary>How far the rig may slide in a city.</summary>
public sealed class CameraConfig
{
    public int PrestigeNum { get; init; }
    public float MinPositionX { get; init; } = -80;
    public float MaxPositionX { get; init; } = 70;
    public float MinPositionZ { get; init; } = 200;
    public float MaxPositionZ { get; init; } = 400;
}

/// <summary>The camera over the town.</summary>
public sealed class MainCameraView : BaseCameraView
{
    private readonly Dictionary<int, CameraConfig> _configMap = [];
    private bool _isInit;

    /// <summary>The rig that slides over the town, in the view's own space.</summary>
    public required Node MovingObject { get; init; }
    public IReadOnlyList<CameraConfig> Configs { get; init; } = [];
    public Quaternion CameraInitialRotation { get; private set; }
    public Vector3 CurrentPosition => MovingObject.LocalPosition;

    public override void Init()
    {
        if (_isInit)
            return;
        base.Init();
        ViewHolder.AddView(this);
        CameraInitialRotation = Camera.Node.LocalRotation;
        foreach (var config in Configs)
            _configMap[config.PrestigeNum] = config;
        _isInit = true;
    }

    public CameraConfig? GetCameraConfig(int prestigeNum) => _configMap.GetValueOrDefault(prestigeNum);
}
