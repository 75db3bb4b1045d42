/*
 * Builds whole HTML pages as strings. Paragraph and Section turn plain text into escaped markup,
 * the page members join such pieces, and Page sets them in the common frame with the style and
 * footer. Most pages depend only on fixed texts and the sponsor table; Counter shows the state of
 * one prize, which Redemptions.Visit has looked up and, if asked, already stamped.
 */
using System.Net;

namespace Server.Engagement;

/// <summary>The few pages that the game's links open. Every text is escaped on its way in.</summary>
internal static class Pages
{
    /// <summary>
    /// Kept out of the template in Page because that string is interpolated, where the braces of
    /// the CSS would be read as placeholders. Inserted as a value, they are left alone.
    /// </summary>
    private const string Style = """
        body { margin: 0; min-height: 100vh; display: grid; place-items: center; color: #F2F5FF;
               background: linear-gradient(#080D28, #15235A 60%, #3A4F94); font: 18px/1.55 system-ui, sans-serif }
        main { box-sizing: border-box; width: min(720px, 94vw); margin: 32px 0; padding: 32px; border-radius: 24px;
               background: #121735; border: 2px solid #46559A; box-shadow: 0 16px 48px #0008 }
        img { display: block; width: 100%; margin-bottom: 20px; border-radius: 14px }
        h1 { margin: 0; color: #FFC845; line-height: 1.15 } h2 { margin: 1.3em 0 0; font-size: 1.1em; color: #3CE6B4 }
        p { margin: .5em 0 } a { color: #7FA2FF } footer { margin-top: 28px; font-size: .8em; color: #A9B7E6 }
        code { display: block; margin: 16px 0; padding: 12px; text-align: center; font-size: 1.6em; letter-spacing: .08em;
               border: 2px dashed #46559A; border-radius: 12px }
        button { width: 100%; padding: 14px; border: 0; border-radius: 14px; font: inherit; font-weight: 700; cursor: pointer;
                 color: #0B0E22; background: linear-gradient(#FFD66B, #F7A32B) }
        """;

    private static readonly Links Here = new("");

    /// <summary>
    /// Page answers 200, so the status is replaced on a copy. Visit returns this for a ticket that
    /// matches no prize.
    /// </summary>
    public static WebAnswer NotFound => Page("Nothing here", Paragraph("Somebody got to this page first.")) with { Status = 404 };

    /// <summary>
    /// Lists sponsors without offers as well, in the order of the table.
    /// </summary>
    public static WebAnswer Directory =>
        Page(
            "Our sponsors",
            string.Concat(Sponsors.All.Select(sponsor => $"<p><a href=\"{Here.Home(sponsor)}\">{Picture(sponsor, "board")}</a></p>"))
        );

    public static WebAnswer Game =>
        Page(
            "Moonlit Vault",
            Paragraph("Four thieves run, one sniper objects. The game is in no shop: it goes from hand to hand.")
                + Section(
                    "A newer version",
                    "If a server has turned you away, ask whoever runs it for the version that it runs. All you own there will be waiting."
                )
                + Section(
                    "A word in the right ear",
                    "There are no stars to give. Tell a friend, and bring him along: the van has four seats."
                )
        );

    /// <summary>
    /// The last paragraph is written as markup by hand, because Paragraph would escape its link and
    /// show the tags as text.
    /// </summary>
    public static WebAnswer Terms =>
        Page(
            "Terms of use",
            Section(
                "Play fair",
                "Use the game as it comes. Whoever runs a server may close an account that cheats or spoils the night for others."
            )
                + Section("Be civil", "Names and chat are read by other people. Write nothing that you would not say with your mask off.")
                + Section(
                    "Nothing is worth anything",
                    "Cash, gold, goods and prizes are make-believe. The shop takes play money, and the sponsors do not exist."
                )
                + Section("Leave real vaults alone", "Nothing you learn here works on them, least of all the disguises.")
                + "<p>What the game keeps about you is in the <a href=\"/privacy\">privacy notice</a>.</p>"
        );

