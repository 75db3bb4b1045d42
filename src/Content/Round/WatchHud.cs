/*
 * Waits in the late step for a live controller, then shows the sniper's face once and fills in the
 * outcome when the ending appears.
 */
using Content.Screens;

namespace Content.Round;

/// <summary>Tells a watcher who the sniper is, and in the end how many got away.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class WatchHud : Component
{
    private bool knowsSniper;

    public SniperFace Sniper { get; set; } = null!;

    public SceneObject Ending { get; set; } = null!;

    public Label Outcome { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (HudParts.Controller.Live() is not { } round)
            return;
        if (!knowsSniper)
        {
            Sniper.SetupFace(round.sniper!.gamePlayer, GameController.assets.maskSpriteBank);
            knowsSniper = true;
        }
        // Empty text marks the outcome as unwritten, so it is set once; with two thieves away the
        // key is watch_escaped_2.
        if (Ending.Active && Outcome.Text == "")
            Outcome.Text = HudParts.Text($"watch_escaped_{round.thievesEscaped}");
    }
}
