/*
 * Reads a fixed list of counts from the stats section into a dictionary when the object is built.
 * GetStat then answers from that dictionary alone; newer counts need a new object, which
 * OnSectionModified creates.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>The player's lifetime counts, by name.</summary>
    public sealed class Stats
    {
        /// <summary>
        /// A null separator splits at any white space, line breaks included, and empty pieces are
        /// dropped, so the layout of the text is free. A name must not occur twice, as ToDictionary
        /// throws on a duplicate key. A count that is not listed here is not read.
        /// </summary>
        public static readonly IReadOnlyList<string> statsToFetch = """
            played playedThief playedSniper nicknameChanges goldLifetime goldMax goldSpent goldBought cashLifetime cashMax cashSpent
            cashCareerStolen cashCareerStolenTotal customersLifetime customersMax headShots kills frozenTime poisonTime diseaseTime
            exhaustedTime bigHeadTime boogieTime tauntTime sixteenTime stunnedTime bombArmedTime mvpThief slowest fastest
            thiefRounds thiefEscapes maxCashPerHeist sniperRounds thievesContained rpgsShotDown chutesShotDown jammersShotDown
            decoysShotDown afflfrozen afflstaminaDrain afflboogie afflpoisoned affldiseased afflbigHead bombsDefused explosiveKills
            trapsTriggered barrelBr barrel_2Br barrel_3Br bushBr bush_2Br bush_3Br carBr car_2Br car_3Br boxBr box_2Br box_3Br
            blownUp frozenKill tauntKill diseaseKill poisonKill tiptoesKill boogieKill timesLogin totConsumed seasons seasonBest
            seasonCareerBest bronzeGadUsed silverGadUsed goldGadUsed winningStreakS winningStreakT losingStreakS losingStreakT
            dominanceStreak collectionsComp playGacha maskChange bagChange rifleChange modBag modRifle brnzGBuy slvrGBuy gldGBuy
            brnzGEqp slvrGEqp gldGEqp soloPlayedThief soloThiefRounds soloThiefEscapes soloCashCareerStolen soloBestCash
            soloPlayedSniper soloSniperRounds soloTotalKills soloTotalContained soloTotalHeadshots
            """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

        /// <summary>
        /// Without a section every listed count is 0, so the profile has usable stats before the
        /// record arrives.
        /// </summary>
        public Stats(DataSection? section = null) => AllStats = statsToFetch.ToDictionary(key => key, key => section?.Long(key) ?? 0);

        public Dictionary<string, long> AllStats { get; }

        /// <summary>
        /// An unknown name gives 0, just like a count that is still at zero, so a misspelt one
        /// raises no error. Names are case-sensitive: "thiefrounds" gives 0 even when "thiefRounds"
        /// is 12.
        /// </summary>
        public long GetStat(string id) => AllStats.GetValueOrDefault(id);
    }
}
