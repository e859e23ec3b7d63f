using Game;

namespace Bench;

/// <summary>Steps of --hand that give at once what would have to be played for. A class of this kind is found by itself.</summary>
internal interface IShortcuts
{
    string Help { get; }

    /// <summary>False: it knows no such step.</summary>
    bool Take(IGetController controllers, string what, string value);
}
