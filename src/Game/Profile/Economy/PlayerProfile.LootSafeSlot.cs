namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>A place where a loot safe waits or is being cracked.</summary>
    public sealed class LootSafeSlot
    {
        private const int NO_SAFE = -1;

        public int defId = NO_SAFE;

        /// <summary>When the timer was started, in milliseconds on the server's clock.</summary>
        public long timestamp;

        /// <summary>The player's rank index when he won the safe, which decides what it holds.</summary>
        public int rank;

        /// <summary>Won in the last round.</summary>
        public bool isNew;

        public bool isEmpty => defId == NO_SAFE;
        public bool isWaiting => !isEmpty && timestamp == Constants.LootSafeDef.NOT_STARTED;
        public bool isOpening => !isEmpty && !isWaiting && remainingTime > 0;
        public bool canBeOpened => !isEmpty && remainingTime <= 0;

        /// <summary>Asked for in every frame that shows a timer, so it allocates nothing.</summary>
        public Constants.LootSafeDef? lootSafeDef
        {
            get
            {
                foreach (Constants.LootSafeDef safe in Constants.lootSafes)
                {
                    if (safe.id == defId)
                        return safe;
                }
                return null;
            }
        }

        /// <summary>Milliseconds; below 0 once the time is over.</summary>
        public double remainingTime => lootSafeDef?.RemainingTime(timestamp, TimeHelper.now) ?? 0;

        public int openingCost => lootSafeDef?.OpeningCost(remainingTime) ?? 0;

        public bool hasSuffienceCurrency =>
            canBeOpened
            || lootSafeDef?.currencyType switch
            {
                Constants.PaymentModel.Cash => instance.cash >= openingCost,
                Constants.PaymentModel.Gold => instance.gold >= openingCost,
                _ => false,
            };

        /// <summary>Only one timer runs at a time.</summary>
        public bool canStartOpening() =>
            remainingTime > 0 && !instance.lootSafeSlotIndices.Take(Constants.GameGlobals.maxLootSafes).Any(slot => slot.isOpening);

        internal void Clear()
        {
            defId = NO_SAFE;
            timestamp = 0;
            rank = 0;
        }
    }
}
