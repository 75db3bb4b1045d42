/*
 * Recognises the operator symbols of level scripts and works them out on two values. IsOperator
 * decides what counts as an operator; Apply then picks whole-number or floating-point arithmetic
 * by the operands.
 */
namespace Heist;

/// <summary>The operators of level scripts. They all bind alike, from left to right.</summary>
internal static class ScriptOperators
{
    public static bool IsOperator(ParseNode node) =>
        node is { token: ParseToken.Sym, value: "+" or "-" or "*" or "/" or "%" or "=" or "<=" or ">=" };

    /// <summary>
    /// Stays whole only if both sides are: 7 / 2 gives 3, but 7 / 2.0 gives 3.5. A side that is no
    /// number throws a ScriptException.
    /// </summary>
    public static ParseNode Apply(string op, ParseNode left, ParseNode right) =>
        left.value is long a && right.value is long b ? Apply(op, a, b) : Apply(op, left.AsNumber(), right.AsNumber());

    /// <summary>
    /// Dividing by 0 gives 0, and the remainder by 0 is the left side. The -1 cases avoid the
    /// exception .NET throws for the smallest long. The last arm takes any other symbol as "&gt;=",
    /// so a new operator needs its own arm in both tables.
    /// </summary>
    private static ParseNode Apply(string op, long a, long b) =>
        op switch
        {
            "+" => ScriptValue.Of(a + b),
            "-" => ScriptValue.Of(a - b),
            "*" => ScriptValue.Of(a * b),
            "/" => ScriptValue.Of(
                b switch
                {
                    0 => 0,
                    -1 => -a,
                    _ => a / b,
                }
            ),
            "%" => ScriptValue.Of(
                b switch
                {
                    0 => a,
                    -1 => 0,
                    _ => a % b,
                }
            ),
            "=" => ScriptValue.Of(a == b),
            "<=" => ScriptValue.Of(a <= b),
            _ => ScriptValue.Of(a >= b),
        };

    private static ParseNode Apply(string op, double a, double b) =>
        op switch
        {
            "+" => ScriptValue.Of(a + b),
            "-" => ScriptValue.Of(a - b),
            "*" => ScriptValue.Of(a * b),
            "/" => ScriptValue.Of(a / b),
            "%" => ScriptValue.Of(a % b),
            "=" => ScriptValue.Of(a == b),
            "<=" => ScriptValue.Of(a <= b),
            _ => ScriptValue.Of(a >= b),
        };
}
