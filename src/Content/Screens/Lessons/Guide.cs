/*
 * Puts together the tutorial's speaker and keeps him at the step being played. AddTo builds a
 * canvas with figure, bubble, popup and button and returns the Guide, which Teaches hands on to a
 * Lesson. The lesson adds its steps below Stage and binds Attend to their onShown, so Attend
 * learns where he has to stand. From then on OnLateStep glides him there frame by frame and copies
 * fade and input blocking from the tutorial overlay.
 */
using FE;
using Heist;
using Tutorial;

namespace Content.Screens;

/// <summary>Mr Thumb with his speech bubble, on a canvas of his own in a scene. He goes to where the running step stands.</summary>
public sealed class Guide : Component
{
    public const float Width = 300;
    public const float Height = 170;

    private const float GlideRate = 14;
    private const float SecondsALine = 1.5f;

    private static readonly TextTable Text = new(TutorialPopup.Volume);

    /// <summary>
    /// Null until the first Attend, and OnLateStep does nothing while it is. It is not cleared
    /// afterwards, so he keeps to the last step's place.
    /// </summary>
    private SceneObject? step;

    public TutorialPopup Popup { get; set; } = null!;

    public Button Next { get; set; } = null!;

    /// <summary>A tap area without a size: nothing but <see cref="Next"/> is open.</summary>
    public Element Nowhere { get; set; } = null!;

    /// <summary>A tap area that leaves everything open.</summary>
    public Element Everywhere { get; set; } = null!;

    public Element SkipPlace { get; set; } = null!;

    public Group Looks { get; set; } = null!;

    /// <summary>The canvas, which holds the steps.</summary>
    public SceneObject Stage => Object.Parent!;

    public static Guide AddTo(SceneObject parent, string name)
    {
        SceneObject canvas = parent.AddChild(name).AddChild(ScreenKit.NewCanvas("Canvas", SortingOrders.Tutorial + 1));
        SceneObject root = canvas.AddNode("Guide", Place.Sized(Width, Height)).Hidden();
        MrThumb figure = root.AddMrThumb(Place.BottomLeft(6, 0, 120, Height));
        // The figure is built 200 high: 200 × 0.86 = 172, which about fills the Height of 170.
        figure.Object.LocalScale = new Vector3(0.86f);
        SceneObject bubble = AddBubble(root);
        TalkyText speech = bubble.Add(new TalkyText { textObject = AddLine(bubble), time = SecondsALine });
        TutorialPopup popup = root.Add(
            new TutorialPopup
            {
                mrThumb = figure,
                thumbEntryDelayTime = 0.1f,
                thumbBeginSpeakingTime = 0.45f,
                conversationText = speech,
                conversationBubble = bubble,
                mainAnimator = new Panel { Looks = [PanelLook.Pop with { Child = bubble.Name }], ShowSeconds = Theme.Normal }.AddTo(root),
            }
        );
        speech.onFinishSpeaking.Bind(_ => popup.OnMrThumbDoneTalking());
        FaceButton next = bubble.AddButton(Text["NEXT"], Place.BottomRight(12, -54, 118, 42), Face.Go, "play").OnKey(Key.Enter);
        // The button hangs below the bubble's lower edge. Unless the stack ignores it, it would be
        // laid out as one more row and make the bubble taller.
        next.OnClick(popup.Hurry).Object.Add(new LayoutSize { Ignored = true });
        return root.Add(
            new Guide
            {
                Popup = popup,
                Next = next,
                Nowhere = canvas.AddNode("Nowhere", Place.Square(0)).Get<Element>()!,
                Everywhere = canvas.AddNode("Everywhere", Place.All).Get<Element>()!,
                SkipPlace = root.AddNode("Skip", Place.BottomRight(12, 14, 118, 32)).Get<Element>()!,
                Looks = root.Add<Group>(),
            }
        );
    }

    /// <summary>A series of steps that begins with this event, unless another is being played.</summary>
    public Lesson Teaches(TutorialGate gate, TutorialEvent on, params TutorialCondition[] conditions) => new(this, gate, on, conditions);

    public void Attend(TutorialHelper shown)
    {
        step = shown.Object;
        // While he is hidden he is put straight at the step; once he shows, OnLateStep glides him
        // over.
        if (!Object.Active)
            Object.LocalPosition = PlaceOf(step);
        // Says makes Next the tap button. When a step has another or none, Next is hidden, and
        // OnClickedAnywhere hurries the speech instead of clicking it.
        Next.Object.Active = shown.tapButton == Next;
        TutorialScreen.instance!.skipButton.Active = !shown.cannotSkipTutorial;
        AudioController.FindOrLoad().PlayDub(Foley.Named("panel-open"));
    }

    /// <summary>A click beside the button finishes the line, and then goes on.</summary>
    public void OnClickedAnywhere()
    {
        if (Next.Object.Active)
            Next.Click();
        else
            Popup.Hurry();
    }

    protected override void OnLateStep()
    {
        if (step == null || TutorialScreen.instance.Live() is not { } overlay)
            return;

        // Covers a share of the remaining way: at 60 frames a second 14 / 60, about 0.23. The
        // clamp keeps a frame longer than 1/14 second from carrying him past the step.
        Object.LocalPosition = Vector3.Lerp(Object.LocalPosition, PlaceOf(step), Maths.Clamp01(GlideRate * Clock.Delta));
        (Looks.Alpha, Looks.BlocksInput) = (overlay.blockers.Alpha, !overlay.standsAside);
        // The skip button belongs to the overlay, so its position is converted through the screen
        // into its own parent's coordinates. This comes after the glide, so that it follows where
        // he stands now.
        Element skip = overlay.skipButton.Get<Element>()!;
        skip.AnchoredPosition = skip.Parent!.FromScreen(SkipPlace.ScreenRect.Centre);
    }

    private Vector3 PlaceOf(SceneObject stand) => new(Everywhere.FromScreen(stand.Get<Element>()!.ScreenRect.Centre), 0);

    private static SceneObject AddBubble(SceneObject root)
    {
        SceneObject bubble = root.AddShape("Bubble", Place.Top(0, -22, Width, 0), GuideShapes.Speech).Object;
        // The bubble starts with no height and ContentFitter gives it one. With the pivot on the
        // lower edge it grows upwards, away from the figure.
        bubble.Get<Element>()!.Pivot = new Vector2(0.5f, 0);
        bubble.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Spacing = 4,
                Padding = new Edges(18, 12, 16, 16),
            }
        );
        bubble.Add(new ContentFitter { Height = true });
        bubble.AddLabel(Text["GUIDE"], default, Theme.Heading.Left.Sized(13).In(Theme.PaperQuiet));
        return bubble;
    }

    private static Label AddLine(SceneObject bubble) =>
        bubble.AddParagraph(Words.For("Line"), Place.Sized(Width - 34, 0), Theme.Name.Left.Sized(18).In(Face.Pale.Ink));
}
