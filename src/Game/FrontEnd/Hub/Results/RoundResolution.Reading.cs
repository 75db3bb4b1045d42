/*
 * Turns the server's parsed reply into a ServerResponse, which the rest of the class uses to build
 * the round's data. ProcessServerResponse reads the plain figures itself and passes nested objects
 * to the readers below. Those for rewards go through the members by key, so the order in the reply
 * does not matter, and keys they do not know are ignored. The readers for the elite table drop
 * rows that cannot be shown.
 */
namespace FE;

// The server's settlement of a round, and how it is read.
public abstract partial class RoundResolution
{
    private const int ELITE_ROWS = 5;

    /// <summary>
    /// The elite users and ranks stay null when their key is absent, which differs from an empty
    /// collection, the result of a key whose rows were all dropped. The sniper's reward is likewise
    /// null unless the reply holds an object for it.
    /// </summary>
    public static ServerResponse ProcessServerResponse(Dictionary<string, ParseNode> reply) =>
        new()
        {
            totalStolen = reply.Int("totalStolen"),
            youStole = reply.Int("youStole"),
            thiefRewards = [.. reply.ObjectsIn("thiefRewards").Select(members => ReadThiefReward(new(), members))],
            sniperRewards = reply.GetValueOrDefault("sniperRewards").List is { } sniper ? ReadSniperReward(new(), sniper) : null,
            personalCash = reply.Int("personalCash"),
            midSeasonCash = reply.Int("midSeasonCash"),
            midSeasonGold = reply.Int("midSeasonGold"),
            customerChange = reply.Int("customerChange"),
            xpChange = reply.Int("xpChange"),
            noRankLoss = IsSet(reply.GetValueOrDefault("noRankLoss")),
            adBonusAmt = reply.Int("adBonusAmt"),
            adBonusMult = (float)reply.GetValueOrDefault("adBonusMult").Number,
            mainAdBonusCash = reply.Int("mainAdBonusCash"),
            soloMatch = IsSet(reply.GetValueOrDefault("soloMatch")),
            lootSafeID = reply.Int("lootsafeid", absent: -1),
            noLootSafeReason = reply.Text("nosafereason"),
            eliteUsers = reply.ContainsKey("eliteUsers") ? ReadEliteUsers(reply.ObjectsIn("eliteUsers")) : null,
            eliteTableSize = reply.Int("eliteTableSize"),
            eliteTableOffset = reply.Int("eliteTableOffset"),
            eliteRanks = reply.ContainsKey("eliteRankings") ? ReadEliteRanks(reply.ObjectsIn("eliteRankings")) : null,
        };

    /// <summary>
    /// Accepts either form of a flag: a number other than zero, or the word "true" in any case.
    /// </summary>
    private static bool IsSet(ParseNode flag) => flag.Number != 0 || flag.Text.Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Fills the reward it is given and returns it, so that it can be used within an expression.
    /// Keys that belong to thieves alone are handled here and the others fall through to
    /// ReadBaseReward.
    /// </summary>
    private static ThiefReward ReadThiefReward(ThiefReward reward, List<ParseNode> members)
    {
        foreach ((string key, ParseNode value) in ParseNode.Members(members))
        {
            switch (key)
            {
                case "cashStolen":
                    reward.cashStolen = (int)value.Number;
                    break;
                case "cashAwarded":
                    reward.cashAwarded = (int)value.Number;
                    break;
                case "fastestThiefReward":
                    ReadGachaRewards(reward.fastestThiefRewards, value.List);
                    break;
                case "mostCashReward":
                    ReadGachaRewards(reward.mostCashRewards, value.List);
                    break;
                default:
                    ReadBaseReward(reward, key, value);
                    break;
            }
        }
        return reward;
    }

    /// <summary>
    /// The sniper's cashAwarded is not read here. OnServerResponse copies it from personalCash when
    /// the player was the sniper.
    /// </summary>
    private static SniperReward ReadSniperReward(SniperReward reward, List<ParseNode> members)
    {
        foreach ((string key, ParseNode value) in ParseNode.Members(members))
        {
            if (key == "destructionCash")
                reward.destructionCash = (int)value.Number;
            else
                ReadBaseReward(reward, key, value);
        }
        return reward;
    }

