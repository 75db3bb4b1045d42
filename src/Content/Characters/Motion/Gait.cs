/*
 * Computes a walking or running pose for any moment of a step cycle from a handful of numbers.
 * Callers take one of the fixed gaits, fit it to a speed with Between or Paced, and ask At for the
 * pose at a phase from 0 to 1. At sets the hips and trunk first, then calls PlaceFoot for each
 * leg, which takes the foot's path from Standing or Swinging and lowers the hips if the leg is too
 * short. Speed, Period and Duty together fix how far a planted foot travels, so changing one alone
 * changes the stride.
 */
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
    float KneesOut = 0.2f
)
{
    /// <summary>
    /// A Duty above 0.5 means both feet stand for a while, here 0.06 of the period, twice. The
    /// negative bob puts the hips highest when a foot is in the middle of its stand.
    /// </summary>
    public static readonly Gait Walk = new(
        Speed: 0.9f,
        Period: 0.62f,
        Duty: 0.56f,
        Front: 0.14f,
        Feet: new(0.09f, 0.06f, -90),
        Roll: new(-18, 36),
        Hips: new(0.016f, 0.395f, -0.006f),
        Trunk: new(4, 7, 1),
        Hands: new(0.27f, 0.51f, 0.06f),
        ArmSwing: 0.07f
    );

    public static readonly Gait Trudge = new(
        Speed: 1.6f,
        Period: 0.56f,
        Duty: 0.44f,
        Front: 0.15f,
        Feet: new(0.095f, 0.07f, -90),
        Roll: new(-10, 44),
        Hips: new(0.03f, 0.36f, 0.022f),
        Trunk: new(20, 8, 22),
        Hands: new(0.25f, 0.47f, 0.16f),
        ArmSwing: 0.04f
    );

    public static readonly Gait Waddle = new(
        Speed: 1.2f,
        Period: 0.4f,
        Duty: 0.5f,
        Front: 0.11f,
        Feet: new(0.11f, 0.05f, -90),
        Roll: new(-8, 24),
        Hips: new(0.022f, 0.385f, 0.008f),
        Trunk: new(0, 3, 0),
        Hands: new(0.22f, 0.47f, 0.04f),
        ArmSwing: 0.01f
    );

    /// <summary>
    /// The 22 in Feet keeps the heel raised throughout; -90 in other gaits is too low to have an
    /// effect.
    /// </summary>
    public static readonly Gait Sneak = new(
        Speed: 0.85f,
        Period: 0.96f,
        Duty: 0.6f,
        Front: 0.21f,
        Feet: new(0.085f, 0.095f, 22),
        Roll: new(10, 42),
        Hips: new(0.034f, 0.305f, 0.014f),
        Trunk: new(19, 9, 0),
        Hands: new(0.16f, 0.71f, 0.25f),
        ArmSwing: 0.05f,
        KneesOut: 0.5f
    );

    public static readonly Gait Creep = new(
        Speed: 0.9f,
        Period: 0.56f,
        Duty: 0.54f,
        Front: 0.13f,
        Feet: new(0.11f, 0.06f, -90),
        Roll: new(-10, 36),
        Hips: new(0.014f, 0.285f, 0.008f),
        Trunk: new(30, 7, 4),
        Hands: new(0.21f, 0.56f, 0.18f),
        ArmSwing: 0.05f,
        KneesOut: 0.5f
    );

    public static readonly Gait Scurry = new(
        Speed: 3.2f,
        Period: 0.38f,
        Duty: 0.33f,
        Front: 0.16f,
        Feet: new(0.09f, 0.09f, -90),
        Roll: new(-6, 58),
        Hips: new(0.012f, 0.30f, 0.025f),
        Trunk: new(40, 10, 2),
        Hands: new(0.22f, 0.56f, 0.14f),
        ArmSwing: 0.08f,
        KneesOut: 0.5f
    );

    /// <summary>
    /// The heel is up by 34 at landing and never goes below that, so the figure stays on its toes.
    /// </summary>
    public static readonly Gait Hop = new(
        Speed: 1.5f,
        Period: 0.5f,
        Duty: 0.36f,
        Front: 0.11f,
        Feet: new(0.11f, 0.17f, 34),
        Roll: new(34, 50),
        Hips: new(0.035f, 0.41f, 0.035f),
        Trunk: new(-3, 6, 16),
        Hands: new(0.35f, 0.78f, 0.08f),
        ArmSwing: 0.07f,
        KneesOut: 0.55f
    );

    public static readonly Gait Jog = new(
        Speed: 2.1f,
        Period: 0.52f,
        Duty: 0.37f,
        Front: 0.14f,
        Feet: new(0.08f, 0.115f, -90),
        Roll: new(-16, 54),
        Hips: new(0.014f, 0.366f, 0.03f),
        Trunk: new(10, 11, 2),
        Hands: new(0.23f, 0.575f, 0.11f),
        ArmSwing: 0.1f
    );

    /// <summary>
    /// With a Duty of 0.28 both feet are in the air for 0.22 of the period, twice. The positive bob
    /// makes the hips lowest in the middle of each stand.
    /// </summary>
    public static readonly Gait Run = new(
        Speed: 3.2f,
        Period: 0.46f,
        Duty: 0.28f,
        Front: 0.155f,
        Feet: new(0.07f, 0.15f, -90),
        Roll: new(-12, 64),
        Hips: new(0.012f, 0.366f, 0.052f),
        Trunk: new(25, 16, 0),
        Hands: new(0.22f, 0.575f, 0.115f),
        ArmSwing: 0.135f
    );

    public static readonly Gait Sprint = new(
        Speed: 4.5f,
        Period: 0.39f,
        Duty: 0.235f,
        Front: 0.15f,
        Feet: new(0.06f, 0.145f, -90),
        Roll: new(-6, 72),
        Hips: new(0.008f, 0.36f, 0.055f),
        Trunk: new(35, 19, -3),
        Hands: new(0.2f, 0.59f, 0.13f),
        ArmSwing: 0.165f
    );

    public static readonly Gait Bolt = new(
        Speed: 6.5f,
        Period: 0.33f,
        Duty: 0.195f,
        Front: 0.15f,
        Feet: new(0.055f, 0.15f, -90),
        Roll: new(-4, 76),
        Hips: new(0.006f, 0.355f, 0.05f),
        Trunk: new(43, 20, -4),
        Hands: new(0.2f, 0.6f, 0.13f),
        ArmSwing: 0.18f
    );

    /// <summary>
    /// Hips at 0.8 need much longer legs than the other gaits do; on a short rig PlaceFoot would
    /// pull them down. The hands do not swing, apart from the small move inwards in At.
    /// </summary>
    public static readonly Gait Patrol = new(
        Speed: 1.1f,
        Period: 1.02f,
        Duty: 0.58f,
        Front: 0.27f,
        Feet: new(0.1f, 0.09f, -90),
        Roll: new(-18, 44),
        Hips: new(0.022f, 0.8f, -0.012f),
        Trunk: new(3, 5, 0),
        Hands: new(0.3f, 0.9f, 0),
        ArmSwing: 0
    );

    /// <summary>How far a planted foot travels under the figure.</summary>
    private float Sweep => Speed * Period * Duty;

    /// <summary>The gait between two others that goes at this speed.</summary>
    public static Gait Between(in Gait slow, in Gait fast, float speed)
    {
        // The two speeds must differ, or this divides by zero. A speed outside them is not clamped
        // and extends the line beyond both gaits.
        float t = (speed - slow.Speed) / (fast.Speed - slow.Speed);
        float period = float.Lerp(slow.Period, fast.Period, t);
        // Duty follows from the blended sweep, so that the planted foot still matches the speed.
        // Halfway from Walk to Jog, at 1.5, the sweep is 0.358 and the period 0.57, which gives
        // 0.419, where a plain blend would give 0.465 and let the foot travel too far.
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
        // Speed must not be negative, because of the root. At 0 the figure steps on the spot with
        // 0.6 of the lift.
        float ratio = speed / Speed;
        float root = MathF.Sqrt(ratio);
        // Below 1 the sweep shrinks with the speed, and Front with it. Above 1, Period and Duty
        // are each divided by the root, so the sweep stays the same: Walk at 1.296 has ratio 1.44
        // and root 1.2, and still sweeps 0.312.
        return ratio < 1
            ? this with
            {
                Speed = speed,
                Front = Front * ratio,
                ArmSwing = ArmSwing * root,
                Feet = Feet with { Y = Feet.Y * float.Lerp(0.6f, 1, ratio) },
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
        // Zero when the foot with index 0 is in the middle of its stand. The sway thus has one
        // wave per period and the bounce two, one for each foot.
        float stance = MathF.Tau * (phase - Duty / 2);
        (float side, float bounce) = (MathF.Cos(stance), MathF.Cos(2 * stance));
        float lean = Trunk.X;
        float twist = Trunk.Y * MathF.Cos(MathF.Tau * phase);
        // Reads the sway as an angle in radians and turns it into degrees, so a wider sway also
        // tilts the trunk more.
        float roll = Hips.X * side / Degree;
        pose.Places.Hips = new Vector3(Hips.X * side, Hips.Y - Hips.Z * bounce, 0);
        // Down the spine the twists add up to -1, -0.2, 1 and 0 times the value: the chest turns
        // against the hips and the head looks straight ahead. The head likewise takes back all but
        // a tenth of the lean.
        pose.Turns.Hips = Turned(lean + 1.7f * bounce, -twist, -2.2f * roll);
        pose.Turns.Spine = Turned(lean * 0.15f, twist * 0.8f, 1.5f * roll);
        pose.Turns.Chest = Turned(lean * 0.1f, twist * 1.2f, 1.2f * roll);
        pose.Turns.Head = Turned(Trunk.Z - lean * 1.15f - 2.9f * MathF.Cos(2 * stance + 0.8f), -twist);
        pose.Places.Knees = new Vector3(KneesOut, KneesOut, 0);
        pose.Places.Grip = new Vector3(0.85f, 0.85f, 0);
        foreach (Side limb in Side.Both)
        {
            // The second leg is half a period behind. The phase must not be negative, since %
            // would keep the sign.
            float own = (phase + limb.Index * 0.5f) % 1;
            PlaceFoot(ref pose, limb, own, rig);
            // Near 1 when this side's foot lands in front, so the hand is then behind and swings
            // against its own leg. Coming forward, it also rises and moves inwards.
            float back = MathF.Cos(MathF.Tau * own + 0.25f);
            pose.Places.Hands[limb.Index] = limb.Out(
                Hands - new Vector3(0.045f * MathF.Max(0, -back), ArmSwing * 0.62f * back, ArmSwing * back)
            );
            pose.Places.Elbows[limb.Index] = limb.Out(0.45f, -0.25f, -1);
        }
        return pose;
    }

    private void PlaceFoot(ref Pose pose, Side side, float phase, Rig rig)
    {
        (float ahead, float lift, float heelUp) = phase < Duty ? Standing(phase / Duty) : Swinging((phase - Duty) / (1 - Duty));
        heelUp = MathF.Max(heelUp, Feet.Z);
        Quaternion toesOut = Turned(0, 5 * side.Sign);
        // Raising the heel moves the ankle, and that shift is turned outwards with the foot so
        // that both agree.
        Vector3 ankle = side.Out(Feet.X, lift + rig.Sole, ahead) + Rotate(rig.AnkleShift(heelUp), toesOut);
        pose.Places.Feet[side.Index] = ankle;
        pose.Turns.Feet[side.Index] = toesOut * Turned(heelUp);

        // The hips come down as far as this leg needs.
        float reach = rig.LegLength * 0.985f;
        float aside = ankle.X - rig[side.Thigh].X - pose.Places.Hips.X;
        // The height of the hip joint over the ankle, by Pythagoras, with the leg kept just short
        // of straight. The lower limit gives at least 0.1 and avoids the root of a negative number
        // when the foot is out of reach.
        float rise = MathF.Sqrt(MathF.Max(0.01f, reach * reach - ankle.Z * ankle.Z - aside * aside));
        // Needs the hips that At has already placed. It runs once for each leg, so the second can
        // only lower them further, and the soft minimum avoids a jolt when a leg begins to limit
        // them.
        pose.Places.Hips.Y = SoftMin(pose.Places.Hips.Y, ankle.Y + rise + rig[Bone.Hips].Y - rig[side.Thigh].Y, reach * 0.09f);
    }

    /// <summary>
    /// The foot goes back by one sweep in Period * Duty seconds, which is exactly Speed. Walk goes
    /// from 0.14 to -0.172.
    /// </summary>
    private (float Ahead, float Lift, float HeelUp) Standing(float t) =>
        (Front - t * Sweep, 0, t < 0.25f ? float.Lerp(Roll.X, 0, t / 0.25f) : Roll.Y * Maths.SmoothStep(0.45f, 1.05f, t));

    private (float Ahead, float Lift, float HeelUp) Swinging(float t)
    {
        // The foot leaves and meets the ground going backwards with it, but no faster than the legs are long.
        float backwards = -MathF.Min(Speed * (1 - Duty) * Period, 1.35f);
        // Starts where the stand ended and ends where the next begins. The limit of 1.35 takes
        // hold for Bolt, which would have 1.73, but just not for Sprint with 1.34.
        float ahead = Hermite(Front - Sweep, backwards * 0.6f, Front, backwards * 0.7f, t);
        // The power of 0.85 brings the peak forward to about t 0.44. Rounding can make the sine
        // slightly negative at the end, and Pow would then give NaN without the Max.
        float lift = Feet.Y * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(t, 0.85f))), 0.6f) * (1 - 0.25f * t);
        // The heel goes on rising to 1.25 times its push-off angle, then turns to the landing
        // angle by 0.95, so that the next stand begins without a jump.
        float heelUp = t < 0.35f ? Roll.Y * (1 + 0.25f * t / 0.35f) : float.Lerp(Roll.Y * 1.25f, Roll.X, Maths.SmoothStep(0.35f, 0.95f, t));
        return (ahead, lift, heelUp);
    }
}
