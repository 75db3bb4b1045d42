/*
 * Sound commands share the stack availSources, which holds the sources that are free: PlaySound
 * pops one, StopSound pushes it back, and FreeAudioSources refills the stack on creation and on
 * each activation. When sound is off or no source is free, PlaySound returns null and the script
 * goes on without a fault. Cue is separate and acts on the spot effects.
 */
namespace Heist;

public sealed partial class Scriptable
{
    /// <summary>
    /// Without a profile, sound counts as on. Either volume at 0 turns it off.
    /// </summary>
    internal static bool AudioEnabled =>
        PlayerProfile.instance == null || (PlayerProfile.instance.sfxVolume > 0 && PlayerProfile.instance.masterVolume > 0);

    /// <summary>
    /// The cast turns a negative index into a huge one (-1 becomes 4294967295), so one comparison
    /// rejects both ends.
    /// </summary>
    private static T Entry<T>(T[] list, int index) =>
        (uint)index < list.Length ? list[index] : throw new ScriptException($"has no sound {index}");

    private void FreeAudioSources()
    {
        availSources.Clear();
        foreach (SoundSource source in useAudioSources ? audioSources : [])
            availSources.Push(source);
    }

    private SoundSource? AllocateAudioSource() => AudioEnabled && availSources.TryPop(out SoundSource? source) ? source : null;

    /// <summary>The source stays taken until the script stops it or the object is activated again.</summary>
    private SoundSource? PlaySound(int index, float volume, bool loop)
    {
        SoundSource? source = AllocateAudioSource();
        if (source == null)
            return null;

        if (sounds.Length == 0)
        {
            (source.Clip, source.Loop) = (Entry(audioClips, index), loop);
            (source.Volume, source.Pitch) = (volume, 1);
        }
        else if (Entry(sounds, index).Live() is { } sound)
        {
            (source.Clip, source.Loop) = (sound.GetRandomAudioClip(), sound.loop);
            (source.Volume, source.Pitch) = (volume * sound.GetVolume(), sound.GetPitch());
        }
        source.Play();
        return source;
    }

    private ParseNode StopSound(SoundSource? source)
    {
        source.Live()?.Stop();
        // A source pushed twice would be handed to two sounds at once, so stopping it again must
        // not add it again.
        if (source != null && !availSources.Contains(source))
            availSources.Push(source);
        return ScriptValue.None;
    }

    /// <summary>Also while sounds are off: their volume sees to that, and a loop that missed its end would be back with them.</summary>
    private ParseNode Cue<T>(Context cx, Action<T, string> cue)
        where T : Component
    {
        ParseNode name = Step(cx);
        string cueName = name.AsText();
        // Effects that are missing, or of another type than T, are passed over; the name is
        // evaluated once for all of them.
        foreach (Component? effect in auxSpotEffects.Prepend(spotEffect))
        {
            if (effect.Live() is T fitting)
                cue(fitting, cueName);
        }
        return name;
    }
}
