using Game;

namespace Bench;

/// <summary>What coins can buy.</summary>
internal enum Deal
{
    Building,
    Level,
    Growth,
    Car,
    Training,
}

/// <summary>
/// One thing on sale, of a building or else of a type of car. The wait is the minutes until it is saved for and has paid
/// back, shortened for what a task asks.
/// </summary>
internal sealed record Purchase(Deal Deal, BaseFactory? Building, CarType Car, double Price, double Wait);
