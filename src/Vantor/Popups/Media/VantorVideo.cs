/*
 * Plays a film on a video player and swaps the spinner for the image once a frame exists.
 * StartLoading shows the spinner while the addresses are awaited; StartPlayingFromUrl then picks
 * an address, sets up the render target, subscribes to errors and starts the routine that prepares
 * and plays. An error moves playback from the local copy to the web address once, and the next
 * error stops it. Both entry points go through StopPlaying first, which ends the earlier routine
 * and subscription; Release also frees the render texture.
 */
namespace CorvaneVantorSDK;

/// <summary>Plays a film without sound, from its local copy or else from the web. The spinner stays until the first picture is there.</summary>
public class VantorVideo : Component
{
    public VideoPlayer? _videoPlayer;
    public RawImage? _videoImage;
    public AspectFitter? _videoImageAspectRatioFitter;
    public SceneObject? _spinner;
    public bool _allocRenderTexture;
    public (int Width, int Height) _allocRenderTextureSize = (960, 540);

    private string? _webUrl;
    private string? _url;
    private bool _listeningForErrors;
    /// <summary>
    /// Owned by this component, which creates and destroys it. It stays null while
    /// _allocRenderTexture is off, and ReleaseRenderTexture then leaves the textures of the image
    /// and the player alone.
    /// </summary>
    private RenderTexture? _renderTexture;
    private Routine? _prepareAndPlayRoutine;

    public virtual void StartLoading()
    {
        StopPlaying();
        _webUrl = null;
        ShowFilm(false);
    }

    public virtual void StartPlayingFromUrl(string? fileUrl, string? webUrl, bool isLooping)
    {
        StopPlaying();
        _webUrl = webUrl;
        if (_videoPlayer != null)
        {
            // Only a null fileUrl gives way to webUrl. _url keeps the choice, so that
            // OnErrorReceived can tell whether the web address is already in use.
            _videoPlayer.Url = _url = fileUrl ?? webUrl;
            _videoPlayer.IsLooping = isLooping;
        }

        SetupRenderTexture();
        // Has to follow SetupRenderTexture, which may just have replaced the image's texture; at
        // the default 960 by 540 the new one is 16:9.
        TryMatchTextureAspectRatio(_videoImage.Live()?.Texture);
        StartListeningForErrors();
        StartPrepareAndPlayVideo();
    }

    public virtual void Release()
    {
        StopPlaying();
        ReleaseRenderTexture();
    }

    protected override void OnDestroy() => Release();

    protected virtual void SetupRenderTexture()
    {
        ReleaseRenderTexture();
        if (!_allocRenderTexture)
            return;
        _renderTexture = VantorRenderTextures.CreateRenderTexture(_allocRenderTextureSize.Width, _allocRenderTextureSize.Height, depth: 0);
        _videoPlayer.Live()?.Target = _renderTexture;
        _videoImage.Live()?.Texture = _renderTexture;
    }

    protected virtual void TryMatchTextureAspectRatio(Texture? texture) => _videoImageAspectRatioFitter.Match(texture);

    protected virtual void StopPreviousPrepareAndPlayVideo()
    {
        StopRoutine(_prepareAndPlayRoutine);
        _prepareAndPlayRoutine = null;
    }

    protected virtual void StartPrepareAndPlayVideo()
    {
        StopPreviousPrepareAndPlayVideo();
        _prepareAndPlayRoutine = StartRoutine(PrepareAndPlayVideo());
    }

    protected virtual IEnumerator PrepareAndPlayVideo()
    {
        if (_videoPlayer != null)
        {
            _videoPlayer.Prepare();
            while (!_videoPlayer.IsPrepared)
                yield return null;
            SetVideoPlayerAudioEnabled(false);
            _videoPlayer.Play();
            // Frame stays negative until the first picture is there, so the image is not shown
            // while its texture is still empty or stale.
            while (_videoPlayer.Frame < 0)
                yield return null;
        }

        ShowFilm(true);
        _prepareAndPlayRoutine = null;
    }

    protected virtual void SetVideoPlayerAudioEnabled(bool audioEnabled) =>
        VideoUtils.SetVideoPlayerAudioEnabled(_videoPlayer!, audioEnabled);

    protected virtual void ReleaseRenderTexture()
    {
        if (_renderTexture == null)
            return;
        // The image and the player let go of the texture before it is destroyed, so that neither
        // keeps pointing at a dead one.
        _videoImage.Live()?.Texture = null;
        _videoPlayer.Live()?.Target = null;
        VantorRenderTextures.DestroyRenderTexture(_renderTexture);
        _renderTexture = null;
    }

    protected virtual void StartListeningForErrors()
    {
        // The flag keeps the handler from being added twice, which would run the fallback twice
        // for one error.
        if (_listeningForErrors || _videoPlayer == null)
            return;
        _videoPlayer.ErrorReceived += OnErrorReceived;
        _listeningForErrors = true;
    }

    protected virtual void StopListeningForErrors()
    {
        if (_listeningForErrors && _videoPlayer != null)
            _videoPlayer.ErrorReceived -= OnErrorReceived;
        _listeningForErrors = false;
    }

    protected virtual void OnErrorReceived(VideoPlayer source, string? message)
    {
        Log.Warning($"VantorVideo: {message}", this);
        // With a local copy and a different web address, the first error gets past this test and
        // switches to the web; a second finds _url equal to _webUrl and stops. Without a local
        // copy the first error already stops.
        if (_webUrl == null || _url == _webUrl)
        {
            StopPlaying();
            return;
        }

        // Anew, because the local copy may also fail in the middle of the film, when no routine waits any more.
        source.Url = _url = _webUrl;
        StartPrepareAndPlayVideo();
    }

    private void StopPlaying()
    {
        _videoPlayer.Live()?.Stop();
        StopPreviousPrepareAndPlayVideo();
        StopListeningForErrors();
    }

    private void ShowFilm(bool isThere)
    {
        _videoImage.Live()?.Object.Active = isThere;
        _spinner.Live()?.Active = !isThere;
    }
}
