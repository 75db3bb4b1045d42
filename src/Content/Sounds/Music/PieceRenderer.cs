namespace Content.Sounds;

/// <summary>Has the band play. It holds no state, so any thread may use it.</summary>
internal static class PieceRenderer
{
    private const double Wet = 0.22;
    private const double LowestHertz = 28;
    private const float Inaudible = 3e-4f;
    private const int ClosingFade = Signal.Rate / 5;

    /// <summary>The notes that begin in the piece, and all that still rings after them.</summary>
    public static Vector2[] Render(Song song, Piece piece)
    {
        int body = piece.Beats * song.FramesPerBeat;
        var desk = new Desk(body + SoundClip.LongestRing);
        var chance = new Chance(piece.Name);
        foreach (Note note in new Arranger(song, piece.Section).Arrange(piece.Take))
        {
            double beat = note.Start - piece.FirstBeat;
            if (beat >= 0 && beat < piece.Beats)
                Play(desk, song, note, beat, new Chance(chance.Bits()));
        }

        Vector2[] frames = desk.MixDown(Room.Kinds["club"], Wet, LowestHertz);
        int end = Math.Max(body, frames.AudibleLength(Inaudible));
        frames.AsSpan(Math.Max(body, end - ClosingFade)..end).FadeOut();
        return frames[..end];
    }

    /// <summary>The pieces one after the other; what rings after the last is added to the first.</summary>
    public static Vector2[] RenderRing(Song song, Piece[] pieces)
    {
        int body = pieces[0].Beats * song.FramesPerBeat;
        var ring = new Vector2[body * pieces.Length];
        foreach ((int index, Piece piece) in pieces.Index())
        {
            foreach ((int at, Vector2 frame) in Render(song, piece).Index())
                ring[(index * body + at) % ring.Length] += frame;
        }
        return ring;
    }

    private static void Play(Desk desk, Song song, Note note, double beat, Chance chance)
    {
        Player player = Player.Band[note.Player];
        // Nobody is exactly on time, but nobody comes before the piece has begun.
        double time = Math.Abs(beat * song.SecondsPerBeat + chance.Signed() * (note.Player == BassLines.Bass ? 0.002 : 0.0035));
        var stroke = new Stroke(
            Signal.Hertz(note.Pitch),
            note.Length * song.SecondsPerBeat,
            note.Force,
            chance,
            note.Start * song.SecondsPerBeat
        );
        Vector2 gains = Stereo.Pan(player.Side + note.Side) * (float)Signal.Gain(song.Decibels + player.Decibels + note.Decibels);
        desk.Add(player.Play(stroke), Signal.Frames(time), gains, player.RoomShare);
    }
}
