using System.Globalization;
using Engine;

namespace Game;

/// <summary>How values are written into texts. A text that says {0:time} gets its seconds as 1m 20s.</summary>
internal sealed class ValueFormat : IFormatProvider, ICustomFormatter
{
    private const string Time = "time";

    private ValueFormat() { }

    public static ValueFormat Only { get; } = new();

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
        format == Time ? TimeText(Convert.ToInt64(arg, CultureInfo.InvariantCulture))
        : arg is IFormattable value ? value.ToString(format, Device.Current.Numbers)
        : arg?.ToString() ?? "";

    private static string TimeText(long seconds) =>
        TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Days, showSeconds: false, -1, useShortLoc: true);
}
