/*
 * Fixes the words shared with the backend: ReturnValueKeys names the members of its replies, and
 * ReturnValues spells flags, absence and success and converts between those words and C# values.
 * The strings are the contract and the C# names are free, so a constant can be renamed here, but
 * its text can change only together with the backend. Being constants, they are compiled into the
 * assemblies that use them, which must be rebuilt after a change.
 */
namespace CorvaneVantorSDK;

public partial class VantorConnectInternal
{
    /// <summary>The members of the backend's replies.</summary>
    public static class ReturnValueKeys
    {
        public const string Message = "message";
        public const string Status = "status";
        public const string ResponseCode = "response_code";
        public const string Data = "data";
        public const string UserId = "user_id";
        public const string SessionId = "session_id";
        /// <summary>
        /// The text does not follow the C# name here, so search for "png_code" when reading a raw
        /// reply.
        /// </summary>
        public const string QRCodePNG = "png_code";
        public const string AdSettings = "ad_settings";
        public const string MinScreenArea = "min_screen_area";
        public const string MaxDistance = "max_distance";
        public const string MaxAngle = "max_angle";

        public const string WinningMessage = "winning_message";
        public const string StartDate = "start_date";
        public const string EndDate = "end_date";
        public const string TermsAndConditions = "terms_and_conditions";
        public const string RedemptionMethod = "redemption_method";
        public const string RedemptionUrl = "redemption_url";
        public const string RedemptionCode = "redemption_code";
        public const string RedemptionSteps = "redemption_steps";
        public const string ClaimTimestamp = "claim_timestamp";
        public const string AlreadyClaimed = "already_claimed";
        public const string CampaignId = "campaign_id";
        public const string CampaignName = "campaign_name";
        public const string CampaignDescription = "campaign_description";
        /// <summary>
        /// Another name that differs: the box image travels as plain "campaign_image", while the
        /// logo and promo images say which they are.
        /// </summary>
        public const string CampaignBoxImage = "campaign_image";
        public const string CampaignLogoImage = "campaign_logo_image";
        public const string CampaignPromoImage = "campaign_promo_image";
        public const string CampaignPromoVideo = "campaign_promo_video";
        public const string CampaignPromoVideoLooping = "campaign_promo_video_looping";
        public const string PrizeName = "prize_name";
        public const string PrizeDescription = "prize_description";
        public const string PrizeImage = "prize_image";
        public const string PrizeVideo = "prize_video";
        public const string PrizeVideoLooping = "prize_video_looping";
        /// <summary>
        /// Travels as "direct_redemption_allowed", although its neighbour for e-mail keeps the same
        /// word on both sides.
        /// </summary>
        public const string VisitRedemptionAllowed = "direct_redemption_allowed";
        public const string EmailRedemptionAllowed = "email_redemption_allowed";
        public const string RedemptionConfirmedTimestamp = "redemption_confirmed_timestamp";
        /// <summary>
        /// Note "claimed" in the text against "Claim" in the name; ClaimTimestamp above has "claim"
        /// in both.
        /// </summary>
        public const string InGameRewardClaimTimestamp = "in_game_reward_claimed_timestamp";

        public const string NotificationId = "notification_id";
        public const string NotificationTimestamp = "notification_timestamp";
        public const string NotificationType = "notification_type";
        public const string NotificationData = "notification_data";
        public const string Currency = "currency";
        public const string CurrencyName = "currency_name";
        public const string CurrencyImage = "currency_image";
        public const string CurrencyAmount = "currency_amount";
        public const string InGameReward = "in_game_reward";

        public const string TextureId = "texture_id";
        public const string TextureWidth = "texture_width";
        public const string TextureHeight = "texture_height";
        public const string TextureSurfaces = "texture_surfaces";
        public const string SurfaceId = "surface_id";
        public const string SurfacePositionX = "surface_position_x";
        public const string SurfacePositionY = "surface_position_y";
        public const string SurfaceWidth = "surface_width";
        public const string SurfaceHeight = "surface_height";
        public const string SurfaceAssets = "surface_assets";
        public const string SurfaceAsset = "surface_asset";
        public const string AssetImage = "asset_image";
        /// <summary>
        /// The unit stands only in the C# name; the reply's member does not mention seconds.
        /// </summary>
        public const string DisplayDurationSeconds = "display_duration";
        public const string ClickUrl = "click_url";
        public const string UseTestTexture = "use_test_texture";
        public const string TestTextureIndex = "test_texture_index";
        public const string TestTextureWidth = "test_texture_width";
        public const string TestTextureHeight = "test_texture_height";
        public const string ImpressionUrls = "impression_urls";
        public const string ImpressionUrl = "impression_url";
    }

    /// <summary>The backend writes flags, and the absence of a value, as words.</summary>
    public static class ReturnValues
    {
        public const string True = "true";
        /// <summary>
        /// IsTrue does not look for this word: whatever is not "true" counts as false. It is used
        /// for writing, by StringifyBool.
        /// </summary>
        public const string False = "false";
        public const string Null = "null";
        /// <summary>
        /// No helper here compares it, so unlike with the flags, the caller decides whether case
        /// matters.
        /// </summary>
        public const string SuccessStatus = "SUCCESS";

        /// <summary>
        /// Null, "", "null" and "NULL" all count as absent, but " " does not. A genuine value
        /// spelled "null" cannot be told from a missing one.
        /// </summary>
        public static bool IsNull(string? text) => string.IsNullOrEmpty(text) || Null.Equals(text, StringComparison.OrdinalIgnoreCase);

        /// <summary>
        /// Called on the constant and not on the argument, so null gives false instead of throwing.
        /// "TRUE" is true; "1" and "yes" are false.
        /// </summary>
        public static bool IsTrue(string? text) => True.Equals(text, StringComparison.OrdinalIgnoreCase);

        /// <summary>
        /// Turns "NULL" and "" into null, so that callers need a single check; "abc" comes back
        /// unchanged, and nothing is trimmed.
        /// </summary>
        public static string? ParseNullable(string? text) => IsNull(text) ? null : text;

        /// <summary>
        /// Writes lower case, where bool.ToString() would give "True". IsTrue reads either result
        /// back as the same flag.
        /// </summary>
        public static string StringifyBool(bool flag) => flag ? True : False;
    }
}
