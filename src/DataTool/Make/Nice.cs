namespace DataTool;

internal static class Nice
{
    /// <summary>
    /// Rounded to the given count of digits, so that prices read well: 1234 becomes 1200, 87654 becomes 88000.
    /// </summary>
    public static double Round(double x, int digits = 2)
    {
        if (x <= 0)
            return 0;
        double unit = Math.Pow(10, Math.Floor(Math.Log10(x)) - digits + 1);
        return Math.Round(Math.Round(x / unit) * unit, 6);
    }

    public static float F(double x) => (float)Math.Round(x, 4);
}
