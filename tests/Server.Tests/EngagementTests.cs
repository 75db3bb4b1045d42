/*
 * Sends calls straight to the engagement service, without a network, and reads the answers back
 * through the SDK's own classes, so that an answer the SDK cannot take in fails a test. Post
 * builds the JSON body and adds user and key; Code, Campaigns, Claim, History and Notices rest on
 * it, and Open fetches a plain address. The fields now and key are read at the time of a call, so
 * a test changes day or key by assigning them. The service keeps its records in a temporary
 * folder, which outlives a restart of the service within a test.
 */
using System.Text;
using CorvaneVantorSDK;
using Server.Engagement;
using static CorvaneVantorSDK.VantorConnect;

namespace Server.Tests;

/// <summary>The engagement service, with its answers read by the SDK's own records.</summary>
public sealed class EngagementTests : IDisposable
{
    private const string Root = "http://prizes.test";
    private const string Game = "/prize_distribution/moonlit-vault/";
    private const string Mail = "/prize_redemption/redemption_email";
    private const string Ann = "0123456789abcdef0123456789abcdef";

    private readonly ServerSettings settings;
    private EngagementService service;
    /// <summary>
    /// This is a Friday. No campaigns run on Mondays, so tests that stay here or go one day on find
    /// some open.
    /// </summary>
    private DateTime now = new(2027, 1, 15, 12, 0, 0, DateTimeKind.Utc);
    private string key = BuildVersion.campaignKeyProduction;

    public EngagementTests()
    {
        // The clock reads the field now at every call. Assert.Fail as the alarm turns an alarm
        // raised by the service into a failed test, and the limit of 10 sign-ups is what
        // MadeUpUsersCannotFillTheDisk counts on.
        settings = new(Directory.CreateTempSubdirectory("heist-test-").FullName)
        {
            Clock = () => now,
            Alarm = Assert.Fail,
            SignUpsPerHour = 10,
        };
        service = new EngagementService(settings);
    }

    public void Dispose()
    {
        service.Dispose();
        Directory.Delete(settings.Folder, recursive: true);
    }

    [Theory]
    [InlineData(2001)]
    [InlineData(2027)]
    [InlineData(2099)]
    public void InAnyYearCampaignsRunOnEveryDayButMonday(int year)
    {
        // From 25 December to 8 January, 15 days: this crosses the end of the year and meets at
        // least two Mondays. The time of 23:59 checks the last minute of a day.
        for (now = new DateTime(year, 12, 25, 23, 59, 0, DateTimeKind.Utc); now.Day != 9; now = now.AddDays(1))
        {
            VantorCampaign[] offered = Campaigns();
            Assert.Equal(now.DayOfWeek == DayOfWeek.Monday ? 0 : 3, offered.Length);
            Assert.All(offered, campaign => Assert.InRange(now.Ticks, campaign.start, campaign.end));
            Assert.NotEmpty(Post(Game + "campaign_showcase")["data"].Elements());
        }
    }

    [Fact]
    public void APrizeIsGivenOnceOutlivesARestartAndIsFollowedByARest()
    {
        VantorCampaign[] offered = Campaigns();
        string code = Claim(offered[0])["redemption_url"].AsText();
        service.Dispose();
        // A new service on the same folder knows only what the old one has stored, so the same
        // code again proves that the claim was written down.
        service = new EngagementService(settings);

        Assert.Equal(code, Claim(offered[0])["redemption_url"].AsText());
        Assert.Equal(offered[0].id, Assert.Single(History()).id);
        Assert.Empty(Campaigns());
        // With this key there is one prize a day: another campaign gives none until tomorrow, and
        // then the one already won is gone from the offer.
        Assert.Equal("E_NO_PRIZES", Code(Game + "prize", $"'campaign_id':'{offered[1].id}'"));
        now = now.AddDays(1);
        Assert.Equal(offered[1..].Select(campaign => campaign.id), Campaigns().Select(campaign => campaign.id));

        Assert.Equal("I_OK", Code(Game + "user_credentials", "'user_reset':'true'"));
        Assert.Equal("I_USER_DOES_NOT_EXIST", Code(Game + "prize_history"));
        Assert.Equal(404, Open(code).Status);
    }

    [Fact]
    public void ABonusIsNotifiedFromTheRedemptionUntilItIsPaid()
    {
        Assert.All(Campaigns(), campaign => Assert.Null(campaign.inGameRewardForRedemption));
        key = BuildVersion.campaignKeyTest;
        VantorCampaign campaign = Campaigns().First(offered => offered.inGameRewardForRedemption != null);
        string counter = Claim(campaign)["redemption_url"].AsText();
        string paid = $"'campaign_ids':['{campaign.id}']";

        // Looking at the counter by GET redeems nothing, so the word that the bonus is paid must
        // not count yet. The POST below redeems.
        Open(counter);
        Post(Game + "in_game_rewards", paid);
        Assert.Empty(Notices());

        Assert.Contains("Stamped", Encoding.UTF8.GetString(Open(counter, "POST").Body));
        VantorInGameRewardNotificationData notice = Assert.IsAssignableFrom<VantorInGameRewardNotificationData>(
            Assert.Single(Notices()).data
        );
        Assert.Equal((campaign.id, now.Ticks), (notice.reward.campaignId, notice.redemptionConfirmedTimestamp));
        Assert.True(History()[0].inGameRewardForRedemptionClaimable);

        Post(Game + "in_game_rewards", paid);
        Assert.Empty(Notices());
        Assert.True(History()[0].inGameRewardForRedemptionClaimed);
    }