    /// <summary>
    /// Handles the keys that both roles share. There is no default case, so an unknown key leaves
    /// the reward as it was.
    /// </summary>
    private static void ReadBaseReward(BaseReward reward, string key, ParseNode value)
    {
        switch (key)
        {
            case "playerId":
                // An id that is not a string becomes empty, which ReportThiefReward then logs as a
                // mismatch if the player's own id differs.
                reward.playerId = value.value as string ?? "";
                break;
            case "index":
                reward.index = (int)value.Number;
                break;
            case "customers":
                reward.customerChange = (int)value.Number;
                break;
            case "xp" or "xpChange":
                reward.xpChange = (int)value.Number;
                break;
        }
    }

    /// <summary>
    /// Adds to the dictionary in place, and a missing list adds nothing.
    /// </summary>
    private static void ReadGachaRewards(Dictionary<Constants.Commodity, int> rewards, List<ParseNode>? members)
    {
        foreach ((string productId, ParseNode count) in ParseNode.Members(members ?? []))
        {
            // Products that the game does not know are skipped. Assigning by key means that a
            // commodity listed twice keeps its last count: 2 and then 3 gives 3, not 5.
            if (Constants.FetchCommodity(productId) is { } commodity)
                rewards[commodity] = (int)count.Number;
        }
    }

    private static Dictionary<int, PlayerPublicProfile> ReadEliteUsers(IEnumerable<List<ParseNode>> rows)
    {
        // ELITE_ROWS is just the initial capacity; more rows than that are still accepted.
        Dictionary<int, PlayerPublicProfile> users = new(ELITE_ROWS);
        foreach (PlayerPublicProfile user in rows.Select(FriendUtil.ParseUser))
        {
            // Users without a nickname are left out, so a rank may have no profile to go with it.
            // A repeated PlayerID keeps the last row.
            if (!string.IsNullOrEmpty(user.Nickname))
                users[user.PlayerID] = user;
        }
        return users;
    }

    /// <summary>
    /// Keeps the server's order and drops rows with a score of 0 or an empty id. Of ("7", 40), ("",
    /// 30) and ("9", 0) only the first remains.
    /// </summary>
    private static List<EliteRank> ReadEliteRanks(IEnumerable<List<ParseNode>> rows) =>
        [
            .. rows.Select(row => new EliteRank(ParseNode.Member(row, "id").Text, (int)ParseNode.Member(row, "score").Number))
                .Where(rank => rank.score != 0 && rank.playerID != ""),
        ];

    public readonly record struct EliteRank(string playerID, int score);

    public sealed class ServerResponse
    {
        /// <summary>By the whole crew.</summary>
        public int totalStolen;
        public int youStole;

        /// <summary>The player's payout.</summary>
        public int personalCash;
        public int midSeasonCash;
        public int midSeasonGold;
        /// <summary>
        /// Already contained in the profile's customers when the round's data is built, so the
        /// starting figure is found by subtraction: 120 now with a change of 20 means 100 before.
        /// </summary>
        public int customerChange;
        public int xpChange;
        public bool noRankLoss;

        /// <summary>What a film would add to the payout, and the factor by which it is offered.</summary>
        public int adBonusAmt;
        public float adBonusMult;

        /// <summary>What the hub's film has added to this round.</summary>
        public int mainAdBonusCash;
        public bool soloMatch;

        /// <summary>Above 0 the safe that was won, below 0 the one that was missed; 0 when none was at stake.</summary>
        public int lootSafeID = -1;
        public string noLootSafeReason = "";
        /// <summary>
        /// Holds thieves only, so the player's index among all players does not fit it.
        /// ReportThiefReward counts the thieves before him: with the sniper first and the player
        /// third, his reward is element 1.
        /// </summary>
        public List<ThiefReward> thiefRewards = [];
        public SniperReward? sniperRewards;
        public Dictionary<int, PlayerPublicProfile>? eliteUsers;
        public int eliteTableSize;
        public int eliteTableOffset;
        public List<EliteRank>? eliteRanks;
    }
}
