using System.Reflection;

namespace Tests.World;

/// <summary>Answers to any interface: what a test tells it to, else nothing, and writes down what it is asked to keep.</summary>
public class StandIn : DispatchProxy
{
    private readonly Dictionary<string, Func<object?[], object?>> _answers = [];

    public static T For<T>(params (string Member, Func<object?[], object?> Answer)[] answers) where T : class
    {
        var made = Create<T, StandIn>();
        foreach (var (member, answer) in answers) ((StandIn)(object)made)._answers[member] = answer;
        return made;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        string name = targetMethod!.Name.Replace("get_", "", StringComparison.Ordinal);
        if (_answers.TryGetValue(name, out var answer)) return answer(args ?? []);
        var type = targetMethod.ReturnType;
        return type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null;
    }
}
