using System.Globalization;
using System.Text.RegularExpressions;

namespace GameData;

/// <summary>Major, minor and build number of the program.</summary>
public partial struct AppVersion
{
    public short[] Version;

    public static AppVersion Parse(string str)
    {
        string[] parts = Odd().Replace(str, "").Split('.');
        return new() { Version = [Part(parts[0]), Part(parts[1]), Part(parts[2])] };
    }

    /// <summary>
    /// Of the lowest version that a data set is meant for: whether the running program is at least that.
    /// </summary>
    public readonly bool CorrectForGameData(AppVersion currentAppVersion)
    {
        for (int i = 0; i < 3; i++)
        {
            if (currentAppVersion.Version[i] != Version[i])
                return currentAppVersion.Version[i] > Version[i];
        }
        return true;
    }

    private static short Part(string text) => short.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex("[^0-9.]")]
    private static partial Regex Odd();
}
