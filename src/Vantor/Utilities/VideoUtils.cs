/*
 * Switches the audio tracks of a video player on or off together; without tracks nothing happens.
 */
namespace CorvaneVantorSDK;

public static class VideoUtils
{
    public static void SetVideoPlayerAudioEnabled(VideoPlayer player, bool enabled)
    {
        ArgumentNullException.ThrowIfNull(player);
        for (int track = 0; track < player.AudioTrackCount; track++)
            player.EnableAudioTrack(track, enabled);
    }
}
