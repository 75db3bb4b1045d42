/*
 * Buys one product and opens the store again and again, to see when a paid purchase is reported
 * anew. The class is the store's listener: OnInitialized hands over the controller, and the other
 * callbacks write to `heard`. Open must come before a purchase, since it is what sets `store`. The
 * value in `answer` decides whether ProcessPurchase closes a purchase or leaves it pending.
 */
using System.Text.Json.Nodes;
using Vq8;
using static Heist.DesktopStore;

namespace Heist.Tests;

public sealed class StoreTests : IStoreListener, IDisposable
{
    private readonly ServicesRig rig = new();
    private readonly List<string> heard = [];
    private DesktopStore? store;
    private Processing answer;

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData(Faults.None, StoreDialog.Choice.Buy, Processing.Complete, "paid ours", "")]
    [InlineData(Faults.None, StoreDialog.Choice.Buy, Processing.Pending, "paid ours", "paid ours")]
    [InlineData(Faults.None, StoreDialog.Choice.FinishLater, Processing.Complete, "CancelledUntilNextStart", "paid ours")]
    [InlineData(Faults.None, StoreDialog.Choice.Cancel, Processing.Complete, "UserCancelled", "")]
    [InlineData(Faults.Declined, StoreDialog.Choice.Buy, Processing.Complete, "PaymentDeclined", "")]
    [InlineData(Faults.Missing, null, Processing.Complete, "ProductUnavailable", "")]
    public void WhatIsPaidComesAgainUntilItIsComplete(
        Faults fault,
        StoreDialog.Choice? choice,
        Processing first,
        string now,
        string atNextStart
    )
    {
        rig.Start();
        (Fault, answer) = (fault, first);
        Open();
        store!.InitiatePurchase("gold_pinch", "ours");
        // The Missing row has no choice, because its purchase fails without a dialog to answer.
        if (choice is { } chosen)
            Scenes.Find<StoreDialog>()!.Choose(chosen);
        Assert.Equal(now, Heard());

        // A purchase left Pending returns at a later opening and is closed by this answer, or it
        // would come yet again.
        answer = Processing.Complete;
        ServerMessenger.requestedAddress = "ws://127.0.0.1:7777";
        Open();
        Assert.Equal("", Heard());

        // What is still owed is compared only after the other server's address has been taken
        // away.
        ServerMessenger.requestedAddress = null;
        Open();
        Assert.Equal(atNextStart, Heard());
        Open();
        Assert.Equal("", Heard());
    }

    void IStoreListener.OnInitialized(DesktopStore controller) => store = controller;

    void IStoreListener.OnInitializeFailed(StartFailure reason, string message) => heard.Add($"{reason}");

    void IStoreListener.OnPurchaseFailed(StoreProduct product, PurchaseFailure reason) => heard.Add($"{reason}");

    Processing IStoreListener.ProcessPurchase(StoreProduct product)
    {
        // The payload given to InitiatePurchase comes back inside the receipt's JSON, so "ours" is
        // heard as "paid ours".
        heard.Add($"paid {JsonNode.Parse(product.Receipt)!["Payload"]}");
        return answer;
    }

    private void Open()
    {
        Initialize(this, [new("gold_pinch"), new("gold_purse")]);
        rig.Stage.Step(2);
    }

    /// <summary>
    /// Empties the list after reading, so a result covers only what came since the reading before.
    /// </summary>
    private string Heard()
    {
        rig.Stage.Step(2);
        string all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }
}
