namespace Heist;

// OWED(core): real members of the same names win over these; the file goes when they are all there.
internal static class OwedToCore
{
    extension(PlayerProfile profile)
    {
        public Dictionary<int, SeasonMessage>? SeasonMessages => null;
        public Queue<SeasonMessage> SeasonMessagesQueue => [];

        public void DeleteMessage(SeasonMessage message, Action? callback) { }
    }
}
