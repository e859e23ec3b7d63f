using System.Globalization;
using Bench;
using Desktop;

// Without words all figures, one "name: value" a line; --only NAME... some of them; else one of the modes.
try
{
    if (args is [] or ["--only", ..])
    {
        foreach (
            var figures in Discovery.All<IFigures>().Where(one => args is [] ? !one.TakesLong : args.Contains(one.Name))
        )
        {
            foreach (var (name, value) in figures.Measure())
                Console.WriteLine(name + ": " + value.ToString("0.###", CultureInfo.InvariantCulture));
        }
        return 0;
    }
    var mode = Discovery.All<IMode>().FirstOrDefault(mode => "--" + mode.Name == args[0]);
    bool asks = args.Contains("--help");
    if (mode is not null && !asks)
        return mode.Run(new(args[1..]));
    if (mode is null)
        Guide.Tell();
    else
        Guide.Tell(mode);
    return asks ? 0 : 1;
}
catch (Refusal refusal)
{
    Console.Error.WriteLine(refusal.Message);
    return 1;
}
finally
{
    Window.Close();
}
