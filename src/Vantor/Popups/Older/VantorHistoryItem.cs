/*
 * Shows one past prize as a row, with its logo and with texts laid out for the current
 * orientation. Configure stores the record, requests the logo and writes the texts; the button
 * handlers later work from the stored values. Rows are configured again for other records, so a
 * logo that arrives late is checked against the record now held. The row owns the sprite it makes
 * from the logo and destroys it when a new one comes or the row itself is destroyed.
 */
namespace CorvaneVantorSDK;

/// <summary>A row of the older history. An upright one has only a title and a description, which says everything.</summary>
public class VantorHistoryItem : Component
{
    public const string ExpirationTimeFormat = DateTimeUtils.DisplayFormat;
    public const string PortraitCodeFormatLogoKey = VantorCampaignHistoryItemPortrait.CodeFormatLogoKey;
    public const string PortraitCodeFormatNoLogoKey = VantorCampaignHistoryItemPortrait.CodeFormatNoLogoKey;
    public const string PortraitUrlFormatKey = VantorCampaignHistoryItemPortrait.FormatKey;

    public SceneObject logoRoot = null!;
    public Image smallLogo = null!;
    public Label title = null!;
    public Label description = null!;
    public Label? expiration;
    public SceneObject? yourCodeLabel;
    public Label? yourCode;

    private string? _userID;
    private VantorCampaignHistory? _historicalReward;
    private OnRedeemAction? _onRedeem;
    /// <summary>
    /// The only reference to the sprite this row has created, so it must be destroyed before it is
    /// overwritten.
    /// </summary>
    private Sprite? _smallLogoSprite;

    public delegate void OnRedeemAction(string? userID, IVantorReward reward);

    public virtual void Configure(string? userID, VantorCampaignHistory historicalReward, OnRedeemAction? onRedeem)
    {
        _userID = userID;
        // Has to be set before InitLogo, because OnLogoReceived compares the cookie with this
        // record's id, possibly at once.
        _historicalReward = historicalReward;
        _onRedeem = onRedeem;
        InitLogo(historicalReward);
        InitTexts(historicalReward);
    }

    /// <summary>
    /// Until Configure has run the callback is null as well, so the missing record is never passed
    /// on.
    /// </summary>
    public virtual void OnRedeem() => _onRedeem?.Invoke(_userID, _historicalReward!);

    public virtual void OnShowTerms() => VantorTermsPopup.ShowInScene(_historicalReward?.termsAndConditions, onClosed: null);

    protected override void OnDestroy() => DestroySmallLogoSpriteIfExists();

    protected virtual void InitLogo(VantorCampaignHistory historicalReward)
    {
        logoRoot.Active = historicalReward.hasLogo;
        if (!historicalReward.hasLogo)
            return;
        // Hidden until the texture comes, so that a reused row does not show the previous record's
        // logo meanwhile.
        smallLogo.Enabled = false;
        historicalReward.GetLogoTexture(historicalReward.id, OnLogoReceived);
    }

    protected virtual void InitTexts(VantorCampaignHistory historicalReward)
    {
        string expiry = PopupTexts.Moment(historicalReward.end, ExpirationTimeFormat);
        // The orientation is read only here, so a row keeps its kind of text until it is
        // configured again.
        if (VantorPopup.IsPortrait)
            InitPortraitTexts(historicalReward, expiry);
        else
            InitLandscapeTexts(historicalReward, expiry);
    }

    protected virtual void InitLandscapeTexts(VantorCampaignHistory historicalReward, string expiry)
    {
        bool isCode = RedemptionUtils.IsCodeRedemptionMethod(historicalReward.redemptionMethod);
        title.Text = historicalReward.campaignName ?? "";
        description.Text = historicalReward.prizeName ?? "";
        // The expiry and code elements are optional, since an upright row has none; the missing
        // ones are skipped.
        expiration.Live()?.Text = expiry;
        yourCodeLabel.Live()?.Active = isCode;
        yourCode.Live()?.Text = isCode ? historicalReward.redemptionCode ?? "" : "";
    }

    protected virtual void InitPortraitTexts(VantorCampaignHistory historicalReward, string expiry)
    {
        // A link prize takes the URL text whether or not it has a logo. A code prize takes the
        // logo text if it has one and the no-logo text otherwise.
        string formatKey =
            !RedemptionUtils.IsCodeRedemptionMethod(historicalReward.redemptionMethod) ? PortraitUrlFormatKey
            : historicalReward.hasLogo ? PortraitCodeFormatLogoKey
            : PortraitCodeFormatNoLogoKey;
        title.Text = historicalReward.campaignName ?? "";
        // The arguments are the same for all three texts, in the order prize name, expiry, code,
        // so a translated text has to number its placeholders to match.
        description.Text = PopupTexts.Format(formatKey, historicalReward.prizeName, expiry, historicalReward.redemptionCode);
    }

    protected virtual void InitSmallLogoSprite(Texture texture) => smallLogo.Sprite = _smallLogoSprite = TextureUtils.CreateSprite(texture);

    protected virtual void DestroySmallLogoSpriteIfExists() => CachedPictures.Destroy(ref _smallLogoSprite);

    private void OnLogoReceived(string? cookie, Texture? texture)
    {
        // Reached also when the request brought nothing, the row is gone or it now shows another
        // record. The texture is then handed back instead of being made into a sprite.
        if (texture == null || !IsAlive || cookie != _historicalReward?.id)
        {
            CachedPictures.GiveBack(texture);
            return;
        }
        smallLogo.Enabled = true;
        // The old sprite goes first, because InitSmallLogoSprite overwrites the field that refers
        // to it.
        DestroySmallLogoSpriteIfExists();
        InitSmallLogoSprite(texture);
    }
}
