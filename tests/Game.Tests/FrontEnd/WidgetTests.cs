/*
 * Exercises the front end's widgets on a simulated stage: colour packing, loading bar, animated
 * bar, press area, looping animation, spline and support code. xUnit builds a new instance for
 * each test case, so each gets its own stage, has the recipes registered before its body runs, and
 * gives the stage up in Dispose. Time moves only when a test steps or runs the stage.
 */
using Content.Screens;
using FE;
using Tarvik.UIAnim;

namespace Heist.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly TestStage stage = new();

    public WidgetTests() => Recipes.RegisterAll(typeof(ScreenKit).Assembly);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APackedColourHasRedOnTopAndNoChannelSpillsIntoTheNext() =>
        Assert.Equal(0xFF0080FFu, ColorAux.ToRGBA(new Colour(1.5f, -1, 0.5f, 1)));

    /// <summary>
    /// The first showing lasts 4 s, so the expected time falls from 14 s to 14 - 0.8 * 10 = 6 s,
    /// and 3 s into the second showing the bar is half full. Showing and hiding the other mode in
    /// between takes no time and must not disturb this.
    /// </summary>
    [Fact]
    public void TheLoadingBarLearnsFromItsOwnModeOnly()
    {
        const LoadingBar.Mode First = LoadingBar.Mode.FAKE_LOADING_INITIAL;
        LoadingBar bar = Resources.Load<LoadingBar>(LoadingBar.TEMPLATE)!.Clone();
        LoadingBar.Show(First);
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_META);
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
        stage.Run(4);
        LoadingBar.Hide(First);
        Assert.False(bar.loadingBar.Active);

        // Of the way from 14 s to 4 s it has gone four fifths.
        LoadingBar.Show(First);
        stage.Run(3);
        Assert.Equal(0.5f, bar.fill.AnchorMax.X, 0.02f);
    }

    /// <summary>
    /// The bar rests 0.0001 short of the target less its wraps: 1.3 wraps once and rests at 0.2999,
    /// while 3 wraps twice and stays full instead of starting again from 0.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1, 0, 0.9999f)]
    [InlineData(0.8f, 1.3f, 1, 0.2999f)]
    [InlineData(0.1f, 3, 2, 0.9999f)]
    public void AnAnimatedBarWrapsOnlyWhenItPassesFull(float from, float to, int wraps, float rest)
    {
        SceneObject root = stage.Add();
        AnimatedBar bar = root.Add(new AnimatedBar { fillArea = root.Add<Image>() });
        (bool isDone, int filled) = (false, 0);
        bar.SetValue(from, to, animate: true, () => isDone = true, () => filled++);
        stage.RunUntil(() => isDone);
        Assert.Equal(wraps, filled);
        Assert.Equal(rest, bar.currentValue, 1e-4f);
    }

    [Theory]
    [InlineData(0.1f, 0, "click")]
    [InlineData(1, 0, "held")]
    [InlineData(0.1f, 400, "")]
    public void APressEndsInAClickAHoldOrNothing(float seconds, float releasedAway, string outcome)
    {
        // Outcomes are appended, so a press that ends in both a click and a hold, or in one of
        // them twice, fails too.
        string heard = "";
        SceneObject canvas = ScreenKit.NewCanvas("Canvas").Enter();
        canvas
            .AddShape("Pad", Place.Square(100), Shape.Plain)
            .Catching()
            .Object.Add(
                new ClickableDuration
                {
                    maxHoldTime = 0.5f,
                    OnClick = _ => heard += "click",
                    OnHeld = () => heard += "held",
                }
            );
        stage.Step();
        stage.MoveTo("Pad");
        stage.Button(down: true);
        stage.Run(seconds);
        stage.MoveTo(Input.PointerPosition + new Vector2(releasedAway, 0));
        stage.Button(down: false);
        stage.Run(1);
        Assert.Equal(outcome, heard);
    }

    [Fact]
    public void ALoopingAnimationEndsWithThePassInWhichItIsStopped()
    {
        int passes = 0;
        var wobble = new UIAnimBounceWobble();
        wobble.OnAnimComplete.Add(() => passes++);
        stage.Add().Add(wobble);
        // The counts fit a pass of 1.25 to 1.75 s: one is over at 2.5 s, and the second still
        // finishes after Stop.
        stage.Run(2.5f);
        wobble.Stop();
        stage.Run(5);
        Assert.Equal(2, passes);

        wobble.Play();
        stage.Run(3.5f);
        Assert.Equal(4, passes);
    }

    [Fact]
    public void APathIsTravelledAtOneSpeed()
    {
        SceneObject root = stage.Add();
        LinearSpline mover = stage
            .Add()
            .Add(new LinearSpline { time = 8, points = [.. new[] { 0, 3, 8 }.Select(x => root.AddChild("Point", new Vector3(x, 0, 0)))] });
        int arrivals = 0;
        mover.onDone.Add(() => arrivals++);
        mover.Go();
        // The path is 8 long and takes 8 s, so 5 s lead to 5. Equal time for each stretch would
        // lead to 3 + 5 / 4 = 4.25.
        stage.Run(5);
        Assert.Equal(5, mover.Object.Position.X, 0.05f);
        stage.Run(5);
        Assert.Equal((8, 1), (mover.Object.Position.X, arrivals));
    }

    [Theory]
    [InlineData(true, 300, 130_816)]
    [InlineData(false, 2, 1026)]
    public void TheSupportCodeCarriesItsOwnCheck(bool isEnabled, int purchases, int code) =>
        Assert.Equal(code, MailHelper.SupportCode(isEnabled, purchases));
}
