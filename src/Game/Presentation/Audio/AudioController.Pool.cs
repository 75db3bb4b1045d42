/*
 * Plays clips on a limited set of sources and hands out integer handles for them. The public Play
 * methods all end in StartClip, which takes a source from freeSources, sets it up and records it
 * in a slot of activeSources; Stop reverses this. A handle joins the slot number with a cookie
 * that changes at each start, so an old handle has no effect on a later sound in the same slot.
 * When no source is free, ChooseVictim names a sound to stop, and if there is none the new sound
 * is not played.
 */
namespace Heist;

// Clips on the pooled sources, and what can be done with their handles.
public sealed partial class AudioController
{
    public int PlayAt(
        AudioBus bus,
        SoundClip? c,
        Vector3 p,
        float minDistance,
        float maxDistance,
        float volume,
        float pitch,
        bool loop,
        int prio
    ) => StartClip(bus, c, 0, new Place(p), minDistance, maxDistance, volume, pitch, loop, prio);

    public int PlayOn(
        AudioBus bus,
        SoundClip? c,
        SceneObject x,
        float minDistance,
        float maxDistance,
        float volume,
        float pitch,
        bool loop,
        int prio
    ) => StartClip(bus, c, 0, new Place(x), minDistance, maxDistance, volume, pitch, loop, prio);

    public int PlayDelayedAt(
        AudioBus bus,
        SoundClip? c,
        float delay,
        Vector3 p,
        float minDistance,
        float maxDistance,
        float volume,
        float pitch,
        bool loop,
        int prio
    ) => StartClip(bus, c, delay, new Place(p), minDistance, maxDistance, volume, pitch, loop, prio);

    public int PlayDelayedOn(
        AudioBus bus,
        SoundClip? c,
        float delay,
        SceneObject x,
        float minDistance,
        float maxDistance,
        float volume,
        float pitch,
        bool loop,
        int prio
    ) => StartClip(bus, c, delay, new Place(x), minDistance, maxDistance, volume, pitch, loop, prio);

    /// <summary>
    /// Ignores NO_SOUND and handles of sounds that are gone, so callers need not check first.
    /// </summary>
    public void Stop(int cookie)
    {
        if (!IsCurrent(cookie))
            return;

        int slot = cookie & SLOT_MASK;
        // A source that no longer lives is not put back into the pool, but its slot is released
        // all the same.
        if (activeSources[slot].source.Live() is { } source)
        {
            source.Stop();
            source.Clip = null;
            freeSources.Add(source);
        }
        // This also resets the cookie, so the handle just used no longer matches.
        activeSources[slot] = default;
        activeMask &= ~(1 << slot);
    }

    public void StopAll()
    {
        // An empty slot has cookie 0, so its bare number passes IsCurrent; Stop finds no source
        // there and merely clears it again.
        for (int slot = activeSources.Count - 1; slot >= 0; slot--)
            Stop(slot | activeSources[slot].cookie);
    }

    [ReturnsLive]
    public SoundSource? GetSource(int cookie) => IsCurrent(cookie) ? activeSources[cookie & SLOT_MASK].source.Live() : null;

    public float GetVolume(int cookie) => IsCurrent(cookie) ? activeSources[cookie & SLOT_MASK].volume : 0;

    /// <summary>The source follows in the next frame.</summary>
    public void SetVolume(int cookie, float volume)
    {
        if (IsCurrent(cookie))
            activeSources[cookie & SLOT_MASK] = activeSources[cookie & SLOT_MASK] with { volume = volume };
    }

    /// <summary>The handle of a sound that somebody has to stop; one that ends by itself gives -1.</summary>
    public int KeepIfLooping(int cookie) => GetSource(cookie) is { Loop: true } ? cookie : NO_SOUND;

    /// <summary>
    /// The low bits are the slot, the rest must equal the cookie stored there. If there were 32
    /// slots, slot 3 with cookie 64 would have handle 67; once the slot is reused, its cookie
    /// differs and 67 is refused.
    /// </summary>
    private bool IsCurrent(int handle) =>
        (handle & SLOT_MASK) < activeSources.Count && activeSources[handle & SLOT_MASK].cookie == (handle & ~SLOT_MASK);

    private int StartClip(
        AudioBus bus,
        SoundClip? clip,
        float delay,
        Place place,
        float minDistance,
        float maxDistance,
        float volume,
        float pitch,
        bool loop,
        int prio
    )
    {
        // The clip is tested first, because PopFreeSource may stop another sound, which would be
        // wasted if there is nothing to play.
        if (clip == null || PopFreeSource(prio) is not { } source)
            return NO_SOUND;

        // A pooled source still has the settings of its last sound, so each one is set again
        // before PlayAfter.
        source.Object.Position = place.Position;
        source.Clip = clip;
        source.Volume = volume * SfxFactor;
        source.Pitch = pitch;
        source.Loop = loop;
        source.Priority = prio;
        source.SpatialBlend = bus.spatialBlend;
        source.NearDistance = minDistance != 0 ? minDistance : bus.minDistance;
        source.FarDistance = maxDistance != 0 ? maxDistance : bus.maxDistance;
        source.Group = bus.group;
        source.PlayAfter(delay);

        // Finds the lowest slot whose bit is clear: with activeMask 1011 in binary, slots 0, 1 and
        // 3 are taken and the result is 2.
        int slot = BitOperations.TrailingZeroCount(~activeMask);
        // Steps of SLOT_COUNT leave the low bits free for the slot, so the two can be joined with
        // a bitwise or.
        activeCookie += SLOT_COUNT;
        // Keeps the volume without SfxFactor, which is what GetVolume returns; only the source
        // gets the product.
        activeSources[slot] = new AudioState(source, place.Followed, volume, activeCookie);
        activeMask |= 1 << slot;
        return slot | activeCookie;
    }

    [ReturnsLive]
    private SoundSource? PopFreeSource(int prio)
    {
        // Stop puts the victim's source into freeSources, where the code below finds it. With
        // NO_SOUND nothing is stopped, the list stays empty and the newcomer gets no source.
        if (freeSources.Count == 0)
            Stop(ChooseVictim(prio));
        if (freeSources.Count == 0)
            return null;

        SoundSource source = freeSources[^1];
        freeSources.RemoveAt(freeSources.Count - 1);
        return source.Live();
    }

    /// <summary>A sound that is over, else the quietest one that does not loop and matters less than the newcomer.</summary>
    private int ChooseVictim(int prio)
    {
        int victim = NO_SOUND;
        float quietest = 1;
        for (int slot = 0; slot < activeSources.Count; slot++)
        {
            (SoundSource? source, _, _, int cookie) = activeSources[slot];
            if (source == null)
                continue;
            // A finished sound is taken at once, whatever its priority, as nobody hears it end.
            if (!source.IsPlaying)
                return slot | cookie;
            // A higher number matters less, and an equal one is not displaced. For a newcomer at
            // 100, a sound at 200 with volume 0.2 is chosen before one at 128 with 0.4, while one
            // at 100 with 0.1 stays. At equal volume the later slot is chosen.
            if (!source.Loop && source.Priority > prio && source.Volume <= quietest)
                (victim, quietest) = (slot | cookie, source.Volume);
        }
        return victim;
    }

    /// <summary>Where a sound starts, and the object that carries it from there, if any.</summary>
    private readonly record struct Place(Vector3 Position, SceneObject? Followed = null)
    {
        public Place(SceneObject followed)
            : this(followed.Position, followed) { }
    }
}
