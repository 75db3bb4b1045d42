/*
 * Filters the camera's picture through a material that OnStart creates and OnDestroy destroys.
 * ApplyLuminance can be called again when the controller's luminance changes; before OnStart it
 * has no material to set.
 */
namespace Heist;

/// <summary>The sniper's night sight: the camera's picture, brightened and grainy, at a quarter of its resolution.</summary>
public sealed class NightVision : Component, IPostEffect
{
    private const int COARSENESS = 4;

    private static readonly PropertyId IdTime = "time";

    public float noiseFactor = 0.005f;
    public float timeScale = 0.5f;
    public Material? visionMaterial;

    private Material? mat;

    public void ApplyLuminance()
    {
        if (GameController.instance != null)
            mat.Live()?.Set("lum", GameController.instance.nightvisionLuminance);
    }

    public void OnPostEffect(RenderTexture source, RenderTexture? destination)
    {
        mat.Live()?.Set(IdTime, MathF.Sin(Clock.Time * Clock.Delta) * timeScale);
        // The material runs on the small texture, and the second copy only enlarges it: 1920 by
        // 1080 becomes 480 by 270.
        var coarse = RenderTexture.Borrow(source.Width / COARSENESS, source.Height / COARSENESS);
        Graphics.Copy(source, coarse, mat);
        Graphics.Copy(coarse, destination);
        coarse.GiveBack();
    }

    protected override void OnStart()
    {
        // Works on a copy, so that these settings do not change the assigned material.
        mat = (visionMaterial.Live()?.Copy().Live() ?? new Material(Shader.NightVision)).Set("noiseFactor", noiseFactor);
        ApplyLuminance();
    }

    protected override void OnDestroy() => mat.Live()?.Destroy();
}
