namespace Heist;

public static partial class Constants
{
    public static List<StaticChallenge> Challenges { get; private set; } = [];
    public static List<SpecialChallenge> SpecialChallenges { get; private set; } = [];
    public static List<DailyChallenge> DailyChallenges { get; private set; } = [];

    public static void LoadChallenges() => Challenges = LoadList<StaticChallenge>("challenge_standard");

    public static void LoadSpecialChallenges() => SpecialChallenges = LoadList<SpecialChallenge>("challenge_special");

    public static void LoadDailyChallenges() => DailyChallenges = LoadList<DailyChallenge>("challenge_daily");

    /// <summary>The challenge whose reward waits in the inbox, else the one the player is working on; none past the last.</summary>
    public static StaticChallenge? FindActiveChallenge(out StaticChallenge? active, out bool completed)
    {
        PlayerProfile player = PlayerProfile.instance;
        bool waiting = player.ChallengeMessages is { Count: > 0 };
        int index = player.StandardChallengesIndex;
        if (waiting && !Cells.TryInt(ChallengeBase.FindActiveChallenge(player.ChallengeMessages!)?.Text, out index))
            index = -1;

        active = Challenges.ElementAtOrDefault(index);
        completed = waiting && active != null;
        return active;
    }

    public static SpecialChallenge? FindSpecialChallenge(string id) => SpecialChallenges.Find(challenge => challenge.id == id);

    public static DailyChallenge? FindDailyChallenge(string id) => DailyChallenges.Find(challenge => challenge.id == id);
}
