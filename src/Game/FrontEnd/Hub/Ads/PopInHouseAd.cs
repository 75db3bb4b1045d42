/*
 * Chooses the house adverts for one role and rotates them through the banner. LoadAds gathers,
 * checks and sorts them; LoadHouseAd gets a picture from the cache or by download, and Present
 * fills the banner and shows it. OnStep switches adverts when their time is up, and once a second
 * refreshes the remaining time and looks for changes. Changes of the profile and the end of a
 * bundle promotion lead to the same check, CheckForAdUpdate, which reloads only if the set of
 * active ids differs.
 */
using FE;

namespace Heist;

/// <summary>The hub's banner for the game's own offers. The active adverts of its role take turns, and a click opens the one on show.</summary>
public sealed class PopInHouseAd : Component
{
    private const string PICTURE_FOLDER = "houseads/";
    /// <summary>
    /// Must be above 0, because OnStep ignores a switchTimer of 0 or less.
    /// </summary>
    private const float NEXT_FRAME = 0.000001f;

    public Label adText = null!;
    public Image adImage = null!;
    public Button adButton = null!;

    /// <summary>Seconds on show, for an advert that does not say.</summary>
    public float displayTime;
    public HouseAdDefinition.Role role;
    public Label valueMultiplierAmount = null!;
    public Label timeRemainingAmount = null!;
    public Label? percentBonusAmount;
    public SceneObject? timeRemaining;
    public SceneObject? percentBonusBadge;
    public SceneObject? valueBonus;
    public HouseAdDisplay adDisplayController = null!;

    private readonly List<HouseAdDefinition> houseAds = [];

    /// <summary>Those that were active at the last loading, the invalid ones too: they are not loaded and logged again.</summary>
    private readonly HashSet<int> _currentIDs = [];
    /// <summary>
    /// Keyed by imageUrl and kept when LoadAds empties the list, so a later turn needs no new
    /// download.
    /// </summary>
    private readonly Dictionary<string, Sprite> cachedSprites = [];
    private int houseAdIndex;
    /// <summary>
    /// Seconds until the next advert; at 0 or less it stands still until Show sets it again.
    /// </summary>
    private float switchTimer;
    private float displayTimeTick;
    /// <summary>
    /// True from LoadHouseAd until Present; clicks are ignored meanwhile.
    /// </summary>
    private bool loadingAds = true;
    private bool _suspended;

    private HouseAdDefinition? Current => houseAdIndex < houseAds.Count ? houseAds[houseAdIndex] : null;

    /// <summary>The picture's path comes from the server, and must stay inside the adverts' folder.</summary>
    public static bool Validate(HouseAdDefinition ad) =>
        ad.Bundle != null
        && ad.imageUrl is [not '/', ..] url
        && !url.Contains("..", StringComparison.Ordinal)
        && url.IndexOfAny([':', '\\', '%']) < 0;

    /// <summary>
    /// A slash marks a key for localisation. Text without one is logged in LoadAds and replaced by
    /// a red notice in UpdateAdText.
    /// </summary>
    public static bool CanLocalise(HouseAdDefinition ad) => ad.text.Contains('/', StringComparison.Ordinal);

    /// <summary>
    /// Takes the last part of the path up to its first dot: "sale/gold.v2.png" gives "gold".
    /// HouseAdDisplay.Configure compares the result with the id of its premium advert.
    /// </summary>
    public static string GetAdImageID(HouseAdDefinition ad) => ad.imageUrl.Split('/')[^1].Split('.')[0];

