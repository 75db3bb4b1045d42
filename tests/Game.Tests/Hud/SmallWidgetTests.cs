/*
 * Tries out single widgets by moving a simulated pointer over a canvas laid on a quiet thief's
 * round. Most tests put a plate on the canvas, attach the widget to it, press, slide or release,
 * and run the stage on. They then read the effect on the thief, on the widget or on a list of
 * calls heard. The round owns the stage, so disposing of it ends both.
 */
using Content.Screens;

namespace Heist.Tests;

/// <summary>The widgets that a display may carry, on a canvas of their own over a thief's round.</summary>
public sealed class SmallWidgetTests : IDisposable
{
    private readonly QuietRound round = new(GameRole.Thief);
    private readonly Canvas canvas;

    public SmallWidgetTests() => canvas = Stage.Add("Widgets").Add<Canvas>();

    private TestStage Stage => round.Stage;

    private Thief You => round.Game.localThief!.thief;

    private Camera Lens => round.Game.gameCamera.mainCamera;

    public void Dispose() => round.Dispose();

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void APressedDisguiseButtonActsWhenItIsSwitchedOffUnlessTheFingerHasLeft(bool slidesOff, bool staysDisguised)
    {
        Image image = AddPlate();
        DisguiseBtn button = image.Object.Add(new DisguiseBtn { _mode = DisguiseBtn.Mode.ExitDisguise, _image = image });
        button.Enable(true);
        QuietRound.Use(You, 0, "t_bush");
        // The button is there to end a disguise, so the thief must be in one before it is pressed.
        Stage.RunUntil(() => You.inDisguise);

        Stage.MoveTo("Plate");
        Stage.Button(true);
        if (slidesOff)
            Stage.MoveTo(Vector2.One);
        // Switched off with the finger still down: that counts as the click if the finger is on
        // the plate, and as nothing if it has slid off.
        button.Enable(false);
        Stage.Run(1);

        // The plate goes black in both cases; only the disguise depends on where the finger was.
        Assert.Equal((staysDisguised, Colour.Black), (You.inDisguise, image.Colour));
    }

    [Fact]
    public void AHeldDisguiseButtonStopsTheThiefWhoIsSeenOutOfCover()
    {
        Image image = AddPlate();
        SceneObject sign = Stage.Add();
        image.Object.Add(new DisguiseBtn { _image = image }).Object.Add(new InCoverHider { toHide = sign });
        Stage.MoveTo("Plate");
        Assert.False(sign.Active);
        round.SetRunning(You);

        Stage.Button(true);
        Stage.Run(1);
        // The sign follows the press, not the button's presence: it was hidden above and shows
        // only while the thief is held at a standstill.
        Assert.Equal((0, true), (MathF.Round((float)You.speed), sign.Active));
        Stage.Button(false);
        // Letting go must set him running again without another order.
        Stage.RunUntil(() => (float)You.speed > 3, 2);
    }

    [Fact]
    public void PressesAndReleasesAreToldAlsoByWhatThePressHides()
    {
        List<string> heard = [];
        ClickableRawImage picture = canvas.Object.AddChild("Picture").Add<ClickableRawImage>();
        picture.OnClickDown!.Add(_ => heard.Add("down"));
        picture.OnClickUp!.Add(_ => heard.Add("up"));
        picture.Object.Add<HoldButton>().buttonAction.Add(held => heard.Add($"{held}"));
        // The press itself switches the picture off, so the release has to reach listeners on an
        // object that is no longer active.
        picture.Object.Add(new TapToHide { whatToHide = picture.Object });

        Stage.Tap("Picture");

        // The picture's own listener comes before the hold button's, at the press and at the
        // release.
        Assert.Equal(["down", "True", "up", "False"], heard);
        Assert.False(picture.Object.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMarkerNeverGetsTheReleaseOfAPressOnAButton(bool buttonGoesAtOnce)
    {
        CoverMarker marker = round.Game.localThief!.coverMarkers.First(each => each.shown);
        // Viewport coordinates run from 0 to 1, so multiplying by the screen size gives the pixel
        // of the marker's icon.
        Vector2 pixel = Lens.WorldToViewport(marker.icon!.Position).XY * Screen.Size;
        Image plate = AddPlate();
        // Anchored positions count from the middle of the screen. The plate lies either right over
        // the marker, where it vanishes at the press, or a third of the screen height away.
        plate.Element.AnchoredPosition = buttonGoesAtOnce ? pixel - Screen.Size / 2 : new Vector2(0, Screen.Height / 3);
        if (buttonGoesAtOnce)
            plate.Object.Add(new TapToHide { whatToHide = plate.Object });

        Stage.MoveTo("Plate");
        Stage.Button(true);
        Stage.MoveTo(pixel);
        Stage.Button(false);

        // Had the marker taken the release as a tap on itself, the thief would have left his
        // cover.
        Assert.True(You.inCover);
    }

    [Fact]
    public void AMessageWaitsAtTheEdgeUntilItsPlaceIsInViewAndThenRunsOut()
    {
        Image reticle = AddPlate();
        SceneObject place = Stage.Add();
        // A viewport x of -1 lies a full screen width to the left of the view, at a depth of 20.
        place.Position = Lens.ViewportToWorld(new Vector3(-1, 0.5f, 20));
        ThiefCommMarkerUI marker = reticle.Object.Add(
            new ThiefCommMarkerUI
            {
                toFollow = place,
                clamp = true,
                isClamped = true,
                flipXSide = true,
                reticle = reticle,
                animator = HudMotion.Reticle(reticle.Object.AddNode("Ring", Place.All)),
                commMessageText = reticle.Object.AddChild("Text").Add<Label>(),
            }
        );
        marker.Reset();
        Stage.Step(3);
        // Held at the left edge, with its right side flipped to face the other way, and not yet
        // counted as seen.
        Assert.Equal((0, -1, false), (MathF.Round(reticle.Element.ScreenRect.Centre.X), MathF.Round(marker.Object.Right.X), marker.seen));

        place.Position = Lens.ViewportToWorld(new Vector3(0.75f, 0.5f, 20));
        Stage.Step(2);
        Assert.Equal(Screen.Width * 0.75f, reticle.Element.ScreenRect.Centre.X, 5f);
        // The life time is to run out only after the targeting has finished, hence two waits in
        // this order.
        Stage.RunUntil(() => marker.targetingDone, 3);
        Stage.RunUntil(() => marker.lifeTime <= 0, 3.1f);
    }

    [Fact]
    public void AnOverlayWritesIntoItsOwnMaterialAndAMatchedElementFollowsTheWindow()
    {
        Image image = AddPlate();
        Material shared = image.Material = new Material(Shader.Blended);
        image.Object.Add<OverlayValueAnimator>().overlayAlpha = 0.25f;
        image.Object.Add(new MatchCanvas { theCanvas = canvas });

        Stage.Host.Height = 1000;
        Stage.Step(2);

        // The alpha is found in the image's present material and not in the shared one, so other
        // users of that stay unchanged.
        Assert.Equal((0.25f, false), (image.Material.Properties.GetFloat("_OverlayAlpha"), shared.Properties.Has("_OverlayAlpha")));
        // The element takes the canvas's new height of 1000 and keeps the width of 1280.
        Assert.Equal(new Vector2(1280, 1000), image.Element.Size);
    }

    /// <summary>
    /// The name is what MoveTo looks for, so a test should add no more than one plate.
    /// </summary>
    private Image AddPlate() => canvas.Object.AddChild("Plate").Add(new Image { Shape = Shape.Plain });
}
