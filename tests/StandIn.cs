using System.Reflection;
using Game;

namespace Tests;

/// <summary>Answers to any interface: what a test tells it to, else nothing. It must be a member of that interface.</summary>
public class StandIn : DispatchProxy
{
    private readonly Dictionary<string, Func<object?[], object?>> _answers = [];

    public static T For<T>(params (string Member, Func<object?[], object?> Answer)[] answers)
        where T : class
    {
        var members = typeof(T).GetInterfaces().Append(typeof(T)).SelectMany(one => one.GetMethods()).Select(NameOf);
        if (answers.Select(one => one.Member).Except(members).FirstOrDefault() is { } unknown)
            throw new MissingMemberException(typeof(T).Name, unknown);

        var made = Create<T, StandIn>();
        foreach (var (member, answer) in answers)
            ((StandIn)(object)made)._answers[member] = answer;
        return made;
    }

    /// <summary>Puts a scripted neighbour in the place of the real one.</summary>
    public static void Replace<T>(object controller, params (string Member, Func<object?[], object?> Answer)[] answers)
        where T : class =>
        controller
            .GetType()
            .GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Single(field => field.FieldType == typeof(T))
            .SetValue(controller, For<T>(answers));

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (_answers.TryGetValue(NameOf(targetMethod!), out var answer))
            return answer(args ?? []);
        var type = targetMethod!.ReturnType;
        return type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null;
    }

    private static string NameOf(MethodInfo method) => method.Name.Replace("get_", "", StringComparison.Ordinal);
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

/// <summary>The real controllers, with a test's own neighbours in the place of some.</summary>
internal sealed class Among(IGetController others, params object[] neighbours) : IGetController
{
    public T? GetController<T>()
        where T : class => neighbours.OfType<T>().FirstOrDefault() ?? others.GetController<T>();

    public T[] GetControllers<T>()
        where T : class => others.GetControllers<T>();
}