    public void LoadAds()
    {
        adDisplayController.Hide();
        adButton.Interactable = false;
        houseAds.Clear();
        houseAdIndex = 0;
        _currentIDs.Clear();
        foreach (HouseAdDefinition ad in ActiveAmong(PlayerProfile.instance.HouseAds))
        {
            _currentIDs.Add(ad.id);
            if (!CanLocalise(ad))
                Debug.LogErrorf("House ad {0} invalid localized string: '{1}'", ad.id, ad.text);
            if (Validate(ad))
                houseAds.Add(ad);
            else
                Debug.LogError($"Invalid house ad defintion: id {ad.id}");
        }
        // The ids are already recorded at this point, so the next check doesn't report the same
        // set as changed.
        if (houseAds.Count == 0 || EnterVault.InTutorialOrSoloProgress())
            return;

        // Must precede the loading, which takes the first entry. The sort isn't stable, so adverts
        // of equal order may come in either sequence.
        houseAds.Sort((a, b) => a.order.CompareTo(b.order));
        MetaAnalytics.OnSetPopInAds(houseAds);
        LoadHouseAd(houseAds[houseAdIndex]);
    }

    /// <summary>
    /// Compares ids alone, without regard to their order; a new text or picture under the same id
    /// is no change.
    /// </summary>
    public bool AdsChanged(Dictionary<int, HouseAdDefinition> ads) => !_currentIDs.SetEquals(ActiveAmong(ads).Select(ad => ad.id));

    public void CheckForAdUpdate(Dictionary<int, HouseAdDefinition> ads)
    {
        // Also keeps the request below from going out every second: once an empty set is recorded,
        // it no longer counts as a change.
        if (!AdsChanged(ads))
            return;
        LoadAds();
        if (houseAds.Count > 0)
            return;
        Hide();
        // The server has new ones for him who asks.
        PlayerProfile.instance.RefreshTransactionQueue(null);
    }

    public void LoadHouseAd(HouseAdDefinition ad)
    {
        loadingAds = true;
        if (cachedSprites.TryGetValue(ad.imageUrl, out Sprite? cached))
            Present(ad, cached, show: !ad.IsTimerExpired());
        else
            Core.instance.DownloadTexture(PICTURE_FOLDER + ad.imageUrl, (path, texture) => OnPictureLoaded(ad, path, texture));
    }

    public void Show(bool includeBanner)
    {
        if (!IsRunning)
            return;
        if (includeBanner)
            adDisplayController.Show();
        // The time starts with the showing, so a slow download doesn't shorten it. An advert's own
        // time counts only if above 0.
        switchTimer = Current?.displayTime is > 0 and float own ? own : displayTime;
        adButton.Interactable = true;
    }

    public void Hide()
    {
        if (adDisplayController.isHidden())
            return;
        adButton.Interactable = false;
        adDisplayController.Hide();
    }

    public void SwitchAds()
    {
        // Wraps round: with three adverts, index 2 is followed by 0. A single advert stays until
        // its timer expires.
        if (houseAds.Count > 1)
            LoadHouseAd(houseAds[houseAdIndex = (houseAdIndex + 1) % houseAds.Count]);
        else if (Current?.IsTimerExpired() == true)
            Hide();
    }

    public void OnClicked()
    {
        // While a picture loads, Current is already the new advert though the old one may still be
        // visible, so a click then would open the wrong offer.
        if (!loadingAds && Current is { } ad && ad.conversions < ad.maxConversions && !ad.IsTimerExpired())
            Director.instance.Live()?.ReactToHouseAd(ad);
    }

    public void DevNextAd() => switchTimer = NEXT_FRAME;

    protected override void OnCreate() => PlayerProfile.profileChangeCallback += OnProfileChanged;

    protected override void OnEnable()
    {
        Core.instance.Live()?.OnShowHideBundlePromo -= OnShowHideBundlePromo;
        // Removed just before, so repeated enabling leaves one subscription.
        Core.instance.Live()?.OnShowHideBundlePromo += OnShowHideBundlePromo;
        _suspended = false;
        LoadAds();
    }

