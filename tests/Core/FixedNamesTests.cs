using System.Reflection;
using Game;
using Xunit;

namespace Tests.Core;

public sealed class FixedNamesTests
{
    private const BindingFlags Own =
        BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Instance
        | BindingFlags.Static
        | BindingFlags.DeclaredOnly;

    /// <summary>
    /// fixed-names.txt lists what belongs to the design, also where nothing uses it yet: a type a line, and its members.
    /// </summary>
    [Fact]
    public void WhatBelongsToTheDesignKeepsItsName()
    {
        string path = Path.Combine(AppContext.BaseDirectory, "Core", "fixed-names.txt");
        string[] lost = [.. File.ReadLines(path).Where(line => line is not ("" or ['#', ..])).SelectMany(Lost)];
        Assert.True(lost.Length == 0, "renamed or deleted: " + string.Join(", ", lost));
    }

    private static IEnumerable<string> Lost(string line)
    {
        string[] words = line.Split([' ', ':'], StringSplitOptions.RemoveEmptyEntries);
        return typeof(CompositionRoot).Assembly.GetType(words[0]) is { } type
            ? words[1..].Where(member => !Has(type, member)).Select(member => $"{words[0]}.{member}")
            : [words[0]];
    }

    /// <summary>A member may move up to a base class or interface.</summary>
    private static bool Has(Type type, string member) =>
        type.GetMember(member, Own) is not []
        || type.BaseType is { } below && Has(below, member)
        || type.GetInterfaces().Any(one => one.GetMember(member, Own) is not []);
}
