namespace Server;

/// <summary>
/// The knowledge that a request was carried out, and how it ended. It holds no sections: a repeated request gets them as they are by then.
/// </summary>
/// <param name="NewPlayer">The id of the player whose token the reply handed out.</param>
internal sealed record Receipt(int Index, string Hash, string? Error, JsonObject Result, string? NewPlayer);
