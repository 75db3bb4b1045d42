/*
 * Makes the test records, each built from the one before: a campaign leads to a reward, the reward
 * to a history entry, and the in-game reward in that entry to a notification. Each is put together
 * as JSON and wrapped in the type that reads it. Variety comes from Dice and times from Clock, so
 * the records depend on the seed and on the order of draws. Media addresses depend on
 * LocalBackendAddress at the moment a record is made.
 */
using System.Text.Json.Nodes;
using static CorvaneVantorSDK.VantorConnectInternal;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

// Every record is written as the real backend would write it, and read by the same readers.
public sealed partial class VantorLocalTestAPI
{
    /// <summary>
    /// With these defaults a code has 4 parts of 4 characters and 3 separators, 19 characters in
    /// all, such as "7C2K-Q04B-91ZD-M3X8".
    /// </summary>
    public const int DefaultRedemptionCodePartCount = 4;
    public const int DefaultRedemptionCodePartLength = 4;
    public const string DefaultRedemptionCodePartSeparator = "-";

    /// <summary>It reads "A test prize, and make-believe."</summary>
    public const string TestQRCode =
        "data:image/png;base64,"
        + "iVBORw0KGgoAAAANSUhEUgAAAXIAAAFyAQAAAADAX2ykAAAB10lEQVR4nO1aW46DMAyMxAF6JK7OkTgAklfxM3SB3ar96KDxB4Jk4GOwx46TJi/Z0ognP/QHxgv1"
        + "gXrIfPGh/Njcpj4ySZtla21eJxFZY24mHpcffRAFyBbfePQJGwsI8aD89N+eDmBvLuoF69S9RX2EeHx+Iugzyom/FT+yaJTbnLoH8XfgJ/TcHCDz9Z/6TzwEP1mP"
        + "FSou1/Ub8Qj8lA16nq4wGPGY/KR2u55b0LvQ6xjxwPy4gOelPfqiqmrwA/0nHoqf6n3ov7e7SNoH/RDikfiJUN96bCvKF83qHjax13/ikfix4aELkvW2pW/9BvHY"
        + "/AyLKgt1Sc8403/iMfixLrUWZe4Pu2/kGPGg/Fi9neYCrlKujzlBPCQ/KeVjKXYV78RD8aNQXSpX08vr7T6R3kI8JD+5vZSuoPvFofFeeROPyk9YHAXIVF1vEg/M"
        + "jzqCHeXRO3sptyKsR0I8LD9luwK7Iv/3eop4IH7iv1dT00vts/MexGPxU+fxqndp+xHH/kA8GD/Pe0teap/pP/Go/HjTKxdQsXIm/hb8uKjrprEl7ZwlHpif0PMh"
        + "aWfT+vC8B/FI/Iz1WB26jFR9XW8T//X8/NuIJz/0B8YL9YF6yHwh7+fHH3ZyGG/nGnnnAAAAAElFTkSuQmCC";

    /// <summary>
    /// AddDisplayFlags writes one key for each pair here, so a new flag needs an entry before it
    /// can reach the records.
    /// </summary>
    private static readonly OrderedDictionary<VantorRedemptionDisplayFlags, string> RedemptionDisplayFieldsByFlagBit = new()
    {
        [VantorRedemptionDisplayFlags.Visit] = Keys.VisitRedemptionAllowed,
        [VantorRedemptionDisplayFlags.Email] = Keys.EmailRedemptionAllowed,
    };

    /// <summary>
    /// Worked out on each read, so a backend address that is set later counts for records made
    /// after that, while older records keep what they were given.
    /// </summary>
    public static string DefaultImageUrl => Sample("parcel.png");
    public static string DefaultVideoUrl => Sample("film.mov");
    public static string DefaultRedemptionUrl => Sample("page");

    private static string Now => InDays(0);

    /// <summary>Without a backend to serve the samples, the records have no media.</summary>
    private static string Sample(string name) =>
        LocalBackendAddress?.Invoke() is { } origin ? $"{origin}/samples/{name}" : ReturnValues.Null;

    /// <summary>
    /// Negative days lie in the past. Despite its name, the helper is used here to turn a date into
    /// the text that the records carry.
    /// </summary>
    private static string InDays(int days) => DateTimeUtils.ParseDateTimeString(Clock.UtcNow.AddDays(days));

    /// <summary>
    /// Each toss draws from Dice, which World.Begin seeds, so adding, dropping or reordering tosses
    /// changes the records that follow for the same seed.
    /// </summary>
    private static bool Toss() => Dice.Value < 0.5f;

