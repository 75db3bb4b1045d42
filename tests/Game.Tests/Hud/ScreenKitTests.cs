/*
 * Tests the kit that builds screens and the check that finds faults in them. One group builds
 * canvases, broken or sound, and reads what ScreenCheck reports. The other enters or clones a
 * canvas, steps the stage and watches how fields, callbacks, motion and the back key behave. The
 * constructor registers the recipes and starts the game data offline before any canvas is built.
 */
using Content.Screens;

namespace Heist.Tests;

public sealed class ScreenKitTests : IDisposable
{
    private static readonly TextTable Text = new("general_text");

    /// <summary>
    /// Each key serves twice: it names the test case and must occur in the one fault reported. An
    /// entry must therefore break its canvas in a single way, or Assert.Single fails.
    /// </summary>
    private static readonly Dictionary<string, Action<SceneObject>> Breakages = new()
    {
        ["lacks its text"] = canvas => canvas.AddLabel(Text["NO_SUCH_KEY"], default, Theme.Body).Object.Hidden(),
        ["lacks its picture"] = canvas => canvas.AddIcon("no such icon", Place.Square(40)),
        ["is cut"] = canvas => canvas.AddButton("Far more words than there is room for", Place.Sized(100, 48), Face.Go),
        ["overflows"] = canvas => canvas.AddNumber("Cash", Place.Sized(30, 20), Theme.Value, "1,000,000,000"),
        ["leaves the window"] = canvas => canvas.AddLabel("Over the edge", Place.Left(0, 0, 0, 20), Theme.Body),
        ["no glyph for U+4E2D"] = canvas => canvas.AddLabel("中", Place.All, Theme.Body),
        ["under the least size"] = canvas => canvas.AddLabel("Small print", Place.All, Theme.Body.Sized(9)),
        ["Wiring.needed is not set"] = canvas => canvas.Add<Wiring>(),
        ["Popup/Box/Label is cut"] = canvas =>
            canvas
                .AddDialogBox("Popup", "A title that is much too long for any dialog there is", "", "van", Face.Go)
                .Object.Hidden()
                .AddMotion(),
        ["lies over"] = canvas => Neighbours(canvas, apart: 40),
        ["a third longer"] = canvas => Neighbours(canvas, apart: 125),
    };

    private readonly TestStage stage = new();

    public ScreenKitTests()
    {
        Recipes.RegisterAll(typeof(Theme).Assembly);
        GameData.StartOffline();
    }

