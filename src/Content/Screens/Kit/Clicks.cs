namespace Content.Screens;

/// <summary>The sound of the kit's controls.</summary>
internal static class Clicks
{
    public static void Play()
    {
    }
}
