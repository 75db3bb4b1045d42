/*
 * Fills both sides of a card and turns it over when asked. Configure sets the prize side and
 * starts loading its picture, while the ConfigureOwner methods fill the other side through
 * ShowOwner. ToggleView merely records the wanted side and a delay; OnStep counts the delay down
 * and fires the animator's trigger. Reset brings the card back to an unclaimed place, hides the
 * owner through ownerFader and asks for the owner's side.
 */
using FE;

namespace Heist;

/// <summary>A card for one of the first places among the elite: its prize on one side, whoever holds it on the other.</summary>
public sealed class RankSeasonRewardElite : Component
{
    private const string TO_REWARD = "flip to reward";
    private const string TO_OWNER = "flip to owner";

    public Animator flipAnimator = null!;
    public SceneObject rewardInfo = null!;
    public SceneObject myReward = null!;
    public SceneObject ownerInfo = null!;

    /// <summary>Clear until it is known whether anybody holds the place.</summary>
    public Group ownerFader = null!;
    public Image promo = null!;
    public Image ownerMask = null!;
    public Label info = null!;
    public Label ownerName = null!;
    public Label ownerScore = null!;
    public Label ownerScoreTitle = null!;
    public Label ownerLevel = null!;
    public SceneObject[] effortIcon = [];

    /// <summary>The side that is up, and the one that is wanted after <see cref="flipDelay"/>.</summary>
    private bool showingReward;
    /// <summary>
    /// Set apart from showingReward so that a request can be changed or withdrawn before the delay
    /// runs out.
    /// </summary>
    private bool showReward;
    private float flipDelay;

    public static string GetText(string key) => Texts.Get("rank_season_rewards_text", key);

    public static string GetGeneralText(string key) => TextHelper.GetGeneralText(key);

    public void Reset()
    {
        ownerName.Text = GetGeneralText("RANK_SEASON_UNCLAIMED_RANK");
        ownerScoreTitle.Text = GetGeneralText("RANK_SEASON_SCORE_HEADING");
        (ownerScore.Text, ownerLevel.Text) = ("????", "??");
        ownerMask.ShowSpriteIfAny(null);
        effortIcon.ShowOnly(-1);
        ownerFader.Alpha = 0;
        ConfigureIsMine(false);
        ToggleView(0, rewards: false);
    }

    public void Configure(string promo, bool mine)
    {
        LoadImageFromUrl($"seasons/{promo}");
        info.Text = GetText(promo);
        ConfigureIsMine(mine);
    }

    public void ConfigureIsMine(bool mine) => myReward.Active = mine;

    /// <summary>
    /// Writes the owner's customers as the score. For a table that counts something else,
    /// ConfigureOwnerScore has to come after this call, or its figure is overwritten.
    /// </summary>
    public void ConfigureOwner(PlayerPublicProfile owner, int effortIndex)
    {
        ShowOwner(owner.Nickname, owner.Level, Constants.FindMask(owner.MaskName), effortIndex);
        ConfigureOwnerCustomers(owner.Customers);
    }

    /// <summary>
    /// Level and mask come from the FakePlayer made for the name. The score is left as it was, so
    /// it has to be set by a separate call.
    /// </summary>
    public void ConfigureOwnerFake(string nickName, int effortIndex)
    {
        var fake = FakePlayer.Named(nickName);
        ShowOwner(nickName, fake.Level, fake.Mask, effortIndex);
    }

    public void ConfigureOwnerCustomers(int score) => ownerScore.Text = Texts.Number(Constants.TransformCustomersForDisplay(score));

    /// <summary>For a table that counts something else than customers.</summary>
    public void ConfigureOwnerScore(int score) => ownerScore.Text = Texts.Number(score);

    public void ToggleView(float delay, bool rewards) => (flipDelay, showReward) = (delay, rewards);

    public void LoadImageFromUrl(string url)
    {
        // The picture stays hidden until its download succeeds, so a card that is used again does
        // not show the previous one meanwhile.
        promo.Object.Active = false;
        Core.instance.DownloadTexture(url, OnTextureDownloaded);
    }

    public void OnTextureDownloaded(string url, Texture? texture)
    {
        // The download may end after the card has been destroyed, hence the test of this. On a
        // failed download the picture simply stays hidden.
        if (texture == null || this == null)
            return;
        promo.Sprite = new Sprite(texture);
        promo.Object.Active = true;
    }

    /// <summary>Its animator starts afresh, on the owner's side.</summary>
    protected override void OnEnable() => showingReward = false;

    protected override void OnStep()
    {
        // The delay runs down only while the wanted side differs from the one that is up. After
        // ToggleView(2, true) the card turns in the first step that brings the two seconds to zero
        // or below; asking for the owner's side again before then cancels the turn.
        if (showingReward == showReward || (flipDelay -= Clock.Delta) > 0)
            return;
        // A trigger for the other direction that the animator has not yet used would turn the card
        // straight back.
        flipAnimator.ResetTrigger(showReward ? TO_OWNER : TO_REWARD);
        flipAnimator.SetTrigger(showReward ? TO_REWARD : TO_OWNER);
        showingReward = showReward;
    }

    /// <summary>
    /// effortIndex picks both the heading and the icon: the customers' table has a heading of its
    /// own, and the others share the general one.
    /// </summary>
    private void ShowOwner(string name, int level, Constants.ThiefMask? mask, int effortIndex)
    {
        bool countsCustomers = effortIndex == (int)LeaderboardScreen.EffortIndex.Customers;
        (ownerName.Text, ownerLevel.Text) = (name, $"{level}");
        ownerScoreTitle.Text = GetGeneralText(countsCustomers ? "RANK_SEASON_TOTAL_CUSTOMERS" : "RANK_SEASON_SCORE_HEADING");
        effortIcon.ShowOnly(effortIndex);
        ownerMask.ShowSpriteIfAny(mask?.icon);
    }
}
