/*
 * Feeds touches, mouse events and flicks to the local thief in a quiet round and checks what he
 * does: leave cover, dodge, taunt or stay. Some tests call the player's touch handling directly,
 * others go through Input or TestHands and let the stage step, so that timing counts as well.
 * Markers are moved onto a known ray from the camera, which makes the outcome independent of the
 * level's layout.
 */
namespace Heist.Tests;

/// <summary>The mouse as the thief's finger. Whole rounds by mouse and keys are played by the scripts of the play tests.</summary>
public sealed class HumanThiefTests : IDisposable
{
    private readonly QuietRound round = new(GameRole.Thief);

    private ThiefPlayer Player => round.Game.localThief!;

    public void Dispose() => round.Dispose();

    /// <summary>
    /// The drag is a share of half the screen's height, so 0.12 is already too far for a click. In
    /// the second row the marker slides five metres aside before the finger lifts, and he must
    /// still go: the slip of the view may not spoil the click.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(0, 5, false, true)]
    [InlineData(0.12f, 0, false, false)]
    [InlineData(0, 0, true, false)]
    public void AClickOnAMarkerSendsHimOffUnlessItEndsADragOrIsForAButton(
        float drag,
        float metresThatTheViewSlips,
        bool isOnAButton,
        bool leaves
    )
    {
        Vector2 pixel = isOnAButton ? ScreenProbe.Find("Options")!.Middle : Screen.Size / 2;
        Vector2 start = pixel - new Vector2(drag * Screen.Height / 2, 0);
        round.Stage.MoveTo(pixel);
        CoverMarker marker = Player.coverMarkers.First(each => each.shown);
        // Puts the marker five metres down the ray through the pixel, exactly under the finger.
        marker.icon!.Position = Player.viewCamera!.ViewportRay(pixel / Screen.Size).At(5);

        Player.HandleTouch(0, TouchPhase.Began, start);
        Player.HandleTouch(0, TouchPhase.Moved, pixel);
        // Done between the last move and the release, as if the camera had turned while the finger
        // was down.
        marker.icon.Position += Player.viewCamera.Object.Right * metresThatTheViewSlips;
        Player.HandleTouch(0, TouchPhase.Ended, pixel);

        Assert.Equal(leaves, !Player.thief.inCover);
    }

    /// <summary>
    /// Low frame rates leave fewer samples of the same flick, and it must still be recognised at 10
    /// frames a second.
    /// </summary>
    [Theory]
    [InlineData(60)]
    [InlineData(20)]
    [InlineData(10)]
    public void AFlickOverAMarkerLooksRoundInCoverAndDodgesOnTheRun(int framesInASecond)
    {
        Vector2 flick = Screen.Size * new Vector2(0.3f, 0);
        CoverMarker marker = Player.coverMarkers.First(each => each.shown);
        Vector2 end = Player.viewCamera!.WorldToViewport(marker.icon!.Position).XY * Screen.Size;
        // Starts one flick's length before the marker and ends right on it, so a release over a
        // marker must not be taken for a click that sends him off.
        TestHands.Flick(end - flick, flick, framesInASecond);
        Assert.True(Player.thief.inCover);

        round.SetRunning(Player.thief);
        TestHands.Flick(Screen.Size / 2, flick, framesInASecond);
        Assert.True(Player.thief.isInDodgeAnim);
    }

