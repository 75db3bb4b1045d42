namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>A place where a loot safe waits or is being cracked.</summary>
    public sealed class LootSafeSlot
    {
        public Constants.LootSafeDef? safe;

        /// <summary>When the cracking began, in milliseconds on the server's clock; 0 while it has not.</summary>
        public long startTime;

        public bool isEmpty => safe == null;
        public bool isWaiting => !isEmpty && startTime == 0;
        public bool canBeOpened => !isEmpty && remainingTime <= 0;

        /// <summary>Milliseconds.</summary>
        public double remainingTime =>
            Math.Max(
                0,
                TimeSpan.FromMinutes(safe?.openingTimeMin ?? 0).TotalMilliseconds
                    - (isWaiting ? 0 : TimeHelper.millisecondsSince(startTime))
            );
    }
}
