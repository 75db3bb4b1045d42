namespace Ads;

/// <summary>A wall with one task on it. The game's server decides what it pays, and pays through the inbox.</summary>
public sealed class OfferWall : PlatformView
{
    private const string TASK = "shoe_survey";

    private Action<int>? onClosed;
    private int credits;

    public enum Stage
    {
        Asking,
        Sending,
        Paid,

        /// <summary>The task has been done already.</summary>
        Exhausted,
        Failed,
    }

    public Stage Now { get; private set; }

    /// <param name="onClosed">Told the credits earned.</param>
    public static void Show(Action<int> onClosed) => Open<OfferWall>().onClosed = onClosed;

    public void OnAnswer()
    {
        if (Now != Stage.Asking)
            return;
        Now = Stage.Sending;
        Meta.Instance!.FindDataSet(Meta.USER_DATA)
            .Send("complete offerwall task", IfRefused.Answered, json => json.Name("task").Value(TASK), OnReply);
    }

    public void OnLeave()
    {
        if (Close())
            onClosed?.Invoke(credits);
    }

    public override void Decline() => OnLeave();

    private void OnReply(string? error, Dictionary<string, ParseNode> reply)
    {
        credits = (int)(reply.GetValueOrDefault("credits").value as long? ?? 0);
        if (error != null)
            Now = Stage.Failed;
        else
            Now = credits > 0 ? Stage.Paid : Stage.Exhausted;
    }
}
