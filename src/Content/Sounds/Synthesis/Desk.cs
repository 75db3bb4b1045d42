namespace Content.Sounds;

/// <summary>A mixing desk: sounds are placed on it, each with a share for the room, and what runs over its end is lost.</summary>
internal sealed class Desk(int frames)
{
    private readonly Vector2[] dry = new Vector2[frames];
    private readonly Vector2[] sent = new Vector2[frames];

    public void Add(ReadOnlySpan<float> sound, int start, Vector2 gains, float roomShare)
    {
        for (int i = 0; i < Math.Min(sound.Length, frames - start); i++)
        {
            Vector2 frame = gains * sound[i];
            dry[start + i] += frame;
            sent[start + i] += frame * roomShare;
        }
    }

    public Vector2[] MixDown(Room? room, double wet, double lowestHertz)
    {
        room?.Add(sent, dry, (float)wet);
        dry.CutBelow(lowestHertz);
        return dry;
    }
}
