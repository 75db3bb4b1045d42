/*
 * Turns an effect's recipe into stereo samples. Render has RenderRaw mix all layers on a Desk,
 * then closes the loop or fades the end, and last brings the result to its loudness. For each
 * layer AddLayer works out the strokes, and Sound makes the samples of each, leaving sources that
 * set their own length to SoundWithOwnEnd. A layer may quote another effect, which goes through
 * Render again. Rehearse walks the same path with very short sounds, so that the values of a
 * recipe get read.
 */
namespace Content.Sounds;

/// <summary>Makes the samples of effects. It holds no state, so any thread may use it.</summary>
internal sealed class EffectRenderer(IReadOnlyDictionary<string, Effect> effects, Score score)
{
    // A loop is made this much too long, and the surplus is blended into its start.
    private const int LoopOverlap = 3 * Signal.Rate;
    /// <summary>
    /// In frames. A sound shorter than four times this fades over its last quarter instead.
    /// </summary>
    private const int LongestClosingFade = 2400;
    /// <summary>
    /// Frames that share one pair of gains while the place of a sound moves.
    /// </summary>
    private const int PanStretch = 64;
    private const double LowestHertz = 22;
    private const double RehearsalSeconds = 0.01;

    /// <summary>At its loudness. With one channel, left and right are alike.</summary>
    public Vector2[] Render(Effect effect, int take, int channels)
    {
        // Either way the result is effect.Frames long: CloseRing folds a loop's surplus back in
        // and cuts it off.
        Vector2[] frames = RenderRaw(effect, take, effect.Frames + (effect.Loops ? LoopOverlap : 0));
        if (effect.Loops)
            frames = CloseRing(frames, effect);
        else
            frames.AsSpan(frames.Length - Math.Min(frames.Length / 4, LongestClosingFade)).FadeOut();
        // Done before measuring, since averaging two unlike sides changes the level.
        for (int i = 0; i < frames.Length && channels == 1; i++)
            frames[i] = new Vector2(frames[i].Middle());

        var measured = Loudness.Of(frames);
        // A difference in decibels: a sound wanted at -20 and measured at -26 is raised by 6.
        frames.Scale(Signal.Gain(effect.Loudness - (effect.Loops ? measured.Integrated : measured.Loudest)));
        return frames;
    }

    /// <summary>Layers and room over any length, with nothing done to level or ends.</summary>
    public Vector2[] RenderRaw(Effect effect, int take, int frames)
    {
        var desk = new Desk(frames);
        // The seed is made of effect, take and the layer's place, so the same take comes out alike
        // each time and layers do not disturb each other's chance. Moving a line within its recipe
        // changes its random values.
        foreach ((int number, Layer layer) in effect.Layers.Index())
            layer.Line.Read(() => AddLayer(desk, new LayerTake(layer, new Chance($"{effect.Seed}/{take}/{number}"))));
        return desk.MixDown(effect.Room, effect.Wet, LowestHertz);
    }

    /// <summary>Reads all values of a recipe by playing a moment of each layer, without making the whole sound.</summary>
    /// <exception cref="InvalidDataException">A line cannot be played.</exception>
    public void Rehearse(Effect effect)
    {
        foreach (Layer layer in effect.Layers)
            layer.Line.Read(() => AddLayer(new Desk(0), new LayerTake(layer, new Chance(0)) { IsRehearsal = true }));
    }

    private static Vector2[] CloseRing(Vector2[] frames, Effect effect)
    {
        // With a cross-fade each frame may be blended only once, so the overlap is held to the
        // loop's length. A ring of events adds the whole surplus at full level, going round more
        // than once if it is shorter than the surplus.
        int overlap = effect.IsCrossFaded ? Math.Min(LoopOverlap, effect.Frames) : LoopOverlap;
        for (int i = 0; i < overlap; i++)
        {
            (float rising, float falling) = effect.IsCrossFaded ? MathF.SinCos(MathF.PI / 2 * i / overlap) : (1, 1);
            // Only frames before effect.Frames are written and only later ones are read as
            // surplus, so nothing blended is read again. At i = 0 a cross-fade takes the surplus
            // alone, which is what follows the last frame, so the seam does not click. Sine and
            // cosine keep the power even for unrelated sounds.
            frames[i % effect.Frames] = frames[i % effect.Frames] * rising + frames[effect.Frames + i] * falling;
        }
        return frames[..effect.Frames];
    }

