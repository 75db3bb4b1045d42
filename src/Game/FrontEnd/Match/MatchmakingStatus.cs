/*
 * Ranks the matchmaking stages; Matchmaking compares them with < and >=, so order matters.
 */
namespace Heist;

public enum MatchmakingStatus
{
    Inactive,
    CancellingMatch,
    PrepareMatch,
    InitiatingMatch,
    WaitingForMatch,
    GoingOffline,
    Joining,
    WaitingForJoin,
    WaitingForPlayers,
    Ready,
}