    private static JsonObject CreateCampaignJson(int number)
    {
        VantorRedemptionMethod method = Dice.Pick(Enum.GetValues<VantorRedemptionMethod>());
        string id = $"TestCampaign_{number}";
        string title = $"Test Campaign {number}";
        string name = $"{title} ({method})";
        // The start is drawn from day -10 up to today and the end from tomorrow onwards, so a new
        // campaign is already running and has not ended.
        var json = new JsonObject
        {
            [Keys.CampaignId] = id,
            [Keys.CampaignName] = name,
            [Keys.TermsAndConditions] = $"{title} Terms and Conditions",
            [Keys.CampaignDescription] = $"{title} Description",
            [Keys.StartDate] = InDays(Dice.Range(-10, 0)),
            [Keys.EndDate] = InDays(Dice.Range(1, 11)),
            [Keys.RedemptionMethod] = method.ToString(),
            [Keys.CampaignBoxImage] = DefaultImageUrl,
            [Keys.CampaignPromoImage] = DefaultImageUrl,
        };
        // Campaigns redeemed by QR code get no in-game reward, and for them the toss is not even
        // made, as && stops at the first test.
        if (!RedemptionUtils.IsQRCodeRedemptionMethod(method) && Toss())
            json[Keys.InGameReward] = CreateInGameRewardJson(id, name, "Coins", DefaultImageUrl, Dice.Range(10, 10_000));
        // One toss decides both fields, so a campaign without a video is not marked as looping
        // one.
        bool hasVideo = !Toss();
        json[Keys.CampaignPromoVideo] = hasVideo ? DefaultVideoUrl : ReturnValues.Null;
        json[Keys.CampaignPromoVideoLooping] = ReturnValues.StringifyBool(hasVideo);
        return json;
    }

    /// <summary>
    /// Fills in only id, name and picture. It draws nothing from Dice, so a showcase does not
    /// disturb the sequence for other records.
    /// </summary>
    private static VantorCampaignShowcaseData CreateShowcaseData(int number) =>
        new VantorCampaignShowcaseDataInternal(
            new JsonObject
            {
                [Keys.CampaignId] = $"TestCampaign_{number}",
                [Keys.CampaignName] = $"Test Campaign {number}",
                [Keys.CampaignPromoImage] = DefaultImageUrl,
            }
        );

    private static VantorCampaignRewardInternal CreateReward(VantorCampaign campaign)
    {
        // The media addresses are only reachable on the internal type. A campaign of another type
        // still gets its reward, but with no picture or video and looping off.
        var media = campaign as VantorCampaignInternal;
        // Other redemption methods carry the null marker in place of a code, and no characters are
        // drawn for them.
        string code = RedemptionUtils.IsCodeRedemptionMethod(campaign.redemptionMethod)
            ? CreateRedemptionCode(DefaultRedemptionCodePartCount, DefaultRedemptionCodePartLength, DefaultRedemptionCodePartSeparator)
            : ReturnValues.Null;
        var json = new JsonObject
        {
            [Keys.CampaignId] = campaign.id,
            [Keys.PrizeName] = $"{campaign.campaignName} Prize",
            [Keys.PrizeDescription] = $"{campaign.campaignName} Prize Description",
            [Keys.WinningMessage] = $"{campaign.campaignName} Winning Message",
            [Keys.RedemptionMethod] = campaign.redemptionMethod.ToString(),
            [Keys.RedemptionCode] = code,
            [Keys.RedemptionUrl] = DefaultRedemptionUrl,
            [Keys.AlreadyClaimed] = ReturnValues.True,
            [Keys.PrizeImage] = media?.GetPromoImageURL() ?? ReturnValues.Null,
            [Keys.PrizeVideo] = media?.GetPromoVideoURL() ?? ReturnValues.Null,
            [Keys.PrizeVideoLooping] = ReturnValues.StringifyBool(media?.GetPromoVideoLooping() == true),
            [Keys.RedemptionSteps] = $"{campaign.campaignName} Redemption Steps",
        };
        // Drawn once, here. CreateHistory copies the flags from the reward, so that both show the
        // same ways of redeeming.
        AddDisplayFlags(json, DrawDisplayFlags());
        return new VantorCampaignRewardInternal(campaign, json);
    }

    private static string CreateRedemptionCode(int partCount, int partLength, string partSeparator)
    {
        // A toss picks digit or letter and a second draw picks which: '0' + 7 is '7' and 'A' + 2
        // is 'C'. The upper bounds must stay excluded, since '0' + 10 would be ':'.
        char Character(int _) => (char)(Toss() ? '0' + Dice.Range(0, 10) : 'A' + Dice.Range(0, 26));
        string Part(int _) => string.Concat(Enumerable.Range(0, partLength).Select(Character));
        // Zero parts give an empty string, and a negative count or length makes Enumerable.Range
        // throw.
        return string.Join(partSeparator, Enumerable.Range(0, partCount).Select(Part));
    }

