namespace Server.Engagement;

public sealed record WebAnswer(int Status, string ContentType, byte[] Body)
{
    /// <summary>For every answer. A page runs no script, sits in no frame, and keeps its address, which may be a prize's, to itself.</summary>
    public static readonly (string Name, string Value)[] Headers =
    [
        (
            "Content-Security-Policy",
            "default-src 'none'; img-src 'self'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'"
        ),
        ("Referrer-Policy", "no-referrer"),
        ("X-Content-Type-Options", "nosniff"),
    ];

    public static WebAnswer Empty(int status) => new(status, "text/plain", []);

    public static WebAnswer Text(int status, string mediaType, string text) =>
        new(status, mediaType + "; charset=utf-8", Encoding.UTF8.GetBytes(text));
}
