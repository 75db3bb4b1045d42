/*
 * Hands each user a list of made-up campaigns and turns a claimed one into a reward. Both campaign
 * requests go through Offer, which waits for Simulate and then tops up that user's list, so
 * repeating a request brings back the same campaigns until one is claimed. Claim takes the
 * campaign off the list and writes the history entry from which later history, email and
 * notification calls work.
 */
namespace CorvaneVantorSDK;

public sealed partial class VantorLocalTestAPI
{
    /// <summary>
    /// Read only when the answer is built. A negative value counts as 0 there, because
    /// Enumerable.Range throws on a negative count.
    /// </summary>
    public int RequestCampaignShowcaseDataCount = 3;

    private readonly Dictionary<string, List<VantorCampaign>> _currentCampaignsByUserId = [];
    private int _requestCampaignsCampaignCount = 5;
    /// <summary>
    /// Shared by all users and raised before use, so the first campaign is number 1. Claiming or
    /// trimming campaigns does not give numbers back.
    /// </summary>
    private int _campaignNumber;

    /// <summary>How many campaigns each user is offered.</summary>
    public int RequestCampaignsCampaignCount
    {
        get => _requestCampaignsCampaignCount;
        set
        {
            if (value < 0)
                Log.Warning("Attempted to set a negative RequestCampaignsCampaignCount value. Setting to 0.");
            _requestCampaignsCampaignCount = Math.Max(0, value);
        }
    }

    public async Task<VantorAPIResponse<List<VantorCampaignShowcaseData>>> RequestCampaignShowcase()
    {
        VantorLocalTestAPIResponse answer = await Simulate(nameof(RequestCampaignShowcase), VantorAPIRequestType.Single);
        // The numbers start at 0, so the default of 3 gives TestCampaign_0 to TestCampaign_2,
        // whatever the user is being offered.
        return answer.Then(() => Enumerable.Range(0, Math.Max(0, RequestCampaignShowcaseDataCount)).Select(CreateShowcaseData).ToList());
    }

    public Task<VantorAPIResponse<VantorAPIRequestCampaignsResult>> RequestCampaigns(string? userId) =>
        Offer(nameof(RequestCampaigns), userId, (user, offered) => new VantorAPIRequestCampaignsResult(user, offered));

    /// <summary>
    /// Takes the head of the list without removing it, yet the whole list is refilled first, just
    /// as for RequestCampaigns.
    /// </summary>
    public Task<VantorAPIResponse<VantorAPIRequestCampaignResult>> RequestCampaign(string? userId) =>
        Offer(nameof(RequestCampaign), userId, (user, offered) => new VantorAPIRequestCampaignResult(user, offered.FirstOrDefault()));

    public async Task<VantorAPIResponse<VantorCampaignReward>> ClaimCampaignPrize(string? userId, VantorCampaign? campaign)
    {
        string description = Describe(nameof(ClaimCampaignPrize), userId, And("campaignId", campaign?.id));
        VantorLocalTestAPIResponse answer = await Simulate(
            description,
            VantorAPIRequestType.Single,
            HasUserId(userId),
            HasCampaign(campaign != null)
        );
        return answer.Then(() => Claim(userId!, campaign!));
    }

    private static Requirement HasCampaign(bool has) => new(() => has, VantorConnectResponseCode.ECampaignNull, "Campaign was null.");

    private async Task<VantorAPIResponse<T>> Offer<T>(string operation, string? userId, Func<string, List<VantorCampaign>, T> result)
    {
        // No user id is required here, since EnsureUserId deals with a missing one further down.
        // The count sits in a delegate, so it is read when the requirement is checked.
        var available = new Requirement(
            () => RequestCampaignsCampaignCount > 0,
            VantorConnectResponseCode.INoCampaigns,
            "No campaigns available."
        );
        VantorLocalTestAPIResponse answer = await Simulate(Describe(operation, userId), VantorAPIRequestType.Single, available);
        if (answer.ResponseCode != VantorConnectResponseCode.IOk)
            return new(answer.ResponseCode, answer.Message);

        userId = EnsureUserId(userId);
        List<VantorCampaign> offered = RefillCampaigns(userId);
        // The list can be empty even after IOk, if the count dropped to 0 in the meantime or no
        // new record could be read, so the code is chosen again from the list itself.
        return new(
            offered.Count > 0 ? answer.ResponseCode : VantorConnectResponseCode.INoCampaigns,
            answer.Message,
            result(userId, offered)
        );
    }

    /// <summary>A campaign stays on offer until it is claimed; new ones join at the end.</summary>
    private List<VantorCampaign> RefillCampaigns(string userId)
    {
        _currentCampaignsByUserId.TryAdd(userId, []);
        List<VantorCampaign> offered = _currentCampaignsByUserId[userId];
        int wanted = RequestCampaignsCampaignCount;
        // With 5 wanted and 3 on offer, two are appended. A record that cannot be read is skipped
        // but uses up its number, and the next request tries again for the gap.
        for (int missing = wanted - offered.Count; missing > 0; missing--)
        {
            if (CreateCampaignJson(++_campaignNumber).TryRead(json => new VantorCampaignInternal(json)) is { } campaign)
                offered.Add(campaign);
        }
        // Cuts from the end, so the longest offered stay: with 5 on offer and 2 wanted, the last
        // three go.
        if (offered.Count > wanted)
            offered.RemoveRange(wanted, offered.Count - wanted);
        return offered;
    }

    private VantorCampaignReward Claim(string userId, VantorCampaign campaign)
    {
        VantorCampaignRewardInternal reward = CreateReward(campaign);
        _campaignHistoryByUserId.TryAdd(userId, []);
        _campaignHistoryByUserId[userId].Add(CreateHistory(reward));
        // A user who has never requested campaigns has no list, and then there is nothing to
        // remove.
        _currentCampaignsByUserId.GetValueOrDefault(userId)?.Remove(campaign);
        return reward;
    }
}
