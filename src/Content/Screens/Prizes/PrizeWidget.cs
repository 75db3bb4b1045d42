/*
 * Builds the sponsors' widget in the hub, hidden at first. Build makes a pressable banner with the
 * prize box at the left and two layouts over the same room at the right, one inviting and one
 * showing progress, and hands both to VantorProgressWidget. Motion supplies the animator, whose
 * clips move the banner by its name, and the reward clip waits for the widget's trigger.
 */
using FE;
using static Content.Screens.PrizeParts;

namespace Content.Screens;

/// <summary>The sponsors' banner in the hub. It has the shape of the house advert, with which it takes turns.</summary>
internal static class PrizeWidget
{
    private const string Banner = "Banner";
    /// <summary>
    /// The box ends at 10 + 108 = 118, so text that starts here stays 6 clear of it.
    /// </summary>
    private const float PictureRoom = 124;

    private static readonly Face Ground = new("#0E7C86", "#0A3F5E", "#062639");

    [HubPiece]
    private static void Build(HubScene hub)
    {
        VantorProgressWidget widget = hub.Screen.vantorProgressWidget = hub
            .Widgets.AddNode("Campaign", HubScene.Offer)
            .Hidden()
            .Add<VantorProgressWidget>();
        SceneObject banner = widget.Object.AddNode(Banner, Place.All);
        // Gives the banner the alpha that both clips in Motion set.
        banner.Add<Group>();
        ButtonLook look = banner.AddPressable("Sponsor", Place.All, Ground, Theme.PanelRadius);
        look.Greys = false;
        look.Control = look.Object.Add<ClickSound>().Object.Add<Button>().OnClick(widget.OnWidgetPress);

        widget.AddBox(look.Content, Place.Left(10, 0, 108, 108));
        look.Content.AddLabel(Text["PRIZE_HEADING"], Row(12, 18), Theme.Heading.Left.Sized(13));
        AddInvitation(widget.layoutPromo = look.Content.AddNode("Invitation", Place.All));
        // Overlaps the invitation exactly, so only one of the two layouts may be active; the
        // invitation is the one that starts visible.
        AddProgress(widget, widget.layoutProgression = look.Content.AddNode("Progress", Place.All).Hidden());

        // A place without size at 64, the middle of the box (10 + 108 / 2), so the paper comes out
        // of the picture.
        widget.rewardAnimation = widget.Object.AddConfetti(Place.Left(64, 0, 0, 0), 60, 520);
        widget.confettiSound = widget.Object.AddCue("confetti", cue: "onShow");
        widget.widgetAnimator = widget.Object.Add(new Animator { Machine = Motion() });
    }

    private static Place Row(float top, float height) => Place.Row(top, height).Indented(PictureRoom, 16);

    private static void AddInvitation(SceneObject face)
    {
        face.AddLabel(Text["PRIZE_INVITATION"], Row(34, 32), Theme.Subtitle.Left.Sized(21));
        face.AddRow("Tags", Row(74, 28), 0, Align.Start).AddTag(Text["PRIZE_LOOK"], default, Theme.Gold);
    }

    private static void AddProgress(VantorProgressWidget widget, SceneObject face)
    {
        AnimatedBar bar = widget.progressBar = face.AddAnimatedBar("Goal bar", Row(74, 22), Face.Buy);
        bar.delayAnimation = Theme.Slow;
        bar.animationSpeed = 0.8f;
        bar.Object.AddShape("Steps", Place.All, Shapes.Steps(4));

        // The last frame of a full bar stands a hair short of 1.
        bool IsFull() => bar.currentValue > 0.999f;
        // This caption and the next share one place and have opposite conditions, so just one of
        // them applies at a time. Both follow the bar's current value, not the goal's own state.
        face.AddWhile("Under way", Row(34, 32), () => !IsFull())
            .AddLabel(Text["PRIZE_UNDER_WAY"], Place.All, Theme.Subtitle.Left.Sized(21));
        face.AddWhile("Reached", Row(34, 32), IsFull)
            .AddLabel(Text["PRIZE_REACHED"], Place.All, Theme.Subtitle.Left.Sized(21).In(Theme.Gold));
    }

    /// <summary>
    /// The trigger must be declared under the same constant that the transition below waits for.
    /// </summary>
    private static StateMachine Motion()
    {
        StateMachine machine = new StateMachine("Sponsor's widget").Triggers(VantorProgressWidget.REWARD_TRIGGER);
        MachineState idle = machine.Base.Add(
            "idle",
            new PropertyClip("idle", Theme.Slow)
                .Move(Banner, Property.Alpha, Ease.OutCubic, (0, 0), (Theme.Normal, 1))
                .Move(Banner, Property.Offset, new Vector2(80, 0), Vector2.Zero, Ease.OutBack)
        );
        // The two holds keep the banner opaque and in place even if the reward starts while idle
        // is still sliding it in from 80 units aside. The clip ends at scale 1 and roll 0, the
        // resting pose, as no transition leads back to idle.
        MachineState reward = machine.Base.Add(
            "reward",
            new PropertyClip("reward", 0.7f)
                .Hold(Banner, Property.Alpha, 1)
                .Hold(Banner, Property.Offset, Vector2.Zero)
                .Move(Banner, Property.Scale, Ease.InOutSine, (0, 1), (0.14f, 1.09f), (0.4f, 0.98f), (0.7f, 1))
                .Move(Banner, Property.Roll, Ease.InOutSine, (0, 0), (0.12f, 2.5f), (0.3f, -2), (0.5f, 1), (0.7f, 0))
        );
        idle.To(reward).When(VantorProgressWidget.REWARD_TRIGGER);
        return machine;
    }
}
