/*
 * Fires particles and sounds at set delays after the figure's Animator enters a named state.
 * OnEnterAnimationState arms the matching cues into activeCues, OnStep counts them down and fires
 * them, and OnExitAnimationState drops those of the state being left. That exit is also where a
 * requested showpiece starts, through TriggerAdvertising.
 */
using FE;

namespace Heist;

// Sparkles and sounds at set times into the figure's moves.
public sealed partial class MenuCharacter
{
    public ParticleCue[] particleCues = [];
    public AudioCue[] audioCues = [];

    private readonly List<EffectCue> activeCues = [];

    protected override void OnStep()
    {
        for (int i = 0; i < activeCues.Count; i++)
        {
            EffectCue cue = activeCues[i];
            // Subtracts and tests in one go. With 0.5 seconds to wait and steps of 0.2, the rest
            // runs 0.3, 0.1, -0.1, so the cue fires on the third step.
            if (cue.remainingTime < 0 || (cue.remainingTime -= Clock.Delta) >= 0)
                continue;
            // Stepping the index back keeps the cue that slides into the freed place from being
            // skipped.
            activeCues.RemoveAt(i--);
            cue.Cue();
        }
    }

    /// <summary>
    /// Asked only on entry into a state: a sound already armed still plays if a modal opens
    /// afterwards.
    /// </summary>
    private static bool AudioCuePermitted() =>
        Core.instance == null || (Core.instance.GachaPresentation.Live()?.PresentingGacha != true && !Core.instance.isShowingModal);

    private void OnEnterAnimationState(StateInfo state)
    {
        StartCues(particleCues, state);
        if (audioCues.Length > 0 && AudioCuePermitted())
            StartCues(audioCues, state);
    }

    private void OnExitAnimationState(StateInfo state)
    {
        // Runs backwards so that a removal does not shift entries still to be visited. A cue whose
        // time has not come by now is not played.
        for (int i = activeCues.Count - 1; i >= 0; i--)
        {
            if (!state.IsNamed(activeCues[i].animState))
                continue;
            activeCues[i].remainingTime = EffectCue.IDLE;
            activeCues.RemoveAt(i);
        }
        if (_cueAdvertising)
            TriggerAdvertising();
    }

    private void StartCues(ReadOnlySpan<EffectCue> cues, StateInfo state)
    {
        foreach (EffectCue cue in cues)
        {
            if (!state.IsNamed(cue.animState))
                continue;
            cue.remainingTime = cue.triggerTime;
            activeCues.Add(cue);
        }
    }

    private void StopAllCues()
    {
        foreach (EffectCue cue in activeCues)
            cue.remainingTime = EffectCue.IDLE;
        activeCues.Clear();
    }

    public abstract class EffectCue
    {
        public const float IDLE = -1;

        public string animState = "";

        /// <summary>Seconds after the state is entered.</summary>
        public float triggerTime;
        public float remainingTime = IDLE;

        public abstract void Cue();
    }

    public sealed class ParticleCue : EffectCue
    {
        public Particles particle = null!;

        public override void Cue() => particle.Play();
    }

    public sealed class AudioCue : EffectCue
    {
        public UISpotEffectOnCue cue = null!;
        public string cueName = "";

        public override void Cue() => cue.CueWithName(cueName);
    }
}