    protected override void OnStep()
    {
        if (_suspended || Current is not { } ad || EnterVault.InTutorialOrSoloProgress())
            return;
        bool isTimeUp = switchTimer > 0 && (switchTimer -= Clock.Delta) <= 0;
        // Both countdowns are stepped before the conditions are joined, or a short-circuit could
        // skip one of them.
        bool isTick = (displayTimeTick -= Clock.Delta) <= 0;

        // Adverts that have all run out would otherwise chase each other in every frame.
        if (isTimeUp || (isTick && ad.IsTimerExpired()))
            SwitchAds();
        if (!isTick)
            return;
        displayTimeTick += 1;
        // Read again, since SwitchAds may have moved to another advert.
        UpdateDisplayedTime(Current!.TimerRemaining());
        // Comes last, because a reload may empty the list and leave Current null.
        CheckForAdUpdate(PlayerProfile.instance.HouseAds);
    }

    protected override void OnDestroy()
    {
        // The event is static and would otherwise keep the destroyed banner referenced.
        PlayerProfile.profileChangeCallback -= OnProfileChanged;
        Core.instance.Live()?.OnShowHideBundlePromo -= OnShowHideBundlePromo;
    }

    private IEnumerable<HouseAdDefinition> ActiveAmong(Dictionary<int, HouseAdDefinition> ads) =>
        ads.Values.Where(ad => ad.active && ad.role == role);

    /// <summary>While it is away there is nothing to keep current: it loads afresh when it comes back.</summary>
    private void OnProfileChanged(PlayerProfile profile)
    {
        if (IsRunning)
            CheckForAdUpdate(profile.HouseAds);
    }

    private void OnShowHideBundlePromo(bool showing)
    {
        _suspended = showing;
        // OnStep made no checks during the promotion, so they are caught up at once.
        if (!showing)
            OnProfileChanged(PlayerProfile.instance);
    }

    private void OnPictureLoaded(HouseAdDefinition ad, string path, Texture? texture)
    {
        if (texture == null)
        {
            Debug.LogErrorf("House ad download failed: {0}", path);
            return;
        }
        // The rotation or a reload may have moved on during the download; a late picture must not
        // cover the current advert.
        if (this == null || !IsRunning || ad != Current)
            return;
        // Another download of the same address may have finished first; its sprite is kept.
        if (!cachedSprites.TryGetValue(ad.imageUrl, out Sprite? sprite))
            cachedSprites[ad.imageUrl] = sprite = new Sprite(texture);
        Present(ad, sprite, show: true);
    }

    private void Present(HouseAdDefinition ad, Sprite sprite, bool show)
    {
        // Must precede Show, because Configure, reached from here, hides the banner and sets up
        // what Show plays.
        UpdateAdDisplay(ad, sprite);
        loadingAds = false;
        if (show)
            Show(includeBanner: true);
    }

    private void UpdateAdDisplay(HouseAdDefinition ad, Sprite sprite)
    {
        (adImage.Sprite, adImage.PreserveAspect) = (sprite, true);
        if (ad.Bundle is { } bundle)
            UpdateAdOverlay(ad, bundle);
        UpdateAdText(ad);
        if (IsRunning)
            ad.UpdateFirstShown();
    }

    private void UpdateAdOverlay(HouseAdDefinition ad, Constants.ProductBundle bundle)
    {
        TimeSpan remaining = ad.TimerRemaining();
        UpdateDisplayedTime(remaining);
        valueMultiplierAmount.Text = bundle.valueMultiplier ?? "";
        percentBonusBadge.Live()?.Active = false;
        // In order: the timer shows while time is left, the multiplier unless its text is empty or
        // "1", and the promotion until the advert has been opened once. A multiplier of "3" shows,
        // and a missing one became "" above.
        adDisplayController.Configure(
            remaining > TimeSpan.Zero,
            valueMultiplierAmount.Text is not ("" or "1"),
            ad.timesOpened < 1,
            GetAdImageID(ad)
        );
    }

    private void UpdateAdText(HouseAdDefinition ad)
    {
        adText.Text = CanLocalise(ad) ? ad.localisedText : $"<color=red> AD{ad.id}: INVALID TEXT</color>";
        if (Constants.FindAdConfig(ad) is { } config)
            adText.Colour = config.TextColour;
    }

    private void UpdateDisplayedTime(TimeSpan span) => timeRemainingAmount.Text = span > TimeSpan.Zero ? TextHelper.FormatTimer(span) : "";
}
