/*
 * Maps a level sound's importance to a playback priority, where a lower number matters more.
 */
namespace Heist;

public enum SpotEffectPriority
{
    High,
    Normal,
    Low,
}

public static class SpotEffectPriorities
{
    private const int HIGH_PLAYBACK_PRIORITY = 127;

    /// <summary>
    /// Gives 127, 128 and 129 in the order of the enum, so Normal equals FOLEY_PRIORITY.
    /// </summary>
    public static int ToPlayback(this SpotEffectPriority priority) => HIGH_PLAYBACK_PRIORITY + (int)priority;
}