    [Fact]
    public void EveryWayOfRedeemingIsOfferedWithAddressesThatAnswerAndPrizesThatOwnUp()
    {
        key = BuildVersion.campaignKeyTest;
        List<JsonNode?> records = [.. Post(Game + "campaigns")["data"].Elements()];
        Assert.Equal(Enum.GetValues<VantorRedemptionMethod>(), Campaigns().Select(campaign => campaign.redemptionMethod).Order());
        // Campaigns returns a finished array before the first claim, so the claims cannot thin out
        // the list they come from.
        records.AddRange(Campaigns().Select(Claim));

        Assert.All(History(), prize => Assert.Contains("make-believe", prize.winningMessage));
        foreach (
            string address in records
                .SelectMany(record => record!.AsObject())
                .Select(member => member.Value.AsText())
                .Where(Internet.IsWebAddress)
        )
        {
            WebAnswer answer = Open(address);
            Assert.Equal(200, answer.Status);
            Assert.True(
                Path.GetExtension(address) switch
                {
                    ".png" => Bitmap.Decode(answer.Body) != null,
                    ".mov" => MotionJpeg.Read(answer.Body)?.FrameCount > 1,
                    _ => answer.Body.Length > 0,
                },
                address
            );
        }
    }

    [Theory]
    [InlineData("court_boards", 9)]
    [InlineData("TestSquare", 3)]
    [InlineData("TestProgrammatic", 1)]
    [InlineData("", 0)]
    public void EverySurfaceGetsPostersOfItsOwnAndOfItsSize(string textureId, int posters)
    {
        JsonNode reply = Post("/ad_distribution/in_game_ads", $"'texture_ids':['{textureId}']");
        // A set, because the count is of different pictures: two surfaces with the same poster
        // would leave it short.
        HashSet<string> pictures = [];
        foreach (JsonNode? surface in reply["data"].Elements().SelectMany(texture => texture.Member("texture_surfaces").Elements()))
        {
            foreach (JsonNode? asset in surface.Member("surface_assets").Elements())
            {
                pictures.Add(asset!["asset_image"].AsText());
                Bitmap picture = Bitmap.Decode(Open(asset["asset_image"].AsText()).Body)!;
                Assert.Equal((surface!["surface_width"].AsLong(), surface["surface_height"].AsLong()), (picture.Width, picture.Height));
                Assert.All(asset["impression_urls"].Elements().Append(asset["click_url"]), address =>
                    Assert.Equal(200, Open(address.AsText()).Status)
                );
            }
        }
        Assert.Equal(posters, pictures.Count);
    }

    /// <summary>
    /// The service goes by the file name and not by the folder before it: coin.png is found under
    /// the made-up folder older, while an unknown name gives 404.
    /// </summary>
    [Fact]
    public void APictureAnswersToItsAddressFromBeforeAnUpdate() =>
        Assert.Equal((200, 404), (Open($"{Root}/pictures/older/coin.png").Status, Open($"{Root}/pictures/older/coins.png").Status));

    [Fact]
    public void AnImpressionThatComesAgainCountsOnce()
    {
        const string Look = "{'start_timestamp':1000,'end_timestamp':3500}";
        // The first report has one look of 3500 - 1000 = 2500 milliseconds, the second has two
        // under the same event ID. The later one takes the place of the first, which gives one
        // load and 5000 milliseconds, not two loads and 7500.
        foreach (string looks in (string[])[Look, $"{Look},{Look}"])
        {
            // The null and the 7 are no events; they are passed over without spoiling the report.
            string events = $"'events':[null,7,{{'event_id':'e1','campaign_id':'bulge','load_count':1,'screen_times':[{looks}]}}]";
            Assert.Equal("I_OK", Code("/notifications/analytics/in_game_ads_impressions", events));
        }

        Assert.Equal([2500, 2500], Assert.Single(service.ListImpressions()).Looks);
        Record tally = service.Transact(records => Impressions.TallyOf(records, "bulge"));
        Assert.Equal((1, 5000), (tally.NotedNumber("loads"), tally.NotedNumber("milliseconds")));
    }

