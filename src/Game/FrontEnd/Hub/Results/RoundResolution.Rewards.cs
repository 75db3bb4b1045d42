/*
 * Holds the rewards of a round, with what both roles share in a base class so that one reader can
 * fill it for either.
 */
namespace FE;

// What the server paid each player of a round.
public abstract partial class RoundResolution
{
    public class BaseReward
    {
        public string playerId = "";
        public int index;
        public int xpChange;
        public int customerChange;
        public int cashAwarded;
    }

    public sealed class ThiefReward : BaseReward
    {
        /// <summary>
        /// Filled in place by ReadGachaRewards, and left empty when the thief won no such prize.
        /// </summary>
        public readonly Dictionary<Constants.Commodity, int> fastestThiefRewards = [];
        public readonly Dictionary<Constants.Commodity, int> mostCashRewards = [];
        public int cashStolen;
    }

    public sealed class SniperReward : BaseReward
    {
        public int thievesContained;

        /// <summary>For destroyed decoys.</summary>
        public int destructionCash;
    }
}
