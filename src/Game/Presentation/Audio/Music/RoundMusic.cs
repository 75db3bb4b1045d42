namespace Heist;

/// <summary>
/// The music between a round's prologue and its epilogue, for which there is no tag: calm while nothing happens, tense for a while after
/// a fright. Both tracks have one tempo and key, and change on a bar line.
/// </summary>
public sealed class RoundMusic : Component
{
    private const float TENSE_TIME = 8;
    private const float FADE_TIME = 1;
    private const float LAST_FADE_TIME = 6;

    /// <summary>The level goes shortly after its picture, and would cut off what still plays.</summary>
    private const float SWIFT_FADE_TIME = 0.25f;
    private const double LEAD_TIME = 0.15;
    private const int BARS_PER_PIECE = 2;
    private const int PIECES_PER_SECTION = 4;

    // Where each track is entered next: always at the start, an evening of rounds would be the same minute over and over.
    private static int calmPiece;
    private static int tensePiece;

    public MusicTrack calm = null!;
    public MusicTrack tense = null!;

    private SoundSource calmSource = null!;
    private SoundSource tenseSource = null!;
    private SoundSource bridgeSource = null!;
    private Mood mood;
    private double loopStart;
    private float calmLevel;
    private float tenseLevel;
    private double calmFadesFrom = double.MaxValue;
    private float tenseUntil;
    private int thievesGone;

    static RoundMusic() => World.ShuttingDown += () => calmPiece = tensePiece = 0;

    private enum Mood
    {
        NotYet,
        Calm,
        Tense,
        Over,
    }

    private double pieceTime => calm.loop.Seconds / calm.loop.segments;

    public void Startle() => tenseUntil = Clock.Time + TENSE_TIME;

    protected override void OnStart()
    {
        calmSource = AddSource(calm.loop.clip);
        tenseSource = AddSource(tense.loop.clip);
        bridgeSource = AddSource(null);
        calm.loop.clip!.Prepare(Urgency.Soon, calmPiece);
        tense.loop.clip!.Prepare(Urgency.Soon, tensePiece);
    }

    protected override void OnStep()
    {
        if (GameController.instance.Live() is not { } round)
            return;
        if (round.thievesDied + round.thievesEscaped > thievesGone)
            Startle();
        thievesGone = round.thievesDied + round.thievesEscaped;

        if (!round.inPlay || round.audio.currentRequest.tag == MusicTag.Epilogue)
            Finish(round);
        else if (round.state == GameState.Play)
            FollowMood(round.audio);
        float fadeTime =
            round.inPlay ? FADE_TIME
            : round.state == GameState.Raze ? SWIFT_FADE_TIME
            : LAST_FADE_TIME;
        SetVolumes(round.audio.musicVolume, fadeTime);
    }

    private void FollowMood(AudioController audio)
    {
        double soonest = Mixer.Time + LEAD_TIME;
        bool frightened = Clock.Time < tenseUntil;
        if (mood == Mood.NotYet && audio.musicRequests.Count == 0)
        {
            StartCalm(Math.Max(soonest, MusicSequencer.lastOutroEnd));
        }
        else if (mood == Mood.Calm && frightened && soonest > loopStart)
        {
            calmFadesFrom = NextLine(soonest, pieceTime / BARS_PER_PIECE);
            loopStart = Bridge(tense.intro, calmFadesFrom);
            (mood, tenseLevel) = (Mood.Tense, 1);
            Enter(tenseSource, ref tensePiece);
        }
        else if (
            mood == Mood.Tense
            && !frightened
            && soonest > loopStart
            && NextLine(soonest, pieceTime) is var end
            && end - soonest < FADE_TIME
        )
        {
            tenseSource.EndAt(end);
            StartCalm(Bridge(tense.outro, end));
        }
    }

    private void StartCalm(double time)
    {
        mood = Mood.Calm;
        loopStart = time;
        calmLevel = 1;
        calmFadesFrom = double.MaxValue;
        Enter(calmSource, ref calmPiece);
    }

    /// <summary>The epilogue is written to strike on nought, which its ending does.</summary>
    private void Finish(GameController round)
    {
        // The last thief's fate is a fright too, but nothing may strike up behind the end. What leads out of the tense music is its end.
        if (mood == Mood.Tense && Mixer.Time < calmFadesFrom)
            bridgeSource.Stop();
        if (mood is Mood.Calm or Mood.Tense && Mixer.Time < loopStart)
            (mood == Mood.Tense ? tenseSource : calmSource).Stop();
        mood = Mood.Over;
        if (!round.inPlay && round.audio.musicRequests is [{ tag: MusicTag.Epilogue, cue: MusicCue.Intro }])
            round.audio.PlayMusic(MusicTag.Epilogue, MusicCue.Outro);
    }

    private void Enter(SoundSource source, ref int piece)
    {
        source.PlayAt(loopStart, piece);
        piece = (piece + PIECES_PER_SECTION) % source.Clip!.PieceCount;
    }

    /// <summary>Plays a bar that leads from one track to the other, and tells when it is over.</summary>
    private double Bridge(MusicWaveform bar, double time)
    {
        bridgeSource.Clip = bar.clip;
        bridgeSource.PlayAt(time);
        return time + bar.Seconds;
    }

    private double NextLine(double soonest, double spacing) => loopStart + spacing * Math.Ceiling((soonest - loopStart) / spacing);

    private void SetVolumes(float volume, float fadeTime)
    {
        float step = Clock.UnscaledDelta / fadeTime;
        if (mood == Mood.Over || Mixer.Time >= calmFadesFrom)
            calmLevel = Math.Max(0, calmLevel - step);
        if (mood == Mood.Over)
            tenseLevel = Math.Max(0, tenseLevel - step);
        calmSource.Volume = calmLevel * calm.volume * volume;
        tenseSource.Volume = bridgeSource.Volume = tenseLevel * tense.volume * volume;
        if (calmLevel == 0)
            calmSource.Stop();
        if (tenseLevel == 0)
            tenseSource.Stop();
    }

    private SoundSource AddSource(SoundClip? loop) =>
        Object.Add(
            new SoundSource
            {
                Clip = loop,
                Loop = loop != null,
                Group = SoundGroup.Music,
                Priority = AudioController.VOICE_PRIORITY,
            }
        );
}
