/*
 * Builds the hub's popup for a running goal. Build makes the frame, whose callback makes a box for
 * each view, and Fill completes the landscape one and gives the component to the hub's screen.
 * AddBar then adds the bar, its three milestones and the cap. The parts that change at run time
 * are handed over as fields of VantorQWXProgressionPopup, while the button closes the frame that
 * holds it all.
 */
using CorvaneVantorSDK;
using FE;
using static Content.Screens.PrizeParts;

namespace Content.Screens;

/// <summary>The running goal: the box above, what is asked, and the bar with its three milestones.</summary>
internal static class GoalPopup
{
    private const float Width = 560;
    private const float BarWidth = 456;

    [HubPiece]
    private static void Build(HubScene hub)
    {
        SceneObject root = hub.Screen.Object.AddChild("Goal popup");
        VantorPopup frame = root.Add(new VantorPopup { style = VantorPopup.Style.SCALE_UP });

        // The game is never held upright.
        frame.AddOlderViews(SortingOrders.Popups, (canvas, isPortrait) =>
        {
            // A portrait view gets the bare box and nothing more. Filling it too would let
            // whichever view came last take the screen's one popup field.
            SceneObject box = canvas.AddShape("Box", Place.Middle(0, -36, Width, 396), Shapes.Dialog).Catching().Object;
            if (!isPortrait)
                hub.Screen.vantorProgressionPopup = Fill(box, frame);
        });
    }

    private static VantorQWXProgressionPopup Fill(SceneObject box, VantorPopup frame)
    {
        VantorQWXProgressionPopup popup = box.Add(new VantorQWXProgressionPopup { vantorPromoPopup = frame });
        box.Sounding("panel-open");
        // The negative top lifts the picture over the dialog's edge: 112 of its 200 units stand
        // above and 88 inside, which ends just short of the heading at 92.
        popup.AddBox(box, Place.Top(0, -112, 200, 200));
        box.AddLabel(Text["PRIZE_GOAL_HEADING"], Place.Row(92, 20, 24), Theme.Heading);
        popup.title = box.AddLabel(Words.For("Goal"), Place.Row(114, 40, 24), Theme.Title);
        popup.instructionCurrentGoal = box.AddLabel(Words.For("Left to do"), Place.Row(156, 26, 24), Theme.Body.Sized(19));
        AddBar(popup, box);
        box.AddLabel(Text["PRIZE_RANKED_ONLY"], Place.Row(276, 20, 24), Theme.Note);
        box.AddButton(Text["PRIZE_ON_IT"], Place.Bottom(0, 28, 220, 56), Face.Go, isMain: true).OnClick(frame.Hide).OnKey(Key.Enter);
        return popup;
    }

    private static void AddBar(VantorQWXProgressionPopup popup, SceneObject box)
    {
        AnimatedBar bar = popup.progressBar = box.AddAnimatedBar("Goal's bar", Place.Top(0, 208, BarWidth, 26), Face.Buy);
        bar.animationSpeed = 0.7f;
        bar.delayAnimation = Theme.Quick;
        SceneObject track = bar.Object;
        track.AddShape("Steps", Place.All, Shapes.Steps(4));
        track.AddSign("Finish", Place.Right(-26, 0, 42, 42), "flag", Face.Crew);

        // Counts from the middle of the bar: quarter 1 gives (1 - 2) * 456 / 4 = -114, quarter 2
        // gives 0 and quarter 3 gives 114. The size is 0 because only the position matters.
        Place Quarter(int number) => Place.Square(0, (number - 2) * BarWidth / 4);
        // Filled in order, so index 0 is the first quarter, the one that quarterVFX01 marks. Only
        // X is taken from Quarter; the label has its own size and sits above the bar.
        popup.quarterGoalValue =
        [
            .. Enumerable
                .Range(1, 3)
                .Select(number => track.AddNumber("Milestone", Place.Middle(Quarter(number).Position.X, -29, 100, 22), Theme.Value)),
        ];
        popup.quarterVFX01 = AddMilestoneBurst(track, Quarter(1), "star-one");
        popup.quarterVFX02 = AddMilestoneBurst(track, Quarter(2), "star-two");
        popup.quarterVFX03 = AddMilestoneBurst(track, Quarter(3), "star-three");

        popup.progressBarCap = track.AddShape("Cap", Place.Left(-19, 0, 38, 38), Shapes.Chip(Face.Pale));
        // Hiding the cap hides its icon and the sparkles' source with it, as both are on or under
        // this object.
        SceneObject cap = popup.progressBarCap.Object.Hidden();
        cap.AddIcon("mask", Place.Square(28), Face.Pale.Ink);
        popup.capSparkles = cap.Add(
            new Particles
            {
                PlayOnEnable = false,
                Lifetime = (0.3f, 0.6f),
                Speed = (30, 110),
                Size = (9, 16),
            }
        );
        // Draws the cap's particles from a node that spans the track, not from the cap, so this
        // node is neither hidden nor moved together with the cap.
        track
            .AddNode("Sparkles", Place.All)
            .Add(
                new FlatParticles
                {
                    Source = popup.capSparkles,
                    Sprite = Icons.Get("star"),
                    Colour = Theme.Gold.Lighter(0.5f),
                    CatchesPointer = false,
                }
            );
    }

    /// <summary>
    /// The stars and their sound share one object, which is returned inactive; whoever activates it
    /// works both through the Particles alone.
    /// </summary>
    private static Particles AddMilestoneBurst(SceneObject track, Place place, string sound)
    {
        Particles burst = FlatParticles.AddTo(
            track,
            "Milestone's stars",
            place,
            "star",
            new Particles
            {
                Burst = 14,
                Lifetime = (0.5f, 0.9f),
                Speed = (140, 320),
                Size = (14, 26),
                Gravity = 260,
                Drag = 3,
                Colour = Theme.Gold,
            }
        );
        burst.Object.Hidden().Sounding(sound);
        return burst;
    }
}
