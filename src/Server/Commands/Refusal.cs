using Heist;

namespace Server;

/// <summary>Thrown by a command that will not do what was asked. All that it has changed is undone.</summary>
/// <param name="code">One of <see cref="Errors"/>, or another that the client has a text for.</param>
/// <param name="member">The member of the result that carries the code, for callers that look there and not at the reply's error.</param>
public sealed class Refusal([TextKey(FE.TextHelper.Errors)] string code, string? member = null) : Exception(code)
{
    public string Code { get; } = code;

    public string? Member { get; } = member;

    /// <summary>Goes back with the code, for whoever writes a client.</summary>
    public JsonObject Details { get; private init; } = [];

    /// <summary>A parameter is missing, out of range or of another kind.</summary>
    public static Refusal OfParameter(string name, ParameterKind expected) =>
        new(Errors.Param)
        {
            Details = new JsonObject { ["parameter"] = name, ["expected"] = expected.ToString() },
        };
}
