/*
 * Keeps the advert thresholds and switches as static properties, each tied to a named setting by
 * the text in its Column attribute and not by the property's own name. LoadVideoAds calls Load
 * last, after the three placement tables; until then the numbers are 0 and the switches false.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>The switches and thresholds of all adverts.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted)]
    public static class AdsConstants
    {
        [Column("MinGamesPlayed", Empty.Zero)]
        public static int minGamesPlayed { get; set; }

        [Column("HighSpendThreshold", Empty.Zero)]
        public static int highSpendThreshold { get; set; }

        [Column("MidPlayerGamesThreshold", Empty.Zero)]
        public static int midPlayerGamesThreshold { get; set; }

        [Column("AdvPlayerGamesThreshold", Empty.Zero)]
        public static int advPlayerGamesThreshold { get; set; }

        [Column("OfferCooldown", Empty.Zero)]
        public static int offerCooldown { get; set; }

        [Column("OfferwallEnabled", Empty.Zero)]
        public static bool offerwallEnabled { get; set; }

        [Column("InterstitialsEnabled", Empty.Zero)]
        public static bool intersitialsEnabled { get; set; }

        [Column("DisableInterstitialsForSpenders", Empty.Zero)]
        public static bool disableInterstitialsForSpenders { get; set; }

        /// <summary>
        /// A static class has no instance to fill, so the reader is given the type itself.
        /// </summary>
        public static void Load() => Columns.ReadSettings(typeof(AdsConstants), "adsconstants", ignoredCells: 0);
    }
}
