namespace FE;

/// <summary>The light of the sky in the menus: it comes up from black, and then its particles start.</summary>
public sealed class MenuBackground : Component
{
    private static readonly PropertyId SKY_COLOUR = "_Color";

    public Particles particleVFX = null!;
    public float fadeTime = 2;

    /// <summary>One of the <see cref="bats"/> flies by now and then.</summary>
    public bool isHalloween;
    public Particles[] bats = [];

    /// <summary>Frames between two bats; the upper bound is never reached.</summary>
    public int delayMin = 300;
    public int delayMax = 600;

    private int currentCount;
    private bool isShowing;

    private Material _skyboxMaterial => Object.Get<MeshRenderer>()!.Material!;

    public void ShowBackground()
    {
        if (!isShowing && !particleVFX.IsPlaying)
            StartRoutine(DoBackgroundFade());
    }

    public void ResetBackground()
    {
        if (!particleVFX.IsPlaying)
            SetBrightness(0);
    }

    protected override void OnCreate() => SetBrightness(0);

    protected override void OnStep()
    {
        if (!isHalloween || bats.Length == 0 || --currentCount > 0)
            return;
        bats[Dice.Range(0, bats.Length)].Play();
        currentCount = Dice.Range(delayMin, delayMax);
    }

    /// <summary>A fade ends with its object.</summary>
    protected override void OnDisable() => isShowing = false;

    private IEnumerator DoBackgroundFade()
    {
        isShowing = true;
        for (float left = fadeTime; left > 0; )
        {
            left -= Clock.Delta;
            SetBrightness(Maths.Clamp01(1 - left / fadeTime));
            yield return null;
        }
        SetBrightness(1);
        particleVFX.Play();
        isShowing = false;
    }

    private void SetBrightness(float level) => _skyboxMaterial.Set(SKY_COLOUR, new Colour(level, level, level, 1));
}
