/*
 * Keeps a name tag over one seat of the van by copying the card's opacity and name in every late
 * step and projecting a point above the bench onto the canvas.
 */
using FE;

namespace Content.Screens;

/// <summary>A passenger's name over his head, from when his card is laid.</summary>
[Order(StepOrder.CameraReaders)]
internal sealed class NameTag : Component
{
    /// <summary>Above the highest ears.</summary>
    private static readonly Vector3 OverBench = new(0, 2.13f, -VanShell.BenchDepth);

    private MMVanCard card = null!;
    private Group shown = null!;
    private Label name = null!;
    private int seat;

    public static void AddTo(SceneObject canvas, MMVanCard card, int seat)
    {
        // The field must fill the canvas, since MenuView.Project measures from its middle and
        // scales by its size.
        SceneObject field = canvas.AddNode($"Name {seat}", Place.All);
        field.Add<Group>();
        Colour colour = seat == SeatingPlan.LocalPlayerSeat ? Theme.Mint : Theme.Quiet;
        field.Add(
            new NameTag
            {
                card = card,
                seat = seat,
                shown = card.Object.Find("Card")!.Get<Group>()!,
                name = field.AddTag(Words.For("Passenger"), Place.Sized(0, 21), colour).Literal(),
            }
        );
    }

    protected override void OnLateStep()
    {
        Object.Get<Group>()!.Alpha = shown.Alpha;
        name.Text = card.matchPersona.name;
        // OverBench gives height and depth, and only X is replaced by the seat's own.
        Vector3 place = Bank.VanOrigin + OverBench with { X = VanShell.Seats[seat] };
        // When the point can't be projected the tag stays where it was. The label's parent is
        // moved, so that the whole tag goes along.
        if (MenuView.Project(Object.Get<Element>()!, place) is { } at)
            name.Object.Parent!.Get<Element>()!.AnchoredPosition = at;
    }
}
