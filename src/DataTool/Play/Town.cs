namespace DataTool.Play;

/// What the tables don't say: how far things are apart and how long a car, a truck or a hand needs. Plausible values, to be replaced by measured ones.
static class Town
{
    static readonly Dictionary<string, (double x, double z)> Places = new()
    {
        ["Hub"] = (8, 24), ["OrderStock"] = (-5, 79), ["Hangar"] = (-56, 30), ["Tower"] = (-60, -56),
        ["BaseField1"] = (-52, -8), ["BaseField2"] = (-8, -66), ["BaseField3"] = (14, 104), ["BaseField4"] = (76, -70),
        ["BaseLowStation1"] = (16, 70), ["BaseLowStation2"] = (-60, 24), ["BaseLowStation3"] = (84, -24),
    };
    public static double Slow = 1;               // 1.3: everything a car does takes 30 % longer
    public static double Distance(string a, string b) => 1.2 * Math.Sqrt(Math.Pow(Places[a].x - Places[b].x, 2) + Math.Pow(Places[a].z - Places[b].z, 2)) + 10;
    public static double Trip(string a, string b, double speed) => (a == b ? 1 : Distance(a, b) / speed + 1.5) * Slow;
    public static double FitTool => 2.5 * Slow;
    public static double NextPack => 1.5 * Slow;
    public static double Unit => 0.7 * Slow;     // loading or unloading one unit
    public const double OrderTruckArrives = 6, OrderTruckLoads = 0.05;
    public const double Advertisement = 15;      // seconds that an advertisement takes from the player
    public const double Decision = 3;            // seconds between two looks at what can be bought
}
