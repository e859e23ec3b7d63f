/*
 * Orders tasks by their number; a null task sorts before the others.
 */
namespace Game;

public sealed class PlayerTaskComparer : IComparer<PlayerTask>
{
    public int Compare(PlayerTask? x, PlayerTask? y) => Nullable.Compare(x?.Number, y?.Number);
}