    public static WebAnswer Privacy =>
        Page(
            "Privacy notice",
            Section(
                "What is kept",
                "Your name, goods, results, friends, clan and its last lines of chat; the prizes you have claimed, and for how long posters were in view."
            )
                + Section(
                    "Where",
                    "In the game's data folder on this machine. If you join somebody's server, it is kept there, and that server sees your network address, what kind of machine you play on, and what goes wrong in your game."
                )
                + Section(
                    "Statistics",
                    "The game writes a short journal of what happens in it into its data folder. The journal is sent nowhere."
                )
                + Section(
                    "Adverts",
                    "They are make-believe. The advertising id is a random number, and is forgotten when you opt out. An e-mail address typed for a prize is remembered on this machine only, and no mail is sent."
                )
                + Section("Being forgotten", "Delete the data folder. On somebody's server, ask whoever runs it.")
        );

    /// <summary>
    /// Uses nothing from the offer, which is null for some sponsors.
    /// </summary>
    public static WebAnswer Home(Sponsor sponsor) =>
        Page(
            sponsor.Name,
            Paragraph(sponsor.About) + Paragraph("This firm is make-believe, which keeps its prices low."),
            Picture(sponsor, "promo")
        );

    /// <summary>
    /// Only shows the prize and changes nothing. The caller decides hasExpired, so that the page
    /// and the stamping go by the same moment.
    /// </summary>
    public static WebAnswer Counter(Prize prize, bool hasExpired)
    {
        Offer offer = prize.Campaign.Offer;
        // Redeemed is tested first, so a prize stamped in time still reads as stamped after its
        // expiry. The button appears only when neither case holds. Its form names no action, so
        // the browser posts to the address of the page itself. Dates come out like 5 March 2025,
        // with the month's name in the current culture.
        string standing =
            prize.Redeemed is { } day ? Section("Stamped", $"Redeemed on {day:d MMMM yyyy}. Please imagine it being handed over.")
            : hasExpired ? Section("Too late", $"This one ran out on {prize.Expiry:d MMMM yyyy}.")
            : "<form method=\"post\"><button>Stamp it</button></form>";
        // The code stands in its own element, outside Paragraph, and so has to be escaped here.
        string text = Paragraph($"{offer.Pitch} {Offer.MakeBelieve}") + $"<code>{Escape(prize.Code)}</code>" + standing;
        return Page(offer.Prize, text, Picture(prize.Campaign.Sponsor, "prize"));
    }

    private static string Escape(string text) => WebUtility.HtmlEncode(text);

    private static string Paragraph(string text) => $"<p>{Escape(text)}</p>";

    /// <summary>
    /// Takes plain text for both arguments: "Crumb &amp; Alibi" becomes "Crumb &amp;amp; Alibi",
    /// and a tag would show as text.
    /// </summary>
    private static string Section(string title, string text) => $"<h2>{Escape(title)}</h2>{Paragraph(text)}";

    /// <summary>
    /// HtmlEncode also encodes double quotes, so a name cannot end the alt attribute early.
    /// </summary>
    private static string Picture(Sponsor sponsor, string kind) =>
        $"<img src=\"{Here.Picture(sponsor, kind)}\" alt=\"{Escape(sponsor.Name)}\">";

    /// <summary>
    /// Escapes the title only, in both places where it is used. Content and picture go in as they
    /// are, so callers must build them from Paragraph, Section, Picture or text they have escaped
    /// themselves. Without a picture the heading comes first.
    /// </summary>
    private static WebAnswer Page(string title, string content, string picture = "") =>
        WebAnswer.Text(
            200,
            "text/html",
            $"""
            <!DOCTYPE html>
            <html lang="en">
            <meta name="viewport" content="width=device-width, initial-scale=1">
            <title>{Escape(title)} · Moonlit Vault</title>
            <style>{Style}</style>
            <main>{picture}<h1>{Escape(title)}</h1>{content}
            <footer>Moonlit Vault · <a href="/">Sponsors</a> · <a href="/terms">Terms</a> · <a href="/privacy">Privacy</a></footer></main>
            </html>
            """
        );
}
