namespace Server;

/// <summary>
/// The knowledge that a request was carried out, and how it ended. It holds no sections: a repeated request gets them as they are by then.
/// </summary>
/// <param name="Session">The digest of the session's id.</param>
/// <param name="NewPlayer">The id of the player whom the request made.</param>
internal sealed record Receipt(string Session, int Index, string Hash, long Time, string? Error, JsonObject Result, string? NewPlayer);
