/*
 * The video half of the media popup. ShowVideo runs as a routine: it requests the addresses, waits
 * for the reply, picks the local copy or the web address and lets PrepareVideo wait for the first
 * picture. OnVideoError switches to the web address once and gives up on the next error.
 * _videoRoutine is not null while that waiting goes on, which tells the error handler whether a
 * loop will start the player or it must do so itself.
 */
namespace CorvaneVantorSDK;

public partial class VantorMediaPopup
{
    private Routine? _videoRoutine;
    private string? _videoWebURL;

    /// <summary>The remote address is in use, so there is nothing left to fall back on.</summary>
    private bool _tryUncachedFile;

    protected virtual void StopVideo()
    {
        // The routine ends before the player is stopped, since its loop would otherwise start a
        // prepared player again.
        StopRoutine(_videoRoutine);
        _videoRoutine = null;
        if (_activeMediaView == null)
            return;
        _activeMediaView.videoPlayer.Stop();
        // Removing a handler that was not added does nothing, so this also works before any video
        // has run. It must happen before the next PrepareVideo adds the handler again.
        _activeMediaView.videoPlayer.ErrorReceived -= OnVideoError;
    }

    protected virtual IEnumerator PrepareVideo()
    {
        VantorMediaPopupView view = _activeMediaView!;
        VideoPlayer player = view.videoPlayer;
        // Stays subscribed after this routine has ended, so that errors in the middle of the film
        // still arrive.
        player.ErrorReceived += OnVideoError;
        player.Prepare();

        // Until the first picture is there, the render image holds none, or the last of another film.
        while (player.Frame < 0)
        {
            // Checked anew each frame instead of once, because OnVideoError may change the address
            // and prepare again while this loop runs; the loop then starts the new film too. A
            // player that is already playing is not started again.
            if (player.IsPrepared && !player.IsPlaying)
            {
                VideoUtils.SetVideoPlayerAudioEnabled(player, false);
                player.Play();
            }
            yield return null;
        }
        view.spinner.Enabled = false;
        view.renderImage.Enabled = true;
    }

    protected virtual void OnVideoError(VideoPlayer videoPlayer, string message)
    {
        Log.Error(message, this);
        // With a local copy the first error finds false and goes on to the web address, and the
        // second ends here. Without one the flag is already true, so the first error ends here.
        if (_tryUncachedFile)
        {
            _activeMediaView.Live()?.spinner.Enabled = false;
            StopVideo();
            return;
        }
        _tryUncachedFile = true;
        videoPlayer.Url = _videoWebURL;
        // If the routine is still waiting, its loop starts the player once this has finished.
        videoPlayer.Prepare();

        // The local copy has failed in the middle of the film, when no routine waits any more.
        if (_videoRoutine == null)
            videoPlayer.Play();
    }

    private IEnumerator ShowVideo(VantorMediaContainer mediaContainer)
    {
        VantorMediaPopupView view = _activeMediaView!;
        view.imageRoot.Active = false;
        view.videoRoot.Active = true;
        view.spinner.Enabled = true;
        view.renderImage.Enabled = false;
        _tryUncachedFile = false;

        // Filled by the callback, either at once or some frames later; the loop below handles
        // both.
        VideoReply? reply = null;
        mediaContainer.GetVideoURL(mediaContainer.id, (cookie, webUrl, fileUrl, isLooping) =>
            reply = new(cookie, webUrl, fileUrl, isLooping)
        );
        while (reply == null)
            yield return null;
        // While waiting, the popup may have been closed or given another record, whose own routine
        // then uses the player.
        if (!IsOnShow(reply.Cookie))
            yield break;

        _videoWebURL = reply.WebUrl;
        // A missing or empty local address means starting with the web one. If the chosen address
        // is empty too, nothing is prepared.
        _tryUncachedFile = string.IsNullOrEmpty(reply.FileUrl);
        if ((_tryUncachedFile ? reply.WebUrl : reply.FileUrl) is { Length: > 0 } url)
        {
            view.videoPlayer.Url = url;
            view.videoPlayer.IsLooping = reply.IsLooping;
            yield return PrepareVideo();
        }
        // Cleared only after the first picture, so that a later error finds no routine and calls
        // Play itself.
        _videoRoutine = null;
    }

    private sealed record VideoReply(string? Cookie, string? WebUrl, string? FileUrl, bool IsLooping);
}
