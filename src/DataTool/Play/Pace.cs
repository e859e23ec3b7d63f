namespace DataTool.Play;

/// <summary>What the tables don't say: how far things are apart, and how long a car, a truck or a hand needs.</summary>
internal static class Pace
{
    /// <summary>Seconds that an advertisement takes from the player, and between two looks at what can be bought.</summary>
    public const double Advertisement = 15, Decision = 3;
    public const double OrderTruckArrives = 6, OrderTruckLoads = 0.05;

    private static readonly Dictionary<string, (double X, double Z)> Places = new()
    {
        ["Hub"] = (8, 24),
        ["OrderStock"] = (-5, 79),
        ["Hangar"] = (-56, 30),
        ["Tower"] = (-60, -56),
        ["BaseField1"] = (-52, -8),
        ["BaseField2"] = (-8, -66),
        ["BaseField3"] = (14, 104),
        ["BaseField4"] = (76, -70),
        ["BaseLowStation1"] = (16, 70),
        ["BaseLowStation2"] = (-60, 24),
        ["BaseLowStation3"] = (84, -24),
    };

    /// <summary>1.3: everything that a car does takes 30 % longer.</summary>
    public static double Slow { get; set; } = 1;
    public static double FitTool => 2.5 * Slow;
    public static double NextPack => 1.5 * Slow;
    /// <summary>To load or unload one unit.</summary>
    public static double Unit => 0.7 * Slow;

    public static double Trip(string from, string to, double speed) => (from == to ? 1 : Distance(from, to) / speed + 1.5) * Slow;

    private static double Distance(string from, string to) => 1.2 * Math.Sqrt(Math.Pow(Places[from].X - Places[to].X, 2) + Math.Pow(Places[from].Z - Places[to].Z, 2)) + 10;
}
