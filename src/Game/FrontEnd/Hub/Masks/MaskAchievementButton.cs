/*
 * Shows how the reward for a mask collection stands and passes on the click that claims it.
 * Configure binds the collection and the handler, then UpdateAchievementStatus works out the state
 * from the profile's messages and completed achievements. RewardDescription turns the reward table
 * into labels and a picture. The handler is given the button itself, and can read Collection and
 * RewardMessage from it.
 */
using static Heist.Constants;

namespace FE;

/// <summary>What a full page of masks brings: promised, waiting to be claimed, or had.</summary>
public sealed class MaskAchievementButton : Component
{
    public Button _button = null!;
    public SceneObject _pendingBackground = null!;
    public SceneObject _availableBackground = null!;
    public SceneObject _collectedBackground = null!;
    public SceneObject _undefinedBackground = null!;
    public RewardDescription _availableRewards = null!;
    public RewardDescription _pendingRewards = null!;

    private Action<MaskAchievementButton>? _onClick;

    public MaskCollection? Collection { get; private set; }

    public AchievementMessage? RewardMessage { get; private set; }

    public void Configure(MaskCollection collection, Action<MaskAchievementButton> onClick)
    {
        (Collection, _onClick) = (collection, onClick);
        UpdateAchievementStatus();
    }

    public void OnClick()
    {
        // Off at once, so a second click does not reach the handler. UpdateAchievementStatus turns
        // it on again if a message is still waiting.
        _button.Interactable = false;
        _onClick?.Invoke(this);
    }

    public void UpdateAchievementStatus()
    {
        PlayerProfile profile = PlayerProfile.instance;
        Achievement? achievement = Collection?.achievement;
        // A message belongs to the achievement whose id stands in its Text. Finding one is what
        // makes the reward claimable, even if the achievement is already listed as completed.
        RewardMessage =
            achievement == null ? null : profile.AchievementMessages.Values.FirstOrDefault(message => message.Text == achievement.id);
        // Exactly one of the four backgrounds ends up on. Without an achievement it is this one;
        // with one, a waiting message wins over completed, and completed over pending. Pending is
        // set last because it reads the collected state.
        _undefinedBackground.Active = achievement == null;
        _availableBackground.Active = _button.Interactable = RewardMessage != null;
        _collectedBackground.Active =
            achievement != null && RewardMessage == null && profile.CompletedAchievements.ContainsKey(achievement.id);
        _pendingBackground.Active = achievement != null && RewardMessage == null && !_collectedBackground.Active;

        // A collected reward is passed as null, which blanks both descriptions.
        Dictionary<string, int>? rewards = _collectedBackground.Active ? null : achievement?.rewards;
        _availableRewards.Show(rewards);
        _pendingRewards.Show(rewards);
    }

    [Copied]
    public sealed class RewardDescription
    {
        public Label _goldRewardText = null!;
        public Label _cashRewardText = null!;
        public Label _gadgetRewardText = null!;
        public Image _gadgetRewardIcon = null!;

        /// <summary>For a reward without a picture, such as a title.</summary>
        public string _plainIcon = "";

        public void Show(Dictionary<string, int>? rewards)
        {
            // Each reward switches on only its own parts, so what an earlier call left showing
            // must go first.
            _goldRewardText.Object.Active =
                _cashRewardText.Object.Active =
                _gadgetRewardText.Object.Active =
                _gadgetRewardIcon.Object.Active =
                    false;
            foreach ((string key, int quantity) in rewards ?? [])
                Show(key, quantity);
        }

        /// <summary>
        /// A key that is neither cash nor gold is looked up as a commodity, then as a bundle; one
        /// without an icon in either is passed over. An empty icon name takes _plainIcon. The
        /// number appears from two upwards: 1 shows the picture alone, 3 adds "3".
        /// </summary>
        private void Show(string key, int quantity)
        {
            if (key == "cash")
            {
                (_cashRewardText.Object.Active, _cashRewardText.Text) = (true, PriceTags.Cash(quantity));
            }
            else if (key == "gold")
            {
                (_goldRewardText.Object.Active, _goldRewardText.Text) = (true, PriceTags.Gold(quantity));
            }
            else if ((FetchCommodity(key)?.icon ?? FetchBundle(key)?.icon) is { } icon)
            {
                _gadgetRewardIcon.Object.Active = true;
                _gadgetRewardIcon.ShowSprite(icon != "" ? icon : _plainIcon);
                (_gadgetRewardText.Object.Active, _gadgetRewardText.Text) = (quantity >= 2, $"{quantity}");
            }
        }
    }
}
