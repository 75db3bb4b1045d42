/*
 * Presses and releases the pointer over a board that shows one ad and checks whether the host is
 * asked to open the ad's page. The constructor enters a canvas, shows an ad with a web address and
 * switches clicks on, so each test starts from a state in which a plain click opens the page. A
 * test then changes one circumstance, calls Click and reads what the host opened last. The rig
 * owns the stage and is disposed after each test.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class AdClickTests : IDisposable
{
    private const string Page = "https://shop.example/";

    /// <summary>
    /// The pointer position from which the offsets in Click are counted; a press here hits the
    /// board.
    /// </summary>
    private static readonly Vector2 Middle = new(640, 360);

    private readonly AdRig rig = new();
    private readonly SceneObject canvas;

    public AdClickTests()
    {
        canvas = ScreenKit.NewCanvas("Canvas").Enter();
        Show(Page);
        rig.Ad.ClickHandler.ClicksEnabled = true;
    }

    private bool Opened => rig.Stage.Host.LastOpenedAddress?.ToString() == Page;

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Travel is added up along the way and not measured from start to end: 0, 10, 0 covers 20
    /// pixels and fails although it ends where it began. The limit lies between 14 and 15. The last
    /// two cases travel just 10 pixels but cross the board's edge, once outwards and once inwards,
    /// so both the press and the release must hit the ad.
    /// </summary>
    [Theory]
    [InlineData(new float[] { 0 }, true)]
    [InlineData(new float[] { 0, 14 }, true)]
    [InlineData(new float[] { 0, 15 }, false)]
    [InlineData(new float[] { 0, 10, 0 }, false)]
    [InlineData(new float[] { 245, 255 }, false)]
    [InlineData(new float[] { 255, 245 }, false)]
    public void OnlyAPressThatStaysOnTheAdOpensItsPage(float[] way, bool opens)
    {
        Click(way);
        Assert.Equal(opens, Opened);
    }

    [Theory]
    [InlineData("switched off", false)]
    [InlineData("aiming", false)]
    [InlineData("behind a wall", false)]
    [InlineData("under a panel", false)]
    [InlineData("under an ignored panel", true)]
    [InlineData("through the interface", true)]
    [InlineData("custom action", false)]
    [InlineData("without an interface", false)]
    public void AClickThatIsMeantForSomethingElseOpensNothing(string circumstance, bool opens)
    {
        VantorInGameAdClickHandler handler = rig.Ad.ClickHandler;
        SceneObject Panel() => canvas.AddPanel("Panel", Place.All);
        // The switch is run for its side effects; typing the result as object lets arms of
        // unrelated types stand together. The first arm copies the setting of a fresh handler,
        // which also proves that clicks are off by default.
        object _ = circumstance switch
        {
            "switched off" => handler.ClicksEnabled = new VantorInGameAdClickHandler().ClicksEnabled,
            "aiming" => Input.PointerCaptured = true,
            "behind a wall" => rig.Stage.Add().Add<BoxCollider>(),
            "under a panel" => Panel(),
            "under an ignored panel" => handler.IgnoreUIElements = [new(), new() { Object = Panel() }],
            "through the interface" => (Panel(), handler.PreventClicksThroughUI = false),
            "custom action" => handler.CustomClickAction = () => { },
            _ => canvas.Active = false,
        };

        Click([0]);
        Assert.Equal(opens, Opened);
    }

    [Fact]
    public void NothingButAWebPageIsOpened()
    {
        Show("mailto:somebody@shop.example");
        Click([0]);
        Assert.Null(rig.Stage.Host.LastOpenedAddress);
    }

    private void Show(string clickUrl) => rig.Show(AdRig.Set(["a"], further: $",'click_url':'{clickUrl}'"));

    private void Click(float[] way)
    {
        // The pointer reaches the first offset before the button goes down, so that move is no
        // part of the drag. A single offset gives a click without movement.
        rig.Stage.MoveTo(Middle + new Vector2(way[0], 0));
        rig.Stage.Button(true);
        foreach (float x in way.Skip(1))
            rig.Stage.MoveTo(Middle + new Vector2(x, 0));
        rig.Stage.Button(false);
    }
}
