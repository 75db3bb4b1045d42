/*
 * Draws the tutorial's veil from two fields, strength and hole, which OnLateStep brings up to date
 * from the sizes of the overlay's four side blockers. Paint only reads them, so the picture
 * follows the blockers without being told of a change.
 */
using Tutorial;

namespace Content.Screens;

/// <summary>Darkens what the overlay's blockers cover, and rings the hole that they leave.</summary>
public sealed class Spotlight : Graphic
{
    private const float Darkness = 0.5f;
    private const float Air = 9;
    private const float Corner = 28;
    private const float RingWidth = 4;
    private const float BeyondAnyWindow = 3000;

    private float strength;
    private Rect hole;

    public TutorialScreen Overlay { get; set; } = null!;

    protected override void OnEnable() => (strength, hole) = (0, default);

    protected override void OnLateStep()
    {
        Rect all = Element.Rect;
        var near = new Vector2(Overlay.blockLeft.Rect.Width, Overlay.blockBottom.Rect.Height);
        var far = new Vector2(Overlay.blockRight.Rect.Width, Overlay.blockTop.Rect.Height);
        // Blockers with no thickness give a length of 0, which counts as no frame.
        bool frames = (near + far).Length() > Air;
        bool darkens = frames || (Overlay.IsInputBlocked() && TutorialScreen.wantsPointer);
        strength = Maths.MoveTowards(strength, darkens ? 1 : 0, Clock.Delta / Theme.Normal);
        Vector2 size = all.Size - near - far;
        // Left as it was while the veil fades out, so the hole does not close during the fade.
        if (darkens)
            hole = frames ? new Rect(all.X + near.X, all.Y + near.Y, size.X, size.Y) : default;
    }

    protected override void Paint(Painter painter, Rect rect)
    {
        if (strength == 0)
            return;

        Colour veil = Theme.Ink.WithAlpha(Darkness * strength);
        if (MathF.Min(hole.Width, hole.Height) < 1)
        {
            painter.Box(rect.Grown(2), 0, veil);
            return;
        }

        Rect lit = hole.Grown(Air);
        Colour ring = Theme.Gold.WithAlpha(strength * (0.75f + 0.25f * MathF.Sin(5 * Clock.Time)));
        // The ring is 3000 thick and runs inwards from a box grown by 3000, so its inner edge
        // falls on the lit area, with corners of 3028 - 3000 = 28.
        painter.Box(lit.Grown(BeyondAnyWindow), BeyondAnyWindow + Corner, veil, veil, ring: BeyondAnyWindow);
        painter.Box(lit.Grown(RingWidth / 2), Corner + RingWidth / 2, ring, ring, ring: RingWidth);
    }
}
