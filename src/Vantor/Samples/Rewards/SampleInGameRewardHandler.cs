/*
 * Rewards wait in a queue until a step finds no popup active. The first is then shown, recorded in
 * the cache and sent to the backend as a claim. The reply removes the record, logs an error, or
 * starts a timed retry with the same ids. Claims that OnStart finds in the cache are sent again
 * without a popup, since they were shown before.
 */
namespace CorvaneVantorSDK;

/// <summary>
/// Shows in-game rewards one at a time and claims them. A claim stays on disk until the backend has confirmed it, so that it is
/// neither lost nor shown twice. A game would pay the currency where the claim succeeds.
/// </summary>
public class SampleInGameRewardHandler : Component
{
    private const string FileName = "VantorPendingClaims.idb";
    private const float RetrySeconds = 120;

    public VantorInGameRewardPopup _rewardPopup = null!;

    private readonly Queue<RewardQueueItem> _rewardQueue = [];
    private readonly SamplePendingClaimCache _cache = new();

    public void NotifyReward(string userId, VantorInGameRewardData reward)
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(reward);
        _rewardQueue.Enqueue(new RewardQueueItem(userId, reward));
        Log.Info($"{reward.campaignName} - {reward.currencyAmount} {reward.currency?.name} queued.");
    }

    protected override void OnStart()
    {
        _cache.Init(Path.Combine(Folders.Persistent, FileName));

        // Copies are sent: a claim that is added while the request runs is not confirmed by it.
        foreach ((string userId, List<string> campaignIds) in _cache.PendingClaimsByUserId.Where(user => user.Value.Count > 0).ToList())
            RequestClaimInGameRewardsImmediately(userId, [.. campaignIds]);
    }

    protected override void OnStep()
    {
        // At most one reward leaves the queue in a step; the others wait until its popup is gone.
        if (_rewardQueue.Count > 0 && !VantorPopups.IsAPopupActive())
            ShowAndClaim(_rewardQueue.Dequeue());
    }

    protected override void OnDestroy() => StopAllRoutines();

    private void ShowAndClaim(RewardQueueItem item)
    {
        // Null and empty ids both fail this pattern. The item has already left the queue, so it is
        // dropped, not tried again.
        if (item is not { UserId: { Length: > 0 } userId, Reward.campaignId: { Length: > 0 } campaignId })
        {
            Log.Warning("Missing reward data.", this);
            return;
        }
        // A pending claim means that the reward was shown already. Once the claim is confirmed its
        // id leaves the cache, and this test no longer holds the reward back.
        if (_cache.PendingClaimsByUserId.GetValueOrDefault(userId)?.Contains(campaignId) == true)
            return;
        _rewardPopup.Show(item.Reward, null, VantorPopupConstants.NoSortingOrderOverride);
        // Recorded before the request is sent, so that the reply finds the record to remove, and a
        // game that ends in between finds it at the next start.
        _cache.AddPendingClaims(userId, [campaignId]);
        RequestClaimInGameRewardsImmediately(userId, [campaignId]);
    }

    private void RequestClaimInGameRewardsImmediately(string? userId, IEnumerable<string>? campaignIds) =>
        VantorConnect.instance.ClaimInGameRewards(userId, campaignIds, OnClaimInGameRewardsCompleted);

    private IEnumerator RequestClaimInGameRewardsAfter(string? userId, IEnumerable<string>? campaignIds, float delaySeconds)
    {
        yield return Wait.RealSeconds(delaySeconds);
        RequestClaimInGameRewardsImmediately(userId, campaignIds);
    }

    private void OnClaimInGameRewardsCompleted(
        string? userId,
        IEnumerable<string>? campaignIds,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        if (!IsAlive)
            return;
        if (responseCode == VantorConnectResponseCode.IOk)
            _cache.RemovePendingClaims(userId, campaignIds);
        else if (responseCode != VantorConnectResponseCode.ENetworkError)
            Log.Error(message, this);
        else if (Object.ActiveInWorld)
            StartRoutine(RequestClaimInGameRewardsAfter(userId, campaignIds, RetrySeconds));
    }

    private readonly record struct RewardQueueItem(string UserId, VantorInGameRewardData Reward);
}
