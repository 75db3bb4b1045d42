using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>
/// Steps by formula, because only then the planted foot goes back exactly as fast as the figure goes forward.
/// Metres, seconds and degrees.
/// </summary>
/// <param name="Period">Seconds for two steps.</param>
/// <param name="Duty">The share of the period that a foot stands.</param>
/// <param name="Front">How far ahead of the hips it lands.</param>
/// <param name="Feet">Half the width of the track, the lift of the swing, and the least the heel is up (for tiptoes).</param>
/// <param name="Roll">The heel's angle at landing and at push-off.</param>
/// <param name="Hips">Sway to the side, height, bob.</param>
/// <param name="Trunk">Lean, twist, and the nod of the head.</param>
/// <param name="Hands">Out, up and forward in the chest's space.</param>
public readonly record struct Gait(
    float Speed,
    float Period,
    float Duty,
    float Front,
    Vector3 Feet,
    Vector2 Roll,
    Vector3 Hips,
    Vector3 Trunk,
    Vector3 Hands,
    float ArmSwing,
    float KneesOut = .2f
)
{
    public static readonly Gait Walk = new(
        .9f,
        .62f,
        .56f,
        .14f,
        new(.09f, .06f, -90),
        new(-18, 36),
        new(.016f, .395f, -.006f),
        new(4, 7, 1),
        new(.27f, .51f, .06f),
        .07f
    );

    public static readonly Gait Trudge = new(
        1.6f,
        .56f,
        .44f,
        .15f,
        new(.095f, .07f, -90),
        new(-10, 44),
        new(.03f, .36f, .022f),
        new(20, 8, 22),
        new(.25f, .47f, .16f),
        .04f
    );

    public static readonly Gait Waddle = new(
        1.2f,
        .4f,
        .5f,
        .11f,
        new(.11f, .05f, -90),
        new(-8, 24),
        new(.022f, .385f, .008f),
        new(0, 3, 0),
        new(.22f, .47f, .04f),
        .01f
    );

    public static readonly Gait Sneak = new(
        .85f,
        .96f,
        .6f,
        .21f,
        new(.085f, .095f, 22),
        new(10, 42),
        new(.034f, .305f, .014f),
        new(19, 9, 0),
        new(.16f, .71f, .25f),
        .05f,
        .5f
    );

    public static readonly Gait Creep = new(
        .9f,
        .56f,
        .54f,
        .13f,
        new(.11f, .06f, -90),
        new(-10, 36),
        new(.014f, .285f, .008f),
        new(30, 7, 4),
        new(.21f, .56f, .18f),
        .05f,
        .5f
    );

    public static readonly Gait Scurry = new(
        3.2f,
        .38f,
        .33f,
        .16f,
        new(.09f, .09f, -90),
        new(-6, 58),
        new(.012f, .30f, .025f),
        new(40, 10, 2),
        new(.22f, .56f, .14f),
        .08f,
        .5f
    );

    public static readonly Gait Hop = new(
        1.5f,
        .5f,
        .36f,
        .11f,
        new(.11f, .17f, 34),
        new(34, 50),
        new(.035f, .41f, .035f),
        new(-3, 6, 16),
        new(.35f, .78f, .08f),
        .07f,
        .55f
    );

    public static readonly Gait Jog = new(
        2.1f,
        .52f,
        .37f,
        .14f,
        new(.08f, .115f, -90),
        new(-16, 54),
        new(.014f, .366f, .03f),
        new(10, 11, 2),
        new(.23f, .575f, .11f),
        .1f
    );

    public static readonly Gait Run = new(
        3.2f,
        .46f,
        .28f,
        .155f,
        new(.07f, .15f, -90),
        new(-12, 64),
        new(.012f, .366f, .052f),
        new(25, 16, 0),
        new(.22f, .575f, .115f),
        .135f
    );

    public static readonly Gait Sprint = new(
        4.5f,
        .39f,
        .235f,
        .15f,
        new(.06f, .145f, -90),
        new(-6, 72),
        new(.008f, .36f, .055f),
        new(35, 19, -3),
        new(.2f, .59f, .13f),
        .165f
    );

    public static readonly Gait Bolt = new(
        6.5f,
        .33f,
        .195f,
        .15f,
        new(.055f, .15f, -90),
        new(-4, 76),
        new(.006f, .355f, .05f),
        new(43, 20, -4),
        new(.2f, .6f, .13f),
        .18f
    );

    public static readonly Gait Patrol = new(
        1.1f,
        1.02f,
        .58f,
        .27f,
        new(.1f, .09f, -90),
        new(-18, 44),
        new(.022f, .8f, -.012f),
        new(3, 5, 0),
        new(.3f, .9f, 0),
        0
    );

    /// <summary>How far a planted foot travels under the figure.</summary>
    private float Sweep => Speed * Period * Duty;

    /// <summary>The gait between two others that goes at this speed.</summary>
    public static Gait Between(in Gait slow, in Gait fast, float speed)
    {
        float t = (speed - slow.Speed) / (fast.Speed - slow.Speed);
        float period = float.Lerp(slow.Period, fast.Period, t);
        return new Gait(
            speed,
            period,
            float.Lerp(slow.Sweep, fast.Sweep, t) / (speed * period),
            float.Lerp(slow.Front, fast.Front, t),
            Vector3.Lerp(slow.Feet, fast.Feet, t),
            Vector2.Lerp(slow.Roll, fast.Roll, t),
            Vector3.Lerp(slow.Hips, fast.Hips, t),
            Vector3.Lerp(slow.Trunk, fast.Trunk, t),
            Vector3.Lerp(slow.Hands, fast.Hands, t),
            float.Lerp(slow.ArmSwing, fast.ArmSwing, t),
            float.Lerp(slow.KneesOut, fast.KneesOut, t)
        );
    }

    /// <summary>Slower by shorter steps; faster by quicker ones that touch the ground for less long.</summary>
    public Gait Paced(float speed)
    {
        float ratio = speed / Speed;
        float root = MathF.Sqrt(ratio);
        return ratio < 1
            ? this with
            {
                Speed = speed,
                Front = Front * ratio,
                ArmSwing = ArmSwing * root,
                Feet = Feet with { Y = Feet.Y * float.Lerp(.6f, 1, ratio) },
            }
            : this with
            {
                Speed = speed,
                Period = Period / root,
                Duty = Duty / root,
            };
    }

    public Pose At(float phase, Rig rig)
    {
        Pose pose = Pose.Blank;
        float stance = MathF.Tau * (phase - Duty / 2);
        (float side, float bounce) = (MathF.Cos(stance), MathF.Cos(2 * stance));
        (float lean, float twist, float roll) = (Trunk.X, Trunk.Y * MathF.Cos(MathF.Tau * phase), Hips.X * side / Degree);
        pose.Places.Hips = new Vector3(Hips.X * side, Hips.Y - Hips.Z * bounce, 0);
        pose.Turns.Hips = Turned(lean + 1.7f * bounce, -twist, -2.2f * roll);
        pose.Turns.Spine = Turned(lean * .15f, twist * .8f, 1.5f * roll);
        pose.Turns.Chest = Turned(lean * .1f, twist * 1.2f, 1.2f * roll);
        pose.Turns.Head = Turned(Trunk.Z - lean * 1.15f - 2.9f * MathF.Cos(2 * stance + .8f), -twist);
        pose.Places.Knees = new Vector3(KneesOut, KneesOut, 0);
        pose.Places.Grip = new Vector3(.85f, .85f, 0);
        foreach (Side limb in Side.Both)
        {
            float own = (phase + limb.Index * .5f) % 1;
            PlaceFoot(ref pose, limb, own, rig);
            float back = MathF.Cos(MathF.Tau * own + .25f);
            pose.Places.Hands[limb.Index] = limb.Out(
                Hands - new Vector3(.045f * MathF.Max(0, -back), ArmSwing * .62f * back, ArmSwing * back)
            );
            pose.Places.Elbows[limb.Index] = limb.Out(.45f, -.25f, -1);
        }
        return pose;
    }

    private void PlaceFoot(ref Pose pose, Side side, float phase, Rig rig)
    {
        (float ahead, float lift, float heelUp) = phase < Duty ? Standing(phase / Duty) : Swinging((phase - Duty) / (1 - Duty));
        heelUp = MathF.Max(heelUp, Feet.Z);
        Quaternion toesOut = Turned(0, 5 * side.Sign);
        Vector3 ankle = side.Out(Feet.X, lift + rig.Sole, ahead) + Rotate(rig.AnkleShift(heelUp), toesOut);
        pose.Places.Feet[side.Index] = ankle;
        pose.Turns.Feet[side.Index] = toesOut * Turned(heelUp);

        // The hips come down as far as this leg needs.
        float reach = rig.LegLength * .985f;
        float aside = ankle.X - rig[side.Thigh].X - pose.Places.Hips.X;
        float rise = MathF.Sqrt(MathF.Max(.01f, reach * reach - ankle.Z * ankle.Z - aside * aside));
        pose.Places.Hips.Y = SoftMin(pose.Places.Hips.Y, ankle.Y + rise + rig[Bone.Hips].Y - rig[side.Thigh].Y, reach * .09f);
    }

    private (float Ahead, float Lift, float HeelUp) Standing(float t) =>
        (Front - t * Sweep, 0, t < .25f ? float.Lerp(Roll.X, 0, t / .25f) : Roll.Y * Maths.SmoothStep(.45f, 1.05f, t));

    private (float Ahead, float Lift, float HeelUp) Swinging(float t)
    {
        // The foot leaves and meets the ground going backwards with it, but no faster than the legs are long.
        float backwards = -MathF.Min(Speed * (1 - Duty) * Period, 1.35f);
        float ahead = Hermite(Front - Sweep, backwards * .6f, Front, backwards * .7f, t);
        float lift = Feet.Y * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(t, .85f))), .6f) * (1 - .25f * t);
        float heelUp = t < .35f ? Roll.Y * (1 + .25f * t / .35f) : float.Lerp(Roll.Y * 1.25f, Roll.X, Maths.SmoothStep(.35f, .95f, t));
        return (ahead, lift, heelUp);
    }
}