    public static TheoryData<string> Faults => [.. Breakages.Keys];

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Faults))]
    public void AScreenBrokenOnPurposeIsNamed(string fault)
    {
        SceneObject canvas = ScreenKit.NewCanvas("Broken");
        Breakages[fault](canvas);

        Assert.Contains(fault, Assert.Single(ScreenCheck.FaultsOf(canvas)));
    }

    [Fact]
    public void HiddenCoveredAndPlayersTextsAreNoFault()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Sound");
        canvas.AddLabel("Under the dialog", Place.Middle(-60, 0, 200, 20), Theme.Body);
        canvas.AddLabel("Not now", Place.Middle(-30, 0, 200, 20), Theme.Body).Object.Hidden();
        // The size tag and the character without a glyph would be faults in a text of the game's
        // own, but not in one a player wrote.
        canvas.AddPlayerText("Name", Place.Top(0, 20, 60, 20), Theme.Name).Text = "<size=60>Robin of the 中 Marshes";
        canvas
            .AddDialogBox("Dialog", "Leave?", "The crew is waiting for you at the harbour.", "van", Face.Go)
            .AddButton("Stay", Face.Quiet);

        // Checked twice: first the canvas as built, then what is in view once it has been entered.
        Assert.Empty(ScreenCheck.FaultsOf(canvas));
        canvas.Enter();
        stage.Step(2);
        Assert.Empty(ScreenCheck.FaultsInView());
    }

    [Fact]
    public void ALineThatIsTooLongRunsOnWhileItIsWrittenAndIsWholeAfterwards()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Letter");
        TextInput field = canvas.AddField("Field", Place.Top(0, 20, 200, 44));
        canvas.Enter();
        stage.Step();
        field.Focus();
        field.Text = "No clowns please, and I mean it: no clowns.";
        stage.Step(2);
        // While being written the text stays on one line and slides left under the field, so that
        // its end can be seen.
        Assert.Equal((1, false), (field.Label.LineCount, field.Label.IsCut));
        Assert.True(field.Label.Element.AnchoredPosition.X < 0, "It shows where the caret is.");

        field.EndEdit();
        stage.Step(2);
        // Once editing ends the text goes back to wrapping, here onto two lines, with nothing cut.
        Assert.Equal((2, false), (field.Label.LineCount, field.Label.IsCut));
    }

    [Fact]
    public void ACloneCallsBackAboutItsOwnParts()
    {
        SceneObject template = ScreenKit.NewCanvas("Card");
        Label label = template.AddLabel(Words.For("State"), default, Theme.Body);
        // The callbacks capture the template's label, yet in a clone they must read and write the
        // clone's own.
        template.AddButton("Press", Place.Sized(100, 48), Face.Go).OnClick(() => label.Text = "pressed");
        template.AddWhile("Tick", Place.All, () => label.Text == "pressed");

        SceneObject[] copies = [template.Clone(), template.Clone()];
        copies[0].GetInChildren<Button>()!.Click();
        stage.Step(2);

        // Pressing the first copy must start its Tick alone, and leave the second copy and the
        // template untouched.
        Assert.Equal([true, false], copies.Select(copy => copy.Find("Tick")!.Active));
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void AListenerThatCloningDropsIsAnError()
    {
        SceneObject template = ScreenKit.NewCanvas("Card");
        // Added straight to Clicked instead of through OnClick, so cloning cannot carry it over
        // and has to report that.
        template.AddButton("Press", Place.Sized(100, 48), Face.Go).Clicked.Add(() => { });

        template.Clone();

        Assert.Contains("loses the listeners", Assert.Single(stage.TakeErrors()));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0.1f)]
    public void TheCommonMotionReportsBothEndsAndLeavesPartsInTheirPlaces(bool quick, float seconds)
    {
        SceneObject canvas = ScreenKit.NewCanvas("Screen");
        Element panel = canvas.AddPanel("Panel", Grid.Left(3)).Get<Element>()!;
        Vector2 home = panel.AnchoredPosition;
        Wiring wiring = canvas.Add<Wiring>();
        Animator animator = canvas.AddMotion();
        canvas.Enter();
        animator.SetBool("quick", quick);

        // Each turn lasts long enough for its motion to finish, 1 second or 0.1 when quick, and
        // leaves one report: plus, minus, plus.
        foreach (bool show in (bool[])[true, false, true])
        {
            animator.SetBool("show", show);
            stage.Run(seconds);
            Assert.Equal(show, ScreenProbe.Find("Panel") != null);
        }

        // Hiding and showing again with no time between never reaches the hidden end, so just one
        // more plus is reported and no minus.
        animator.SetBool("show", false);
        animator.SetBool("show", true);
        stage.Run(seconds);

        Assert.Equal("+-++", wiring.reports);
        Assert.True(Vector2.Distance(home, panel.AnchoredPosition) < 0.01f);
    }

    [Fact]
    public void OnePressOfTheBackKeyDoesOneThing()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Screen");
        string done = "";
        // Both ask on each frame, but TakeBack uses the press up, so the second gets nothing once
        // the first has had it.
        canvas.Every(() => done += Input.TakeBack() ? "back " : "").Every(() => done += Input.TakeBack() ? "again " : "");
        FaceButton close = canvas.AddButton("Close", Place.Sized(100, 48), Face.Quiet).OnKey(Key.Escape).OnClick(() => done += "close ");
        canvas.Enter();

        stage.Press(Key.Escape);
        // With the button gone, which took the first press, the second press falls through to the
        // first of the two callbacks.
        close.Object.Active = false;
        stage.Press(Key.Escape);

        Assert.Equal("close back ", done);
    }

    /// <summary>
    /// At 40 the two texts overlap as they stand; at 125 they clear each other and would collide
    /// only if they were a third longer.
    /// </summary>
    private static void Neighbours(SceneObject canvas, float apart)
    {
        canvas.AddLabel("One of the two", Place.Square(0), Theme.Value.Left);
        canvas.AddLabel("The other", Place.Square(0, apart), Theme.Value.Left);
    }

    /// <summary>
    /// Has two unset fields, of which only the one not declared nullable may be reported, and
    /// writes down the shown and hidden calls in order.
    /// </summary>
    private sealed class Wiring : Component
    {
        public Label needed = null!;
        public Label? optional = null;
        public string reports = "";

        public void OnShown() => reports += "+";

        public void OnHidden() => reports += "-";
    }
}
