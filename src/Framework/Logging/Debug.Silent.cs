/*
 * Gives Log, Logf and the sample markers empty bodies behind a conditional symbol. Since arguments
 * go with the call, a side effect such as the increment in Log(count++) does not happen.
 */
using System.Diagnostics;

namespace Vq8;

// These write nothing. No build defines the symbol, so the compiler drops the calls with their arguments.
public static partial class Debug
{
    /// <summary>
    /// The symbol is tested where a call is compiled, so defining it in a calling project would
    /// bring back only the evaluation of the arguments.
    /// </summary>
    private const string NEVER = "VQ8_NEVER";

    /// <summary>
    /// The attribute is allowed only on methods that return void.
    /// </summary>
    [Conditional(NEVER)]
    public static void Log(object? msg, Mortal? context = null) { }

    [Conditional(NEVER)]
    public static void Log(LogMode mode, object? msg, Mortal? context = null) { }

    [Conditional(NEVER)]
    public static void Log(Component component, object? msg) { }

    [Conditional(NEVER)]
    public static void Log(Component component, LogMode mode, object? msg) { }

    [Conditional(NEVER)]
    public static void Logf(string fmt, params object?[] args) { }

    [Conditional(NEVER)]
    public static void Logf(LogMode mode, string fmt, params object?[] args) { }

    [Conditional(NEVER)]
    public static void Logf(Mortal? context, string fmt, params object?[] args) { }

    [Conditional(NEVER)]
    public static void Logf(Mortal? context, LogMode mode, string fmt, params object?[] args) { }

    [Conditional(NEVER)]
    public static void BeginSample(string name, Mortal? target = null) { }

    [Conditional(NEVER)]
    public static void EndSample() { }
}
