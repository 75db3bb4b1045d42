/*
 * Keeps the offer, market, video and goal values of the player's record, and reads them from a
 * section in two steps, LoadOfferKeys and LoadGoalKeys. Nearly every read hands over the present
 * value as the fallback, so a section that lacks a key leaves that value as it was. The video type
 * and the demo flag have no such fallback and are assigned only after a check of what was read.
 */
namespace Heist;

/// <summary>What the "profile" section says of safes, market, videos and the engagement goal.</summary>
public sealed partial class PlayerProfile
{
    public static readonly string[] LootSafeSlots = ["lootsafe_slot_1", "lootsafe_slot_2", "lootsafe_slot_3", "lootsafe_slot_4"];

    public float offerwallResistance { get; set; }
    public long lastBonusCaseTs { get; set; }
    public DateTime GreyMarketLastRefresh { get; set; }
    public DateTime GreyMarketLastRefreshPrompt { get; set; }
    public DateTime GreyMarketLastReport { get; set; }
    public long mainVideoAdTs { get; set; }
    public long mainVideoAdRerollTs { get; set; }
    public string? mainVideoAdID { get; set; }
    public string? mainVideoPID { get; set; }
    public int mainVideoAdQuantity { get; set; }
    public Constants.ProductType mainVideoAdType { get; set; }

    public string? currentVantorGoalId { get; set; }
    public int currentVantorGoalStartValue { get; set; }
    public int currentVantorGoalEndValue { get; set; }
    public string? previousVantorGoalId { get; set; }
    public string? vantorUserId { get; set; }
    public string? vantorStatToWatch { get; set; }
    public bool vantorDemo { get; set; }

    private void LoadOfferKeys(DataSection section)
    {
        // The key differs from the property here and in the market times below, so renaming a
        // property must not touch the string: the record is read by key.
        offerwallResistance = section.Float("wallResistance", offerwallResistance);
        lastBonusCaseTs = section.Long("lastBonusCaseTs", lastBonusCaseTs);
        GreyMarketLastRefresh = section.Time("lastMarketRefresh", GreyMarketLastRefresh);
        GreyMarketLastRefreshPrompt = section.Time("lastMarketPrompt", GreyMarketLastRefreshPrompt);
        GreyMarketLastReport = section.Time("lastMarketReport", GreyMarketLastReport);
        mainVideoAdTs = section.Long("mainVideoAdTs", mainVideoAdTs);
        mainVideoAdRerollTs = section.Long("mainVideoAdRerollTs", mainVideoAdRerollTs);
        mainVideoAdID = section.Text("mainVideoAdID", mainVideoAdID);
        mainVideoPID = section.Text("mainVideoPID", mainVideoPID);
        mainVideoAdQuantity = section.Int("mainVideoAdQuantity", mainVideoAdQuantity);
        // An absent or empty text keeps the present type. The parse is case-sensitive and throws
        // on a name the enum does not have; the values above are already taken over by then.
        if (section.Text("mainVideoAdType") is { Length: > 0 } type)
            mainVideoAdType = Enum.Parse<Constants.ProductType>(type);
    }

    private void LoadGoalKeys(DataSection section)
    {
        currentVantorGoalId = section.Text("currentVantorGoalId", currentVantorGoalId);
        currentVantorGoalStartValue = section.Int("currentVantorGoalStartValue", currentVantorGoalStartValue);
        currentVantorGoalEndValue = section.Int("currentVantorGoalEndValue", currentVantorGoalEndValue);
        previousVantorGoalId = section.Text("previousVantorGoalId", previousVantorGoalId);
        vantorUserId = section.Text("vantorUserId", vantorUserId);
        vantorStatToWatch = section.Text("vantorStatToWatch", vantorStatToWatch);
        // The flag is stored as a number: 1 turns it on, any other number turns it off, and a
        // missing key leaves it alone.
        if (section.Get("vantorDemo", out int demo))
            vantorDemo = demo == 1;
    }
}
