namespace DataTool.Play;

/// <summary>What the tables don't say: how long a car, a truck or a hand needs.</summary>
internal static class Pace
{
    /// <summary>
    /// Seconds that an advertisement takes from the player, and between two looks at what can be bought.
    /// </summary>
    public const double Advertisement = 15;
    public const double Decision = 3;
    public const double OrderTruckArrives = 6;
    public const double OrderTruckLoads = 0.05;

    /// <summary>1.3: everything that a car does takes 30 % longer.</summary>
    public static double Slow { get; set; } = 1;
    public static double FetchTool => 0.5 * Slow;
    public static double ReturnTool => 6.4 * Slow;
    public static double NextPack => 1.6 * Slow;

    /// <summary>To load or unload one unit.</summary>
    public static double Unit => 0.8 * Slow;

    /// <summary>To set off, and at the other end from the lane to a bay.</summary>
    private const double Manoeuvres = 4.5;

    public static double Drive(double metres, double speed) => (metres / speed + Manoeuvres) * Slow;
}
