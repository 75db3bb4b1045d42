/*
 * Holds the text table, the box's sprite name and two builders that the prize screens share.
 * AddBox draws the box and gives a PulsingPrize the parts and settings for its pulse, while
 * AddConfetti returns an inactive burst for the caller to set off.
 */
using FE;

namespace Content.Screens;

/// <summary>What the widget, the goal's popup and the celebration have in common.</summary>
internal static class PrizeParts
{
    public static readonly TextTable Text = new("hub_text");

    public static string Box => Things.SpriteOf("prize");

    /// <summary>The box in its rays and glitter, in a square place.</summary>
    public static void AddBox(this PulsingPrize owner, SceneObject parent, Place place)
    {
        // The height stands for both sides, so the place must be square. The glitter grows with
        // it: a side of 200 gives speeds of 30 to 80 and sizes of 18 to 32.
        float side = place.Size.Y;
        SceneObject stand = parent.AddNode("Stand", place);
        stand.AddRays("Rays", Place.Square(side * 1.3f), Theme.Gold);
        owner.boxIconHolder = stand.AddIcon(Box, Place.All).Element;
        owner.pulseVFX = FlatParticles.AddTo(
            stand,
            "Glitter",
            Place.All,
            "star",
            new Particles
            {
                PlayOnEnable = false,
                Duration = 1.6f,
                Rate = 9,
                Lifetime = (0.6f, 1),
                Speed = (side * 0.15f, side * 0.4f),
                Size = (side * 0.09f, side * 0.16f),
                Volume = new Vector3(side * 0.4f),
                Colour = Theme.Gold.Lighter(0.5f),
            }
        );
        owner.pulseVFXFader = owner.pulseVFX.Object.Add<Group>();
        owner.punchX = 0.16f;
        owner.punchY = 0.2f;
        owner.punchRot = 9;
        (owner.bounceSpeedBase, owner.bounceEase) = (1.1f, Ease.OutQuad);
    }

    /// <summary>One burst of paper whenever it is activated; it starts inactive.</summary>
    public static Particles AddConfetti(this SceneObject parent, Place place, int count, float speed)
    {
        // Speed also sets size and gravity, so a wider burst has bigger paper and a stronger fall:
        // 520 gives sizes of about 12 to 16, and 1900 about 18 to 26.
        Particles burst = FlatParticles.AddTo(
            parent,
            "Confetti",
            place,
            null,
            new Particles
            {
                Burst = count,
                Lifetime = (1.2f, 2.4f),
                Speed = (speed / 3, speed),
                Size = (9 + speed / 200, 13 + speed / 150),
                Spin = (-420, 420),
                Gravity = speed / 3,
                Drag = 2.4f,
            }
        );
        burst.Object.Hidden();
        return burst;
    }
}
