using FE;

namespace Heist;

/// <summary>A screen with one ranking table at a time: a list of rows, the best beside it, and a card with the player's own row.</summary>
public abstract partial class LeaderboardScreen : PlainScreen
{
    public Button top50Button = null!;
    public Button showMeButton = null!;
    public Group? topTabsCanvasGroup;

    protected string currentSelectedTable = "seasonElite";

    /// <summary>Read when a reply comes, which is after the table was chosen.</summary>
    protected EffortIndex nType = EffortIndex.Cash;

    /// <summary>The screen has come in.</summary>
    protected bool ready;

    /// <summary>Which icon stands beside a score.</summary>
    public enum EffortIndex
    {
        /// <summary>None: the score is shown as money.</summary>
        Cash = -1,
        HeadShots,
        Kills,
        PlayedSniper,
        ThievesContained,
        playedThief,
        ThiefEscaped,
        LifetimeCash,
        Customers,
    }

    public PlayerProfile.RankingView rankingView { get; protected set; }

    public static int ConvertFromLeaderboardToEffortIndex(string? table) =>
        (int)(
            table switch
            {
                "seasonElite" or "previousSeasonElite" or "Customers" => EffortIndex.Customers,
                "Cash" or "CashCareerStolen" or "LifetimeCash" => EffortIndex.LifetimeCash,
                "ThiefEscaped" or "seasonEscapes" => EffortIndex.ThiefEscaped,
                "PlayedThief" => EffortIndex.playedThief,
                "ThievesContained" or "seasonThievesContained" => EffortIndex.ThievesContained,
                "HeadShots" or "Kills" or "PlayedSniper" => EffortIndex.HeadShots,
                _ => EffortIndex.Cash,
            }
        );

    public override void OnShown()
    {
        base.OnShown();
        ready = true;
    }

    public override void ResetDismissedComponents() => StartRoutine(DoButtonReset());

    protected override void OnCreate()
    {
        base.OnCreate();
        blackListContainer.Active = false;
    }

    protected override void OnDestroy() => Director.instance.Live()?.onNoteable -= OnNoteableEvent;

    protected override void PerformInvoke()
    {
        ready = false;
        base.PerformInvoke();
        content.Active = false;
        Director.instance.Live()?.onNoteable += OnNoteableEvent;
        cachedClans = [];
    }

    protected override void PerformDismiss()
    {
        base.PerformDismiss();
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
    }

    protected virtual void SetButtonsActive(bool active) { }

    protected virtual void OnNoteableEvent(Noteable what) { }

    protected virtual IEnumerator DoButtonReset()
    {
        ResetBaseButtons();
        yield return null;
        yield return null;
        OnDismissed();
    }

    protected void ResetBaseButtons()
    {
        showMeButton.Object.Get<Animator>()?.SetTrigger("Reset");
        top50Button.Object.Get<Animator>()?.SetTrigger("Reset");
    }
}
