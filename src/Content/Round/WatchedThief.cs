/*
 * Waits in the late step for a controller, takes the thief of its seat, and then moves his health
 * bar and, during play, puts the pointer over his head.
 */
using Content.Screens;

namespace Content.Round;

/// <summary>A thief as a watcher has him: his health beside his face, and his name over his head, for from the nest he is a speck.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class WatchedThief : Component
{
    private const float AboveFeet = 1.6f;
    private const float HealthRate = 2;

    private Thief? thief;

    public int Seat { get; set; }

    public ThiefFace Face { get; set; } = null!;

    public Image Health { get; set; } = null!;

    public Canvas Canvas { get; set; } = null!;

    public SceneObject Pointer { get; set; } = null!;

    public Label NameTag { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (thief == null && HudParts.Controller != null)
            TakeSeat(Thief.thieves[Seat]);
        Pointer.Active = thief != null && thief.inGame && HudParts.Controller.Live()?.state == GameState.Play;
        if (thief == null)
            return;

        // At a rate of 2 a second, a full bar empties in half a second.
        Health.FillAmount = Maths.MoveTowards(Health.FillAmount, (float)thief.health / thief.maxHealth, HealthRate * Clock.Delta);
        if (!Pointer.Active)
            return;
        // A viewport position runs from 0 to 1 across the picture, so on a canvas of 1280 by 720
        // the point (0.5, 0.25) becomes (640, 180).
        Vector3 seen = HudParts.Controller!.gameCamera.mainCamera.WorldToViewport(thief.Object.Position + Vector3.Up * AboveFeet);
        Pointer.Get<Element>()!.AnchoredPosition = seen.XY * Canvas.Element.Size;
    }

    private void TakeSeat(Thief seated)
    {
        thief = seated;
        Face.Setup(thief, GameController.assets.maskSpriteBank);
        NameTag.Text = thief.gamePlayer!.persona.name;
    }
}
