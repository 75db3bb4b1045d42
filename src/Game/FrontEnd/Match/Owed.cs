namespace Heist;

// OWED(match): real members of the same names win over these; the file goes when they are all there.
internal static class Owed
{
    extension(PlayerProfile profile)
    {
        public static Constants.MapInfo? customMap => null;
        public string? publicID => Dataset.userUniqueId;
        public string? nick => "You";
        public bool VIP => false;
        public bool VIPSuit => false;
        public int bookieBet => 0;

        public void ClearBookieEscrow() { }
    }

    extension(MetaAnalytics)
    {
        public static void HandleServerAssert(List<ParseNode> nodes) { }

        public static void OnLevelBeginLoad(MatchResponse match, float matchmakingTimer, float connectionTimer) { }

        public static void OnWaitPlayersTimeout(MatchResponse match, float timeout, int expected, int present) { }
    }
}
