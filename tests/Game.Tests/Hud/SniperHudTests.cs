/*
 * Plays a round as the sniper and checks that the display agrees with the state of the round and
 * of its local sniper. The constructor hands the role to the base class and plays the intro, so
 * each test body begins after the countdown. From there a test sends keys, wheel or mouse input
 * through the stage or calls the display directly, lets time pass, and compares what is shown. The
 * wait matters as much as the input, because several results appear or vanish some time after
 * their cause.
 */
namespace Heist.Tests;

public sealed class SniperHudTests : HudRound
{
    /// <summary>
    /// Collected while the intro plays in the constructor, since the countdown is over by the time
    /// a test body starts.
    /// </summary>
    private readonly List<string> countdown;

    public SniperHudTests()
        : base(GameRole.Sniper) => countdown = PlayIntro(Hud.intro);

    private static SniperUI Hud => SniperUI.instance;

    private static SniperPlayer You => Round.localSniper!;

    private static int RoundsShown => Hud.ammo.Count(round => round.Enabled);

    /// <summary>
    /// The round in the chamber is left out of the picture: with a clip of 5 the loop would expect
    /// 4, 3, 2, 1 and 0 rounds shown before the successive shots. The last of these shots starts
    /// the reload without a press of its key.
    /// </summary>
    [Fact]
    public void TheRoundsShowOneFewerThanTheClipAndTheLastShotReloads()
    {
        Assert.Equal(["3 at 1", "2 at 2", "1 at 3", "GO! at 4"], countdown);
        int clip = You.rifle.ammoClip;
        for (int left = clip; left > 0; left--)
        {
            // The button must be done with the previous shot before the count is read and the next
            // shot is asked for.
            Stage.RunUntil(() => !Hud.fire.busy);
            Assert.Equal(left - 1, RoundsShown);
            Stage.Press(Key.Space);
        }

        Assert.True(Shows("RELOADING"));
        // The full clip is shown while the reload still runs. Once the button is free again one
        // round leaves the picture, though the rifle holds them all.
        Stage.RunUntil(() => RoundsShown == clip && You.reloading);
        Stage.RunUntil(() => !Hud.fire.busy, 0.6f);
        Assert.Equal((clip - 1, clip), (RoundsShown, You.ammoCount));
    }

    [Fact]
    public void AReloadIsOfferedWhenItCanBegin()
    {
        // A button that is found but cannot be used counts as not offered, so the test does not
        // depend on whether it is hidden or merely disabled.
        static bool IsOffered() => ScreenProbe.Find("Reload") is { IsUsable: true };
        Stage.Press(Key.Space);
        Stage.Step();
        Assert.False(IsOffered());
        Stage.RunUntil(IsOffered, 3);
        Stage.Press(Key.R);
        Assert.True(You.reloading);
    }

    [Theory]
    [InlineData("s_mine")]
    [InlineData("s_timebomb")]
    [InlineData("s_jitterbomb")]
    [InlineData("s_listener")]
    public void TheRingOfAnArmedTrapIsAsWideAsItWillReach(string gadget)
    {
        // The slot is replaced and the third button bound to it by hand, so the key 3 arms the
        // gadget of this case whatever the round had dealt.
        GadgetSlot slot = You.gadgetWheel.slots[2] = new GadgetSlot(Constants.FindGadget(gadget, 0)!, 2);
        slot.WarmUp();
        Hud.simpleGadgets[2].SetUpButton(slot, false, 2, Hud.gadgetSprites);
        Stage.Run(0.5f);
        Stage.Press(Key.D3);
        Stage.Run(0.2f);
        // Read while the trap is still being placed, because the next key sets it down. The radius
        // is then compared with that of the one trap in the grid, with 0.3 to spare.
        float shown = You.trapPlacementRadius;
        Stage.Press(Key.Space);
        Stage.Run(0.5f);
        Assert.Equal(Assert.Single(SignalGrid.List<SniperTrap>()).triggerRadius, shown, 0.3f);
    }

    [Fact]
    public void AThiefWhomTwoTrumpetsHearKeepsHisSignWhileOneStillDoes()
    {
        Thief thief = Thief.thieves[0];
        foreach (Thief other in Thief.thieves)
            (other.thiefController.Live() as ThiefBot).Live()?.Shutdown();
        Stage.RunUntil(() => thief.inCover, 20);
        GadgetData gadget = Constants.FindGadget("s_listener", 0)!;
        gadget.WarmUp();
        // The two listeners last 4 and 30 seconds. The first look comes after 2 seconds, when both
        // hear the thief, and the second after 6, when the shorter one has ended; the number of
        // signs must be the same both times.
        foreach (float seconds in (float[])[4, 30])
            Airdrop.Spawn(gadget.asset, Airdrop.CargoBlock(gadget, Round.AllocNetID(), seconds), thief.position + Vector3.Right);
        Stage.Run(2);
        int signs = Hud.clampedCallouts.Children.Count;
        Stage.Run(4);
        Assert.Equal((1, signs), (thief.soundsDetected, Hud.clampedCallouts.Children.Count));
    }