    /// <summary>
    /// WON becomes the ID of a campaign that Ann has just won; it is claimed for every row, also
    /// for those without WON. With another user's ID the same campaign is refused.
    /// </summary>
    [Theory]
    [InlineData(Game + "campaigns", "'key':'guess'", "E_INVALID_API_KEY")]
    [InlineData("/prize_distribution/other/campaigns", "", "E_INVALID_GAME")]
    [InlineData(Game + "prize_history", "'user_id':'../house'", "E_INVALID_USER_ID")]
    [InlineData(Game + "prize", "'campaign_id':'alibi-1'", "E_INVALID_CAMPAIGN_ID")]
    [InlineData(Game + "user_credentials", "", "E_INVALID_REQUEST_FORMAT")]
    [InlineData(Mail, "'campaign_id':'WON','email':'ann@vault.example'", "I_OK")]
    [InlineData(Mail, "'campaign_id':'WON','email':''", "E_INVALID_EMAIL_ADDRESS")]
    [InlineData(Mail, "'campaign_id':'WON','email':'Ann <ann@vault.example>'", "E_INVALID_EMAIL_ADDRESS")]
    [InlineData(Mail, "'campaign_id':'WON','user_id':'ffffffffffffffffffffffffffffffff'", "E_INVALID_CAMPAIGN_ID")]
    public void RequestsAreChecked(string path, string members, string code) =>
        Assert.Equal(code, Code(path, members.Replace("WON", Claim(Campaigns()[0])["campaign_id"].AsText())));

    /// <summary>
    /// These go round Post, which can build only well-formed objects: a body cut short, an array,
    /// half a surrogate pair in a value and in a name, a name given twice, and a wrong content
    /// type.
    /// </summary>
    [Theory]
    [InlineData("application/json", "{\"key\":")]
    [InlineData("application/json", "[]")]
    [InlineData("application/json", """{"key":"\ud800"}""")]
    [InlineData("application/json", """{"\ud800":1,"key":""}""")]
    [InlineData("application/json", """{"events":[{"a":1,"a":2}]}""")]
    [InlineData("text/plain", "{}")]
    public void OnlyAJsonObjectIsTaken(string type, string body) =>
        Assert.Contains(
            "E_INVALID_REQUEST_FORMAT",
            Encoding.UTF8.GetString(service.Answer(new WebCall(Root, "POST", Game + "campaigns", type, body)).Body)
        );

    /// <summary>
    /// The limit is reached by the number of requests or by their bytes, where two bodies of the
    /// largest size suffice.
    /// </summary>
    [Theory]
    [InlineData(5000, 0)]
    [InlineData(2, WebCall.LargestBody)]
    public void AFloodShutsOutOnlyItsSender(int requests, int bytes)
    {
        Assert.Contains(429, Enumerable.Range(0, requests).Select(_ => service.TurnAway("a", bytes)?.Status));
        Assert.Null(service.TurnAway("b", bytes));
    }

    [Fact]
    public void NobodyTakesTheWholeLineWithShortQuestions()
    {
        var film = new WebAnswer(200, "video/x-motion-jpeg", new byte[2_000_000]);
        // Up to 200 MB are asked for. Distinct keeps the order of first appearance, so [200, 429]
        // means that the first answer passes and a later one is refused.
        Assert.Equal([200, 429], Enumerable.Range(0, 100).Select(_ => service.Ration("a", film).Status).Distinct());
        Assert.Equal(200, service.Ration("b", film).Status);
    }

    [Fact]
    public void MadeUpUsersCannotFillTheDisk()
    {
        string campaign = Campaigns()[0].id;
        // The format x32 pads to 32 hex digits, the shape of a proper user ID: 255 becomes thirty
        // zeros and ff.
        string[] users = [.. Enumerable.Range(0, 300).Select(user => $"'user_id':'{user:x32}'")];

        Assert.Equal(10, users.Count(user => Code(Game + "prize", $"{user},'campaign_id':'{campaign}'") == "I_OK"));
        foreach (string user in users)
            Post("/notifications/analytics/in_game_ads_impressions", $"{user},'events':[{{'campaign_id':'bulge'}}]");
        Assert.InRange(service.Transact(records => records.Ids("viewer")).Count, 1, 256);
    }

    private JsonNode Post(string path, string members = "")
    {
        // Single quotes become double ones, so a value cannot hold an apostrophe. TryAdd leaves a
        // user_id or key that the test gave itself.
        JsonObject body = JsonNode.Parse($"{{{members.Replace('\'', '"')}}}")!.AsObject();
        body.TryAdd("user_id", Ann);
        body.TryAdd("key", key);
        return JsonNode.Parse(service.Answer(new WebCall(Root, "POST", path, "application/json", body.ToJsonString())).Body)!;
    }

    private string Code(string path, string members = "") => Post(path, members)["response_code"].AsText();

    private WebAnswer Open(string address, string method = "GET") => service.Answer(new WebCall(Root, method, address[Root.Length..]));

    private VantorCampaign[] Campaigns() =>
        [.. Post(Game + "campaigns")["data"].Elements().Select(json => new VantorCampaignInternal(json))];

    private JsonNode Claim(VantorCampaign campaign) => Post(Game + "prize", $"'campaign_id':'{campaign.id}'")["data"]!;

    private VantorCampaignHistory[] History() =>
        [.. Post(Game + "prize_history")["data"].Elements().Select(json => new VantorCampaignHistoryInternal(json))];

    private VantorNotificationData[] Notices() =>
        [.. Post("/notifications/game_api")["data"].Elements().Select(json => new VantorNotificationDataInternal(json))];
}
