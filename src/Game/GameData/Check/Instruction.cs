using System.Reflection;
using System.Reflection.Emit;

namespace Heist;

/// <summary>One step of a compiled method, with the text, number, field or method that it names.</summary>
internal readonly record struct Instruction(OpCode Code, object? Operand)
{
    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    /// <summary>Which argument it loads, of the first four.</summary>
    public int? Argument => Code.Value - OpCodes.Ldarg_0.Value is >= 0 and < 4 and int index ? index : null;

    /// <summary>Which number it loads, up to eight.</summary>
    public int? Number => Code.Value - OpCodes.Ldc_I4_0.Value is >= 0 and <= 8 and int number ? number : null;

    public static List<Instruction> Of(MethodBase method)
    {
        List<Instruction> steps = [];
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        Type[]? ofType = method.DeclaringType?.GetGenericArguments();
        Type[]? ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < body.Length; )
        {
            OpCode code = Codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            object? operand = code.OperandType switch
            {
                OperandType.InlineString => method.Module.ResolveString(BitConverter.ToInt32(body, at)),
                OperandType.InlineField or OperandType.InlineMethod => method.Module.ResolveMember(
                    BitConverter.ToInt32(body, at),
                    ofType,
                    ofMethod
                ),
                _ => null,
            };
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
            steps.Add(new Instruction(code, operand));
        }
        return steps;
    }
}
