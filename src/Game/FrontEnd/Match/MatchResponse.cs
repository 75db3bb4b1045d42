namespace Heist;

/// <summary>The line-up of one match. The default value is the empty response.</summary>
public struct MatchResponse
{
    /// <summary>Also the name of the room.</summary>
    public string matchID;

    /// <summary>Known once the room is locked.</summary>
    public string? levelName;
    public string? log;
    public MatchPersona[] personas;

    /// <summary>A line-up was decoded.</summary>
    public bool valid;

    /// <summary>The server asks for a new attempt.</summary>
    public bool again;
    public int seed;
}
