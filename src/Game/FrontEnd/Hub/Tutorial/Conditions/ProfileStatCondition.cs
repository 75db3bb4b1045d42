/*
 * Reads one number from the player's profile or the game's globals and compares it with a
 * configured value. Read picks the number by stat, and IsMet checks the sign of the comparison
 * against comp. The profile must exist when the condition is tested.
 */
namespace Tutorial;

/// <summary>A number of the player's compares so with a value.</summary>
public sealed class ProfileStatCondition : TutorialCondition
{
    public Stat stat;
    public Comparator comp;
    public long value;

    public enum Stat
    {
        Level,
        XP,
        Rank,
        Customers,
        Cash,
        Gold,
        ContainedThieves,
        BronzeKeys,
        SilverKeys,
        GoldKeys,
        InboxMessages,
        ChallengeComplete,
        ProgressComplete,
        ProgressState,
        SeasonMessages,
        PlayButtonMode,
    }

    public enum Comparator
    {
        EqualTo,
        LessThan,
        GreaterThan,
        LessThanOrEqualTo,
        GreaterThanOrEqualTo,
    }

    /// <summary>
    /// CompareTo gives the sign of number against value: level 5 against 3 is positive, so
    /// GreaterThan and GreaterThanOrEqualTo hold. An undefined comparator matches no pattern and is
    /// not met.
    /// </summary>
    public override bool IsMet =>
        (comp, Read(PlayerProfile.instance!).CompareTo(value))
            is
                (Comparator.EqualTo, 0)
                or
                (Comparator.LessThan, < 0)
                or
                (Comparator.GreaterThan, > 0)
                or
                (Comparator.LessThanOrEqualTo, <= 0)
                or
                (Comparator.GreaterThanOrEqualTo, >= 0);

    /// <summary>
    /// Two stats are yes-or-no answers turned into numbers. ChallengeComplete returns value itself
    /// when a challenge message carries that number, so it is meant for EqualTo, and -1 otherwise.
    /// ProgressComplete gives 1 when solo progress is inactive and -1 while it is active.
    /// </summary>
    private long Read(PlayerProfile profile) =>
        stat switch
        {
            Stat.Level => profile.Level,
            Stat.XP => profile.xp,
            Stat.Rank => profile.DisplayRank,
            Stat.Customers => profile.customers,
            Stat.Cash => profile.cash,
            Stat.Gold => profile.gold,
            Stat.ContainedThieves => profile.stats.GetStat("thievesContained"),
            Stat.InboxMessages => profile.InboxMessages.Count,
            Stat.ChallengeComplete => profile.ChallengeMessages.Values.Any(IsAboutValue) ? value : -1,
            Stat.ProgressComplete => profile.soloProgressActive ? -1 : 1,
            Stat.ProgressState => profile.soloProgressState,
            Stat.SeasonMessages => profile.SeasonMessagesQueue.Count,
            Stat.PlayButtonMode => Constants.GameGlobals.playButtonMode,
            _ => 0,
        };

    /// <summary>
    /// An ID that is not a number simply does not match.
    /// </summary>
    private bool IsAboutValue(ChallengeMessage message) => long.TryParse(message.ChallengeID, out long number) && number == value;
}
