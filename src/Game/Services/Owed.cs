namespace Heist;

// OWED(profile, store): real members of the same name take the place of these. Delete each when it has come.
internal static class OwedToServices
{
    extension(PlayerProfile profile)
    {
        public Dictionary<string, string>? abTests => null;
        public int customers => 0;
        public bool clanPrivate => false;
        public string clanRegion => "";
    }
}
