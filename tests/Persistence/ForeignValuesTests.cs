using System.Collections;
using System.Reflection;
using Content;
using Engine;
using Game;
using Utilities;
using Xunit;

namespace Tests.Persistence;

/// <summary>
/// A whole saved town in which every value of a kind is one that the game never writes: it starts, and works on.
/// </summary>
public sealed class ForeignValuesTests : IDisposable
{
    private const string BelowZero = "below zero";
    private const string Huge = "huge";
    private const string NoNumber = "no number";
    private const string UnknownName = "unknown name";
    private const string UnknownKind = "unknown kind";
    private const string NoDate = "no date";

    /// <summary>They say which town it is, and which lessons are over.</summary>
    private static readonly object[] Kept =
    [
        "version",
        SavedTown.NumberKey,
        SavedTown.IsMovePendingKey,
        Lessons.SaveKey,
    ];
    private readonly Headless _game = new(() => All.AddTaught(3));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(BelowZero)]
    [InlineData(Huge)]
    [InlineData(NoNumber)]
    [InlineData(UnknownName)]
    [InlineData(UnknownKind)]
    [InlineData(NoDate)]
    public void TheTownStartsAndWorksOn(string what)
    {
        var controllers = Open();
        LivingTown.Furnish(controllers);
        _game.Run(20);
        controllers.Require<IGameSaver>().SaveAll();
        object saves = Field(controllers.Require<IDataBase>(), "_db");
        var containers = (OrderedDictionary<int, ISaveContainerControl>)Field(saves, "_containers");
        foreach (var container in containers.Values)
        {
            var values = (IDictionary)Field(container, "_saveDict");
            foreach (object key in values.Keys.Cast<object>().Except(Kept).ToArray())
                values[key] = Spoil(values[key], what);
            container.SaveThisContainer();
        }
        _game.Host.Frame(0.001);

        _game.Lines.Clear();
        _game.Restart(killed: true);
        Open();
        _game.Run(20);
        Assert.Equal("", string.Join('\n', _game.Lines.Where(line => line.Level >= LogLevel.Error).Select(Describe)));
    }

    private static string Describe(LogLine line) =>
        line.Text
        + line.Exception?.StackTrace?.Split('\n').FirstOrDefault(at => at.Contains("/src/", StringComparison.Ordinal));

    private static object Field(object owner, string name) =>
        owner.GetType().GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(owner)!;

    private IGetController Open()
    {
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        return _game.Get<CompositionRoot>().Controllers;
    }

    private static object? Spoil(object? value, string what)
    {
        switch (value)
        {
            case int:
                return what switch
                {
                    BelowZero => -5,
                    Huge => 1_000_000_000,
                    _ => value,
                };
            case float:
                return what switch
                {
                    BelowZero => -5f,
                    Huge => 1e30f,
                    NoNumber => float.NaN,
                    _ => value,
                };
            case double:
                return what switch
                {
                    BelowZero => -5.0,
                    Huge => 1e300,
                    NoNumber => double.NaN,
                    _ => value,
                };
            case string:
                return what == UnknownName ? "Atlantis" : value;
            case Enum:
                return what == UnknownKind ? Enum.ToObject(value.GetType(), 99) : value;
            case GameTimestamp moment:
                return what == NoDate ? new GameTimestamp(moment) { NetworkTime = long.MaxValue } : moment;
            case null or ValueType:
                return value;
            case IDictionary pairs:
                foreach (object key in pairs.Keys.Cast<object>().ToArray())
                    pairs[key] = Spoil(pairs[key], what);
                return value;
            case IList items:
                for (int i = 0; i < items.Count; i++)
                    items[i] = Spoil(items[i], what);
                return value;
            default:
                foreach (var field in value.GetType().GetFields())
                    field.SetValue(value, Spoil(field.GetValue(value), what));
                return value;
        }
    }
}
