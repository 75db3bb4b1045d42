namespace Heist;

// OWED(economy): real members of the same names win over these; the file goes when they are there.
internal static class Owed
{
    extension(PlayerProfile profile)
    {
        public int bookieBet => 0;
        public bool NoMoreAds => profile.HavePlayerTag("no_more_ads");

        public void ClearBookieEscrow() { }
    }
}
