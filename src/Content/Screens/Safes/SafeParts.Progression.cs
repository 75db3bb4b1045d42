/*
 * Builds the progression safe's button: a widget component, its icons and texts, and a two-state
 * animator. Goals ties each goal to its case, sign and edge colour, and the case popup reads it
 * too. The animator finds its targets by object name, so the safe's icon and the rays must keep
 * the names that the clips use.
 */
using FE;

namespace Content.Screens;

public static partial class SafeParts
{
    /// <summary>By goal: sniper, thief, practice.</summary>
    private static readonly (string Case, string Sign, Colour Edge)[] Goals =
    [
        ("safe_sniper", "scope", Theme.Red),
        ("safe_thief", "mask", Theme.Mint),
        ("safe_practice", "target", Theme.Blue),
    ];

    /// <summary>The button "Progression safe", from 240 by 84.</summary>
    public static ProgressionSafeWidget AddProgressionSafe(this SceneObject parent, Place place, MultiPurposeSafePopup? popup = null)
    {
        const float Indent = 88;
        const float Right = 12;
        SceneObject root = parent.AddNode("Progression safe", place);
        root.Add<HitArea>();
        // The three lists are all made in the order of Goals, so one index picks matching case,
        // sign and ground. The grounds start hidden. If popup is left out, null is stored: the "!"
        // only quiets the compiler.
        ProgressionSafeWidget widget = root.Add(
            new ProgressionSafeWidget
            {
                popup = popup!,
                caseSprites = Icons.GetAll(Goals.Select(goal => goal.Case)),
                goalSprites = Icons.GetAll(Goals.Select(goal => goal.Sign)),
                goalBackgrounds =
                [
                    .. Goals.Select(goal => root.AddShape("Ground", Place.All, Shapes.Panel(18, goal.Edge)).Object.Hidden()),
                ],
            }
        );
        root.Add<Button>().OnClick(widget.OnClick);
        root.Add<ClickSound>();
        root.AddCueSounds(("case_fill", "star-one"), ("open_sniper", "bolt-home"), ("open_thief", "claim"), ("open_practice", "ready"));

        root.AddRays(ShineName, Place.Left(-16, 0, 124, 124), Theme.Gold).Object.Hidden();
        // Goals[0] is just a first picture. The name matters more: AtRest and Rattle move whatever
        // is called SafeName.
        widget.caseIcon = root.AddIcon(Goals[0].Case, Place.Left(6, 0, 80, 80)).Named(SafeName);
        widget.goalIcon = root.AddIcon(Goals[0].Sign, Place.Left(56, -22, 28, 28)).Named("Goal");
        widget.goalDescription = root.AddParagraph(Words.For("Task"), Place.Row(8, 42).Indented(Indent, Right), Theme.Caption.Left);
        widget.goalDescription.LineSpacing = 1.1f;
        widget.goalDescription.AlignY = Align.Middle;
        widget.goalDescription.LeastSize = Theme.LeastTextSize;

        // Bar, points, "full" text and cooldown share this one strip, so the last two start hidden
        // to keep the texts from overprinting.
        Place foot = Place.BottomRow(10, 20).Indented(Indent, Right);
        widget.progressBar = root.AddAnimatedBar("Progress", foot, Face.Buy);
        widget.progressBar.delayAnimation = 0.6f;
        widget.goalProgressText = root.AddNumber("Points", foot, Theme.OnScene.Sized(14));
        widget.readyToOpenText = root.AddLabel(Text["SAFE_FULL"], foot, Theme.Value.Left.In(Theme.Gold));
        widget.cooldownTimer = root.AddNumber("Cooldown", foot, Theme.Caption.Left.In(Theme.Quiet));
        widget.readyToOpenText.Object.Hidden();
        widget.cooldownTimer.Object.Hidden();

        StateMachine machine = new StateMachine("Progression safe").Bool("isready");
        // Each state holds the rays' Active itself, so going back to rest also turns off what
        // "ready" turned on.
        MachineState rest = machine.Base.Add("rest", AtRest("rest", 1).Hold(ShineName, Property.Active, false));
        MachineState rattle = machine.Base.Add("ready", Rattle().Hold(ShineName, Property.Active, true));
        rest.To(rattle).When("isready");
        rattle.To(rest).Unless("isready");
        widget.animator = root.Add(new Animator { Machine = machine });
        return widget;
    }
}
