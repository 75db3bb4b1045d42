/*
 * Dresses the button for one of two modes, the offer wall or the reward for a video.
 * ConfigureUpsellMode is the way in, called once the pop-in delay is over: it chooses the mode,
 * starts the visibility timer and raises the animator's flag. In video mode UpdateOffer reads
 * type, product and quantity from the profile and fills in the matching reward. An item's reward
 * appears later than gold or cash, since it waits for its picture.
 */
using FE;
using static Heist.Constants;

namespace Heist;

// What the button shows.
public sealed partial class MainVideoAd
{
    public Animator mainAnimator = null!;
    public SceneObject animRoot = null!;
    public SceneObject standardBackground = null!;
    public SceneObject offerWallBackground = null!;
    public SceneObject upsellMode = null!;
    public SceneObject offerWallMode = null!;
    public SceneObject? bonusMode;
    public SceneObject? offerWallRewardRoot;
    public Label? bonusText;
    public Label? timer;
    public Label upsellText = null!;

    public Image tvIcon = null!;
    public Sprite adsIcon = null!;
    public Sprite noAdsIcon = null!;

    public SceneObject cashRewardRoot = null!;
    public SceneObject goldRewardRoot = null!;
    public SceneObject itemRewardRoot = null!;
    public Label cashRewardAmount = null!;
    public Label goldRewardAmount = null!;
    public Image itemBackground = null!;
    public Image itemRewardIcon = null!;
    public Image? itemBackgroundBase;
    public Sprite commonItem = null!;
    public Sprite rareItem = null!;
    public Sprite epicItem = null!;

    /// <summary>
    /// Only sets the animator's flag; the mode and reward objects keep their state.
    /// </summary>
    public void ShowContent(bool show) => mainAnimator.Live()?.SetBool(UiScreen.ShowParam, show);

    public void ConfigureUpsellMode()
    {
        bonusMode.Live()?.Active = false;
        offerWallRewardRoot.Live()?.Active = false;
        // OnStep counts this down and then hides the button. It counts only above 0, so a setting
        // of 0 leaves the button up.
        _visibilityTimer = GameGlobals.mainVideoAdTimeVisible;
        // Agrees with Watch, which gives a player without adverts the bonus without a film.
        tvIcon.Sprite = Profile.NoMoreAds() ? noAdsIcon : adsIcon;
        bool isOfferWall = OfferWallAvailable();
        offerWallBackground.Active = offerWallMode.Active = isOfferWall;
        standardBackground.Active = upsellMode.Active = !isOfferWall;
        // A reward left from an earlier video offer must not stay over the offer wall.
        if (isOfferWall)
            ShowReward(null);
        else
            UpdateOffer();
        ShowContent(true);
    }

    public void UpdateOffer()
    {
        switch (Profile.mainVideoAdType)
        {
            // The condition covers both gadget types. A gadget whose product can't be found
            // therefore falls to the default branch and is logged there, although its type is
            // known.
            case ProductType.SniperGadget or ProductType.ThiefGadget when FetchCommodity(Profile.mainVideoPID) is { } item:
                // Keeps all rewards off until OnItemSpriteLoaded has the picture, so the item
                // isn't seen with the icon of the previous one.
                ShowReward(null);
                SetItemBackground(item);
                SetItemUpsellMessage(item);
                Core.instance.LoadSprite(item.icon, OnItemSpriteLoaded);
                break;
            case ProductType.Gold:
                ShowReward(goldRewardRoot);
                (goldRewardAmount.Text, upsellText.Text) = (
                    FormatCurrency(Profile.mainVideoAdQuantity),
                    TextHelper.GetStoreText("VIDEO_AD_MAIN_GOLD")
                );
                break;
            case ProductType.Cash:
                ShowReward(cashRewardRoot);
                (cashRewardAmount.Text, upsellText.Text) = (
                    FormatCurrency(Profile.mainVideoAdQuantity),
                    TextHelper.GetStoreText("VIDEO_AD_MAIN_CASH")
                );
                break;
            // Leaves the reward and the text as they were.
            default:
                Debug.LogError($"Unexpected product type: {Profile.mainVideoAdType}");
                break;
        }
    }

    /// <summary>
    /// Turns on the given root and the other two off; null matches none of them and clears all
    /// three.
    /// </summary>
    private void ShowReward(SceneObject? root)
    {
        cashRewardRoot.Active = root == cashRewardRoot;
        goldRewardRoot.Active = root == goldRewardRoot;
        itemRewardRoot.Active = root == itemRewardRoot;
    }

    private void SetItemUpsellMessage(Commodity item) =>
        upsellText.Text = item.rarity switch
        {
            Rarity.Common => TextHelper.GetStoreText("VIDEO_AD_MAIN_GADGET_COMMON"),
            Rarity.Rare => TextHelper.GetStoreText("VIDEO_AD_MAIN_GADGET_RARE"),
            _ => TextHelper.GetStoreText("VIDEO_AD_MAIN_GADGET_EPIC"),
        };

    /// <summary>
    /// Any rarity other than common or rare gets the epic look, as it gets the epic text in
    /// SetItemUpsellMessage.
    /// </summary>
    private void SetItemBackground(Commodity item)
    {
        itemBackground.Sprite = item.rarity switch
        {
            Rarity.Common => commonItem,
            Rarity.Rare => rareItem,
            _ => epicItem,
        };
        itemBackgroundBase.Live()?.Sprite = itemBackground.Sprite;
    }

    private void OnItemSpriteLoaded(string name, Sprite? sprite)
    {
        // The load may end after this component has been destroyed.
        if (this == null)
            return;
        itemRewardIcon.Sprite = sprite;
        ShowReward(itemRewardRoot);
    }
}
