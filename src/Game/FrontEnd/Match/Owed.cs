namespace Heist;

// OWED(match): real members of the same names win over these; the file goes when they are all there.
internal static class Owed
{
    private static readonly OwedParty NoParty = new();

    extension(PlayerProfile profile)
    {
        public static Constants.MapInfo? customMap => null;
        public string? publicID => Dataset.userUniqueId;
        public string? nick => "You";
        public bool VIP => false;
        public bool VIPSuit => false;
        public bool inClan => false;
        public string? clanID => null;
        public string? clanName => null;
        public string? clanTag => null;
        public int[]? clanBadge => null;
        public int bookieBet => 0;
        public OwedParty Party => NoParty;

        public void ClearBookieEscrow() { }
    }

    extension(MetaAnalytics)
    {
        public static void HandleServerAssert(List<ParseNode> nodes) { }

        public static void OnLevelBeginLoad(MatchResponse match, float matchmakingTimer, float connectionTimer) { }

        public static void OnWaitPlayersTimeout(MatchResponse match, float timeout, int expected, int present) { }
    }
}

internal sealed class OwedParty
{
    public Dictionary<string, Dictionary<string, string>> Members = [];
    public RoomRegion RegionCode = RoomRegion.Europe;
    public bool inParty => false;
    public Action<string, Dictionary<string, string>>? OnMemberJoined { get; set; }
    public Action<string>? OnMemberLeft { get; set; }
}
