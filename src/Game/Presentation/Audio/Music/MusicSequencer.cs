/*
 * Keeps a queue of pieces with exact start times and hands them to sources shortly before they are
 * due. Play works out the earliest fitting start and appends a request; Update takes the first
 * request when it is less than a second away, then drops it or turns it into the next pass of its
 * loop. The queue, the playing request and the sources belong to the caller, and only lastOutroEnd
 * is kept here. Update needs a queue that is not empty.
 */
namespace Heist;

/// <summary>Joins intros, loop passes and outros on the audio clock, so that no frame's length can be heard.</summary>
public static class MusicSequencer
{
    public const float NOT_PLAYED = -1;

    private const double START_DELAY = 0.1;
    /// <summary>
    /// Must be longer than the longest frame, or the next pass would be scheduled after the last
    /// one has ended.
    /// </summary>
    private const double SCHEDULE_AHEAD = 1;

    /// <summary>The end of the last outro that had nothing queued behind it.</summary>
    public static double lastOutroEnd;

    static MusicSequencer() => World.ShuttingDown += () => lastOutroEnd = 0;

    /// <summary>Queues a piece, unless only asked, and tells the seconds until it starts.</summary>
    public static float Play(List<MusicRequest> reqs, in MusicRequest playing, MusicList? musicList, MusicTag tag, MusicCue cue, bool query)
    {
        MusicTrack? track = musicList.Live()?.LoadTrack(tag);
        MusicWaveform waveform = track != null ? track.GetWaveformForCue(cue) : default;
        if (waveform.clip == null)
            return NOT_PLAYED;

        double now = Mixer.Time;
        // An outro leaves the queue once it is scheduled, so its end has to be remembered here or
        // the next piece would sound over it.
        double start = Math.Max(EarliestStart(reqs, playing, now), lastOutroEnd);
        if (!query)
        {
            // A waiting piece or loop pass gives way to the new one, while an outro stays and is
            // played first. The start is worked out beforehand because it depends on this last
            // request.
            if (reqs is [.., { cue: not MusicCue.Outro }])
                reqs.RemoveAt(reqs.Count - 1);
            // Asking again for an outro that is already last in the queue adds nothing.
            if (cue != MusicCue.Outro || reqs is not [.., { cue: MusicCue.Outro } ending] || ending.tag != tag)
            {
                reqs.Add(
                    new MusicRequest
                    {
                        schedTime = start,
                        name = "",
                        track = track,
                        waveform = waveform,
                        tag = tag,
                        cue = cue,
                    }
                );
            }
        }
        return (float)(start - now);
    }

    public static void Update(List<MusicRequest> reqs, ref MusicRequest playing, List<SoundSource> sources, float volume)
    {
        MusicRequest next = reqs[0];
        if (next.schedTime >= Mixer.Time + SCHEDULE_AHEAD)
        {
            if (playing.source != null)
                playing.source.Volume = playing.TrackVolume * volume;
            return;
        }

        // Changes that follow each other quickly must not take the source that is still being heard.
        playing.source.Live()?.EndAt(next.schedTime);
        SoundSource source = sources.Find(static source => !source.IsPlaying).Live() ?? sources[0];
        // Moving the chosen source to the back keeps the least recently used one in front, which
        // is the one taken when none is idle.
        sources.Remove(source);
        sources.Add(source);
        source.Volume = next.TrackVolume * volume;
        source.Clip = next.waveform.clip;
        source.PlayAt(next.schedTime);

        bool followed = reqs.Count > 1;
        bool endsTrack = next.cue == MusicCue.Outro || next.track!.loop.clip == null;
        // A piece ends where its follower starts, even in mid-pass; alone it plays to its full
        // length.
        double end = followed ? reqs[1].schedTime : next.EndTime;
        source.EndAt(end);
        // With the playing request cleared, a later change finds no source to end, so an outro is
        // not cut short.
        playing = endsTrack ? default : next with { source = source };
        if (endsTrack && !followed)
            lastOutroEnd = end;

        // A lone intro of 10 s at 100 ends at 110, so its request becomes the loop at 110, which
        // is scheduled once the clock has passed 109.
        if (endsTrack || followed)
            reqs.RemoveAt(0);
        else
            reqs[0] = next with { schedTime = end, waveform = next.track!.loop };
    }

    /// <summary>
    /// Clears what is waiting; a source that already plays runs on to the end it was given.
    /// </summary>
    public static void Stop(List<MusicRequest> reqs) => reqs.Clear();

    private static double EarliestStart(List<MusicRequest> reqs, in MusicRequest playing, double now)
    {
        if (reqs is not [.., var last])
            return now + START_DELAY;
        if (last.cue == MusicCue.Outro)
            return last.EndTime;
        if (playing.source == null)
            return last.schedTime;
        if (playing.waveform.segments < 1)
            return now + START_DELAY;

        // Finds the next segment line. A 16 s pass of 4 segments that ends at 116 gives, at 105,
        // 11 / 4 rounded down to 2, so 116 - 2 * 4 = 108. For a pass scheduled but not yet begun
        // it gives that pass's own start.
        double segment = playing.waveform.Seconds / playing.waveform.segments;
        return playing.EndTime - segment * Math.Floor((playing.EndTime - now) / segment);
    }
}
