namespace Server;

/// <summary>The rank whose bots play. Every rank between is a strength too.</summary>
public enum BotStrength
{
    Easy = 2,
    Normal = 10,
    Hard = 20,
}
