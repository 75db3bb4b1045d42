namespace Stage;

/// <summary>Routines that many components need.</summary>
public static class Routines
{
    /// <summary>Makes one call after so many seconds of game time.</summary>
    public static IEnumerator After(float seconds, Action call)
    {
        yield return Wait.Seconds(seconds);
        call();
    }
}
