using FE;

namespace Heist;

/// <summary>A letter, with the rewards that it carries.</summary>
public class InboxSmallMessage : InboxScreenMessage
{
    public SceneObject RewardLayout = null!;
    public RewardPanel rewardPanelTemplate = null!;
    public SceneObject celebration = null!;

    /// <summary>Seconds.</summary>
    public float celebrationDelay = 2;

    private Action? endCelebration;

    /// <summary>The server's answer to the last claim; null when it refused.</summary>
    public Dictionary<string, ParseNode>? claimReply { get; private set; }

    public void Init(InboxMessage m, bool isSelected, OnSelected? callback)
    {
        base.Init(m, isSelected, callback);
        fromText.Text = FormatText("FROM", m.From);
        messageText.Text = m.ProcessedText;
        SetupRewards(m.RawItemList);
    }

    /// <summary>Titles have no panel, and do not count as rewards.</summary>
    public void SetupRewards(Dictionary<string, int> items)
    {
        KeyValuePair<string, int>[] shown = [.. items.Where(item => !item.Key.Contains("title_", StringComparison.Ordinal))];
        CleanRewards();
        RewardLayout.ShowRewards(rewardPanelTemplate, shown);
        hasRewards = shown.Length > 0;
    }

    public void CleanRewards() => RewardLayout.KeepFirst(0);

    /// <summary>A refusal is told and not celebrated; the callback comes either way.</summary>
    public override void OnClaim(InboxScreen.DoneCelebrating? callback)
    {
        (selectionButton.Interactable, isCelebrating) = (false, true);
        Core.instance.ShowCommunicatingModal();
        PlayerProfile.instance.ClaimItems((RewardedMessage)message!, OnAnswer);

        void OnAnswer(string? error, Dictionary<string, ParseNode>? reply)
        {
            claimReply = Requests.Succeeded(error) ? reply : null;
            if (this == null)
                return;

            endCelebration = () =>
            {
                celebration.Active = isCelebrating = false;
                callback?.Invoke(this);
            };
            if (claimReply != null && IsRunning)
                StartRoutine(Celebrate());
            else
                Callbacks.RunOnce(ref endCelebration);
        }
    }

    /// <summary>A row that is scrolled out of sight is needed for another message.</summary>
    protected override void OnDisable()
    {
        StopAllRoutines();
        Callbacks.RunOnce(ref endCelebration);
    }

    private IEnumerator Celebrate()
    {
        celebration.Active = true;
        yield return Wait.Seconds(celebrationDelay);
        Callbacks.RunOnce(ref endCelebration);
    }
}
