/*
 * Turns the compiled body of a method into a sequence of steps that can be searched for the texts,
 * numbers and members they use. Of walks through the bytes, looks up each opcode, measures its
 * operand and then decodes it. The lengths must be right for every kind of operand, since one
 * wrong step would make all later bytes be read out of place.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Heist;

/// <summary>One step of a compiled method.</summary>
/// <param name="Kind">The beginning of its name, as in "ldloc" or "call".</param>
/// <param name="Operand">The text, number, field or method that it names, or the places that it may jump to.</param>
internal sealed record Instruction(int At, string Kind, OpCode Code, object? Operand)
{
    /// <summary>
    /// Opcodes of two bytes have negative keys, as their value is a signed short: 0xFE01 is -511.
    /// </summary>
    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    /// <summary>
    /// Runs lazily, and gives nothing for a method without a body, such as an abstract one.
    /// </summary>
    public static IEnumerable<Instruction> Of(MethodBase method)
    {
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Tokens inside generic code resolve only with these arguments. Constructors are not
        // generic methods and would throw if asked for theirs.
        Type[]? ofType = method.DeclaringType?.GetGenericArguments();
        Type[]? ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < body.Length; )
        {
            int start = at;
            OpCode code = Codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            string[] name = code.Name!.Split('.');
            at += code.Size;
            int operand = at;
            // A switch stores its number of ways and then 4 bytes for each, so 3 ways take 16
            // bytes. Afterwards "at" is the start of the next step, from which jumps are measured:
            // a short jump at 10 with offset 5 leads to 12 + 5 = 17.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
            // Numbers built into the name become the operand: "ldloc.2" gives "ldloc" and 2.
            yield return new Instruction(
                start,
                name[0],
                code,
                code.OperandType switch
                {
                    OperandType.InlineNone => int.TryParse(name[^1], out int number) ? number : null,
                    OperandType.ShortInlineI => (int)(sbyte)body[operand],
                    OperandType.ShortInlineVar => (int)body[operand],
                    OperandType.InlineI => BitConverter.ToInt32(body, operand),
                    OperandType.InlineVar => (int)BitConverter.ToUInt16(body, operand),
                    OperandType.ShortInlineBrTarget => new[] { at + (sbyte)body[operand] },
                    OperandType.InlineBrTarget => new[] { at + BitConverter.ToInt32(body, operand) },
                    OperandType.InlineSwitch => Enumerable
                        .Range(1, BitConverter.ToInt32(body, operand))
                        .Select(way => at + BitConverter.ToInt32(body, operand + 4 * way))
                        .ToArray(),
                    OperandType.InlineString => method.Module.ResolveString(BitConverter.ToInt32(body, operand)),
                    OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineType or OperandType.InlineTok =>
                        method.Module.ResolveMember(BitConverter.ToInt32(body, operand), ofType, ofMethod),
                    _ => null,
                }
            );
        }
    }
}
