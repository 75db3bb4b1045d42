/*
 * Carries out the campaign, prize, redemption and notification requests. Each method builds a
 * body, posts it through SendPostRequest or SendFlagRequest, and wraps the outcome with its code
 * and message. Data is read just for codes that promise some and is null otherwise, or false for a
 * flag. Apart from ClaimInGameRewards, and RequestNotifications when its caller so chooses, these
 * requests are single and are refused while another single one is under way.
 */
using System.Text.Json.Nodes;
using static CorvaneVantorSDK.VantorConnectInternal;

namespace CorvaneVantorSDK;

public sealed partial class VantorServerAPI
{
    public async Task<VantorAPIResponse<List<VantorCampaignShowcaseData>>> RequestCampaignShowcase()
    {
        JsonObject body = WithCountry([]);
        VantorServerAPIResponse reply = await SendPostRequest(
            nameof(RequestCampaignShowcase),
            GetGameURL(Paths.RequestCampaignShowcase),
            body
        );
        return reply.With(
            reply.IsOk ? reply.Data.ReadEach<VantorCampaignShowcaseData>(json => new VantorCampaignShowcaseDataInternal(json)) : null
        );
    }

    public async Task<VantorAPIResponse<VantorAPIRequestCampaignsResult>> RequestCampaigns(string? userId)
    {
        JsonObject body = WithCountry(ForUserIfKnown(userId));
        VantorServerAPIResponse reply = await SendPostRequest(nameof(RequestCampaigns), GetGameURL(Paths.RequestCampaigns), body);
        // INoCampaigns also gives a result, so the caller still learns the user ID, with an empty
        // list if the reply has no children. Other failures give null.
        return reply.With(
            TellsOfCampaigns(reply) ? new VantorAPIRequestCampaignsResult(reply.UserId, reply.Data.ReadEach(ReadCampaign)) : null
        );
    }

    public async Task<VantorAPIResponse<VantorAPIRequestCampaignResult>> RequestCampaign(string? userId)
    {
        JsonObject body = WithCountry(ForUserIfKnown(userId));
        VantorServerAPIResponse reply = await SendPostRequest(nameof(RequestCampaign), GetGameURL(Paths.RequestCampaign), body);
        // Here null data and a null Campaign differ: the first means that the request failed, the
        // second that no campaign came or that it could not be read.
        return reply.With(
            TellsOfCampaigns(reply) ? new VantorAPIRequestCampaignResult(reply.UserId, ReadOne(reply.Data, ReadCampaign)) : null
        );
    }

    public async Task<VantorAPIResponse<VantorCampaignReward>> ClaimCampaignPrize(string? userId, VantorCampaign? campaign)
    {
        // A null campaign does not stop the request; campaign_id is then sent as a JSON null.
        JsonObject body = ForCampaign(userId, campaign?.id);
        VantorServerAPIResponse reply = await SendPostRequest(nameof(ClaimCampaignPrize), GetGameURL(Paths.ClaimCampaignPrize), body);
        // The reward is built from the campaign as well as from the reply, so without a campaign
        // the data stays null even after a success.
        return reply.With(
            reply.IsOk && campaign != null
                ? ReadOne<VantorCampaignReward>(reply.Data, json => new VantorCampaignRewardInternal(campaign, json))
                : null
        );
    }

    public async Task<VantorAPIResponse<List<VantorCampaignHistory>>> RequestCampaignHistory(string? userId)
    {
        VantorServerAPIResponse reply = await SendPostRequest(
            nameof(RequestCampaignHistory),
            GetGameURL(Paths.RequestCampaignHistory),
            ForUser(userId)
        );
        // A user unknown to the backend has a history too: the list is read as after a success and
        // is empty if the reply has no children.
        bool hasList = reply.IsOk || reply.ResponseCode == VantorConnectResponseCode.IUserDoesNotExist;
        return reply.With(hasList ? reply.Data.ReadEach<VantorCampaignHistory>(json => new VantorCampaignHistoryInternal(json)) : null);
    }

    public Task<VantorAPIResponse<bool>> ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds)
    {
        JsonObject body = ForUser(userId);
        body[ParameterKeys.CampaignIds] = ArrayOf(campaignIds);
        // Concurrent, so a claim goes out even while a single request is running.
        return SendFlagRequest(nameof(ClaimInGameRewards), GetGameURL(Paths.ClaimInGameRewards), body, VantorAPIRequestType.Concurrent);
    }

    public Task<VantorAPIResponse<bool>> ClearRewards(string? userId)
    {
        // Without an ID the member is left out, whereas RefreshRedemptions would send it as null.
        JsonObject body = ForUserIfKnown(userId);
        body[ParameterKeys.UserReset] = ReturnValues.True;
        return SendFlagRequest(nameof(ClearRewards), GetGameURL(Paths.UserCredentials), body);
    }

    public Task<VantorAPIResponse<bool>> RequestRedemptionEmail(string? userId, string? campaignId, string? emailAddress)
    {
        JsonObject body = ForCampaign(userId, campaignId);
        body[ParameterKeys.Email] = emailAddress;
        return SendFlagRequest(nameof(RequestRedemptionEmail), GetURL(Paths.RequestRedemptionEmail), body);
    }

    /// <summary>
    /// The request is posted whether or not a code is wanted. The text is taken from the reply just
    /// when generateCode is true; otherwise a success comes with null data.
    /// </summary>
    public async Task<VantorAPIResponse<string>> RequestQRCode(string? userId, IVantorReward? reward, bool generateCode)
    {
        JsonObject body = ForCampaign(userId, reward?.id);
        body[ParameterKeys.GenerateCode] = generateCode;
        VantorServerAPIResponse reply = await SendPostRequest(nameof(RequestQRCode), GetURL(Paths.RequestQRCode), body);
        return reply.With(reply.IsOk && generateCode ? reply.Data.Text(ReturnValueKeys.QRCodePNG) : null);
    }

    public async Task<VantorAPIResponse<List<VantorNotificationData>>> RequestNotifications(
        string? userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        VantorAPIRequestType requestType
    )
    {
        JsonObject body = ForUser(userId);
        // Types are sent by name. A null filter becomes an empty array, not a missing member.
        body[ParameterKeys.NotificationTypes] = ArrayOf(typeFilter?.Select(type => type.ToString()));
        VantorServerAPIResponse reply = await SendPostRequest(
            nameof(RequestNotifications),
            GetURL(Paths.RequestNotifications),
            body,
            requestType
        );
        // A notification that cannot be built is logged and left out, so the list can be shorter
        // than the reply.
        return reply.With(
            reply.IsOk ? reply.Data.ReadEach<VantorNotificationData>(json => new VantorNotificationDataInternal(json)) : null
        );
    }

    public Task<VantorAPIResponse<bool>> RefreshRedemptions(string? userId) =>
        SendFlagRequest(nameof(RefreshRedemptions), GetURL(Paths.RefreshRedemptions), ForUser(userId));

    /// <summary>
    /// INoCampaigns is an answer and not a failure, so its reply is read like that of a success.
    /// </summary>
    private static bool TellsOfCampaigns(VantorServerAPIResponse reply) =>
        reply.IsOk || reply.ResponseCode == VantorConnectResponseCode.INoCampaigns;

    private static VantorCampaign ReadCampaign(JsonNode? json) => new VantorCampaignInternal(json);

    /// <summary>
    /// Two ways lead to null: data without children, which is not logged, and a record whose
    /// building throws, which is.
    /// </summary>
    private static T? ReadOne<T>(JsonNode? data, Func<JsonNode, T> build)
        where T : class => data.Children().Any() ? data.TryRead(build) : null;
}
