using FE;

namespace Content.Screens;

/// <summary>Tells what the gadget under the pointer does, or else the one that is armed.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class GadgetTip : Component
{
    private GadgetData? written;

    public GadgetBtn[] Buttons { get; set; } = [];

    public SceneObject Box { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public Label Effect { get; set; } = null!;

    protected override void OnLateStep()
    {
        GadgetBtn? button = Array.Find(Buttons, IsPointedAt).Live() ?? Array.Find(Buttons, IsArmed);
        GadgetData? told = button.Live()?.gadget?.constData;
        Box.Active = told is not null;
        if (told is not null && !ReferenceEquals(told, written))
        {
            written = told;
            Title.Text = told.name;
            Effect.Text = told.description;
        }
    }

    private static bool IsPointedAt(GadgetBtn button) =>
        button.IsRunning && !Input.PointerCaptured && button.Object.Get<Element>()!.ScreenRect.Contains(Input.PointerPosition);

    private static bool IsArmed(GadgetBtn button) => button.selected || button.gadget is { type: GadgetType.Scope, isActive: true };
}