    /// <summary>
    /// Pressing the key of a selected gadget puts it back, and selecting another replaces it;
    /// neither costs anything. With 3 left, the label still reads 3 after all the switching and 2
    /// after the shot.
    /// </summary>
    [Fact]
    public void AmmunitionIsSpentOnlyByTheShotAndArmingATrapDisarmsIt()
    {
        (GadgetBtn ammunition, GadgetBtn trap) = (Hud.simpleGadgets[1], Hud.simpleGadgets[2]);
        int before = ammunition.gadget!.numRemaining;

        Stage.Press(Key.D2);
        Assert.Equal(ammunition.gadget.constData.icon, Hud.fire.fireImage.Sprite!.Name);
        Stage.Press(Key.D2);
        Assert.Equal((Hud.fire.defaultFireImage, 0), (Hud.fire.fireImage.Sprite, (int)You.shotCount));

        // Ammunition is selected anew so that the trap has something to replace; afterwards the
        // same key takes the place back and removes the trap's preview.
        Stage.Press(Key.D2);
        Stage.Press(Key.D3);
        Assert.Equal((false, true, true), (ammunition.selected, trap.selected, You.trapPlacementObject != null));

        Stage.Press(Key.D2);
        Assert.Equal(($"{before}", false), (ammunition.count.Text, You.trapPlacementObject != null));
        Stage.Press(Key.Space);
        Assert.Equal(($"{before - 1}", false), (ammunition.count.Text, ammunition.selected));
    }

    [Fact]
    public void NothingIsArmedOrUsedOnceTheRoundIsOver()
    {
        GadgetSlot scopeAid = Hud.simpleGadgets[0].gadget!;
        int before = scopeAid.numRemaining;
        // A trap is in hand when the round ends, so the test covers both its withdrawal and the
        // refusal of later keys.
        Stage.Press(Key.D3);
        Assert.NotNull(You.trapPlacementObject);

        Round.GameOver(4);
        Stage.Step();
        Assert.Equal((false, true), (Hud.simpleGadgets[2].selected, You.trapPlacementObject == null));

        Stage.Press(Key.D1);
        Stage.Press(Key.D3);
        Assert.Equal((false, before, true), (scopeAid.isActive, scopeAid.numRemaining, You.trapPlacementObject == null));
    }

    [Fact]
    public void AJammerInTheLastSecondTakesTheOutcomeBack()
    {
        const string Outcome = "Nobody leaves!";
        // The cast drops the fraction, which leaves between two and three seconds: at 12.7 the
        // duration becomes 15. The outcome therefore appears within the five seconds allowed
        // below.
        GameController.parameters.duration = (int)Round.gamePlayTimer + 3;
        Stage.RunUntil(() => Shows(Outcome), 5);
        // The jammer starts while the outcome is already in sight; the round must still be in play
        // with its four thieves, and the text must go.
        Round.JamTimer(true);
        Stage.Step(2);
        Assert.Equal((GameState.Play, 4, false), (Round.state, Round.inGameThiefCount, Shows(Outcome)));
    }

    [Fact]
    public void ThePraiseForTheLastHitLeavesTheOutcomeInSight()
    {
        Round.GameOver(4);
        Hud.awesomeBanner.Encourage("Splendid!");
        Stage.Run(1);
        Rect praise = Hud.awesomeBanner.background.Element.ScreenRect;
        // Without this check a banner that did not appear at all could pass the comparison of the
        // two rectangles.
        Assert.True(Hud.awesomeBanner.text.Enabled);
        Assert.False(praise.Overlaps(Hud.epilogueText.Element.ScreenRect), $"{praise} covers the outcome");
    }

    [Fact]
    public void TheOptionsMakeWayForTheOutcome()
    {
        Stage.Press(Key.Escape);
        Assert.True(Hud.isPaused);
        Round.GameOver(4);
        Stage.Step();
        Assert.Equal((false, true), (Hud.isPaused, Hud.epilogue.Active));
    }

