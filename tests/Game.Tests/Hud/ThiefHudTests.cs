/*
 * Plays a round as a thief and checks what the thief's display makes of hits, gadgets, emotes,
 * portraits and the end of the round. The constructor switches the sniper off, plays the intro and
 * waits until gadgets may be used, so that a test can act from its first line. Tests then cause
 * each event themselves, by input or by changing the round directly, and let the stage run until
 * the display has caught up. Where the other thieves could disturb the result, their bots or
 * controllers are stopped first.
 */
using Content.Screens;
using FE;

namespace Heist.Tests;

public sealed class ThiefHudTests : HudRound
{
    private readonly List<string> countdown;

    public ThiefHudTests()
        : base(GameRole.Thief)
    {
        // Done before the intro runs, so that he does not act on his own; a test that needs him
        // has to enable him again.
        Round.sniper!.Enabled = false;
        countdown = PlayIntro(Hud.intro);
        Stage.RunUntil(() => Round.localThief!.canUseGadgets);
        Stage.Run(0.3f);
    }

    /// <summary>
    /// Looked up at each use, so it becomes null once the display is gone, which the test that
    /// leaves the round waits for.
    /// </summary>
    private static ThiefHUD Hud => ThiefHUD.instance;

    private static Thief You => Round.localThief!.thief;

    [Fact]
    public void AfterTheCountdownTheDisplayFollowsAHitAndSettlesAgain()
    {
        Assert.Equal(["3 at 0", "2 at 1", "1 at 2", "GO! at 3"], countdown);
        // The cast cuts the distance down to whole metres: 17.9 is shown as 17m.
        Assert.Equal($"{(int)Vector3.Distance(You.Object.Position, Round.thiefGoalPoints[0].Position)}m", Hud.exitText.Text);
        Assert.All(Thief.thieves.Where(thief => thief != You), thief => Assert.True(Shows(thief.gamePlayer!.persona.name)));
        Rect rest = Hud.statsRoot.ScreenRect;

        // Nine tenths of the full health leave the thief alive but badly hurt, which the health
        // bar must still show after the shake has died down.
        Wound(You, You.maxHealth * 9 / 10);
        Hud.Shake(10, 0.3f);
        Stage.Run(0.1f);
        Assert.NotEqual(rest, Hud.statsRoot.ScreenRect);

        Stage.Run(8);
        Assert.Equal(rest.X, Hud.statsRoot.ScreenRect.X, 0.01);
        Assert.Equal((float)You.health / You.maxHealth, Hud.health.animator.GetFloat(HUDParam.scale));
        // Rounding accepts a weight that is merely close to 1 on the health bar, whereas the
        // stamina bar must stay at exactly 0.
        Assert.Equal((1, 0), (MathF.Round(Hud.health.animator.GetLayerWeight(2)), Hud.stamina.animator.GetLayerWeight(2)));
    }

    [Fact]
    public void HitsWithoutEndDoNotFillThePictureWithNumbers()
    {
        DamagePopups popups = Round.damagePopups!;
        // The amounts run from 1 to 100, so the text 100 belongs to the last hit alone. It must be
        // among the at most 30 popups in sight, which means that a full display gives way to newer
        // hits.
        for (int i = 1; i <= 100; i++)
            popups.AddDamage(You.Object, Vector3.Zero, i, Colour.White, DamageType.Bullet);

        DamagePopup[] shown = [.. popups.damagePopups.Children.Where(popup => popup.Active).Select(popup => popup.Get<DamagePopup>()!)];
        Assert.InRange(shown.Length, 1, 30);
        Assert.Contains(shown, popup => popup.text.Text == "100");
        Stage.Run(2);
        Assert.DoesNotContain(popups.damagePopups.Children, popup => popup.Active);
    }

