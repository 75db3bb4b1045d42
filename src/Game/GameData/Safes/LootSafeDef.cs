using FE;

namespace Heist;

public static partial class Constants
{
    /// <summary>A safe that is won in a round and takes time to open.</summary>
    public sealed class LootSafeDef : TableRow
    {
        /// <summary>Stands for the start of a timer that is not running yet.</summary>
        public const long NOT_STARTED = -1;

        private const double MINUTE = 60_000;

        [Column("id")]
        public int id { get; set; }

        [Column("scaling_id")]
        public int scalingID { get; set; }

        [Column("multidraw")]
        public string? multidraw { get; set; }

        [Column("draws")]
        public int draws { get; set; }

        [Column("opening_time_min")]
        public int openingTimeMin { get; set; }

        [Column("ad_cooldown_time")]
        public int adCooldownTime { get; set; }

        /// <summary>The minutes of waiting that one unit of the currency buys.</summary>
        [Column("cost_per_duration_min")]
        public int costPerDurationMin { get; set; }

        public PaymentModel currencyType { get; set; }

        [Column("flavour")]
        public GachaFlavour flavour { get; set; }

        public int quality =>
            flavour switch
            {
                GachaFlavour.Deluxe => 1,
                GachaFlavour.Legendary => 2,
                _ => 0,
            };

        /// <summary>The milliseconds that are left of a timer; all of them while it has not been started.</summary>
        public double RemainingTime(long started, long now)
        {
            double whole = openingTimeMin * MINUTE;
            return started == NOT_STARTED ? whole : Countdown.Left(started + whole - now, whole);
        }

        /// <summary>The price of not waiting so many milliseconds.</summary>
        public int OpeningCost(double remainingTime) =>
            remainingTime <= 0 ? 0 : (int)MathF.Ceiling((float)(remainingTime / (costPerDurationMin * MINUTE)));

        [Column("currency")]
        private void ReadCurrency(ParseCsv csv) => currencyType = CurrencyNamed(ReadString(csv));
    }
}
