namespace Bench;

/// <summary>
/// Something that ./bench measures. A class of this kind is found by itself; it gives one or more lines.
/// </summary>
public interface IFigures
{
    /// <summary>What ./bench --only calls it.</summary>
    string Name { get; }

    /// <summary>Many minutes: it is measured only when it is named.</summary>
    bool TakesLong => false;
    IEnumerable<(string Name, double Value)> Measure();
}

/// <summary>
/// Another thing that ./bench can do: --name and words of its own. A class of this kind is found by itself.
/// </summary>
public interface IMode
{
    string Name { get; }

    /// <summary>The words that it takes, and what it does.</summary>
    string Help { get; }

    /// <summary>0 when all is well.</summary>
    int Run(Arguments words);
}
