/*
 * Fills three gold totals and one row per purchase from the player's profile.
 * OnPlayerProfileUpdated does all the work: it runs at the start, when the screen is enabled
 * again, and whenever it is called with a changed profile. It rebuilds the list each time, so no
 * row outlives a refresh.
 */
namespace FE;

/// <summary>Lists what the player has bought with real money, and where his gold came from.</summary>
public sealed class PurchaseHistory : PlainScreen
{
    public Label PurchasedAmount = null!;
    public Label FreeOfChargeAmount = null!;
    public Label TotalAmount = null!;
    public BoughtItemHistoryEntry HistoryEntryPrefab = null!;
    public GameObjectsContainer HistoryContainer = null!;

    public void OnClickBack() => Director.instance.Live()?.OnClickBack(applicationBackButton: true);

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        if (profile == null)
            return;
        long bought = profile.stats.GetStat("goldBought");
        long total = profile.stats.GetStat("goldLifetime");
        PurchasedAmount.Text = Texts.Number(bought);
        // Whatever was not bought counts as free: 1500 in a lifetime with 400 bought shows 1100.
        FreeOfChargeAmount.Text = Texts.Number(total - bought);
        TotalAmount.Text = Texts.Number(total);

        // Without this, every refresh would add the same purchases again.
        HistoryContainer.Clear();
        foreach (PlayerProfile.IAPHistory entry in profile.IAPHistoryEntries.Values)
        {
            BoughtItemHistoryEntry row = HistoryEntryPrefab.Clone(HistoryContainer.Object);
            // An unknown commodity is shown by its receipt name, and one without a receipt name by
            // an empty line.
            row.Name = Constants.Commodities.GetValueOrDefault(entry.ReceiptName ?? "")?.name ?? entry.ReceiptName ?? "";
            row.Textfield.Text = $"{row.Name}\n{entry.PurchaseDate.ToString("g", DeviceFacts.Culture)}";
        }
    }

    protected override void OnEnable()
    {
        // The first enabling is left to OnStart, so the list is not built twice.
        if (HasStarted)
            OnPlayerProfileUpdated(PlayerProfile.instance);
    }

    protected override void OnStart() => OnPlayerProfileUpdated(PlayerProfile.instance);
}
