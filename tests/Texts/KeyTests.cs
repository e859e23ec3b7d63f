/*
 * Looks for text keys that have no text, from two sides. Keys() and Read() walk through the
 * compiled code and collect the string constants of methods that ask for texts, while the second
 * test rebuilds the keys that depend on table rows. In both, a key counts as missing when Localize
 * gives it back unchanged. That look-up also logs errors, so the lines are cleared before a test
 * ends.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Content;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Texts;

/// <summary>
/// Whether what code asks for has a text. A key that is only put together while the game runs is missed by the log: an
/// error line, which fails whichever test meets it.
/// </summary>
public sealed partial class KeyTests : GameTest
{
    /// <summary>
    /// Finds an instruction by its numeric value. Those of two bytes begin with 0xFE and are
    /// negative as a short: 0xFE 0x01 is stored under -511.
    /// </summary>
    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    [Fact]
    public void EveryKeyInTheCodeHasAText()
    {
        // Searches two assemblies, the one with the game's localization and the one with its
        // content.
        var missing = new[] { typeof(LocalizationController).Assembly, typeof(All).Assembly }
            .SelectMany(Keys)
            .Distinct()
            .Where(key => LocalizationController.Localize(key) == key)
            .ToArray();
        Game.Lines.Clear(); // it says the same of each
        Assert.True(missing.Length == 0, "No text for " + string.Join(", ", missing));
    }

    /// <summary>Keys that views put together from the rows of the tables.</summary>
    [Fact]
    public void EveryRowOfTheTablesHasItsTexts()
    {
        var data = GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName);
        // Collects the rows from the private fields whose type is exactly an array of T. If no
        // field fits, the result is empty and no error is raised, which is why the sizes are
        // checked further down.
        T[] Rows<T>() =>
            typeof(GameData.GameData)
                .GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
                .Where(field => field.FieldType == typeof(T[]))
                .SelectMany(field => (T[])field.GetValue(data)!)
                .ToArray();
        string[] buildings =
        [
            .. Rows<FieldData>().Select(row => row.FieldId),
            .. Rows<StationData>().Select(row => row.StationId),
            .. Rows<POIData>().Select(row => row.Id),
        ];
        int towns = Rows<PrestigeData>().Max(row => row.LocationTier);
        // The manager IDs become keys in lower case with an s at the end: "M1" would give
        // "name.m1s".
        string[] people =
        [
            .. Rows<ManufacturerManagerData>().Select(row => row.ManagerID),
            .. Rows<TransportationManagerData>().Select(row => row.ManagerID),
            .. Rows<StorageManagerData>().Select(row => row.ManagerID),
        ];
        string[] keys =
        [
            .. buildings.SelectMany(id =>
                new[] { id, id + ".descBuild", id + ".descIncome", id + ".tagIncome", "land." + id }
            ),
            .. Rows<ProductionBuildings>().Select(row => row.ID_factory),
            .. Rows<ResourceData>().Select(row => row.ResId),
            "land.WaterTower",
            "land.hangar",
            .. Enumerable.Range(1, towns + 1).Select(town => "prestige.name." + town), // the catalogue also promises the one after the last
            .. people.Select(id => "name." + id.ToLowerInvariant() + "s"),
            .. GameDataBase
                .Load<GameData.LoadGameData>(GameDataBase.LoadGameDataName)
                .PrepareContainer<HintsDataContainer>()
                .Hints.Select(hint => hint.HintID),
            .. Enumerable.Range(1, 5).Select(number => "order.banter.basic0" + number),
            .. new[] { "vip", "truck" }.SelectMany(
                who => new[] { 1, 2 },
                (who, number) => "order.banter." + who + "0" + number
            ),
        ];
        // Without these counts a table that was not found would yield no keys, and the test would
        // pass without having checked anything. They have to be changed together with the tables.
        Assert.True(buildings.Length == 9, "the tables are read");
        // The number of towns in the tables must match the number of town designs.
        Assert.Equal(TownDesign.All.Count, towns);
        Assert.True(people.Length == 12, "the tables are read");
        Assert.True(keys.Length > 100, "the tables are read");
        string[] missing = [.. keys.Where(key => LocalizationController.Localize(key) == key)];
        Game.Lines.Clear();
        Assert.True(missing.Length == 0, "No text for " + string.Join(", ", missing));
    }

    [Fact]
    public void AMissingTextIsAnError()
    {
        // Asked twice, a missing key is reported once, and an empty key is not reported at all:
        // one error line for three calls.
        LocalizationController.Localize("nobody.wrote.this");
        LocalizationController.Localize("nobody.wrote.this");
        LocalizationController.Localize("");
        Assert.Equal(
            "No text for nobody.wrote.this",
            Assert.Single(Game.Lines, line => line.Level == LogLevel.Error).Text
        );
        Game.Lines.Clear();
    }

    /// <summary>Constants of several words joined by dots, in whatever asks for texts.</summary>
    private static IEnumerable<string> Keys(Assembly code)
    {
        // DeclaredOnly keeps inherited methods out, so each is read with the type that declares
        // it.
        const BindingFlags own =
            BindingFlags.DeclaredOnly
            | BindingFlags.Instance
            | BindingFlags.Static
            | BindingFlags.Public
            | BindingFlags.NonPublic;
        foreach (var type in code.GetTypes())
        {
            // Constructors are not among the methods and have to be added; the initial values of
            // fields are set in them.
            foreach (var method in type.GetMethods(own).Cast<MethodBase>().Concat(type.GetConstructors(own)))
            {
                var (texts, asks) = Read(method);
                // The method is the unit: its constants count only if the same body also asks for
                // a text. A lambda is compiled to a method of its own and is judged by itself.
                if (asks)
                {
                    foreach (
                        string text in texts.Where(text =>
                            Dotted().IsMatch(text) && !text.EndsWith(".Manager", StringComparison.Ordinal)
                        )
                    )
                        yield return text;
                }
            }
        }
    }

    /// <summary>
    /// Steps through the instructions of one method, gathering its string constants and noting
    /// whether it calls something that takes a key.
    /// </summary>
    private static (List<string> Texts, bool Asks) Read(MethodBase method)
    {
        var texts = new List<string>();
        bool asks = false;
        // Abstract methods have no body and yield an empty array, hence no texts.
        byte[] bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // The loop has no step of its own, since instructions differ in length. At the top of each
        // round the position must be on the first byte of an instruction.
        for (int at = 0; at < bytes.Length; )
        {
            // After the prefix 0xFE the position moves on to the second byte, so the increment
            // below ends on the operand in both cases.
            var code = Codes[bytes[at] == 0xFE ? (short)(0xFE00 | bytes[++at]) : bytes[at]];
            at++;
            if (code.OperandType == OperandType.InlineString)
                texts.Add(method.Module.ResolveString(BitConverter.ToInt32(bytes, at)));
            if (code.OperandType == OperandType.InlineMethod)
            {
                // In generic code a token can refer to type parameters, so those of the type and
                // the method are handed over to resolve it.
                var called = method.Module.ResolveMethod(
                    BitConverter.ToInt32(bytes, at),
                    method.DeclaringType!.GetGenericArguments(),
                    method.IsGenericMethod ? method.GetGenericArguments() : null
                );
                // Besides Localize itself, a call to a member of Kit or of a text component counts
                // as asking. One such call is enough for the whole method.
                asks |=
                    called!.Name == nameof(LocalizationController.Localize)
                    || called.DeclaringType == typeof(Kit)
                    || typeof(TextLocalizationComponent).IsAssignableFrom(called.DeclaringType);
            }
            // Skips the operand. A wrong size would make the next round read the middle of an
            // operand as an instruction. A switch holds a count and then four bytes per target:
            // with 3 targets, 4 + 4 * 3 = 16.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(bytes, at),
                _ => 4,
            };
        }
        return (texts, asks);
    }

    /// <summary>
    /// At least two parts joined by dots, each beginning with a letter: "perk.Crit" fits, "Crit"
    /// and "1.5" do not.
    /// </summary>
    [GeneratedRegex(@"^[A-Za-z]\w*(\.[A-Za-z]\w*)+$")]
    private static partial Regex Dotted();
}
