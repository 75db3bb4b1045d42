/*
 * Keeps the standard, special and daily challenges in a list each, replaced whole by its own load
 * method. The finders search their list for an exact id and give null if none matches, as they do
 * before loading, when the lists are empty.
 */
namespace Heist;

public static partial class Constants
{
    public static List<StaticChallenge> Challenges { get; private set; } = [];
    public static List<SpecialChallenge> SpecialChallenges { get; private set; } = [];
    public static List<DailyChallenge> DailyChallenges { get; private set; } = [];

    public static void LoadChallenges() => Challenges = LoadList<StaticChallenge>("challenge_standard");

    public static void LoadSpecialChallenges() => SpecialChallenges = LoadList<SpecialChallenge>("challenge_special");

    public static void LoadDailyChallenges() => DailyChallenges = LoadList<DailyChallenge>("challenge_daily");

    public static SpecialChallenge? FindSpecialChallenge(string id) => SpecialChallenges.Find(challenge => challenge.id == id);

    public static DailyChallenge? FindDailyChallenge(string id) => DailyChallenges.Find(challenge => challenge.id == id);
}