    /// <summary>At least one way of redeeming is always offered.</summary>
    private static VantorRedemptionDisplayFlags DrawDisplayFlags()
    {
        // Takes one or two tosses: the first may settle on Email alone, otherwise the second
        // chooses between Everything and Visit.
        if (!Toss())
            return VantorRedemptionDisplayFlags.Email;
        return Toss() ? VantorRedemptionDisplayFlags.Everything : VantorRedemptionDisplayFlags.Visit;
    }

    private static void AddDisplayFlags(JsonObject json, VantorRedemptionDisplayFlags flags)
    {
        // Writes a key for flags that are off too, so a record with Email alone still has the
        // visit key, set to false.
        foreach ((VantorRedemptionDisplayFlags flag, string key) in RedemptionDisplayFieldsByFlagBit)
            json[key] = ReturnValues.StringifyBool(flags.HasFlag(flag));
    }

    private static VantorCampaignHistoryInternal CreateHistory(VantorCampaignRewardInternal reward)
    {
        VantorCampaign campaign = reward.campaign;
        // Texts, code and prize media come from the reward, dates and name from its campaign. The
        // claim time is the present moment, which holds because Claim calls this while the claim
        // is being made.
        var json = new JsonObject
        {
            [Keys.CampaignId] = campaign.id,
            [Keys.TermsAndConditions] = reward.termsAndConditions,
            [Keys.RedemptionCode] = reward.redemptionCode,
            [Keys.RedemptionUrl] = reward.redemptionURL,
            [Keys.RedemptionSteps] = reward.redemptionSteps,
            [Keys.PrizeName] = reward.prizeName,
            [Keys.PrizeDescription] = reward.prizeDescription,
            [Keys.WinningMessage] = reward.winningMessage,
            [Keys.ClaimTimestamp] = Now,
            [Keys.CampaignName] = campaign.campaignName,
            [Keys.RedemptionMethod] = reward.redemptionMethod.ToString(),
            [Keys.StartDate] = DateTimeUtils.ParseDateTimeString(campaign.start),
            [Keys.EndDate] = DateTimeUtils.ParseDateTimeString(campaign.end),
            [Keys.PrizeImage] = reward.GetRewardImageURL() ?? ReturnValues.Null,
            [Keys.PrizeVideo] = reward.GetRewardVideoURL() ?? ReturnValues.Null,
            [Keys.PrizeVideoLooping] = ReturnValues.StringifyBool(reward.GetRewardVideoLooping()),
            [Keys.CampaignLogoImage] = DefaultImageUrl,
            [Keys.InGameReward] = CopyInGameReward(campaign.inGameRewardForRedemption),
        };
        AddDisplayFlags(json, reward.redemptionDisplayFlags);
        return new VantorCampaignHistoryInternal(json);
    }

    private static VantorNotificationDataInternal CreateNotification(VantorInGameRewardData reward)
    {
        // Null when the reward cannot be copied. The notification is then made without data, and
        // NotifyOfUnpaidRewards finds no time to confirm the entry with.
        JsonObject? data = CopyInGameReward(reward);
        data?.Add(Keys.RedemptionConfirmedTimestamp, Now);
        return new(
            new JsonObject
            {
                [Keys.NotificationId] = $"{reward.campaignId}_RewardNotification",
                [Keys.NotificationType] = nameof(VantorNotificationType.IN_GAME_REWARD),
                [Keys.NotificationTimestamp] = Now,
                [Keys.NotificationData] = data,
            }
        );
    }

    private static JsonObject? CopyInGameReward(VantorInGameRewardData? reward)
    {
        // Builds new JSON each time, because a node can have only one parent and the same reward
        // goes into a history entry and into notifications. The icon address needs the internal
        // currency type.
        if (reward?.currency is VantorInGameCurrencyDataInternal currency)
        {
            return CreateInGameRewardJson(
                reward.campaignId,
                reward.campaignName,
                currency.name,
                currency.GetIconUrl(),
                reward.currencyAmount
            );
        }

        // Having no reward at all is normal and passes silently; only a reward whose currency is
        // missing or of another type is logged.
        if (reward != null)
            Log.Warning(reward.currency == null ? "Currency is null." : "Currency has incorrect underlying type.");
        return null;
    }

    /// <summary>
    /// New campaigns and copies both come through here, so a reward keeps the same shape from offer
    /// to notification. Null texts become JSON nulls, and the amount stays a number.
    /// </summary>
    private static JsonObject CreateInGameRewardJson(
        string? campaignId,
        string? campaignName,
        string? currency,
        string? iconUrl,
        int amount
    ) =>
        new()
        {
            [Keys.CampaignId] = campaignId,
            [Keys.CampaignName] = campaignName,
            [Keys.Currency] = new JsonObject { [Keys.CurrencyName] = currency, [Keys.CurrencyImage] = iconUrl },
            [Keys.CurrencyAmount] = amount,
        };
}
