/*
 * Plays a glint animation at random intervals while the button is usable. OnStep counts the wait
 * down, Glint plays the state and draws the next wait, and DoGlintNow cuts the wait short.
 */
namespace FE;

/// <summary>Draws the eye to a button with a glint now and then, while it can be pressed.</summary>
public sealed class ButtonGlint : Component
{
    private const int NO_LIMIT = -1;

    public Button? button;
    public Animator? glintAnimator;
    public float minTime = 1;
    public float maxTime = 3;
    public string stateName = "button_glint";
    public string idleName = "idle";
    /// <summary>
    /// A positive number falls by one with each glint and ends them at 0; NO_LIMIT is never
    /// reduced.
    /// </summary>
    public int numGlints = NO_LIMIT;

    private float waitTime;
    private bool isAskedFor;

    private bool isUsable => button == null || (button.IsRunning && button.Interactable);

    public void DoGlintNow() => (waitTime, isAskedFor) = (0, true);

    protected override void OnStart()
    {
        // A glint requested before the start keeps its zero wait.
        if (!isAskedFor)
            DrawWait();
    }

    protected override void OnStep()
    {
        if (glintAnimator == null)
            return;
        StateInfo playing = glintAnimator.CurrentState();
        // The wait only runs once the current animation has played through.
        if (numGlints is NO_LIMIT or > 0 && playing.NormalisedTime >= 1 && isUsable)
        {
            if ((waitTime -= Clock.Delta) <= 0)
                Glint(glintAnimator);
        }
        else if (!isUsable && !playing.IsNamed(idleName))
        {
            // The name check keeps idle from restarting every frame.
            glintAnimator.Play(idleName);
        }
    }

    private void Glint(Animator animator)
    {
        animator.Play(stateName);
        if (numGlints > 0)
            numGlints--;
        DrawWait();
    }

    /// <summary>
    /// With the defaults, a Dice.Value of 0.5 waits 1 + 0.5 * 2 = 2 seconds.
    /// </summary>
    private void DrawWait() => waitTime = minTime + Dice.Value * (maxTime - minTime);
}
