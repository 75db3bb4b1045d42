namespace Heist;

/// <summary>Shakes its object by the one shared amplitude, while its tag is the shared one. Whoever raises the amplitude lowers it again.</summary>
public sealed class SharedShake : Component
{
    private const int FIRST_SEED = 73289;
    private const float EASE_RATE = 15;
    private const float FREQUENCY = 80;

    /// <summary>Easing only nears 0; this is less than anybody can see.</summary>
    private const float AT_REST = 1e-4f;

    public static float amplitude;
    public static string filterTag = "";
    private static int seed = FIRST_SEED;

    public float multiplier = 1;
    public string shakeTag = "";

    private Vector3 originalPos;
    private float amp;
    private float saltX;
    private float saltY;
    private bool shaking;
    private bool blocked;

    static SharedShake() =>
        World.ShuttingDown += () =>
        {
            amplitude = 0;
            filterTag = "";
            seed = FIRST_SEED;
        };

    public void Cancel()
    {
        amplitude = amp = 0;
        ComeToRest();
    }

    public void BlockShaking()
    {
        blocked = true;
        originalPos = Object.LocalPosition;
        Cancel();
    }

    public void ResumeShaking() => blocked = false;

    protected override void OnStep()
    {
        if (blocked)
            return;

        // The tag is taken back when a trigger stops; a shaker that it leaves in mid-swing dies down all the same.
        amp = Maths.Lerp(amp, shakeTag == filterTag ? amplitude : 0, EASE_RATE * Clock.Delta);
        if (MathF.Abs(amp) < AT_REST)
            amp = 0;
        if (amp > 0)
            Shake();
        else
            ComeToRest();
    }

    private void Shake()
    {
        if (!shaking)
        {
            originalPos = Object.LocalPosition;
            saltX = PRandom.PlusMinusOne(ref seed);
            saltY = PRandom.PlusMinusOne(ref seed);
            shaking = true;
        }

        var swing = new Vector2(MathF.Sin((Clock.LevelTime + saltX) * FREQUENCY), MathF.Cos((Clock.LevelTime + saltY) * FREQUENCY));
        Object.LocalPosition = new Vector3(originalPos.XY + swing * amp * multiplier, Object.LocalPosition.Z);
    }

    private void ComeToRest()
    {
        if (shaking)
            Object.LocalPosition = originalPos;
        shaking = false;
    }
}
