/*
 * Checks the helpers that the hub and its screens calculate with, and then the hub itself on a
 * running front end. The tests of helpers call static methods and need no stage. The others open a
 * TestFrontEnd of their own, leave the hub for another screen where its entry matters, and come
 * back. Static fields of EnterVault carry the last round's result into the hub, so they must be
 * set before it is entered.
 */
using FE;
using static Heist.Constants;

namespace Heist.Tests;

public sealed class HubTests
{
    /// <summary>
    /// The limit includes the suffix: five characters leave four letters and the ellipsis. If the
    /// suffix alone exceeds the limit it is returned whole, as with three dots for a limit of 2.
    /// The emoji takes two chars, and a cut after four would split it, so the text goes back to
    /// three letters.
    /// </summary>
    [Theory]
    [InlineData("abcde", 5, "…", "abcde")]
    [InlineData("abcdef", 5, "…", "abcd…")]
    [InlineData("abcdef", 2, "...", "...")]
    [InlineData("abc😀def", 5, "…", "abc…")]
    public void ALongChatLineIsCutBetweenLetters(string text, int longest, string suffix, string posted) =>
        Assert.Equal(posted, EnterVault.Shorten(text, longest, suffix));

    /// <summary>
    /// A spread is known by the index of the first collection on it. Two singles share one, a
    /// double fills its own: in SSDSS the first two are on 0, the double on 2 and the last two on
    /// 3.
    /// </summary>
    [Theory]
    [InlineData("SSS", "0 0 2")]
    [InlineData("DSS", "0 1 1")]
    [InlineData("SSDSS", "0 0 2 3 3")]
    public void EachCollectionIsFoundOnItsSpread(string book, string spreads)
    {
        List<MaskCollection> collections =
        [
            .. book.Select(kind => new MaskCollection("") { spreadType = kind == 'D' ? SpreadType.Double : SpreadType.Single }),
        ];
        Assert.Equal(spreads, string.Join(' ', collections.Select((_, index) => MaskCollectionScreen.SpreadOf(collections, index))));
    }

    /// <summary>
    /// The time is the root of t * t - distance between 0 and 1, so 0.09 gives 0.3. For 2 the root
    /// would be about 1.41, outside the range, and the solver reports failure. Both ends of the
    /// range count as roots.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(0.09f, 0.3f)]
    [InlineData(1f, 1f)]
    [InlineData(2f, null)]
    public void TheTimeOfAWipeIsFoundFromItsDistance(float distance, float? time)
    {
        Assert.Equal(time != null, Ridders.TrySolve(t => t * t - distance, 0, 1, 0.001f, out float found));
        // Without an expected time the found value is compared with itself, so the line then
        // checks nothing.
        Assert.Equal(time ?? found, found, 0.002f);
    }

    [Fact]
    public void ALostRoundIsOwnedUpToOnceAndTheBackKeyClosesThat()
    {
        using var front = new TestFrontEnd(Noteable.RoundNetworkError);
        front.Stage.Run(2);
        string notice = TextHelper.GetGeneralText("GAME_NETWORK_ERROR");
        Assert.NotNull(ScreenProbe.Find(notice));

        // Escape closes the notice. Leaving and entering again shows that the lost round is not
        // reported a second time.
        front.Stage.Press(Key.Escape);
        front.Act("mask_store");
        front.Act("enter_vault");
        front.Stage.Run(2);
        Assert.Null(ScreenProbe.Find(notice));
    }

    [Fact]
    public void NothingInTheHubCanBePressedBeforeItHasComeIn()
    {
        using var front = new TestFrontEnd();
        front.Act("mask_store");
        front.Act("enter_vault");
        // No frames are run after Act, so the hub must already have finished coming in when the
        // change of state counts as done.
        Assert.Equal(EnterVault._animIdMainIdle, front.Director.currentScreen!.Object.Get<Animator>()!.LeadingState().Name);
    }