    private Desk AddLayer(Desk desk, LayerTake take)
    {
        string[] notes = take.Layer.Text("notes", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        int count = notes.Length > 0 ? notes.Length : (int)Math.Round(take.Value("n", 1));
        double first = take.Value("t", 0);
        double scatter = take.Value("over", 0);
        double jitter = take.Value("jit", 0);
        double rise = take.Value("up", 1);
        // The glide read next is asked at the stroke's number, not at a time, so its length is the
        // count.
        take.Length = count;
        Glide interval = take.Glide("every", 0.1);
        double fall = take.Value("fall", 0);
        double wet = Signal.Gain(take.Value("wet", 0));

        double elapsed = 0;
        for (int n = 0; n < count; n++)
        {
            string[] note = notes.Length > 0 ? notes[n].Split('@') : [];
            // A time written after @ wins, then a random place within over=, then the running sum.
            // With t=0.2 and steady steps of 0.1 the strokes start at 0.2, 0.3 and 0.4.
            double start =
                first
                + (
                    note is [_, string time] ? take.Number(time)
                    : scatter > 0 ? take.Chance.Fraction() * scatter
                    : elapsed
                );
            elapsed += interval.At(n) * take.Chance.Stray(jitter);
            // The pitch is multiplied anew with each stroke: up=2 gives 1, 2 and 4 times the
            // first.
            float[] sound = Sound(take, note.Length > 0 ? take.Number(note[0]) : null, Math.Pow(rise, n), start);

            // What is scattered over time is also scattered in level and place.
            float gain = (float)Signal.Gain(take.Value("g", 0) - fall * n + (scatter > 0 ? take.Chance.Signed() * 4 : 0));
            Glide side = take.Glide("pan", scatter > 0 ? take.Chance.Signed() * 0.7 : 0);
            // A sound that keeps its place is added in one go. A moving one of 300 samples goes in
            // as four stretches of 64 and a last one of 44.
            for (int at = 0, stretch = side.IsStill ? sound.Length : PanStretch; at < sound.Length; at += stretch)
            {
                Vector2 gains = Stereo.Pan(side.At(Signal.Seconds(at))) * gain;
                desk.Add(sound.AsSpan(at, Math.Min(stretch, sound.Length - at)), Signal.Frames(start) + at, gains, (float)wet);
            }
        }
        return desk;
    }

    private float[] Sound(LayerTake take, double? note, double transposition, double start)
    {
        // The length still holds the stroke count or the previous sound's length, so it is reset
        // before anything is read for this sound.
        take.Length = 1;
        double decay = take.Value("d", 0);
        // A written l= wins. Otherwise a decay gives attack + hold + decay, and without one the
        // sound lasts 0.3 s.
        take.Length = take.Value("l", decay > 0 ? take.Value("a", Shaping.DefaultAttack) + take.Value("h", 0) + decay : 0.3);
        if (take.IsRehearsal)
            take.Length = Math.Min(take.Length, RehearsalSeconds);
        Glide written = take.Glide("f", 440);
        // A note from the list replaces the f glide altogether, but is still transposed.
        double Pitch(double time) => (note ?? written.At(time)) * transposition;

        float[]? steady = take.Layer.Source switch
        {
            "noise" => Sources.Noise(take),
            "tone" => Sources.Tone(take, Pitch),
            "motor" => Sources.Motor(take, Pitch),
            "voice" => new Throat(take, Pitch).Speak(),
            _ => null,
        };
        // Null means that the source sets its own end. Such a sound gets only the pitch at time 0,
        // not its whole course.
        float[] samples = steady ?? SoundWithOwnEnd(take, Pitch(0), transposition, start);
        Shaping.Colour(samples, take);
        // Instruments of the band get no envelope. Other sounds with their own end get it with a
        // decay of 0, as d has already shaped a hit or a pluck.
        if (!Player.Band.ContainsKey(take.Layer.Source))
            Shaping.Envelop(samples, take, steady is null ? 0 : decay);
        return samples;
    }

    private float[] SoundWithOwnEnd(LayerTake take, double hertz, double transposition, double start)
    {
        Layer layer = take.Layer;
        // The names of quoted sounds and songs are looked up even in a rehearsal; only the costly
        // rendering is skipped.
        float[] samples = layer.Source switch
        {
            "hit" => SoundText
                .Pick(Struck.Bodies, layer.Text("m", "wood"), "material")
                .Strike(hertz, take.Value("d", 0.2), take.Value("hard", 0.6), take.Chance, take.Value("loose", 0.5), take.Value("bend", 0)),
            "pluck" => new Plucked(take.Value("d", 1), take.Value("dull", 0.3), take.Value("pick", 0.2), take.Value("soft", 0.5)).Pluck(
                hertz,
                take.Length,
                take.Length,
                take.Chance
            ),
            "play" => Quote(SoundText.Pick(effects, layer.Text("of", ""), "sound"), take, take.Value("rate", 1) * transposition),
            "song" => SoundText.Pick(score.Songs, layer.Text("s", ""), "song") is var song && take.IsRehearsal ? [] : Overheard(song),
            _ => SoundText
                .Pick(Player.Band, layer.Source, "source")
                .Play(new Stroke(hertz, take.Length, take.Value("v", 0.8), take.Chance, start)),
        };
        // Colour and Envelop run after this and need the true length, not the one asked for.
        take.Length = Signal.Seconds(samples.Length);
        return samples;
    }

    private float[] Quote(Effect other, LayerTake take, double speed)
    {
        if (take.IsRehearsal)
            return [];
        Vector2[] frames = Render(other, take.Chance.Below(other.Takes), channels: 1);
        // Two frames are held back so that the reading at + 1 stays inside: 1002 frames at speed 2
        // give 500 frames of sound. Double speed also means an octave higher.
        return Signal.Draw(Signal.Seconds(frames.Length - 2) / speed, time =>
        {
            double at = time * Signal.Rate * speed;
            return double.Lerp(frames[(int)at].X, frames[(int)at + 1].X, at % 1);
        });
    }

    /// <summary>A song as long as the loop it is heard in. The overlap adds it to itself, which is made to come out even.</summary>
    private static float[] Overheard(Song song)
    {
        Vector2[] ring = PieceRenderer.RenderRing(song, song.Loop);
        float[] samples = new float[ring.Length + LoopOverlap];
        for (int i = 0; i < samples.Length; i++)
        {
            int at = i % ring.Length;
            (float rising, float falling) = MathF.SinCos(MathF.PI / 2 * Math.Min(at, LoopOverlap) / LoopOverlap);
            // CloseRing will add this sample, times rising, to its repeat, times falling. Dividing
            // by their sum, 1 at the start and about 1.41 halfway through the overlap, gives back
            // the song's own level. Past the overlap the sum is 1 and nothing changes.
            samples[i] = ring[at].Middle() / (rising + falling);
        }
        return samples;
    }
}
