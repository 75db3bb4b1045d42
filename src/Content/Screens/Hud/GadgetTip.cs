/*
 * Chooses one gadget button in each late step and shows its gadget's name and description, or
 * switches the box off when no button qualifies. The labels are filled by Write, and only when the
 * chosen data differ from those last written. The check puts the levels of both roles' gadgets
 * through the same Write on a canvas of its own and reports texts that outgrow their room.
 */
using FE;

namespace Content.Screens;

/// <summary>Tells what the gadget under the pointer does, or else the one that is armed, or else what helps the scope just now.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class GadgetTip : Component
{
    /// <summary>
    /// Compared by reference, so moving to another gadget or another level's data rewrites the
    /// labels, while staying on one costs nothing.
    /// </summary>
    private GadgetData? written;

    public GadgetBtn[] Buttons { get; set; } = [];

    public SceneObject Box { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public Label Effect { get; set; } = null!;

    /// <summary>
    /// The box grows with its text while the element that holds this component keeps its height, so
    /// a taller box has left its place.
    /// </summary>
    private bool LacksRoom =>
        Title.IsCut || Effect.IsCut || Title.Object.Parent!.Get<Element>()!.Rect.Height > Object.Get<Element>()!.Rect.Height;

    protected override void OnLateStep()
    {
        // Within one test the first button in slot order wins; the next test is tried only when
        // the one before finds nothing.
        GadgetBtn? button = Array.Find(Buttons, IsPointedAt).Live()
            ?? Array.Find(Buttons, static button => button.selected).Live()
            ?? Array.Find(Buttons, IsScopeAidOn);
        GadgetData? told = button.Live()?.gadget?.constData;
        Box.Active = told is not null;
        if (told is not null && !ReferenceEquals(told, written))
            Write(told);
    }

    /// <summary>Every gadget can be read to its end, at every level.</summary>
    [Check]
    private static void Run(CheckReport report)
    {
        GameData.StartOffline();
        SceneObject canvas = ScreenKit.NewCanvas("Canvas").Enter();
        canvas.AddGadgetTip([], bottom: 0);
        GadgetTip tip = canvas.GetInChildren<GadgetTip>()!;
        // With no buttons the late step would find nothing to tell and switch the box off again
        // during the steps below.
        tip.Enabled = false;
        tip.Box.Active = true;
        foreach (GadgetSeries series in Constants.Thief.gadgetSeries.Values.Concat(Constants.Sniper.gadgetSeries.Values))
        {
            foreach (GadgetData gadget in series.levels.Values)
            {
                tip.Write(gadget);
                // The box must be laid out with the new text before its height means anything.
                World.Step(HeadlessHost.FixedFrame);
                if (tip.LacksRoom)
                {
                    report.Fault(
                        "text/gadget_description_text.csv",
                        $"'{gadget.productID}' is too long for a round at level {gadget.level}"
                    );
                }

                report.Count("gadgets");
            }
        }
    }

    private void Write(GadgetData gadget)
    {
        written = gadget;
        Title.Text = gadget.name;
        Effect.Text = gadget.description;
    }

    /// <summary>
    /// A captured pointer points at nothing, and a button that isn't running is passed over even if
    /// its rectangle holds the pointer.
    /// </summary>
    private static bool IsPointedAt(GadgetBtn button) =>
        button.IsRunning && !Input.PointerCaptured && button.Object.Get<Element>()!.ScreenRect.Contains(Input.PointerPosition);

    private static bool IsScopeAidOn(GadgetBtn button) => button.gadget is { type: GadgetType.Scope, isActive: true };
}