    [Fact]
    public void PagesThatAreTurnedToTheLastDoNotKeepTheBookOfMasksOpen()
    {
        using var front = new TestFrontEnd();
        front.Act("mask_store");
        var book = (MaskCollectionScreen)front.Director.currentScreen!;
        front.Director.GoTo("enter_vault");
        // Pages are turned at every check while the book is being dismissed. If a turn restarted
        // or held up its closing, the condition would not be met.
        front.Stage.RunUntil(() =>
        {
            book.OnNext();
            book.OnPrevious();
            return !book.Object.Active;
        });
        Assert.Equal("enter_vault", front.Director.enteringState!.Name);
    }

    [Theory]
    [InlineData(GameRole.Thief, true, "win")]
    [InlineData(GameRole.Thief, false, "thief failed")]
    [InlineData(GameRole.Sniper, false, "sniper failed")]
    public void BothFiguresTakeTheLastRoundToHeartAndGetOverIt(GameRole role, bool escaped, string state)
    {
        using var front = new TestFrontEnd();
        front.Act("mask_store");
        (EnterVault.isEOR, EnterVault.lastRole) = (true, role);
        // Set while another screen is up, because the hub reads the result as it is entered and
        // then clears isEOR.
        EnterVault.lastEndState = escaped ? GamePlayerEndState.Escaped : GamePlayerEndState.Killed;
        front.Act("enter_vault");
        front.Stage.Run(0.2f);

        var hub = (EnterVault)front.Director.currentScreen!;
        // Both figures take the same state, also when it belongs to the other role: the sniper's
        // figure plays thief failed too.
        Assert.Equal(
            (state, state, false),
            (hub.thief3DAnimator.LeadingState().Name, hub.sniper3DAnimator.LeadingState().Name, EnterVault.isEOR)
        );
        front.Stage.Run(9);
        Assert.Equal("waiting", hub.thief3DAnimator.LeadingState().Name);
    }

    [Fact]
    public void AHeldFanChoosesWhatThePointerIsLetGoOver()
    {
        using var front = new TestFrontEnd();
        front.Stage.Run(1);
        VaultExpandButton more = ((EnterVault)front.Director.currentScreen!).moreButton;
        (more.autoClose, more.fullScreenProtector) = (true, more.tapAnywhereCatcher);
        var pointer = new PointerEvent();

        // The press is held for half a second so that the fan opens and its buttons can be found.
        // The release goes to the main button, but the choice is the one the pointer last entered.
        more.OnPointerDown(pointer);
        front.Stage.Run(0.5f);
        ScreenProbe.Find("NAV_FRIENDS")!.Object.Get<VaultExpandSubButton>()!.OnPointerEnter(pointer);
        more.OnPointerUp(pointer);
        front.Settle();
        Assert.Equal(("friends", false, false), (front.State, Input.MultiTouch, more.fullScreenProtector!.Active));
    }

    [Fact]
    public void EveryBundleThatCanBeAdvertisedHasItsPicture()
    {
        using var front = new TestFrontEnd();
        // Advertised are the bundles whose id starts with offer_ and those sold as gold packs; a
        // missing texture for any of them fails the test.
        IEnumerable<string> advertised = ProductBundles.Keys.Where(id =>
            id.StartsWith("offer_", StringComparison.Ordinal) || Currencies.GoldSKUs.Exists(pack => pack.productID == id)
        );
        Assert.DoesNotContain(advertised, id => !Resources.Has<Texture>(id));
    }

    [Fact]
    public void AnIdleHubLeavesNextToNoGarbage()
    {
        const int Seconds = 40;
        const int FramesASecond = 60;
        using var front = new TestFrontEnd();
        // The first forty seconds are not measured, so allocations made once at the start do not
        // count.
        front.Stage.Run(Seconds);

        long before = GC.GetAllocatedBytesForCurrentThread();
        front.Stage.Run(Seconds);
        // An average over 2400 frames, at most 1000 bytes a frame. Garbage made on other threads
        // is not included.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / (Seconds * FramesASecond), 0, 1000);
    }
}
