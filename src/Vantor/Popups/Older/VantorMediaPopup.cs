/*
 * Shows a record's media in the view for the current orientation, with a turning spinner until it
 * has loaded. Show opens the popup and then ConfigureMediaContent stores the record's id and the
 * view, stops any earlier video and starts either the video routine or a texture request. Both
 * kinds of answer must pass IsOnShow, which compares the cookie with that id. OnHidden clears the
 * active view, so answers that come after closing fail the same test.
 */
namespace CorvaneVantorSDK;

/// <summary>An older popup that shows a record's picture or video. Answers for a record that is no longer on show are dropped.</summary>
public partial class VantorMediaPopup : VantorPopup
{
    public VantorMediaPopupView landscapeMedia = null!;
    public VantorMediaPopupView portraitMedia = null!;
    public Gradient spinnerGradient = new();

    /// <summary>Degrees a second.</summary>
    public float spinRate;

    /// <summary>Lengths of the gradient a second.</summary>
    public float colourChangeRate;

    private VantorMediaPopupView? _activeMediaView;
    /// <summary>
    /// A mutable struct that keeps the angle and colour position between frames; readonly would
    /// make Advance work on a copy.
    /// </summary>
    private SpinnerMotion _spinnerMotion;
    private string? _mediaID;
    /// <summary>
    /// Created here and so destroyed here: when the next picture arrives or with the popup, not on
    /// closing.
    /// </summary>
    private Sprite? _activeMediaViewSprite;

    public virtual void Show(VantorMediaContainer mediaContainer, OnPopupClosed? onClosed)
    {
        Show(onClosed);
        ConfigureMediaContent(mediaContainer);
    }

    public override void Hide()
    {
        // Stopped as closing begins, so that the film does not run on while the view animates out.
        StopVideo();
        base.Hide();
    }

    public override void OnHidden()
    {
        base.OnHidden();
        // Frees the memory of the player's render target while the view is still known; the next
        // line forgets it.
        _activeMediaView.Live()?.videoPlayer.Target.Live()?.Release();
        _activeMediaView = null;
    }

    protected override void OnStep()
    {
        base.OnStep();
        // Checked after the base step, which may start to close the popup; there is also no view
        // before the first record is shown.
        if (_activeMediaView != null)
            _spinnerMotion.Advance(_activeMediaView.spinner, spinRate, colourChangeRate, spinnerGradient);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        DestroyActiveMediaViewSpriteIfExists();
    }

    protected virtual void ConfigureMediaContent(VantorMediaContainer mediaContainer)
    {
        // Id and view are set before anything is requested, because IsOnShow needs both, even for
        // an answer that comes at once.
        _mediaID = mediaContainer.id;
        _activeMediaView = IsPortrait ? portraitMedia : landscapeMedia;
        // Needs the active view, whose player it stops, and must precede the new routine, which it
        // would otherwise end.
        StopVideo();
        if (mediaContainer.hasVideoMedia)
            _videoRoutine = StartRoutine(ShowVideo(mediaContainer));
        else
            ShowImage(mediaContainer);
    }

    protected virtual void ShowImage(VantorMediaContainer mediaContainer)
    {
        VantorMediaPopupView view = _activeMediaView!;
        view.imageRoot.Active = true;
        view.videoRoot.Active = false;
        view.spinner.Enabled = true;
        // Keeps the previous record's picture hidden until the new texture arrives.
        view.image.Enabled = false;
        mediaContainer.GetTexture(mediaContainer.id, OnTextureReceived);
    }

    protected virtual void OnShowTerms(string? terms, OnPopupClosed? onClosed) => VantorTermsPopup.ShowInScene(terms, onClosed);

    protected virtual void InitActiveMediaViewSprite(Texture texture) =>
        _activeMediaView!.image.Sprite = _activeMediaViewSprite = TextureUtils.CreateSprite(texture);

    protected virtual void DestroyActiveMediaViewSpriteIfExists() => CachedPictures.Destroy(ref _activeMediaViewSprite);

    /// <summary>
    /// True only while the popup exists, is not yet closed and still shows the record the answer
    /// was requested for.
    /// </summary>
    private bool IsOnShow(string? cookie) => IsAlive && cookie == _mediaID && _activeMediaView != null;

    private void OnTextureReceived(string? cookie, Texture? texture)
    {
        // A texture that will not be shown is handed back instead of being kept.
        if (texture == null || !IsOnShow(cookie))
        {
            CachedPictures.GiveBack(texture);
            return;
        }
        // Before the new sprite is made, because that overwrites the only reference to the old
        // one.
        DestroyActiveMediaViewSpriteIfExists();
        InitActiveMediaViewSprite(texture);
        _activeMediaView!.image.Enabled = true;
        _activeMediaView.spinner.Enabled = false;
    }
}
