namespace FE;

/// <summary>Fires a fixed number of times a second, at most once a frame; after a long frame it catches up.</summary>
public struct HUDUpdater
{
    public int frequency;
    public float timer;
    public int count;

    public bool WillUpdate()
    {
        timer += Clock.Delta;
        if (timer < 1f / frequency)
            return false;
        timer -= 1f / frequency;
        count++;
        return true;
    }
}
