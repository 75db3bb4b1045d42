/*
 * Checks how pointer and key input turns into enter, exit, down, up and click events, and when a
 * click must be withheld. Listening puts a named plate on the canvas whose Listener writes its
 * events into the shared list heard, so a test can compare the exact order across several objects.
 * Other tests count the clicks of a Button or read the state of Pointers. Time matters in many of
 * them: 31 steps stand for just over half a second at sixty steps a second, after which a click
 * counts as a new one.
 */
namespace Stage.Tests;

public sealed class PointerTests : CanvasTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void TheMouseIsAFingerThatOnlyExistsWhileItsButtonIsDown()
    {
        Listening("a");
        Stage.MoveTo("a");
        Assert.Empty(heard);

        Stage.Tap("a");
        Assert.Equal(["a enter", "a down", "a up", "a click", "a exit"], heard);
    }

    [Fact]
    public void ASlidingPressEntersOthersButEndsWhereItBegan()
    {
        Listening("a");
        Listening("b", x: 200);

        Stage.Drag(Middle, new Vector2(200, 0), frames: 1);

        // The up goes to a, where the press began, although the pointer is over b by then. No
        // click follows, and b only sees the pointer come and go.
        Assert.Equal(["a enter", "a down", "a exit", "b enter", "a up", "b exit"], heard);
    }

    [Fact]
    public void APressWhoseObjectIsSwitchedOffEndsWithoutAClick()
    {
        SceneObject plate = Listening("a");
        Stage.MoveTo("a");
        Stage.Button(true);
        plate.Active = false;
        // This step runs while the plate is off and ends the press. Without it, the plate would be
        // back on before the change could be noticed. The later release must add neither a second
        // up nor a click.
        Stage.Step();
        plate.Active = true;
        Stage.Button(false);

        Assert.Single(heard, "a up");
        Assert.DoesNotContain("a click", heard);
    }

    [Theory]
    [InlineData("free", 2)]
    [InlineData("covered", 0)]
    [InlineData("covered by what lets through", 2)]
    [InlineData("in a group that takes no input", 0)]
    [InlineData("captured pointer", 1)]
    public void ClickAndKeyReachAButtonUnlessSomethingIsInTheWay(string situation, int clicks)
    {
        int clicked = 0;
        Button button = Plate(Root, "button").Add<Button>();
        button.Object.Add(new Hotkey { Key = Key.Enter });
        button.Clicked.Add(() => clicked++);
        // Both covered cases get a plate on top, but only the exact word "covered" makes it block
        // input.
        if (situation.StartsWith("covered"))
            Plate(Root, "cover").Add(new Group { BlocksInput = situation == "covered" });
        Root.Add(new Group { AcceptsInput = !situation.StartsWith("in a group") });
        Input.PointerCaptured = situation == "captured pointer";

        Stage.Tap("button");
        Stage.Press(Key.Enter);

        Assert.Equal(clicks, clicked);
    }

    [Theory]
    [InlineData("nothing", "first", "first")]
    [InlineData("a dialog comes", "first")]
    [InlineData("a dialog comes, and the frame is long", "first")]
    [InlineData("a dialog comes and half a second passes", "first", "dialog")]
    [InlineData("a dialog comes and a key is pressed", "first", "dialog")]
    [InlineData("its price changes", "first")]
    [InlineData("it waits for an answer", "first")]
    [InlineData("its row is used again", "first")]
    public void ASecondClickReachesOnlyWhatTheFirstWasFor(string meanwhile, params string[] clicked)
    {
        Button button = Listening("first").Add<Button>();
        Label price = Box(button.Object, 50, 20).Object.Add(new Label { Text = "60" });
        Stage.Tap("first");

        if (meanwhile.StartsWith("a dialog"))
            Listening("dialog");
        if (meanwhile.Contains("key"))
            Stage.Press(Key.Tab);
        price.Text = meanwhile.Contains("price") ? "130" : "60";
        button.Interactable = !meanwhile.Contains("waits");
        if (meanwhile.Contains("row"))
            Pointers.Renew(Root);
        Stage.Step(meanwhile.Contains("passes") ? 31 : 1);
        // The button is usable again before the second press, so a missing click in the waiting
        // case comes from the change in between and not from a disabled button.
        button.Interactable = true;
        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        // In the long case the press arrives within one step of 0.6 seconds. That time must not
        // count as a pause in which the player could have seen the dialog.
        World.Step(meanwhile.Contains("long") ? 0.6f : HeadlessHost.FixedFrame);
        Stage.Button(false);

        Assert.Equal(clicked.Select(name => $"{name} click"), heard.Where(line => line.EndsWith("click")));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(31, true)]
    public void WhatASecondClickFindsGoneIsNoPressOnTheWorldBehind(int frames, bool pressed)
    {
        SceneObject closing = Listening("closing");
        Stage.Tap("closing");
        closing.Active = false;
        Stage.Step(frames);

        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        Stage.Step();

        // One step after the plate has closed, the press is still taken for the second half of a
        // double click. After 31 steps it is a press of its own.
        Assert.Equal(pressed, Pointers.Pressed);
    }

    [Theory]
    [InlineData(-1, 60)]
    [InlineData(0, 60)]
    [InlineData(1, 60)]
    [InlineData(1, 10)]
    public void TheClickThatBringsTheWindowBackDoesNothingElseNorDoesItsSecondHalf(int picturesAfterTheFocus, int picturesInASecond)
    {
        HeadlessHost.FixedFrame = 1f / picturesInASecond;
        Clock.SteadyFrameRate = 60;
        Listening("a");
        Stage.MoveTo("a");
        Stage.Feed(InputEvent.Focus(false));
        InputEvent[] reports = [InputEvent.Focus(true), InputEvent.Button(MouseButton.Left, true)];
        // With -1 the button is reported one step before the focus, with 0 no step lies between
        // the two, and with 1 the focus comes a step earlier.
        if (picturesAfterTheFocus < 0)
            Array.Reverse(reports);
        Input.Feed(reports[0]);
        Stage.Step(Math.Abs(picturesAfterTheFocus));
        Stage.Feed(reports[1]);
        Stage.Button(false);
        // This tap follows at once, as the second half of a double click would, and must stay as
        // silent as the first.
        Stage.Tap("a");
        Assert.Empty(heard);

        Stage.Step(31);
        Stage.Tap("a");
        Assert.Contains("a click", heard);
    }

    [Fact]
    public void AKeyDoesNotClickWhatWasCoveredWhileItWasDown()
    {
        int clicked = 0;
        Button button = Plate(Root, "button").Add<Button>();
        button.Object.Add(new Hotkey { Key = Key.Enter });
        button.Clicked.Add(() => clicked++);

        Input.Feed(InputEvent.Key(Key.Enter, true));
        Stage.Step();
        // The cover comes while Enter is held. The count stays 0 only if the button neither clicks
        // on the key's way down nor ignores the cover on its way up.
        Plate(Root, "cover");
        Input.Feed(InputEvent.Key(Key.Enter, false));
        Stage.Step();

        Assert.Equal(0, clicked);
    }

    [Fact]
    public void TogglesOfAGroupTellOfRealChangesOnlyAndOneStaysOn()
    {
        ToggleGroup group = Root.Add<ToggleGroup>();
        foreach ((string name, int x) in new[] { ("a", 0), ("b", 200) })
            Plate(Root, name, x).Add(new Toggle { Group = group }).Changed.Add(on => heard.Add($"{name} {on}"));

        Stage.Tap("a");
        Stage.Tap("a");
        Stage.Tap("b");

        // The second tap on a changes nothing and is not reported. When b is tapped, a reports
        // that it is off before b reports that it is on.
        Assert.Equal(["a True", "a False", "b True"], heard);
    }

    [Fact]
    public void TheBindingsOfACopyPointIntoTheCopy()
    {
        Button original = Plate(Root, "original").Add<Button>();
        // The lambda names the original, yet after Clone the same binding must switch off the copy
        // and leave the original usable.
        original.Clicked.Bind(() => original.Interactable = false);
        Button copy = original.Clone(Root);

        copy.Click();

        Assert.Equal((true, false), (original.Interactable, copy.Interactable));
    }

    private SceneObject Listening(string name, float x = 0) => Plate(Root, name, x).Add(new Listener(heard)).Object;

    private sealed class Listener(List<string> heard) : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerEnter(PointerEvent pointer) => heard.Add($"{Name} enter");

        public void OnPointerExit(PointerEvent pointer) => heard.Add($"{Name} exit");

        public void OnPointerDown(PointerEvent pointer) => heard.Add($"{Name} down");

        public void OnPointerUp(PointerEvent pointer) => heard.Add($"{Name} up");

        public void OnPointerClick(PointerEvent pointer) => heard.Add($"{Name} click");
    }
}
