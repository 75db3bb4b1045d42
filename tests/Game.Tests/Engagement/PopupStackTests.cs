/*
 * Opens, stacks and closes popups through a PopupRig and checks that the static VantorPopups stack
 * agrees with what is on screen. The tests show popups by code or by tapping buttons, close them
 * by the back key, Hide or destruction, and then compare the stack, callbacks, sent events, log
 * lines or sorting orders. xUnit makes a new instance for each case, so each one starts with its
 * own rig and disposes it at the end.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorEventParameterType;
using static Heist.Tests.PopupRig;

namespace Heist.Tests;

public sealed class PopupStackTests : IDisposable
{
    private readonly PopupRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData(VantorConnect.VantorPresentationOrientation.Landscape)]
    [InlineData(VantorConnect.VantorPresentationOrientation.Portrait)]
    public void TheBackKeyClosesFromTheTopAndEventsNameWhatIsOpen(VantorConnect.VantorPresentationOrientation orientation)
    {
        VantorConnect.instance.orientation = orientation;
        // Starts as null so that Assert.False, which rejects null, also fails when the callback
        // was never called.
        bool? wasActiveInCallback = null;
        rig.History.Show("u", [Prize()], rig.Claim, rig.Terms, null, () => wasActiveInCallback = VantorPopups.IsAPopupActive(), OwnOrder);
        rig.Tap("Redeem");
        rig.Tap("TERMS_BUTTON");
        Assert.Equal(["History", "Claim", "Terms"], Open);
        // The only child of the terms popup bears the orientation's name, so the orientation must
        // be set before the popup is shown.
        Assert.Equal(orientation.ToString(), Assert.Single(rig.Terms.Object.Children).Name);

        rig.Back();
        Assert.Equal(["History", "Claim"], Open);
        rig.Back();
        Assert.Equal(["History"], Open);
        rig.Back();
        Assert.False(wasActiveInCallback);

        // An event's context is the path from the lowest popup to the one concerned, so the third
        // constant spells out all three names.
        const string History = "VantorCampaignHistoryPopup";
        const string Claim = $"{History} > VantorCampaignClaimPopup";
        const string Terms = $"{Claim} > VantorTermsAndConditionsPopup";
        // A press is reported under the popup that holds the button, before the next one reports
        // its opening. A closing event still has the full path, with the closing popup at its end.
        Assert.Equal(
            [
                $"OpenPopupContent {History}",
                $"PressButton {History}",
                $"OpenPopupContent {Claim}",
                $"PressButton {Claim}",
                $"OpenPopupContent {Terms}",
                $"ClosePopupContent {Terms}",
                $"ClosePopupContent {Claim}",
                $"ClosePopupContent {History}",
            ],
            rig.Events.Select(sent => $"{sent.Type} {sent.Parameters[Context]}")
        );
        Assert.All(rig.Events.Where(sent => sent.Type != VantorEventType.PressButton), sent =>
            Assert.Equal(["c1"], (IEnumerable<string>)sent.Parameters[CampaignIds]!)
        );
    }

    [Theory]
    [InlineData("hidden in the same frame", 1)]
    [InlineData("hidden while it opens", 1)]
    [InlineData("shown twice", 1)]
    [InlineData("shown again while it closes", 1)]
    [InlineData("shown again by its callback", 2)]
    [InlineData("destroyed", 0)]
    public void NoPopupIsLeftOnTheStack(string fate, int expectedCallbacks)
    {
        int callbacks = 0;
        void Show() => rig.Terms.Show(Prize(), OnHidden, OwnOrder);
        void OnHidden()
        {
            // Only the first callback shows the popup again; without this limit every closing
            // would open another. The first hide counts 1, and the later tap on Close counts 2.
            if (++callbacks == 1 && fate == "shown again by its callback")
                Show();
        }

        Show();
        // With 0 frames the popup is hidden before it has had a single step; 4 catch it while it
        // opens.
        rig.Stage.Step(
            fate switch
            {
                "hidden in the same frame" => 0,
                "hidden while it opens" => 4,
                _ => 30,
            }
        );
        if (fate == "shown twice")
            Show();
        if (fate == "destroyed")
            rig.Root.Destroy();
        else
            rig.Terms.Hide();
        // Three frames into the closing the popup is shown again. Hide and the later tap on Close
        // must then yield one callback between them.
        if (fate == "shown again while it closes")
        {
            rig.Stage.Step(3);
            Show();
        }

        rig.Settle();
        // Both fates that begin with these words end with an open popup, which has to be closed
        // before the stack can be empty.
        if (fate.StartsWith("shown again", StringComparison.Ordinal))
            rig.Tap("Close");

        Assert.Empty(VantorPopups.Popups);
        Assert.Equal(expectedCallbacks, callbacks);
    }

    [Fact]
    public void APopupThatCannotOpenClosesAndCallsBack()
    {
        int callbacks = 0;
        // An empty list of prizes here and a bare component without its parts below: each must log
        // one error and still call back.
        rig.Promotion.ShowAccept([], 0, null, rig.Terms, () => callbacks++, OwnOrder);
        rig.Stage.Add().Add<VantorTermsAndConditionsPopup>().Show(Prize(), () => callbacks++, OwnOrder);

        Assert.Equal((2, 2), (callbacks, rig.Stage.TakeErrors().Length));
        Assert.False(VantorPopups.IsAPopupActive());
    }

    [Fact]
    public void TheLogTellsEachStepAndTheStackFromItsTop()
    {
        rig.History.ShowEmpty(null, OwnOrder);
        rig.Stage.Lines.Clear();
        (VantorPopups.LogFlags, rig.Terms.LogFlags) = (
            VantorPopupsLogFlags.Push,
            VantorPopupBaseLogFlags.Show | VantorPopupBaseLogFlags.OnHidden
        );
        rig.Terms.Show(Prize(), null, OwnOrder);
        // Push logging covers the showing of the terms popup only, so the back key adds just the
        // OnHidden line.
        VantorPopups.LogFlags = VantorPopupsLogFlags.None;
        rig.Back();

        Assert.Collection(
            rig.Stage.Lines,
            line => Assert.EndsWith("Terms popup: Show", line),
            line => Assert.EndsWith("Current stack:\n- VantorTermsAndConditionsPopup\n- VantorCampaignHistoryPopup", line),
            line => Assert.EndsWith("Terms popup: OnHidden", line)
        );
    }

    [Fact]
    public void AnOverriddenOrderHoldsForOneShowing()
    {
        Assert.Equal(OwnOrder, VantorPopups.GetSortingOrderOverrideForNewPopup());
        rig.History.ShowEmpty(null, 30);
        rig.Terms.Show(Prize(), null, 10);
        VantorPopups.Push(rig.Root.Add<VantorRotator>());
        // The next order is one above the highest, 30 + 1, although the popup shown later had 10.
        Assert.Equal(31, VantorPopups.GetSortingOrderOverrideForNewPopup());

        // Shown again with OwnOrder, the popup must not keep the 10 of its earlier showing.
        rig.Terms.Show(Prize(), null, OwnOrder);
        Assert.True(rig.Terms.GetSortingOrder() > FE.SortingOrders.Popups);
    }
}
