/*
 * Writes the members of a record to an NrbfWriter in the order of its shape. Records go through
 * reflection until the 200th starts the making of a dynamic method, which takes over once it is
 * ready. Code builds that method, and PutMembers emits its instructions, calling itself for
 * structs that lie within the record.
 */
using System.Reflection;
using System.Reflection.Emit;
using Engine;

namespace Game;

/// <summary>
/// Writes the members of one kind of record. Reflection makes an object of each number that it reads, so a kind that is
/// written often gets code of its own.
/// </summary>
internal sealed class MemberWriter(RecordShape shape)
{
    private const int Often = 200; // records: the code takes some milliseconds to make, and a start hasn't got them
    private Action<object, NrbfWriter>? _code;
    private int _written;

    public void Write(object record, NrbfWriter writer)
    {
        // Equality makes this happen once. A member without a field keeps the whole kind on
        // reflection.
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
        // With workers, reflection goes on until _code is set; without them, the 200th record is
        // already written by the new code.
        if (Device.Current.Workers)
            Task.Run(() => _code = Code());
        else
            _code = Code();
    }

    private Action<object, NrbfWriter> Code()
    {
        // Argument 0 is the array of shapes that the delegate is bound to, 1 the record, 2 the
        // writer.
        var code = new DynamicMethod(
            shape.Name,
            null,
            [typeof(RecordShape[]), typeof(object), typeof(NrbfWriter)],
            typeof(MemberWriter),
            skipVisibility: true
        );
        var known = new List<RecordShape>();
        PutMembers(code.GetILGenerator(), shape, [], known);
        code.GetILGenerator().Emit(OpCodes.Ret);
        return code.CreateDelegate<Action<object, NrbfWriter>>(known.ToArray());
    }

    /// <summary>The way leads to a record that lies within this one.</summary>
    private void PutMembers(ILGenerator code, RecordShape of, FieldInfo[] way, List<RecordShape> known)
    {
        foreach (var member in of.Members)
        {
            bool isNumber = member.Shape.Code != 0;
            code.Emit(OpCodes.Ldarg_2);
            if (!isNumber && member.Shape.Type.IsValueType)
            {
                Know(member.Shape);
                code.Emit(OpCodes.Call, Method(nameof(NrbfWriter.PutInnerHead)));
                PutMembers(code, member.Shape, [.. way, member.Field!], known);
                continue;
            }
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(shape.Type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, shape.Type);
            // Goes by address, so no struct is copied: way [a, b] and field c read record.a.b.c.
            foreach (var field in way)
                code.Emit(OpCodes.Ldflda, field);
            code.Emit(OpCodes.Ldfld, member.Field!);
            if (!isNumber)
                Know(member.Shape);
            code.Emit(
                OpCodes.Call,
                isNumber
                    ? Method(nameof(NrbfWriter.PutNumber)).MakeGenericMethod(member.Shape.Type)
                    : Method(nameof(NrbfWriter.PutValue))
            );
        }

        void Know(RecordShape one)
        {
            // Instructions can't hold an object, so each shape is fetched from the array by its
            // place: the third has index 2. Count must be read before Add.
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldc_I4, known.Count);
            code.Emit(OpCodes.Ldelem_Ref);
            known.Add(one);
        }
    }

    /// <summary>
    /// Finds only non-public methods: one made public would give null.
    /// </summary>
    private static MethodInfo Method(string name) =>
        typeof(NrbfWriter).GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!;
}
