namespace Heist;

/// <summary>The line-up of one match.</summary>
public struct MatchResponse
{
    public string matchID,
        levelName,
        log;
    public MatchPersona[] personas;
    public bool valid,
        again;
    public int seed;
}
