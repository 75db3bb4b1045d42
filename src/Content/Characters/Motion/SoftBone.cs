using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>A bone with a sprung weight at its tip. The weight lives in the world, so every start, stop and turn shows.</summary>
/// <param name="air">The share of the figure's speed that the air holds back; it lays the ears flat in a sprint.</param>
/// <param name="least">With <paramref name="most"/>, the limits of the turn about the parent's axes, in radians.</param>
internal sealed class SoftBone(Bone bone, Vector3 tip, float hertz, float damping, float air, float heaviness, Vector3 least, Vector3 most)
{
    private const float LongestSubStep = 1 / 120f;
    private const float LongestStep = 0.05f;

    // Farther than anybody runs in a frame: the figure was put somewhere else.
    private const float JumpDistance = 1;

    private Vector3 weight;
    private Vector3 velocity;
    private Vector3? lastRest;

    public static SoftBone[] OfThief(float earHertz) =>
        [
            .. Side.Both.SelectMany(side =>
                new SoftBone[]
                {
                    new(
                        side.Ear,
                        side.Out(0.05f, 0.14f, -0.01f),
                        earHertz,
                        0.30f,
                        0.45f,
                        0,
                        new(-0.7f, -0.4f, -0.5f),
                        new(0.5f, 0.4f, 0.5f)
                    ),
                    new(
                        side.EarTip,
                        side.Out(0.05f, 0.16f, -0.02f),
                        earHertz * 0.8f,
                        0.22f,
                        0.6f,
                        0,
                        new(-1.2f, -0.6f, -0.8f),
                        new(0.8f, 0.6f, 0.8f)
                    ),
                }
            ),
            new(Bone.Sack, new(0, -0.20f, -0.16f), 2.5f, 0.28f, 0.2f, 2.6f, new(-0.32f, -0.34f, -0.32f), new(0.55f, 0.34f, 0.32f)),
            new(Bone.Scarf, new(0.03f, -0.13f, 0.02f), 2.2f, 0.25f, 0.7f, 1, new(-1.4f, -0.6f, -0.8f), new(0.12f, 0.6f, 0.8f)),
        ];

    public static SoftBone[] OfTall() =>
        [
            new(Bone.LeftEar, new(0.04f, 0.14f, -0.06f), 3.5f, 0.2f, 0.6f, 0, new(-0.8f, -0.5f, -0.5f), new(0.5f)),
            new(Bone.Sack, new(0, -0.5f, -0.12f), 1.6f, 0.3f, 0.5f, 1, new(-0.2f, -0.3f, -0.3f), new(0.7f, 0.3f, 0.3f)),
        ];

    /// <summary>Swings the bone of a solved figure that stands at <paramref name="origin"/>, turned by <paramref name="facing"/>.</summary>
    public void Swing(PosedBones bones, Vector3 origin, Quaternion facing, float seconds)
    {
        bones.Hang(bone, Quaternion.Identity);
        Quaternion frame = facing * bones.Turn(bone);
        Vector3 pivot = origin + Rotate(bones.Place(bone), facing);
        Vector3 rest = pivot + Rotate(tip, frame);
        if (lastRest is not { } before || seconds > 1 / 3f || Vector3.Distance(before, rest) > JumpDistance)
        {
            weight = rest;
            velocity = Vector3.Zero;
            before = rest;
        }
        lastRest = rest;

        Vector3 restVelocity = seconds > 0 ? (rest - before) / seconds : Vector3.Zero;
        // At rest the part is modelled as it hangs; only the difference to that pulls.
        Vector3 gravity = (Rotate(Vector3.UnitY, frame) - Vector3.UnitY) * 9.8f * heaviness;
        Integrate(rest, restVelocity, gravity, MathF.Min(seconds, LongestStep));

        Vector3 free = ToVector(Arc(tip, Unrotate(weight - pivot, frame)));
        var limited = Vector3.Clamp(free, least, most);
        Quaternion turn = ToTurn(limited);
        if (limited != free)
        {
            weight = pivot + Rotate(tip, frame * turn);
            velocity = Vector3.Lerp(velocity, restVelocity, 0.5f);
        }
        bones.Turn(bone) *= turn;
    }

    private void Integrate(Vector3 rest, Vector3 restVelocity, Vector3 gravity, float seconds)
    {
        int steps = (int)MathF.Ceiling(seconds / LongestSubStep - 0.01f);
        float pace = MathF.Tau * hertz;
        for (int i = 0; i < steps; i++)
        {
            Vector3 pull = pace * pace * (rest - weight) - 2 * damping * pace * (velocity - restVelocity * (1 - air)) + gravity;
            velocity += pull * (seconds / steps);
            weight += velocity * (seconds / steps);
        }
    }
}
