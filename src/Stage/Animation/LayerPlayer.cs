/*
 * Plays the states of one layer. Advance spends a step's seconds in hops: each reports an entry
 * that is owed, then takes a transition or moves the play head, so one step can pass through
 * several states. A state is set in Jump; Play and Take go through Leave first, which tells the
 * behaviours, while Rewind and Stop skip that. Behaviours and clip events may call Play in the
 * middle of this, so code that calls out compares Changes before and after and drops its own plan
 * if they differ.
 */
namespace Stage;

/// <summary>Runs one layer of a machine for one animator.</summary>
internal sealed class LayerPlayer(Animator animator, MachineLayer layer, int index)
{
    // Ends a circle of transitions that all hold at once.
    private const int MostHopsPerStep = 8;

    private MachineState? state;
    private AnimClip? authoredClip;
    /// <summary>
    /// Counted in passes of the clip, not in seconds: in a looping clip 1.25 is a quarter into the
    /// second pass.
    /// </summary>
    private double time;
    private bool atFirstInstant;
    private bool entryOwed;
    private float unscaledAge;
    private StateInfo left;
    private float blendLeft;
    private float timeLeft;

    public MachineLayer Layer => layer;

    public MachineState? State => state;

    public float Weight { get; set; }

    /// <summary>Counts every change of state. Whoever calls out compares it afterwards, since the callee may have played another.</summary>
    public int Changes { get; private set; }

    public float BlendSeconds { get; private set; }

    public bool InTransition => blendLeft > 0;

    public float BlendProgress => InTransition ? 1 - blendLeft / BlendSeconds : 1;

    /// <summary>The state last entered.</summary>
    public StateInfo Leading => new(state, Clip, Length, (float)time);

    public StateInfo Current => InTransition ? left : Leading;

    /// <summary>
    /// Resolved at each read, so new overrides exchange the clip while state and time stay as they
    /// are.
    /// </summary>
    private AnimClip? Clip => authoredClip == null ? null : animator.Machine!.Resolve(authoredClip);

    /// <summary>
    /// Seconds that one pass takes: a clip of 3 at speed 2 takes 1.5. Without a clip it is one
    /// second, and the floor keeps a speed of 0 from dividing by zero.
    /// </summary>
    private float Length => state == null || authoredClip == null ? 1 : Clip!.LengthOn(animator) / MathF.Max(state.Speed, 1e-6f);

    public void Rewind()
    {
        Weight = layer.StartWeight;
        Jump(layer.States.Count > 0 ? layer.States[0] : null, 0, 0);
    }

    public void Stop() => Jump(null, 0, 0);

    public void Play(MachineState target, float normalisedTime)
    {
        if (Leave())
            Jump(target, normalisedTime, 0);
    }

    public void Advance(float seconds, float unscaledSeconds)
    {
        timeLeft = seconds;
        unscaledAge += unscaledSeconds;
        for (int hop = 0; hop < MostHopsPerStep && state != null; hop++)
        {
            if (entryOwed && !ReportEntry())
                continue;
            // Transitions from any state are tried in the first hop alone; one that may restart
            // and still holds would otherwise be taken again on every hop.
            if (FindTransition(fromAny: hop == 0) is { } transition)
                Take(transition);
            else if (!Run())
                break;
        }
    }

    private Transition? FindTransition(bool fromAny)
    {
        double[] values = animator.Values;
        if (fromAny)
        {
            foreach (Transition transition in layer.AnyStateTransitions)
            {
                if (
                    (transition.Target != state || transition.MayRestart)
                    && time >= transition.ExitTime
                    && transition.Holds(values)
                    && !transition.NeedsAny(state!.IgnoredTriggers)
                )
                {
                    return transition;
                }
            }
        }

        // Dropped only now: what is set together with the way out of here is meant for the next state.
        foreach (int trigger in state!.IgnoredTriggers)
            values[trigger] = 0;
        foreach (Transition transition in state.Transitions)
        {
            if (time >= transition.ExitTime && transition.Holds(values))
                return transition;
        }
        return null;
    }

