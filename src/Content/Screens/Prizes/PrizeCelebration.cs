/*
 * Builds and times the celebration in which a prize box bursts open. Build puts a hidden canvas on
 * the core, with named children and an animator that has one state. Play makes the clip for that
 * state; its tracks find the children by the name constants, so nodes and clip must use the same
 * ones. Shortly before the clip ends it calls OnPlayed, which reports back to the core.
 */
using FE;
using static Content.Screens.PrizeParts;

namespace Content.Screens;

/// <summary>The box strains and bursts. Its rays and paper stay behind the prize that comes out of it.</summary>
internal sealed class PrizeCelebration : Component
{
    private const string Veil = "Veil";
    private const string Shine = "Shine";
    private const string Gift = "Gift";
    /// <summary>
    /// Must equal the name that PrizeParts.AddConfetti gives its node, since that method takes no
    /// name from here.
    /// </summary>
    private const string Paper = "Confetti";
    private const string Ribbon = "Ribbon";
    private const string Flash = "Flash";

    /// <summary>Seconds; the bang is that of the sound.</summary>
    private const float Bang = 0.62f;
    private const float Leaves = 2.1f;
    private const float End = 2.3f;

    /// <summary>
    /// Reached by name from the clip at End - 0.05 = 2.25 seconds, while the veil is still fading,
    /// not after the last frame.
    /// </summary>
    public void OnPlayed() => Core.instance.OnVantorWinAnimationDone();

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        SceneObject canvas = hub.Core.vantorWinCelebration = hub.AddCanvas("Prize celebration", SortingOrders.Popups).Hidden();
        canvas.Add<PrizeCelebration>();
        canvas.AddVeil(Veil, 0.78f).Add<Group>();
        canvas.AddRays(Shine, Place.Square(1100, 0, 30), Theme.Gold);
        canvas.AddIcon(Box, Place.Square(320, 0, 50)).Named(Gift);
        canvas.AddRibbon(Text["PRIZE_WON"], Place.Middle(0, -170, 440, 66), Face.Buy);
        canvas.AddConfetti(Place.Square(0, 0, 60), 220, 1900);
        // Transparent from the start, because the clip's first key for it comes only at 0.61
        // seconds.
        canvas.AddShape(Flash, Place.Inset(-2), Shape.Plain).Object.Add(new Group { Alpha = 0 });

        var machine = new StateMachine("Prize celebration");
        machine.Base.Add("play", Play());
        canvas.Add(new Animator { Machine = machine });
        hub.Core.vantorClaimRewardCelebrationSound = hub.Core.Object.AddCue("safe-burst", cue: "onShow");
    }

    private static AnimClip Play()
    {
        // No width but full height, so the ribbon opens and closes sideways.
        Vector2 folded = new(0, 1);
        // Runs past End by Theme.Normal because the veil's last key lies there. The gift shrinks
        // to 0.66 just before the bang at 0.62, swells to 1.22 by 0.72 and settles at 1; its rolls
        // widen from 5 to 13 degrees and stop at the bang. The paper bursts on activation, so its
        // Active key sets the moment.
        return new PropertyClip("play", End + Theme.Normal)
            // The prize brings a veil of its own; under both the rays would go out.
            .Move(Veil, Property.Alpha, Ease.OutCubic, (0, 0), (Theme.Normal, 1), (End, 1), (End + Theme.Normal, 0.3f))
            .Move(
                Gift,
                Property.Scale,
                Ease.InOutSine,
                (0, 0.2f),
                (0.2f, 0.8f),
                (Bang - 0.04f, 0.66f),
                (Bang + 0.1f, 1.22f),
                (1, 1),
                (Leaves - 0.1f, 1.06f),
                (End, 0)
            )
            .Move(Gift, Property.Roll, Ease.InOutSine, (0.14f, 0), (0.22f, 5), (0.3f, -7), (0.38f, 9), (0.46f, -11), (0.54f, 13), (Bang, 0))
            .Move(Flash, Property.Alpha, Ease.Linear, (Bang - 0.01f, 0), (Bang, 0.7f), (Bang + 0.2f, 0))
            .Move(Shine, Property.Scale, Ease.OutBack, (Bang, 0), (Bang + Theme.Slow, 1))
            .Move(Paper, Property.Active, Ease.Linear, (Bang - 0.01f, false), (Bang, true))
            .Move(
                Ribbon,
                Property.Scale,
                Ease.OutBack,
                (Bang + 0.2f, folded),
                (Bang + 0.5f, 1),
                (Leaves, 1),
                (Leaves + 0.01f, 1),
                (End, folded)
            )
            .Calls(End - 0.05f, nameof(OnPlayed));
    }
}