    [Fact]
    public void ABotSniperIsShownAsHeIs()
    {
        Shooter bot = Round.sniper!;
        bot.Stunned(5);
        bot.HitBySixteen(5, eightBit: false);
        Stage.Run(0.1f);
        // Proves that both conditions hold on the bot, since otherwise a face without either sign
        // would prove nothing.
        Assert.True(bot.isStunned && bot.inSixteen);
        Assert.False(
            Hud.sniperFace.stunned.GetBool(HudParams.Show) || Hud.sniperFace.sixteen.GetBool(HudParams.Show),
            "It ails him nothing."
        );

        // The constructor had switched him off, and here he has to use a gadget himself.
        bot.Enabled = true;
        bot.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("s_laser", 0)!, 1);
        bot.ActivateGadget(0, GadgetActivationFlags.None);
        Stage.Run(0.5f);
        Assert.True(Round.isShooterLaserActive, "Only the peer that drives him sees his beam.");
    }

    [Fact]
    public void TheExitThatIsMarkedIsOneThatTheThiefCanStillReach()
    {
        CoverPoint Cover(Vector3 place, CoverType type, params CoverPoint[] next) =>
            new SceneObject("Cover") { LocalPosition = place }.Add(
                new CoverPoint
                {
                    type = type,
                    destinations = next,
                    GroundPosition = place,
                }
            );
        CoverPoint near = Cover(new(5, 0, 0), CoverType.FinalDestination);
        CoverPoint far = Cover(new(-20, 0, 0), CoverType.FinalDestination);
        CoverPoint beyond = Cover(new(3, 0, 0), CoverType.Normal, far);
        (CoverPoint From, CoverPoint Exit)[] ways =
        [
            (Cover(default, CoverType.Normal, beyond, near), near),
            (beyond, far),
            (Cover(default, CoverType.Normal, Cover(new(0, 0, 40), CoverType.Normal, near), beyond), far),
            (Cover(new(-7.6f, 0, 0), CoverType.Normal, far, near), near),
        ];
        // The loop puts the thief at each cover by hand, so his own controller must not interfere.
        You.thiefController!.Enabled = false;

        // The first way leads to near, 5 away, against 26 by beyond. From beyond, near is 2 away
        // but no way leads there, so far is marked. The third reaches near by a detour of about
        // 80, while far takes 26. In the last, far is 12.4 away and near 12.6, and near is still
        // expected, so a lead that small does not decide.
        foreach ((CoverPoint from, CoverPoint exit) in ways)
        {
            You.coverPoint = from;
            Stage.Step();
            Assert.Equal(exit.Object.Position, Round.thiefGoalPoints[0].Position);
        }
    }

    /// <summary>A cover holds one thief; who ran to it on the word of its pin would stand before it in the open.</summary>
    [Fact]
    public void ACoverThatAnotherThiefHasIsNotCalledACover()
    {
        ThiefPlayer player = Round.localThief!;
        CoverMarker next = player.FindNextMarker(marker => marker.shown)!;
        // With the bots stopped, none of them takes the cover before the first look at its pin.
        foreach (Thief other in Thief.thieves)
            (other.thiefController.Live() as ThiefBot).Live()?.Shutdown();
        Vector3 pin = Round.gameCamera.mainCamera.WorldToViewport(next.icon!.Position);
        // The pin's place is a fraction of the picture, and the pointer needs it in units of the
        // screen, hence the product.
        Stage.Feed(InputEvent.Move(pin.XY * Screen.Size, default));
        Stage.Run(0.1f);
        Assert.False(Shows("TAKEN"));

        Thief sitter = Thief.thieves.First(thief => thief != You);
        sitter.thiefController!.TravelTo(next.coverPoint!);
        Stage.RunUntil(() => sitter.inCover && sitter.coverPoint == next.coverPoint, 20);
        // Worked out again, because the view may have moved during the wait and the old place
        // might miss the pin.
        pin = Round.gameCamera.mainCamera.WorldToViewport(next.icon!.Position);
        Stage.Feed(InputEvent.Move(pin.XY * Screen.Size, default));
        Stage.Run(0.1f);
        Assert.True(Shows("TAKEN"));
    }

    [Fact]
    public void TheKeyHintsFadeWhileTheThiefIsBeneathThem()
    {
        Group keys = Scenes.Find("Keys")!.GetInChildren<YieldingPanel>()!.Group;
        Stage.RunUntil(() => You.inCover);
        Stage.Run(2);
        Assert.Equal(1, keys.Alpha);

        // The player could not look up so far that this is sure in every window.
        ThiefCamera camera = Round.localThief!.thiefCamera!;
        camera.pitchLimitUpper = 0;
        // Comes after the new limit and before the look, so that the look is held to the limit
        // just set.
        camera.SetPitchLimits();
        camera.LookFreely(new Vector2(0, -0.2f));
        Stage.Run(1);
        Assert.InRange(keys.Alpha, 0, 0.5f);
    }

    [Fact]
    public void APortraitOfAClansMemberShowsTagAndBadge()
    {
        ThiefFace face = Hud.thiefFace[0];
        GamePlayer player = face.thief!.gamePlayer!;
        // The tag contains markup on purpose: it has to appear as written and not turn the text
        // bold. The last badge part, 1, is the index of the colour expected below.
        player.persona = player.persona with { clanTag = "[<b>]", clanName = "Bold", clanBadgeParts = [0, 0, 1] };

        face.Setup(face.thief, GameController.assets.maskSpriteBank);

        Assert.Equal("[<b>]", face.clanName!.PlainText);
        Assert.Equal((true, Constants.ClanColours[1].Badge), (face.clanBadge!.Object.Active, face.clanBadge.pattern.Colour));
    }

    [Fact]
    public void LeavingInMidShakeLeavesNothingShaking()
    {
        // The shake would last 60 seconds, far longer than the display. Its amplitude is shared,
        // so whatever remained would carry over into whatever comes next.
        Hud.Shake(10, 60);
        Round.QuitGame();
        Stage.RunUntil(() => Hud == null);
        Stage.Step();

        Assert.Equal(0, SharedShake.amplitude);
    }

    [Theory]
    [InlineData(true, "thiefout_escaped")]
    [InlineData(false, "thiefout_arrested")]
    public void TheOutcomeShowsInItsColourAndPortraitsTakeTheirFinalPictures(bool escapes, string key)
    {
        (ThiefFace shot, ThiefFace away) = (Hud.thiefFace[0], Hud.thiefFace[1]);
        Wound(shot.thief!, 1000);
        away.thief!.SetEscaped();
        Stage.Run(3);
        Assert.Equal(
            [true, false, false, true],
            new[] { shot.dead, shot.escaped, away.dead, away.escaped }.Select(picture => picture.CurrentState().IsNamed("show"))
        );

        if (escapes)
            You.SetEscaped();
        else
            Wound(You, 1000);

        // Both the state and the text are awaited, with a long limit, because the player's own end
        // need not be the end of the round.
        Stage.RunUntil(() => Round.state == GameState.Over && Shows(ThiefHUD.GetText(key)), 160);
        Assert.Equal(escapes ? Hud.epiloguePositiveColour : Hud.epilogueNegativeColour, Hud.epilogueText.Colour);
    }

    [Fact]
    public void AGadgetIsUsedBySlidingOntoItFromTheDrawerAndTheEjectKeyEndsTheDisguise()
    {
        GadgetBtn bush = Hud.simpleGadgets[0];
        int before = bush.gadget!.numRemaining;
        Rect button = bush.Object.Get<Element>()!.ScreenRect;

        // The drag starts 10 to the right of the button and moves 40 to the left, so it ends 30
        // inside it. The gadget must be used although the press began elsewhere.
        Stage.Drag(new Vector2(button.Right + 10, button.Centre.Y), new Vector2(-40, 0));
        Stage.RunUntil(() => Hud.ejectButton.Active);
        Assert.Equal($"{before - 1}", bush.count.Text);

        Stage.Run(3);
        Stage.Press(Key.Q);
        Stage.RunUntil(() => !You.inDisguise && !Hud.ejectButton.Active, 3);
    }

    /// <summary>
    /// Both disguises are worn while running to an exit; the offer to freeze may appear for the
    /// bush and not for the bucket.
    /// </summary>
    [Theory]
    [InlineData("t_bush", true)]
    [InlineData("t_bucket", false)]
    public void WhoRunsInADisguiseThatCanHoldStillIsOfferedIt(string disguise, bool offered)
    {
        QuietRound.Use(You, 0, disguise);
        QuietRound.Send(You, CoverPoint.exits[0]);
        Stage.Run(1.5f);

        Assert.Equal((true, offered), (You.inDisguise, Shows("Hold to freeze")));
    }

    [Fact]
    public void TheDrawerOfGadgetsIsShutWhileHeTaunts()
    {
        bool IsOpen() => Hud.gadgetAnimator.GetBool(HudParams.DrawerExpand);
        // The key goes down without coming up, which keeps the taunt going until the release
        // further down; after that the drawer must open by itself within a second.
        Stage.Feed(InputEvent.Key(Key.T, true));
        Stage.Run(1);
        Assert.Equal((true, false), (You.isTaunting, IsOpen()));

        Stage.Feed(InputEvent.Key(Key.T, false));
        Stage.RunUntil(IsOpen, 1);
    }

    [Fact]
    public void AnEmoteClosesThePanelAndStaysInTheFeedForFiveSeconds()
    {
        // Leaves the player's controller as the one that is enabled, so the others do not act
        // during the test.
        Thief.thieves.ForEach(thief => thief.thiefController!.Enabled = thief == You);
        Stage.Run(8);
        Stage.Press(Key.E);
        Stage.Run(0.3f);
        Stage.Tap("Emote 9");
        Stage.Run(0.5f);

        Assert.False(Shows("Emote 9"));
        Assert.Equal("emote_9", Hud.thiefNames[3].emote.image!.Sprite!.Name);
        Assert.Equal("emote_9", Hud.emoteBox!._chatRoot.Children[^1].Get<EmoteChat>()!._emote.Sprite!.Name);
        // Together with the half second above this makes 4.8 seconds, when the feed must still
        // show; the next 0.6 lead to 5.4, when it must be gone.
        Stage.Run(4.3f);
        Assert.True(Shows("Emote feed"));
        Stage.Run(0.6f);
        Assert.False(Shows("Emote feed"));
    }

    [Fact]
    public void EscapeOpensAndClosesTheOptionsWhichKeepInputAwayForTenMoreFrames()
    {
        Stage.Press(Key.Escape);
        Stage.Run(0.3f);
        // A gadget key pressed while the options are open must not begin any preparation, so the
        // timer stays at 0.
        Stage.Press(Key.D1);
        Assert.True(Hud.options.Active);
        Assert.Equal(0, You.preparation.prepTimer);

        Stage.Press(Key.Escape);
        // The panel is already closed, but input stays blocked through the eighth step and is free
        // after the ninth. This keeps the input that closes the panel from reaching the game as
        // well.
        Stage.Step(8);
        Assert.Equal((false, true), (Hud.options.Active, Hud.IsOptionsBlockingInput()));
        Stage.Step();
        Assert.False(Hud.IsOptionsBlockingInput());

        Stage.Tap("Options");
        Stage.Run(0.3f);
        Stage.Tap("Leave round");
        Assert.True(Round.userQuit);
    }
}
