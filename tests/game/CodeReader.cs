/*
 * Walks the raw instructions of each method and constructor that a type itself declares and yields
 * the members their tokens name. The walk must step over each operand by its exact size, or the
 * next byte would be misread as an instruction.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Tuppets.Tests;

/// <summary>Reads compiled code, for rules about who uses what.</summary>
public static class CodeReader
{
    private const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Keyed by signed value: two-byte codes start with 0xFE and so are negative, which the cast to
    /// short matches.
    /// </summary>
    private static readonly Dictionary<short, OpCode> _codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>Every method and field that the code of a type names.</summary>
    public static IEnumerable<MemberInfo> MembersUsedBy(Type type) =>
        type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)).SelectMany(MembersUsedBy);

    private static IEnumerable<MemberInfo> MembersUsedBy(MethodBase method)
    {
        // Abstract methods have no body and yield nothing.
        var bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < bytes.Length;)
        {
            var code = _codes[bytes[at] == 0xFE ? (short)(0xFE00 | bytes[at + 1]) : bytes[at]];
            at += code.Size;
            if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField)
            {
                // Inside generic code a token may depend on type parameters and cannot be resolved
                // without the arguments.
                var types = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
                yield return method.Module.ResolveMember(BitConverter.ToInt32(bytes, at), types, method.IsGenericMethod ? method.GetGenericArguments() : null)!;
            }
            // A switch holds a count and 4 bytes per target: 3 targets take 16.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(bytes, at)),
                _ => 4,
            };
        }
    }
}
