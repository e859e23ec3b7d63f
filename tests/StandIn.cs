using System.Reflection;
using Game;

namespace Tests;

/// <summary>Answers to any interface: what a test tells it to, else nothing.</summary>
public class StandIn : DispatchProxy
{
    private readonly Dictionary<string, Func<object?[], object?>> _answers = [];

    public static T For<T>(params (string Member, Func<object?[], object?> Answer)[] answers)
        where T : class
    {
        var made = Create<T, StandIn>();
        foreach (var (member, answer) in answers)
            ((StandIn)(object)made)._answers[member] = answer;
        return made;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        string name = targetMethod!.Name.Replace("get_", "", StringComparison.Ordinal);
        if (_answers.TryGetValue(name, out var answer))
            return answer(args ?? []);
        var type = targetMethod.ReturnType;
        return type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null;
    }
}

/// <summary>A registry in which a controller finds only the neighbours that a test gives it; all others answer with nothing.</summary>
internal sealed class Nobody(params object[] neighbours) : IGetController
{
    public T? GetController<T>()
        where T : class => neighbours.OfType<T>().FirstOrDefault();

    public T Require<T>()
        where T : class => GetController<T>() ?? StandIn.For<T>();

    public T[] GetControllers<T>()
        where T : class => [.. neighbours.OfType<T>()];
}
