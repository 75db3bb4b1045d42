/*
 * A command asks for a wait by storing a Latent in its Context, through Ask, Time or WaitForState,
 * and the statement runs on. When TryStatement returns, RunCo yields the routine that Await builds
 * from it. Those routines come down to two: Until polls a condition once a frame, and Pass counts
 * down scaled seconds, with Fade on top of it. A context holds one wait, so the last one asked for
 * in a statement wins.
 */
namespace Heist;

// A task runs a block statement by statement and waits where a command asks for it. A wait that is asked for inside a nested
// block is kept until the end of that statement.
public sealed partial class Scriptable
{
    public IEnumerator RunCo(List<ParseNode> list)
    {
        // A context of its own keeps the task's place in the block across frames, while handlers
        // and other tasks run in between.
        var cx = new Context { nodes = list };
        while (IsAlive && cx.index < list.Count && TryStatement(cx))
        {
            if (cx.latent.op != LatentOp.None)
                yield return Await(cx.latent);
            // Without this, the next statement that asks for nothing would repeat the old wait.
            cx.latent = default;
        }
    }

    private static ParseNode Ask(Context cx, Latent latent)
    {
        cx.latent = latent;
        return ScriptValue.Any(latent.source);
    }

    /// <summary>A wait whose last argument is its length in seconds.</summary>
    private ParseNode Time(Context cx, Latent latent)
    {
        // Evaluated before the wait is stored, so a wait asked for inside the argument is
        // overwritten by this one.
        ParseNode seconds = Step(cx);
        cx.latent = latent with { seconds = (float)seconds.AsNumber() };
        return seconds;
    }

    private ParseNode WaitForState(Context cx, LatentOp op)
    {
        cx.latent = new Latent(op, layer: Int(cx), state: Text(cx));
        return ScriptValue.Of(cx.latent.state);
    }

    /// <summary>
    /// An inactive object starts no task, and the script gets None.
    /// </summary>
    private ParseNode StartTask(List<ParseNode> block) =>
        Object.ActiveInWorld ? ScriptValue.Any(StartRoutine(RunCo(block))) : ScriptValue.None;

    private bool TryStatement(Context cx)
    {
        // Raised for the length of one statement and not across a yield, so tasks that are waiting
        // do not count towards the limit. The check sits inside the try, so that the fault is
        // reported and the count restored; a fault ends the task.
        nesting++;
        try
        {
            if (nesting >= DEEPEST_NESTING)
                throw new ScriptException("is nested too deeply");
            Step(cx);
            return true;
        }
        catch (ScriptException fault)
        {
            Report("task", fault);
            return false;
        }
        finally
        {
            nesting--;
        }
    }

    /// <summary>
    /// Runs after the statement has finished, so a fade starts from the weight or volume that the
    /// statement left behind. Yield falls to the last case and waits one frame.
    /// </summary>
    private IEnumerator Await(Latent wait) =>
        wait.op switch
        {
            LatentOp.WaitTime => Pass(wait.seconds, null),
            LatentOp.WaitState => Until(() => requiredAnimator.CurrentState(wait.layer).IsNamed(wait.state)),
            LatentOp.WaitStateEnd => Until(() => HasEnded(wait.layer, wait.state), afterOneFrame: true),
            LatentOp.FadeLayerWeight => Fade(wait, requiredAnimator.GetLayerWeight(wait.layer), weight =>
                requiredAnimator.SetLayerWeight(wait.layer, weight)
            ),
            LatentOp.WaitDestination => Until(() =>
                requiredAgent.RemainingDistance <= requiredAgent.StoppingDistance && !requiredAgent.PathPending
            ),
            LatentOp.WaitSound => Until(() => wait.source == null || !wait.source.IsPlaying),
            LatentOp.FadeSound => Fade(wait, wait.source.Live()?.Volume ?? 0, volume => wait.source.Live()?.Volume = volume),
            LatentOp.WaitForGamePlay => Until(() => gameController != null && gameController.state > GameState.Intro),
            _ => Until(() => true, afterOneFrame: true),
        };

    private static IEnumerator Until(Func<bool> over, bool afterOneFrame = false)
    {
        // WaitStateEnd needs this frame: HasEnded is true for a state that is not playing, so a
        // state requested just now would count as over before the animator enters it.
        if (afterOneFrame)
            yield return null;
        while (!over())
            yield return null;
    }

    private IEnumerator Fade(Latent wait, float from, Action<float> set) =>
        Pass(wait.seconds, done => set(Maths.Lerp(from, wait.target, done)));

    private IEnumerator Pass(float seconds, Action<float>? progress)
    {
        // The last step usually overshoots: for 1 second in frames of 0.4, progress gets 0.4, 0.8
        // and 1.2, and the call after the loop sets it to exactly 1. With 0 seconds only that call
        // is made, so a fade jumps to its target. While timeScale is 0 the wait does not advance.
        for (float left = seconds; left > 0; progress?.Invoke(1 - left / seconds))
        {
            yield return null;
            left -= Clock.Delta * timeScale;
        }
        progress?.Invoke(1);
    }

    private bool HasEnded(int layer, string name)
    {
        StateInfo state = requiredAnimator.CurrentState(layer);
        // During a transition into the named state, the current state is still the old one, so the
        // next state is judged instead.
        if (!state.IsNamed(name) && requiredAnimator.IsInTransition(layer))
            state = requiredAnimator.NextState(layer);
        // A looping state, or one without a clip, ends only when the animator leaves it.
        return !state.IsNamed(name) || (state.Clip != null && !state.Loops && state.NormalisedTime >= 1);
    }
}
