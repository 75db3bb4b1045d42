namespace Server.Engagement;

/// <summary>A campaign that a user has claimed, as it is stored.</summary>
/// <param name="Ticket">Opens the page on which it is redeemed.</param>
/// <param name="Bonus">Gold that the game is to pay once it is redeemed.</param>
internal sealed record Prize(
    string CampaignId,
    string Code,
    string Ticket,
    int Bonus,
    DateTime Claimed,
    DateTime? Redeemed = null,
    DateTime? BonusPaid = null
)
{
    private const int DaysValid = 90;

    [System.Text.Json.Serialization.JsonIgnore]
    public Campaign Campaign => Campaign.Parse(CampaignId)!;

    [System.Text.Json.Serialization.JsonIgnore]
    public DateTime Expiry => Campaign.End.AddDays(DaysValid);

    [System.Text.Json.Serialization.JsonIgnore]
    public bool OwesBonus => Bonus > 0 && Redeemed is not null && BonusPaid is null;
}
