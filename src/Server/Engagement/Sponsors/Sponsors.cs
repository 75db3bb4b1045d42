/*
 * Holds the table of sponsors from which campaigns, posters and pages are drawn. WithOffers is the
 * part of it that can run campaigns, and its order sets the weekly rotation in Campaign.OfTheWeek.
 * Stored prizes keep only a campaign id, made of a sponsor's key and a week, and find their texts
 * again through Find. A sponsor whose prizes are stored must therefore keep both his key and his
 * offer, or Prize.Campaign becomes null and the code that reads it fails.
 */
using static CorvaneVantorSDK.VantorConnect.VantorRedemptionMethod;

namespace Server.Engagement;

/// <summary>Who advertises. Between them their offers use every way of redeeming.</summary>
internal static class Sponsors
{
    /// <summary>
    /// A key must be unique, since Find returns the first match, and must hold no hyphen, since
    /// Campaign.Parse splits the id at hyphens and accepts exactly two parts. The order is that of
    /// the sponsors' directory page, and through WithOffers that of the rotation.
    /// </summary>
    public static readonly Sponsor[] All =
    [
        new(
            "alibi",
            "Crumb & Alibi",
            ("CRUMB", "& ALIBI"),
            "THE ALL-NIGHT BAKERY",
            "You were here all night.",
            new Livery("#F0628F", "#6B1B55", "#FFD66B", Backdrops.Rays),
            Emblems.Doughnut,
            "Warm doughnuts until dawn, and three bakers who will swear that you never left."
        )
        {
            // Without a SharedCode each winner gets a fresh code from Secrets.NewCode. The Bonus
            // of 50 reaches only test calls, because BonusFor gives 0 to the rest.
            Offer = new(
                "A dozen doughnuts and a witness",
                CODE_DYNAMIC,
                "Twelve doughnuts, and a baker who remembers you eating every one.",
                "A dozen doughnuts, and a baker who saw you eat them!",
                "The witness is good for one evening and must be returned by breakfast."
            )
            {
                ByMail = true,
                HasFilm = true,
                Bonus = 50,
            },
        },
        new(
            "scarper",
            "Scarper Cabs",
            ("SCARPER", "CABS"),
            "DAY, NIGHT AND IN A HURRY",
            "No meter. No questions.",
            new Livery("#3F6FE0", "#101A55", "#FFC845", Backdrops.Skyline) { IsMirrored = true, Slant = 0.2f },
            Emblems.Cab,
            "We keep the engine running. We have never seen you before, and look forward to never seeing you again."
        )
        {
            // ByMail is left false, so a won prize reports email_redemption_allowed as false; the
            // Mail route itself does not look at this flag.
            Offer = new(
                "One ride to anywhere else",
                URL_CODE_DYNAMIC,
                "One ride from wherever you should not be to anywhere else.",
                "One ride to anywhere else. The engine is running!",
                "Sacks travel free. The driver does not stop for red lights or red dots."
            )
            {
                HasFilm = true,
                Bonus = 25,
            },
        },
        new(
            "thirdcup",
            "Owl's Third Cup",
            ("OWL'S", "THIRD CUP"),
            "ROASTED AFTER DARK",
            "Sleep is for guards.",
            new Livery("#15B8A6", "#073B4C", "#FFD694", Backdrops.Rings),
            Emblems.Cup,
            "The first cup wakes you. The second steadies the hand. After the third you can hear the tumblers think."
        )
        {
            Offer = new(
                "A bottomless cup",
                QR_CODE_DYNAMIC,
                "Coffee until sunrise, or until you can blink again.",
                "A bottomless cup, yours until sunrise!",
                "The management is not liable for anything you notice after the third cup."
            ),
        },
        new(
            "tiptoe",
            "Hush & Tiptoe",
            ("HUSH &", "TIPTOE"),
            "FELT-SOLED BOOTS",
            "You never heard of us.",
            new Livery("#8E5BE8", "#26135E", "#7DF0D2", Backdrops.Stars) { IsMirrored = true, Slant = 0.12f },
            Emblems.Boot,
            "Bootmakers to the quiet trades for ninety years, without a single word of mouth."
        )
        {
            // Award hands this SharedCode to each winner in place of a fresh one; the ticket is
            // still made anew for each prize, so the redemption pages stay apart. Bonus is left at
            // 0, so even in a test call the JSON has no in_game_reward.
            Offer = new(
                "A pair of silent boots",
                CODE,
                "Boots so quiet that you will keep checking that you are there.",
                "A pair of silent boots. Do keep your voice down!",
                "Not proof against gravel, geese or sneezing."
            )
            {
                SharedCode = "NOT-A-SOUND",
                ByMail = true,
            },
        },
        new(
            "bulge",
            "Bulge & Sons",
            ("BULGE", "& SONS"),
            "SACKMAKERS TO THE TRADE",
            "Room for one more thing.",
            new Livery("#3DB56F", "#0B3D35", "#FFC845", Backdrops.Rays),
            Emblems.Sack,
            "Double-stitched, candlestick-proof and guaranteed to look like laundry."
        )
        {
            Offer = new(
                "A sack with your initials",
                URL_CODE,
                "Our roomiest sack, embroidered with somebody else's initials.",
                "Our roomiest sack, with somebody else's initials!",
                "Contents not included. We do not wish to hear how you mean to come by them."
            )
            {
                ByMail = true,
                Bonus = 40,
            },
        },
        new(
            "squint",
            "Squint & Daughter",
            ("SQUINT &", "DAUGHTER"),
            "OPTICIANS AT A DISTANCE",
            "We saw you coming.",
            new Livery("#E5304B", "#43102F", "#FFD694", Backdrops.Rings) { IsMirrored = true },
            Emblems.Monocle,
            "Monocles, spyglasses and sights. Our eye test is held across the street, from the roof."
        )
        {
            // The QR methods change the wording of Offer.Steps: the winner is told to show the
            // code at the counter instead of pressing Redeem. Redemptions.QrCode draws the picture
            // from the prize's stored code, here the shared one, and does not ask which method the
            // offer has.
            Offer = new(
                "A monocle for long distances",
                QR_CODE,
                "A gilt monocle that reads small print at four hundred paces.",
                "A gilt monocle, good for four hundred paces!",
                "If you can read this from where you are, you do not need the prize."
            )
            {
                SharedCode = "TWENTY-TWENTY",
            },
        },
        new(
            "nearly",
            "Nearly Safe Co.",
            ("NEARLY", "SAFE CO."),
            "STRONGBOXES SINCE TUESDAY",
            "Keeps most people out.",
            new Livery("#F58A2E", "#6E1F22", "#9BF7E8", Backdrops.Stripes),
            Emblems.Safe,
            "Suppliers to every bank, harbour office and garden shed that you have visited lately. The number is on the back."
        ),
        new(
            "waning",
            "Waning Dairy",
            ("WANING", "DAIRY"),
            "FINE LUNAR CHEESES",
            "A little less every night.",
            new Livery("#3A4F94", "#0B1038", "#FFD04D", Backdrops.Stars) { IsMirrored = true },
            Emblems.Cheese,
            "One cheese, matured in the open sky. Fully restocked every twenty-nine days."
        ),
        new(
            "hindsight",
            "Madame Hindsight",
            ("MADAME", "HINDSIGHT"),
            "FORTUNES TOLD AFTERWARDS",
            "You should have ducked.",
            new Livery("#B843C4", "#2E0F4F", "#FFD66B", Backdrops.Rays) { Slant = 0.12f },
            Emblems.CrystalBall,
            "Never once wrong. Come in the morning and learn what last night has in store for you."
        ),
    ];

    /// <summary>
    /// Must stay below All, because static fields are initialised in the order they are written and
    /// All would still be null. Six sponsors have offers and three run in a week: in a week whose
    /// number leaves 4 when divided by 6, these are indexes 4, 5 and 0, or bulge, squint and alibi.
    /// Adding, removing or moving an offer shifts the rotation at once, the current week included.
    /// </summary>
    public static readonly Sponsor[] WithOffers = [.. All.Where(sponsor => sponsor.Offer is not null)];

    /// <summary>
    /// Matches the key exactly, case included, and searches sponsors without offers too;
    /// Campaign.Parse turns those away itself. An unknown key gives null.
    /// </summary>
    public static Sponsor? Find(string key) => Array.Find(All, sponsor => sponsor.Key == key);
}
