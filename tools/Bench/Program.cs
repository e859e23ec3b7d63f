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
    if (Discovery.All<IMode>().FirstOrDefault(mode => "--" + mode.Name == args[0]) is { } mode)
        return mode.Run(new(args[1..]));
    Console.WriteLine(
        "./bench prints all figures but the slow ones, ./bench --only NAME... some of them: "
            + string.Join(
                ", ",
                Discovery.All<IFigures>().Select(one => one.TakesLong ? one.Name + " (slow)" : one.Name)
            )
            + ".\nIt also knows:"
    );
    foreach (var one in Discovery.All<IMode>())
        Console.WriteLine($"  --{one.Name} {one.Help}");
    return args is ["--help"] ? 0 : 1;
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
