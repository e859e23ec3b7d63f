/*
 * Picks elements evenly or by weight and shuffles lists in place, with Dice as the source of
 * chance. The picks first copy their input through Filled, which rejects an empty one, and
 * weighted picks then leave the choice to Draw.
 */
using Engine;

namespace Game;

/// <summary>The random choices of the game's rules. Weights are relative.</summary>
public static class LinqExtensions
{
    public static T RandomElement<T>(this IEnumerable<T> collection)
    {
        var all = Filled(collection);
        return all.Length == 1 ? all[0] : all[Dice.Int(0, all.Length)];
    }

    public static T RandomElement<T>(this IEnumerable<T> collection, IEnumerable<float> probabilities)
    {
        var all = Filled(collection);
        // A single element is returned before the weights are read, so their count is not checked
        // in that case.
        if (all.Length == 1)
            return all[0];
        var weights = probabilities.ToArray();
        if (weights.Length != all.Length)
            throw new ArgumentException("The number of elements in the collection and probabilities must be the same.");
        // When Draw finds no index the result is the type's default, which is null for a class.
        return Draw(weights) is >= 0 and var at ? all[at] : default!;
    }

    /// <summary>Anything but the current one, if there is anything else.</summary>
    public static T RandomElement<T>(this IEnumerable<T> collection, T currentValue)
    {
        var all = Filled(collection);
        return all.Length == 1
            ? all[0]
            : all.Where(one => !EqualityComparer<T>.Default.Equals(one, currentValue)).RandomElement();
    }

    public static int RandomIndexFromProbabilities(this IEnumerable<float> probabilities)
    {
        var weights = Filled(probabilities);
        // Turns Draw's -1 into 0, so the result is a valid index.
        return weights.Length == 1 ? 0 : Math.Max(Draw(weights), 0);
    }

    public static IList<T> Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count; n > 1; )
        {
            // The bound is the old n, then n drops to the last open place. With three elements, k
            // is drawn from 0 to 2 and swapped with index 2.
            int k = Dice.Int(0, n--);
            (list[n], list[k]) = (list[k], list[n]);
        }
        return list;
    }

    /// <summary>-1 when rounding leaves a rest beyond the last weight.</summary>
    private static int Draw(float[] weights)
    {
        float rest = Dice.Float() * weights.Sum();
        // The predicate lowers rest as it goes. For weights 1 and 3 and a roll of 0.5, rest starts
        // at 2, falls to 1, then to -2, which picks index 1.
        return Array.FindIndex(weights, weight => (rest -= weight) <= 0);
    }

#pragma warning disable CA2201 // callers know this failure by its type
    private static T[] Filled<T>(IEnumerable<T> collection) =>
        collection.ToArray() is { Length: > 0 } all
            ? all
            : throw new IndexOutOfRangeException("Cannot take random element from empty sequence");
#pragma warning restore CA2201
}
