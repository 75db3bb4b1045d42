/*
 * Animates the tape material of the fader. StepScanLine and StepWobble advance it each step
 * whether or not it is shown, while ApplyVCR chooses which material the final copy uses. A fade
 * level is set on both materials elsewhere in the class, so switching keeps the brightness.
 */
namespace Heist;

// The look of a surveillance tape: tint, noise, a rolling scan line, and a wobble when the channel changes.
public sealed partial class ScreenFader
{
    private const float SCAN_SPEED = 0.3f;
    private const float SCAN_SPEED_VARIATION = 0.1f;

    private static readonly PropertyId IdScanLine = "_scanLine";
    private static readonly PropertyId IdWobbleIntensity = "_wobbleIntensity";

    internal Texture? _vcrTearNoise;
    internal Texture? _vcrDisplacementNoise;
    internal Vector3 _vcrTint = new(1, 1.2f, 1);
    internal float _vcrSaturation = 0.3f;
    internal float _wobbleFrequency = 6;
    internal float _maxWobbleIntensity = 0.4f;
    internal float _wobbleUpdatePeriod = 0.05f;

    private float _scanTimer;
    private float _scanSpeed;
    private float _wobbleIntensity;
    private float _wobbleTimer;
    private float _lastWobbleTime;

    public bool ApplyVCR
    {
        get => _currentMaterial == _vcrMaterial;
        set
        {
            if (value == ApplyVCR)
                return;
            _currentMaterial = value ? _vcrMaterial : _fadeMaterial!;
            // The recorded copy command still holds the old material until it is rebuilt.
            RebuildBlit();
        }
    }

    public void DoWobble(float duration)
    {
        // Both start equal, since StepWobble measures the time since the last change as their
        // difference.
        _wobbleTimer = _lastWobbleTime = duration;
        ChooseRandomWobbleIntensity();
    }

    public void ChooseRandomWobbleIntensity() => SetWobbleIntensity(Dice.Value * _maxWobbleIntensity);

    public void SetWobbleIntensity(float intensity)
    {
        _wobbleIntensity = intensity;
        _vcrMaterial.Set(IdWobbleIntensity, _wobbleIntensity);
    }

    /// <summary>
    /// Reads the textures, tint, frequency and saturation once; changing those fields afterwards
    /// does not reach the material.
    /// </summary>
    private Material CreateVcrMaterial() =>
        new Material(_vcrShader)
            .Set("_TearTex", _vcrTearNoise)
            .Set("_DispTex", _vcrDisplacementNoise)
            .Set("_Tint", new Vector4(_vcrTint, 0))
            .Set("_wobbleFrequency", _wobbleFrequency)
            .Set(IdWobbleIntensity, 0)
            .Set("_saturation", _vcrSaturation);

    private void StepScanLine()
    {
        _scanSpeed = SCAN_SPEED + Dice.Range(-SCAN_SPEED_VARIATION, SCAN_SPEED_VARIATION);
        _scanTimer += Clock.Delta * _scanSpeed;
        // Over this quarter wave the line runs from 1 - sin 0 = 1 down to 0 and then jumps back to
        // 1, after about 1.57 / 0.3 = 5.2 seconds.
        if (_scanTimer > MathF.PI / 2)
            _scanTimer = 0;
        _vcrMaterial.Set(IdScanLine, 1 - MathF.Sin(_scanTimer));
    }

    private void StepWobble()
    {
        if (_wobbleTimer < 0)
            return;

        _wobbleTimer -= Clock.Delta;
        if (_wobbleTimer < 0)
        {
            SetWobbleIntensity(0);
        }
        else if (_lastWobbleTime - _wobbleTimer > _wobbleUpdatePeriod)
        {
            ChooseRandomWobbleIntensity();
            _lastWobbleTime = _wobbleTimer;
        }
    }
}
