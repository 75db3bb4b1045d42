/*
 * Plays a sound when cued, subject to a name, a delay, a chance and the room in its layer.
 * CueWithName checks the name and waits, then PlayFoley draws the chance, looks for room, starts
 * the sound and keeps its handle if it loops. The layer counts are shared by all effects. Nothing
 * reports the end of a sound, so GiveBackPlaces looks for ended ones before a new sound asks for
 * room.
 */
namespace Heist;

/// <summary>A sound on a level object or gadget that plays when its name is cued.</summary>
public class SpotEffectOnCue : GameAgent
{
    /// <summary>
    /// Has no entry for None, so a lookup must be guarded against it.
    /// </summary>
    public static readonly Dictionary<SpotEffectLayer, SpotEffectLayerInfo> layers = [];

    /// <summary>The sounds that are counted in <see cref="layers"/>.</summary>
    private static readonly List<(SpotEffectLayer Layer, int Handle)> Counted = [];

    /// <summary>Empty answers to every cue.</summary>
    public string cueName = "";
    public FoleyAsset? foley;
    public float delay;
    public float delayVariation;
    public float chance = 1;
    public SpotEffectPriority priority = SpotEffectPriority.Normal;
    public SpotEffectLayer layer;
    public bool attached;
    public bool dub;

    /// <summary>The looping sound that this effect holds.</summary>
    [Fresh]
    public int cookie = AudioController.NO_SOUND;

    static SpotEffectOnCue()
    {
        EmptyLayers();
        World.ShuttingDown += EmptyLayers;
    }

    /// <summary>
    /// Reaches only an effect whose cueName is empty.
    /// </summary>
    public void Cue() => CueWithName(null);

    public void CueWithName(string? name)
    {
        if (cueName != "" && cueName != name)
            return;

        // Variation can take the delay below zero, which plays at once: 0.1 with a variation of
        // 0.3 can come out as -0.2. A delayed cue on an inactive object is dropped.
        float seconds = FoleyAsset.Vary(delay, delayVariation);
        if (seconds <= 0)
            PlayFoley();
        else if (Object.ActiveInWorld)
            StartRoutine(Routines.After(seconds, PlayFoley));
    }

    public void PlayFoley()
    {
        // The round's seed moves on whether or not the sound plays, so that the peers stay in step.
        float draw = GameController.instance != null ? PRandom.ZeroToOne(ref GameController.instance.gameSeed) : Dice.Value;
        if (draw > chance)
            return;

        var audio = AudioController.FindOrLoad();
        // Must come before the check for room, or a layer would stay full after its sounds had
        // ended.
        GiveBackPlaces(audio);
        if (layer != SpotEffectLayer.None && !layers[layer])
            return;

        int handle = Play(audio);
        if (layer != SpotEffectLayer.None && handle != AudioController.NO_SOUND)
        {
            // Counted only after a real start, and always together with an entry in Counted, which
            // is what later gives the place back.
            layers[layer]++;
            Counted.Add((layer, handle));
        }
        // One-shots are not held, so they play out when the effect is disabled.
        if (audio.KeepIfLooping(handle) != AudioController.NO_SOUND)
        {
            // Nobody else could ever stop the earlier loop.
            audio.Stop(cookie);
            cookie = handle;
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Uses instance, not FindOrLoad, so that disabling does not create a controller. The loop
        // is stopped first so that its place is given back at once.
        if (AudioController.instance is { } audio)
        {
            audio.Stop(cookie);
            GiveBackPlaces(audio);
        }
        cookie = AudioController.NO_SOUND;
    }

    private static void EmptyLayers()
    {
        // Both must be reset together. An entry left over would later take a count of 0 down to
        // 255, and the layer would have no room. Assigning a number sets the limit and a count of
        // 0.
        Counted.Clear();
        layers[SpotEffectLayer.Birds] = 3;
        layers[SpotEffectLayer.Radio] = 1;
        layers[SpotEffectLayer.Truck] = 1;
    }

    private static void GiveBackPlaces(AudioController audio)
    {
        // Runs backwards so that removing an entry does not skip the next one.
        for (int i = Counted.Count - 1; i >= 0; i--)
        {
            if (audio.GetSource(Counted[i].Handle) != null)
                continue;
            layers[Counted[i].Layer]--;
            Counted.RemoveAt(i);
        }
    }

    private int Play(AudioController audio)
    {
        if (dub)
            return audio.PlayAt(audio.dubBus, foley, Vector3.Zero, priority.ToPlayback(), 1);
        // A static object does not move, so its sound needs only a position even when attached.
        return attached && !Object.IsStatic
            ? audio.PlayFoleyOn(foley, Object, priority.ToPlayback())
            : audio.PlayFoleyAt(foley, Object.Position, priority.ToPlayback());
    }
}
