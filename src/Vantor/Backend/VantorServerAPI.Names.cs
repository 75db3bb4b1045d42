/*
 * Holds the strings agreed with the backend: the paths of its operations and the names of the
 * members in a request's body. A path is joined to the base address by GetURL, or by GetGameURL
 * where the game's name has to be filled in. The values are the protocol and must match what the
 * backend expects, while the C# names can change freely within the code. As they are public
 * constants, an assembly that uses them keeps the old value until it is compiled again.
 */
namespace CorvaneVantorSDK;

public sealed partial class VantorServerAPI
{
    /// <summary>{0} is the game's name.</summary>
    public static class Paths
    {
        public const string PrizeDistribution = "/prize_distribution";
        /// <summary>
        /// Paths built on this one must go through GetGameURL, since GetURL would leave {0} in the
        /// address. For a game named demo, RequestCampaigns becomes
        /// /prize_distribution/demo/campaigns.
        /// </summary>
        public const string GamePrizeDistribution = PrizeDistribution + "/{0}";
        public const string RequestCampaignShowcase = GamePrizeDistribution + "/campaign_showcase";
        public const string RequestCampaigns = GamePrizeDistribution + "/campaigns";
        public const string RequestCampaign = GamePrizeDistribution + "/prize_campaign";
        public const string ClaimCampaignPrize = GamePrizeDistribution + "/prize";
        public const string RequestCampaignHistory = GamePrizeDistribution + "/prize_history";
        public const string ClaimInGameRewards = GamePrizeDistribution + "/in_game_rewards";
        /// <summary>
        /// ClearRewards posts here, with user_reset in the body.
        /// </summary>
        public const string UserCredentials = GamePrizeDistribution + "/user_credentials";

        public const string PrizeRedemption = "/prize_redemption";
        public const string RequestRedemptionEmail = PrizeRedemption + "/redemption_email";
        public const string RequestQRCode = PrizeRedemption + "/redemption_qr_code";

        public const string Notifications = "/notifications";
        public const string RequestNotifications = Notifications + "/game_api";
        /// <summary>
        /// Lies under the notifications although it deals with redemptions, and does not contain
        /// the game's name.
        /// </summary>
        public const string RefreshRedemptions = Notifications + "/redemption";
        public const string SendInGameAdImpressionEvents = Notifications + "/analytics/in_game_ads_impressions";

        public const string AdDistribution = "/ad_distribution";
        public const string RequestInGameAds = AdDistribution + "/in_game_ads";
    }

    /// <summary>The members of a request's body.</summary>
    public static class ParameterKeys
    {
        public const string Language = "language";
        /// <summary>
        /// Sent just when the configuration has a country override that is not blank.
        /// </summary>
        public const string Country = "country";
        public const string Model = "model";
        public const string Platform = "platform";
        public const string SdkVersion = "sdk_version";
        public const string GameEngine = "game_engine";
        public const string RenderPipeline = "render_pipeline";
        public const string AdvertisingId = "advertising_id";
        /// <summary>
        /// Carries the API key, or an empty text when KeyToSend withholds it.
        /// </summary>
        public const string Key = "key";
        public const string UserId = "user_id";
        /// <summary>
        /// RequestQRCode puts the ID of a reward here, not that of a campaign object.
        /// </summary>
        public const string CampaignId = "campaign_id";
        public const string CampaignIds = "campaign_ids";
        public const string Email = "email";
        public const string GenerateCode = "generate_code";
        public const string UserReset = "user_reset";
        /// <summary>
        /// An array of enum member names, so renaming a VantorNotificationType member changes what
        /// is sent.
        /// </summary>
        public const string NotificationTypes = "notification_types";
        public const string Events = "events";
        public const string EventId = "event_id";
        public const string TextureId = "texture_id";
        public const string SurfaceId = "surface_id";
        public const string GameObjectName = "game_object_name";
        public const string AssetImage = "asset_image";
        public const string LoadCount = "load_count";
        public const string ScreenTimes = "screen_times";
        public const string StartTimestamp = "start_timestamp";
        public const string EndTimestamp = "end_timestamp";
        public const string TextureIds = "texture_ids";
        public const string SessionId = "session_id";
    }
}
