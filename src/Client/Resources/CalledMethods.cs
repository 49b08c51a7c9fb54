using System.Reflection;
using System.Reflection.Emit;

namespace Quellmark.Client.Resources;

/// <summary>Reads in compiled code which methods it calls.</summary>
internal static class CalledMethods
{
    private const int LongCode = 0xFE;

    private static readonly Dictionary<int, OpCode> codes = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value & 0xFFFF);

    /// <summary>As they are written there: a virtual one may be overridden, and a generic one has its types.</summary>
    public static IEnumerable<MethodBase> Of(MethodBase caller)
    {
        if (caller.GetMethodBody()?.GetILAsByteArray() is not { } bytes)
            yield break;

        var ofType = caller.DeclaringType?.GetGenericArguments();
        var ofMethod = caller.IsGenericMethod ? caller.GetGenericArguments() : null;

        for (int at = 0; at < bytes.Length;)
        {
            var code = codes[bytes[at] == LongCode ? LongCode << 8 | bytes[at + 1] : bytes[at]];
            at += code.Size;

            // Whoever asks for a field may be the first who needs its type.
            if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField
                && caller.Module.ResolveMember(BitConverter.ToInt32(bytes, at), ofType, ofMethod) is { } member
                && (member as MethodBase ?? member.DeclaringType?.TypeInitializer) is { } called)
                yield return called;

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
    }
}
