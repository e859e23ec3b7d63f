using System.Linq.Expressions;
using Engine;

namespace Game;

/// <summary>
/// Writes the members of one kind of record. Reflection makes an object of each number that it reads, so a kind that is
/// written often gets code of its own.
/// </summary>
internal sealed class MemberWriter(RecordShape shape)
{
    private const int Often = 200; // records: the code takes some milliseconds to make, and a start hasn't got them
    private static readonly ParameterExpression Writer = Expression.Parameter(typeof(NrbfWriter));
    private Action<object, NrbfWriter>? _code;
    private int _written;

    public void Write(object record, NrbfWriter writer)
    {
        if (++_written == Often && Array.TrueForAll(shape.Members, static member => member.Field is not null))
            MakeCode();
        if (_code is { } write)
        {
            write(record, writer);
            return;
        }
        foreach (var member in shape.Members)
            writer.PutValue(member.Read(record), member.Shape);
    }

    private void MakeCode()
    {
        if (Device.Current.Workers)
            Task.Run(() => _code = Code());
        else
            _code = Code();
    }

    private Action<object, NrbfWriter> Code()
    {
        var record = Expression.Parameter(typeof(object));
        var members = PutMembers(Expression.Convert(record, shape.Type), shape);
        return Expression.Lambda<Action<object, NrbfWriter>>(members, record, Writer).Compile();
    }

    private static BlockExpression PutMembers(Expression record, RecordShape shape) =>
        Expression.Block(shape.Members.Select(member => Put(Expression.Field(record, member.Field!), member.Shape)));

    private static Expression Put(Expression value, RecordShape shape)
    {
        if (shape.Code != 0)
            return Expression.Call(Writer, nameof(NrbfWriter.PutNumber), [shape.Type], value);
        var known = Expression.Constant(shape);
        if (!shape.Type.IsValueType)
            return Expression.Call(Writer, nameof(NrbfWriter.PutValue), null, value, known);
        return Expression.Block(
            Expression.Call(Writer, nameof(NrbfWriter.PutInnerHead), null, known),
            PutMembers(value, shape)
        );
    }
}
