/*
 * Animates one reward cell by fading its group and scaling its contents. Each entry point first
 * kills the running sequence, so that two never pull at the same values, and enabling the cell
 * puts it in the hidden pose from which ShowWithDelay starts.
 */
namespace Heist;

/// <summary>Lets one reward of the season's gift pop in and out.</summary>
public sealed class SeasonGiftPopupAnimCell : Component
{
    private const float Shrunk = 0.8f;

    public SceneObject? vfx;
    public SceneObject? contents;
    public Group? fader;
    public Ease scaleIN = Ease.OutBack;

    private Sequence? anim_seq;

    public void ShowWithDelay(float delay)
    {
        KillSequence();
        if (vfx == null || fader == null || contents == null)
            return;
        Stand(alpha: 0, Shrunk);
        Tweens.After(delay, () => vfx.Active = true, vfx).InRealTime();
        // With a delay of 1.2 the fade runs from 1.2 to 1.4 and the scaling from 1.35 to 1.85, so
        // the cell is visible before it has grown to full size.
        anim_seq = new Sequence(this).Insert(delay, fader.FadeTo(1, 0.2f)).Insert(delay + 0.15f, contents.ScaleTo(1, 0.5f).Eased(scaleIN));
    }

    public void Hide()
    {
        KillSequence();
        if (vfx == null || fader == null || contents == null)
            return;
        vfx.Active = false;
        // Shrinking starts at once and the fade 0.1 seconds later, so the whole exit takes 0.4
        // seconds.
        anim_seq = new Sequence(this).Insert(0.1f, fader.FadeTo(0, 0.3f)).Insert(0, contents.ScaleTo(Shrunk, 0.3f));
    }

    public void Show()
    {
        KillSequence();
        Stand(alpha: 1, scale: 1);
    }

    protected override void OnEnable()
    {
        KillSequence();
        Stand(alpha: 0, Shrunk);
    }

    protected override void OnDisable() => KillSequence();

    private void KillSequence() => anim_seq?.Kill();

    private void Stand(float alpha, float scale)
    {
        vfx.Live()?.Active = false;
        fader.Live()?.Alpha = alpha;
        contents.Live()?.LocalScale = new Vector3(scale);
    }
}
