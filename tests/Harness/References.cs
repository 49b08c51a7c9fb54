/*
 * Collects the types that a type depends on, by reflection over its declaration and the IL of its
 * methods. Of gathers base, interfaces, signatures and the members that NamedIn reads out of each
 * body, then PartsOf splits arrays and generics. Bodies of nested types are read only when Of is
 * asked about those.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Quellmark.Harness;

/// <summary>Whom a type knows, by its compiled code: no way of writing hides a name there, and only constants leave no trace.</summary>
public static class References
{
    private const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> steps =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(step => step.Value);

    public static IEnumerable<Type> Of(Type type)
    {
        var methods = type.GetMembers(Own).OfType<MethodBase>().ToList();

        IEnumerable<Type?> all =
        [
            type.BaseType,
            .. type.GetInterfaces(),
            .. type.GetFields(Own).Select(field => field.FieldType),
            .. methods.Select(method => (method as MethodInfo)?.ReturnType),
            .. methods.SelectMany(method => method.GetParameters()).Select(parameter => parameter.ParameterType),
            .. methods.SelectMany(NamedIn).Select(member => member as Type ?? member.DeclaringType),
        ];

        // OfType drops the nulls, such as the return type of a constructor or the base of an
        // interface.
        return all.OfType<Type>().SelectMany(PartsOf).Distinct();
    }

    /// <summary>
    /// Dictionary&lt;string, Foo[]&gt; gives string, Foo and the constructed dictionary itself; an
    /// array gives only its element.
    /// </summary>
    private static IEnumerable<Type> PartsOf(Type type) =>
        type.GetElementType() is { } element ? PartsOf(element) : type.GetGenericArguments().SelectMany(PartsOf).Append(type);

    private static IEnumerable<MemberInfo> NamedIn(MethodBase method)
    {
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Tokens in generic code need these arguments to resolve; a constructor would throw if
        // asked for its own.
        var (ofType, ofMethod) = (method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : []);

        for (int at = 0; at < code.Length;)
        {
            // 0xFE opens a two-byte opcode: FE 01 is looked up as 0xFE01, cast to the short that
            // keys the table.
            var step = steps[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += step.Size;

            if (step.OperandType is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;

            // Each operand must be skipped exactly, or its bytes would be read as opcodes. A
            // switch holds a count and that many targets: three take 16 bytes.
            at += step.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
