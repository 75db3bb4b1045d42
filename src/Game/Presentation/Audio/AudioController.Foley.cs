/*
 * Turns authored sounds into calls of StartClip, which plays them on pooled sources. The overloads
 * for a FoleyAsset pass this controller to the asset and let it play itself; those for a
 * FoleySound or a FoleySequence lead to StartSound or StartSequence. PlayAt gives a fixed
 * position, PlayOn an object to start from and follow. A null asset, sound or sequence gives
 * NO_SOUND.
 */
namespace Heist;

// Authored sounds: the asset chooses clip, distances, volume and pitch.
public sealed partial class AudioController
{
    public int PlayAt(AudioBus bus, FoleyAsset? a, Vector3 p, int prio, float volume) =>
        a.Live()?.PlayAt(this, bus, p, prio, volume) ?? NO_SOUND;

    public int PlayOn(AudioBus bus, FoleyAsset? a, SceneObject x, int prio, float volume) =>
        a.Live()?.PlayOn(this, bus, x, prio, volume) ?? NO_SOUND;

    public int PlayFoleyAt(FoleyAsset? a, Vector3 p, int prio = FOLEY_PRIORITY, float volume = 1) => PlayAt(foleyBus, a, p, prio, volume);

    public int PlayFoleyOn(FoleyAsset? a, SceneObject x, int prio = FOLEY_PRIORITY, float volume = 1) =>
        PlayOn(foleyBus, a, x, prio, volume);

    public int PlayDub(FoleyAsset? a) => PlayAt(dubBus, a, Vector3.Zero, VOICE_PRIORITY, 1);

    public int PlayAt(AudioBus bus, FoleySound? s, Vector3 p, int prio, float volume) => StartSound(bus, s, new Place(p), prio, volume);

    public int PlayOn(AudioBus bus, FoleySound? s, SceneObject x, int prio, float volume) => StartSound(bus, s, new Place(x), prio, volume);

    public int PlayAt(AudioBus bus, FoleySequence? s, Vector3 p, int prio, float volume) =>
        StartSequence(bus, s, new Place(p), prio, volume);

    public int PlayOn(AudioBus bus, FoleySequence? s, SceneObject x, int prio, float volume) =>
        StartSequence(bus, s, new Place(x), prio, volume);

    private int StartSound(AudioBus bus, FoleySound? sound, Place place, int prio, float volume)
    {
        if (sound == null)
            return NO_SOUND;
        // Only the caller's volume is clamped, before the sound's own is applied: 1.5 with a sound
        // at 0.5 gives 0.5, not 0.75.
        return StartClip(
            bus,
            sound.GetRandomAudioClip(),
            0,
            place,
            sound.minDistance,
            sound.maxDistance,
            Maths.Clamp01(volume) * sound.GetVolume(),
            sound.GetPitch(),
            sound.loop,
            prio
        );
    }

    /// <summary>The layers end by themselves, so a sequence has no handle.</summary>
    private int StartSequence(AudioBus bus, FoleySequence? sequence, Place place, int prio, float volume)
    {
        if (sequence == null)
            return NO_SOUND;

        // One solo cue silences all cues that are not solo, and mute then no longer counts. With A
        // solo, B muted and C plain, only A starts; without the solo, A and C start.
        bool anySolo = Array.Exists(sequence.cues, static cue => cue.solo);
        foreach (FoleyCue cue in sequence.cues)
        {
            if (anySolo ? !cue.solo : cue.mute)
                continue;

            // Zero means not set: the cue's distance comes first, then its sound's, and if that is
            // zero too, StartClip takes the one of the bus.
            float minDistance = cue.minDistance != 0 ? cue.minDistance : cue.foley.minDistance;
            float maxDistance = cue.maxDistance != 0 ? cue.maxDistance : cue.foley.maxDistance;
            // Each cue takes a pooled source of its own, so with a full pool some layers may start
            // and others not.
            StartClip(
                bus,
                cue.foley.GetRandomAudioClip(),
                cue.GetDelay(),
                place,
                minDistance,
                maxDistance,
                Maths.Clamp01(volume) * cue.GetVolume(),
                cue.GetPitch(),
                cue.loop,
                prio
            );
        }
        return NO_SOUND;
    }
}