    /// <summary>
    /// Marker 0 always lies on the ray at 10 metres. At 20 metres in line marker 1 loses as the
    /// farther one; at 4 metres but one metre aside it loses although nearer; at 4 metres in line
    /// it wins.
    /// </summary>
    [Theory]
    [InlineData(20, 0, 0)]
    [InlineData(4, 1, 0)]
    [InlineData(4, 0, 1)]
    public void AClickMeansTheMarkerWhoseMiddleItIsClosestToAndOfTwoInLineTheNearer(float metres, float aside, int meant)
    {
        CoverMarker[] shown = [.. Player.coverMarkers.Where(each => each.shown)];
        Ray click = Player.viewCamera!.ViewportRay(new Vector2(0.5f));
        shown[0].icon!.Position = click.At(10);
        shown[1].icon!.Position = click.At(metres) + Player.viewCamera.Object.Right * aside;

        Assert.Same(shown[meant], Player.FindClosestMarker(click));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NoMarkerShowsWhileHeCannotSetOut(bool isCarried)
    {
        bool AnyShown() => Array.Exists(Player.coverMarkers, each => each.shown);
        Assert.True(AnyShown());
        if (isCarried)
            Player.StartTeleport(null);
        else
            QuietRound.Use(Player.thief, 0, "t_burrow");
        // Gives the markers a few frames to notice the change before they are checked.
        round.Stage.Run(0.2f);
        Assert.False(AnyShown());

        // Only being carried has to be ended by hand; the burrow runs out by itself within the
        // four seconds allowed below.
        if (isCarried)
            Player.EndTeleport(null);
        round.Stage.RunUntil(AnyShown, 4);
    }

    /// <summary>
    /// Running rules out the snips but not the hand, while preparing a gadget or being dead rules
    /// out both.
    /// </summary>
    [Theory]
    [InlineData("covered", true, true)]
    [InlineData("running", true, false)]
    [InlineData("preparing", false, false)]
    [InlineData("dead", false, false)]
    public void ASignShowsOnlyWhileAClickOnItWorks(string how, bool showsHand, bool showsSnips)
    {
        Thief thief = Player.thief;
        SceneObject sign = round.Stage.Add();
        SceneObject hand = sign.AddChild("Hand");
        sign.Add(new ItemMarker { icon = hand });
        // Fills slot 0 so that the "preparing" case has a gadget to prepare.
        thief.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("t_medkit", 0)!, 1);
        if (how == "running")
            round.SetRunning(thief);
        else if (how == "preparing")
            Player.PrepareGadget(0);
        else if (how == "dead")
            thief.OnTakeDamage(DamageType.Bullet, 1000, default);

        GadgetData mine = Constants.FindGadget("s_mine", 0)!;
        // The mine must be created inside the block, which supplies its gadget data, net id and
        // duration only while applied.
        using (Airdrop.CargoBlock(mine, round.Game.AllocNetID(), duration: 60).Apply())
            Vq8.ObjectPoolAux.InstantiatePooled(round.Game, mine.asset!, thief.position + Vector3.UnitX * 4, Quaternion.Identity);
        round.Stage.Run(0.2f);

        Assert.Equal((showsHand, showsSnips), (hand.Active, SignalGrid.List<SniperTrap>().Single().ShowingDefuse));
    }

    /// <summary>
    /// Even a drift of 10 pixels over the 60 steps counts as looking round and not as holding
    /// still. The finger rests low on the screen, away from the markers, so that none of them takes
    /// the press.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(10, false)]
    [InlineData(100, false)]
    public void OnlyAFingerHeldStillTaunts(float pixelsInASecond, bool taunts)
    {
        Vector2 clearOfMarkers = Screen.Size * new Vector2(0.5f, 0.8f);
        Input.Feed(InputEvent.Move(clearOfMarkers, Vector2.Zero));
        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        for (int frame = 1; frame <= 60; frame++)
        {
            round.Stage.Step();
            Input.Feed(InputEvent.Move(clearOfMarkers + new Vector2(pixelsInASecond * frame / 60, 0), Vector2.Zero));
        }
        round.Stage.Run(1);

        Assert.Equal(taunts, Player.thief.isTaunting);
    }

    /// <summary>
    /// The steps build on one another: the hold stops him, letting go must set him running again
    /// above speed 3, and only then can the swipe, a fifth of the screen's width, be tested as a
    /// dodge on the run.
    /// </summary>
    [Fact]
    public void HoldingTheButtonInTheOpenHaltsHimForATauntAndASwipeDodges()
    {
        Thief thief = Player.thief;
        Assert.NotNull(ScreenProbe.Find("Drag to look"));
        round.SetRunning(thief);
        Assert.Null(ScreenProbe.Find("Drag to look"));
        Input.Feed(InputEvent.Move(Screen.Size / 2, Vector2.Zero));
        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        round.Stage.Run(1);
        Assert.True(thief.state.TauntNoCover && thief.adrenaline > 0 && thief.speed == default);

        Input.Feed(InputEvent.Button(MouseButton.Left, false));
        round.Stage.Run(1);
        Assert.True(!thief.isTaunting && (float)thief.speed > 3);

        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        Input.Feed(InputEvent.Move(Screen.Size * new Vector2(0.7f, 0.5f), Vector2.One));
        round.Stage.RunUntil(() => thief.isInDodgeAnim, 0.5f);
    }
}
