using static CorvaneVantorSDK.VantorConnect;

namespace Server.Engagement;

/// <summary>What a sponsor gives away in his campaigns.</summary>
internal sealed record Offer(string Prize, VantorRedemptionMethod Method, string Pitch, string Congratulation, string SmallPrint)
{
    public const string MakeBelieve = "This prize is make-believe.";

    /// <summary>One code for all winners; without it, each gets his own.</summary>
    public string? SharedCode { get; init; }

    public bool ByMail { get; init; }

    public bool HasFilm { get; init; }

    public int Bonus { get; init; }

    public string Steps =>
        Method is VantorRedemptionMethod.QR_CODE or VantorRedemptionMethod.QR_CODE_DYNAMIC
            ? "1. Imagine the shop.\n2. Show this code at the counter.\n3. Look innocent."
            : "1. Press Redeem.\n2. Have it stamped on the page that opens.\n3. Look innocent.";

    /// <summary>Only the samples listen for bonuses; a player must not be promised one that nobody pays.</summary>
    public int BonusFor(ApiCall call) => call.IsTest ? Bonus : 0;

    public string TermsOf(Sponsor sponsor) =>
        string.Join(
            "\n\n",
            $"1. {sponsor.Name} exists in Moonlit Vault and nowhere else. {MakeBelieve} It has no value, cannot be sold, and will not arrive.",
            "2. Nothing is bought and nothing is owed. Meet the goal and the prize is yours, to the extent described in 1.",
            "3. One prize a night for each crew. Masks may be worn at the counter; everybody does.",
            "4. The post is make-believe too: an e-mail address is checked for its spelling, and neither written to nor kept by the sponsor.",
            $"5. {SmallPrint}"
        );
}
