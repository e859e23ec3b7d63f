namespace Game.Rigs;

/// <summary>A way to drive for each kind of ground.</summary>
public sealed record CarMotorConfigs(
    MotorConfig DefaultMotorConfig,
    MotorConfig TrampolineMotorConfig,
    MotorConfig WaterMotorConfig,
    MotorConfig DirtMotorConfig,
    MotorConfig IceMotorConfig
);
