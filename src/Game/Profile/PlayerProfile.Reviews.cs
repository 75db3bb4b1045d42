/*
 * Turns waiting review messages into a prompt and sends the player's answer to the server.
 * RequestReview is true while such messages wait; OnAcknowledgedReviewRequest deletes them,
 * reports the answer and opens the store page if he agreed.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>How often the player has been asked for a review.</summary>
    public int reviewRequests { get; private set; }

    public bool RequestReview => reviewMessages.Count > 0;

    public void OnAcknowledgedReviewRequest(bool agreed)
    {
        // The requests need the ids, so they go out before the list is cleared.
        foreach (int id in reviewMessages.Keys)
            Ask("delete message", IfRefused.Repeated, json => json.Name("messageId").Value(id));
        reviewMessages.Clear();
        Ask("requested review", IfRefused.Unnoticed, json => json.Name("agreed").Value(agreed ? 1 : 0));
        // LoadReviews sets the count from the record, so the present request is added by hand:
        // after 2 earlier ones it reports 3.
        MetaAnalytics.OnUserReviewRequested(agreed, reviewRequests + 1);
        if (agreed)
            LaunchReview(native: false);
    }

    public void LaunchReview(bool native) => Shell.Open(Texts.Get("general_text", "CLIENT_UPGRADE_URL_ANDROID"));

    public void DevClearUserReview(Action? callback) => Ask("dev clear review", IfRefused.Unnoticed, null, (_, _) => callback?.Invoke());

    public void OnOpenFAQ() => Ask("on open faq", IfRefused.Unnoticed, null, static (_, _) => { });

    private void LoadReviews(DataSection section) => reviewRequests = section.Int("requests");
}
