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

    /// <summary>Where the mood can next change.</summary>
    private double nextLine;

    /// <summary>From 0, all calm, to 1.</summary>
    private float tension;

    /// <summary>What the epilogue or the round's end has left of it all.</summary>
    private float level = 1;
    private float tenseUntil;
    private int thievesGone;

    static RoundMusic() => World.ShuttingDown += () => calmPiece = tensePiece = 0;

    private enum Mood
    {
        NotYet,
        Calm,
        Tense,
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
            FadeOut(round);
        else if (round.state == GameState.Play)
            FollowMood(round.audio);
        SetVolumes(round.audio.musicVolume);
    }

    /// <summary>A change is decided when its line is at hand, so nothing lies more than a bar ahead when the round ends.</summary>
    private void FollowMood(AudioController audio)
    {
        double soonest = Mixer.Time + LEAD_TIME;
        if (mood == Mood.NotYet && audio.musicRequests.Count == 0)
        {
            nextLine = Math.Max(soonest, MusicSequencer.lastOutroEnd);
            Enter(Mood.Calm, calmSource, ref calmPiece);
        }
        if (mood == Mood.NotYet || soonest < nextLine)
            return;

        bool frightened = Clock.Time < tenseUntil;
        if (mood == Mood.Calm && frightened)
        {
            Bridge(tense.intro);
            nextLine += tense.intro.Seconds;
            Enter(Mood.Tense, tenseSource, ref tensePiece);
        }
        else if (mood == Mood.Tense && !frightened)
        {
            tenseSource.EndAt(nextLine);
            Bridge(tense.outro);
            Enter(Mood.Calm, calmSource, ref calmPiece);
        }
        else
        {
            nextLine += frightened ? pieceTime : pieceTime / BARS_PER_PIECE;
        }
    }

    private void Enter(Mood next, SoundSource source, ref int piece)
    {
        mood = next;
        source.PlayAt(nextLine, piece);
        piece = (piece + PIECES_PER_SECTION) % source.Clip!.PieceCount;
    }

    /// <summary>Plays a bar that leads from one track to the other.</summary>
    private void Bridge(MusicWaveform bar)
    {
        bridgeSource.Clip = bar.clip;
        bridgeSource.PlayAt(nextLine);
    }

    private void FadeOut(GameController round)
    {
        float fadeTime =
            round.inPlay ? FADE_TIME
            : round.state == GameState.Raze ? SWIFT_FADE_TIME
            : LAST_FADE_TIME;
        level = Math.Max(0, level - Clock.UnscaledDelta / fadeTime);

        // The epilogue is written to strike on nought, which its ending does.
        if (!round.inPlay && round.audio.musicRequests is [{ tag: MusicTag.Epilogue, cue: MusicCue.Intro }])
            round.audio.PlayMusic(MusicTag.Epilogue, MusicCue.Outro);
    }

    private void SetVolumes(float volume)
    {
        tension = Maths.Clamp01(tension + (mood == Mood.Tense ? 1 : -1) * Clock.UnscaledDelta / FADE_TIME);
        SetVolume(calmSource, 1 - tension, calm.volume * volume);
        SetVolume(tenseSource, tension, tense.volume * volume);
        SetVolume(bridgeSource, 1, tense.volume * volume);
    }

    private void SetVolume(SoundSource source, float share, float volume)
    {
        source.Volume = share * level * volume;
        if (share * level == 0)
            source.Stop();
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
