/*
 * Checks single rules of the display with numbers small enough to work out by hand. The first
 * tests call a calculation directly and compare its result with a row of inputs. The later ones
 * build markers, a canvas or buttons on the stage, step it and look at what is drawn, active or
 * clicked. Each test has a stage of its own, which Dispose clears away.
 */
using FE;
using Op = FE.HUDAnimatedBarWiggle.Op;

namespace Heist.Tests;

public sealed class HudRuleTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Order matters: four dead and none escaped would also fit the second key, but the first one
    /// wins.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "snipeout_all_thieves_killed")]
    [InlineData(3, 0, "snipeout_no_thieves_escaped")]
    [InlineData(2, 2, "snipeout_two_thieves_killed")]
    [InlineData(1, 3, "snipeout_not_all_thieves_escaped")]
    [InlineData(0, 4, "snipeout_oh_well")]
    public void TheSnipersOutcomeIsTheFirstThatFits(int died, int escaped, string key) =>
        Assert.Equal(key, SniperUI.OutcomeKey(died, escaped));

    /// <summary>
    /// Behind the camera, at negative depth, both axes are mirrored before being held within 0 and
    /// 1: -2.5 becomes 3.5 and then 1, and 0.25 becomes 0.75.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.7f, 40, 0.3f, 0.7f)]
    [InlineData(2.5f, 0.7f, 10, 1, 0.7f)]
    [InlineData(-2.5f, 0.25f, -10, 1, 0.75f)]
    [InlineData(2.5f, -1, -10, 0, 1)]
    public void TheGlintKeepsToTheSideOnWhichTheSniperIs(float x, float y, float depth, float across, float up) =>
        Assert.Equal(new Vector2(across, up), Shiner.PlaceFor(new Vector3(x, y, depth)));

    /// <summary>
    /// Red goes first and opacity later: at 40 metres red is half gone with full alpha, at 8 red is
    /// gone and alpha is half.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0)]
    [InlineData(8, 0, 0.5f)]
    [InlineData(40, 0.5f, 1)]
    [InlineData(90, 1, 1)]
    public void TheDistanceTurnsGreenAndFadesNearTheExit(int metres, float red, float alpha) =>
        Assert.Equal(new Colour(red, 1, 0, alpha), ThiefHUD.ExitColour(metres, phase: 4));

    /// <summary>
    /// The value equals the comparand, so the operator alone decides. The weight starts at 0.5 and
    /// moves by 4 a second: 0.0625 seconds add 0.25 and give 0.75. A cap of 0 holds it at 0 though
    /// the condition is met, and no operator gives 0 even without time passing.
    /// </summary>
    [Theory]
    [InlineData(Op.LessThanOrEqual, 1, 0.125f, 1)]
    [InlineData(Op.LessThan, 1, 0.125f, 0)]
    [InlineData(Op.Equals, 1, 0.0625f, 0.75f)]
    [InlineData(Op.GreaterThanOrEqual, 0, 1, 0)]
    [InlineData(Op.None, 1, 0, 0)]
    public void AWiggleEasesTowardsItsConditionUnderACap(Op op, float cap, float seconds, float weight) =>
        Assert.Equal(
            weight,
            new HUDAnimatedBarWiggle
            {
                op = op,
                comparand = 0.2f,
                weight = 0.5f,
            }.Calc(0.2f, cap, seconds)
        );

    [Fact]
    public void TheUpdaterCatchesUpOneFrameAtATime()
    {
        var updater = new HUDUpdater { frequency = 10 };
        // At 10 updates a second, 0.31 seconds owe three.
        World.Step(0.31f);
        List<bool> fired = [updater.WillUpdate()];
        // A frame without time adds no new debt, so the calls that follow can only use up the two
        // updates left.
        World.Step(0);
        fired.AddRange([updater.WillUpdate(), updater.WillUpdate(), updater.WillUpdate()]);

        Assert.Equal([true, true, true, false], fired);
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(0.999f, 5)]
    [InlineData(1, 5)]
    public void TheEyeIsWideOpenWhenTheAimIsExact(float cosine, int frame) =>
        Assert.Equal(frame, new SniperEye { frames = new Sprite[6] }.FrameFor(cosine));

    [Fact]
    public void AFullKindOfWorldMarkerTakesOneMoreAsSoonAsAnotherHasFadedOut()
    {
        // Counts what is really drawn: four vertices make one marker, and unused ones lie at zero.
        // The camera stands 10 behind the origin, where the markers are.
        int Drawn()
        {
            ThreeDeeMarkerManager.Update(-Vector3.Forward * 10, Vector3.Forward, minDot: 0.5f, dt: 1);
            return ThreeDeeMarkerManager.mesh.Vertices.Count(vertex => vertex.Position != Vector3.Zero) / 4;
        }

        ThreeDeeMarker[] markers =
        [
            .. Enumerable.Range(0, 12).Select(_ => stage.Add()).Select(cover => cover.Add(new ThreeDeeMarker { target = cover })),
        ];
        // One kind holds eleven markers, so the twelfth goes without.
        Assert.Equal(11, Drawn());

        markers[0].Enabled = markers[11].Enabled = false;
        markers[11].Enabled = true;
        // Marker 11 asks again while marker 0 still holds its place, so only markers 1 to 10 are
        // drawn; the step then lets it in.
        Assert.Equal(10, Drawn());
        stage.Step();
        Assert.Equal(11, Drawn());

        markers[0].Enabled = true;
        markers[1].Object.Position = -Vector3.Forward * 20;
        // Marker 1 is now behind the camera and not drawn, yet it keeps its place, so marker 0 has
        // to wait and the count stays at eleven.
        Assert.Equal(10, Drawn());
        Assert.Equal(11, ThreeDeeMarkerManager.types[0].Count);
    }

    [Fact]
    public void BehindTheCameraOnlyAClampedMarkerStaysAndSitsOnTheLowerEdgeOnItsOwnSide()
    {
        Canvas canvas = stage.Add().Add<Canvas>();
        SceneObject behindOnTheRight = stage.Add();
        behindOnTheRight.Position = new Vector3(3, 0, -10);
        Element free = canvas.Object.AddChild("free").Add<Element>();
        Element clamped = canvas.Object.AddChild("clamped").Add<Element>();
        canvas.Object.Add(
            new HUDMarker
            {
                canvas = canvas,
                camera = stage.Add().Add<Camera>(),
                markerInstances =
                [
                    new() { twoDeeObject = free, threeDeeObject = behindOnTheRight },
                    new()
                    {
                        twoDeeObject = clamped,
                        threeDeeObject = behindOnTheRight,
                        clampToView = true,
                        clampMargin = 36,
                    },
                ],
            }
        );
        stage.Step();

        Assert.Equal((false, true), (free.Object.Active, clamped.Object.Active));
        Assert.Equal(36, clamped.AnchoredPosition.Y, 0.01);
        // The right half of a window 1280 wide. Projecting a point behind a camera swaps the
        // sides, so an uncorrected marker would land on the left.
        Assert.True(clamped.AnchoredPosition.X > 640);
    }

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(0.25f, 1)]
    public void AFanOpensOnlyUnderALongPressAndRunsTheButtonUnderTheFinger(float seconds, int clicks)
    {
        SceneObject canvas = stage.Add().Add<Canvas>().Object;
        CountingButton choice = canvas.AddChild("choice", Vector3.Right * 200).Add<Image>().Object.Add<CountingButton>();
        choice.toggleButton = canvas.AddChild("fan").Add<Image>().Object.Add(new SubButtonToggleBtn { subButtons = [choice.Object] });

        stage.MoveTo("fan");
        stage.Button(true);
        stage.Run(seconds);
        // The choice lies 200 to the right of the fan, so the finger is over it at release; after
        // 0.1 seconds the fan has not opened and nothing is clicked.
        stage.MoveTo(Input.PointerPosition + new Vector2(200, 0));
        stage.Button(false);

        Assert.Equal((clicks, false), (choice.Clicks, choice.Object.Active));
    }

    private sealed class CountingButton : SubButton
    {
        public int Clicks { get; private set; }

        public override void OnClick() => Clicks++;
    }
}
