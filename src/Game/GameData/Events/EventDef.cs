namespace Heist;

public static partial class Constants
{
    public enum EventTag
    {
        bookie_bets = 0,
        BOOKIE_BETS = bookie_bets,
    }

    /// <summary>A seasonal event; its dates are UTC and both belong to it.</summary>
    public struct EventDef
    {
        [Column("id")]
        public int id;

        [Column("tag", Empty.Error)]
        public EventTag tag;

        [Column("start")]
        public DateTime start;

        [Column("end")]
        public DateTime end;

        /// <summary>The name of the volume that holds the event's texts.</summary>
        [Column("text")]
        public string? text;

        public readonly bool valid => id > 0;

        public readonly bool IsActiveAt(DateTime t) => valid && start <= t && t <= end;
    }
}