    [Fact]
    public void TheWheelTurnsTheNeedleAndCalloutsSitOnTheRimOnlyWhileOutsideIt()
    {
        Assert.Equal(Hud.minZoomAngle, Hud.zoomAnchor.LocalRotation.EulerAngles.Z, 0.01);
        Stage.Wheel(10);
        Stage.Run(1);
        Assert.Equal(0, Hud.zoomAnchor.LocalRotation.EulerAngles.Z, 0.01);

        Camera camera = Round.gameCamera.mainCamera;
        SceneObject noise = Stage.Add();
        // Two callouts of different types for one object must share a single sign, which the
        // Single below demands.
        Hud.AddClampedCallout(noise, SniperUI.CalloutType.Sonar);
        Hud.AddClampedCallout(noise, SniperUI.CalloutType.Decoy);
        SceneObject callout = Assert.Single(Hud.clampedCallouts.Children);

        // The picture spans 0 to 1, so 2 lies far out to the right at middle height, and the sign
        // belongs on the rim at (radius, 0). At 0.6, further down, the object is inside and its
        // sign must vanish.
        noise.Position = camera.ViewportToWorld(new Vector3(2, 0.5f, 30));
        Stage.Step();
        Assert.Equal(Screen.Size.X / Screen.Size.Y, camera.Aspect, 0.001);
        Assert.Equal(0, Vector2.Distance(new Vector2(Hud.clampedCalloutRadius, 0), callout.LocalPosition.XY), 0.5);

        noise.Position = camera.ViewportToWorld(new Vector3(0.6f, 0.5f, 30));
        Stage.Step();
        Assert.False(Shows(callout.Name));
    }

    [Fact]
    public void APixelatedSpellEndsWithTheNormalPictureAndItsOverlayIntact()
    {
        (Material normal, ScreenFader fader) = (Hud.sniperScopeRender.Material!, Round.gameCamera.screenFader);

        // The normal material was taken before this switch, so the picture after the way back can
        // be compared with the very texture used at the start.
        Hud.SwitchToEightBitRender();
        Assert.Same(Hud.eightBit!.MainTexture, fader.TargetTexture);
        Hud.SwitchToNormalRender();

        Assert.Same(normal.MainTexture, fader.TargetTexture);
        Assert.Same(fader.SourceTexture, Round.gameCamera.overlayCamera.Target);
    }

    /// <summary>
    /// The first target is an eighth of the picture right of its centre and appears at 160, which
    /// makes 1280 for the full width. At that scale the second would be at 1920, so it is held at
    /// 210 and turned by 90 degrees.
    /// </summary>
    [Theory]
    [InlineData(0.625f, 160, 0)]
    [InlineData(2, 210, 90)]
    public void AFollowerOnTheScopeTurnsOutwardOnlyAtTheRim(float across, float x, float roll)
    {
        FollowObject follower = Hud
            .callouts.AddChild("Follower")
            .Add(
                new FollowObject
                {
                    sniperUI = true,
                    clamp = true,
                    toFollow = Stage.Add(),
                }
            );
        Stage.Step();
        follower.toFollow!.Position = Round.gameCamera.mainCamera.ViewportToWorld(new Vector3(across, 0.5f, 30));
        Stage.Step();

        Assert.Equal(x, follower.Object.LocalPosition.X, 3f);
        Assert.Equal(roll, follower.Object.LocalRotation.EulerAngles.Z, 1f);
    }

    /// <summary>
    /// Each full click, down and up, toggles the zoom; a zoomPCT under 0.5 counts as close. No
    /// click may fire a shot.
    /// </summary>
    [Fact]
    public void TheRightButtonZoomsInAndOutAgain()
    {
        List<bool> close = [];
        for (int click = 0; click < 3; click++)
        {
            Stage.Feed(InputEvent.Button(MouseButton.Right, true));
            Stage.Feed(InputEvent.Button(MouseButton.Right, false));
            close.Add(You.zoomPCT < 0.5f);
        }

        Assert.Equal([true, false, true], close);
        Assert.Equal(0, You.shotCount);
    }

    [Fact]
    public void ThePictureGrowsWithTheWindow()
    {
        (Stage.Host.Width, Stage.Host.Height) = (1920, 1080);
        Stage.Step();

        Assert.Equal((1920, 1920), (Hud.sniperScopeRender.Material!.MainTexture!.Width, Round.gameCamera.screenFader.SourceTexture!.Width));
    }

    /// <summary>
    /// Requests are counted, not overwritten: after two on and two off the open requests are 1, 2,
    /// 1 and 0, and the view goes with the last of them.
    /// </summary>
    [Fact]
    public void TheThermalViewLastsUntilItsLastRequestHasEnded()
    {
        List<bool> seen = [];
        foreach (bool show in new[] { true, true, false, false })
        {
            Hud.ShowThermal(show);
            Stage.Step();
            seen.Add(Round.gameCamera.UsingNightVision);
        }

        Assert.Equal([true, true, true, false], seen);
    }
}
