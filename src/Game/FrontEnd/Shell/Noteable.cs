namespace FE;

/// <summary>The events with which a round hands over to the front end.</summary>
public enum Noteable
{
    None = 0,
    PlayedThiefRound = 20,
    PlayedSniperRound = 21,
    RoundNetworkError = 47,
}