    /// <summary>Moves the play head, but not past a way out. Answers whether there is more to do in this step.</summary>
    private bool Run()
    {
        float length = Length;
        double from = time;
        double to = from + timeLeft / length;
        // Past the limit the head goes at least to the clip's end, so an exit at 1 is reached even
        // when scaled time hardly moves.
        if (unscaledAge > state!.TimeLimit)
            to = Math.Max(to, 1);
        double exit = NextExitTime();
        bool stopsAtExit = exit <= to;
        time = Math.Min(to, exit);

        // At 0.9 of a clip of 0.5 s, a step of 0.1 s would reach 1.1; an exit at 1 ends it after
        // 0.05 s and leaves 0.05 s for the next state. The cap counts when the time limit has
        // pushed the head further than the step allows.
        float spent = MathF.Min(timeLeft, (float)(time - from) * length);
        timeLeft = stopsAtExit ? timeLeft - spent : 0;
        blendLeft -= spent;
        if (InTransition)
            left = left with { NormalisedTime = left.NormalisedTime + spent / left.Length };

        int changes = Changes;
        bool includesStart = atFirstInstant;
        atFirstInstant = false;
        if (stopsAtExit)
            animator.ShowProperties();
        if (Clip is var clip && clip != null)
        {
            RaiseEvents(clip, clip.Events, from, includesStart);
            if (Changes == changes && animator.OwnEventsOf(clip) is { } own)
                RaiseEvents(clip, own, from, includesStart);
        }
        // When an event has played another state, one more hop lets its entry be reported in this
        // step.
        return stopsAtExit || Changes != changes;
    }

    private double NextExitTime()
    {
        double next = double.PositiveInfinity;
        foreach (Transition transition in state!.Transitions)
        {
            // Exits already reached are passed over, since FindTransition has just refused them.
            if (transition.ExitTime > time && transition.ExitTime < next && transition.Holds(animator.Values))
                next = transition.ExitTime;
        }
        return next;
    }

    private void RaiseEvents(AnimClip clip, List<ClipEvent> events, double from, bool includesStart)
    {
        int changes = Changes;
        double to = time;
        int firstPass = clip.Loops ? (int)from : 0;
        int lastPass = clip.Loops ? (int)to : 0;
        for (int pass = firstPass; pass <= lastPass; pass++)
        {
            for (int i = 0; i < events.Count && Changes == changes; i++)
            {
                // A time past the clip's end counts as the end. From 0.9 to 1.3 of a looping clip
                // of 2 s, an event at 0.5 s falls at 0.25 and 1.25, and only the second is raised.
                // The start is excluded except at the first instant, so no event goes off twice
                // where two steps meet.
                double at = pass + (double)MathF.Min(events[i].Time / clip.Length, 1);
                if ((at > from || (includesStart && at == from)) && at <= to)
                    animator.Raise(events[i]);
            }
        }
    }

    private void Take(Transition transition)
    {
        // Done before Leave, so the triggers are spent even if a behaviour plays another state and
        // this transition is dropped.
        transition.UseUpTriggers(animator.Values);
        left = Leading;
        if (Leave())
            Jump(transition.Target, 0, transition.BlendSeconds);
    }

    private void Jump(MachineState? target, float normalisedTime, float blendSeconds)
    {
        Changes++;
        state = target;
        authoredClip = target?.PickClip(animator.Values);
        time = Math.Max(0, normalisedTime);
        atFirstInstant = entryOwed = true;
        unscaledAge = 0;
        blendLeft = BlendSeconds = blendSeconds;
    }

    private bool ReportEntry()
    {
        // Cleared before the call, so that a Play out of OnStateEnter also reports the exit.
        entryOwed = false;
        if (!Tell(entering: true))
            return false;
        // A behaviour may just have drawn the variant.
        authoredClip = state!.PickClip(animator.Values);
        return true;
    }

    private bool Leave()
    {
        // A state whose entry was not reported gets no exit either.
        if (state == null || entryOwed)
            return true;
        // Should a behaviour play another state now, this one is not left a second time.
        entryOwed = true;
        return Tell(entering: false);
    }

    /// <summary>Answers false when a behaviour changed the state.</summary>
    private bool Tell(bool entering)
    {
        int changes = Changes;
        StateInfo info = Leading;
        foreach (StateBehaviour behaviour in animator.BehavioursOf(state!))
        {
            try
            {
                if (entering)
                    behaviour.OnStateEnter(animator, info, index);
                else
                    behaviour.OnStateExit(animator, info, index);
            }
            catch (Exception exception)
            {
                // Caught for each behaviour, so that the ones after it are still told.
                Log.Exception(exception);
            }
            if (Changes != changes)
                return false;
        }
        return true;
    }
}
