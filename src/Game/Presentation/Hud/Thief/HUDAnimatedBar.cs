namespace FE;

/// <summary>A bar whose animator shows how full it is, and shakes or flashes it on a condition.</summary>
public struct HUDAnimatedBar
{
    private const int SHAKE_LAYER = 1;
    private const int FLASH_LAYER = 2;

    public Animator animator;
    public HUDAnimatedBarWiggle shake;
    public HUDAnimatedBarWiggle flash;

    public void Update(float scale, float mx, float dt, bool setWeights)
    {
        float shakeWeight = shake.Calc(scale, mx, dt);
        float flashWeight = flash.Calc(scale, mx, dt);
        if (setWeights)
        {
            animator.SetLayerWeight(SHAKE_LAYER, shakeWeight);
            animator.SetLayerWeight(FLASH_LAYER, flashWeight);
        }
        animator.SetFloat(HUDParam.scale, scale);
    }

    /// <summary>Fills the bar. Unless the scene has said otherwise, it will shake when brimming and flash when low.</summary>
    internal void Prepare(HUDAnimatedBarWiggle.Op brimming, float low)
    {
        if (shake.op == HUDAnimatedBarWiggle.Op.None)
        {
            shake = new()
            {
                op = brimming,
                comparand = 1,
                layer = SHAKE_LAYER,
            };
        }

        if (flash.op == HUDAnimatedBarWiggle.Op.None)
        {
            flash = new()
            {
                op = HUDAnimatedBarWiggle.Op.LessThanOrEqual,
                comparand = low,
                layer = FLASH_LAYER,
            };
        }

        Update(1, 1, 1, setWeights: false);
    }
}
