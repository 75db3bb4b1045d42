namespace Heist;

// OWED(profile, economy, store): real members of the same name take the place of these. Delete each when it has come.
internal static class OwedToServices
{
    extension(PlayerProfile profile)
    {
        public Dictionary<string, string>? abTests => null;
        public int customers => 0;
        public bool clanPrivate => false;
        public string clanRegion => "";
        public bool vantorGoalStarted => false;
        public long currentVantorGoalValue => 0;
        public string vantorStatToWatch => "";
        public string vantorUserId => "";
        public Constants.VantorGoalsDef? getCurrentVantorGoal => null;
        public bool vantorCanClaimReward => false;
        public List<object>? IAPHistoryEntries => null;

        public int vantorTotalGoalAmount() => 0;
    }

    extension(PlayerProfile.LootSafeSlot slot)
    {
        public Constants.LootSafeDef? lootSafeDef => null;
        public int openingCost => 0;
    }
}
