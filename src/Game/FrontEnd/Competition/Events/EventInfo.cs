/*
 * Shows the running event and follows its start and end while the screen is up. InitUI fills the
 * title, prizes and bets and reports whether there is an event; when there is none, BlockUI marks
 * the screen as closed. Both are reached from PerformInvoke and from the director's events, which
 * are listened to from invoke to dismiss.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The event that is running: its prizes, its bets and its ranking.</summary>
public sealed class EventInfo : UiScreen
{
    public Label eventTitle = null!;
    public EventLeaderboard eventLeaderboard = null!;
    public RewardInfo[] eventRewards = [];
    public EventBookie bookie = null!;

    /// <summary>Nobody waits for it.</summary>
    public Animator mainAnimator = null!;

    private EventDef _event;

    public bool isOpen { get; private set; }

    /// <summary>False when no event is running.</summary>
    public bool InitUI()
    {
        if (!GetCurrentEvent(out _event))
            return false;
        isOpen = true;
        eventTitle.Text = Texts.Get(_event.text!, "e_title");
        // Zip stops at the shorter side: with three lines and five prizes the last two prizes are
        // not shown, and with fewer prizes than lines the surplus lines are left untouched.
        foreach (
            (RewardInfo line, EventRewardDef prize) in eventRewards.Zip(
                Constants.eventRewards.Where(row => row.topx != 0 && row.tag == _event.tag)
            )
        )
        {
            line.Show(Texts.Get(_event.text!, prize.text), prize.rewards ?? []);
        }

        bookie.Offer(bets ?? []);
        PlayerProfile.instance.SetCurrentEvent(_event.id);
        return true;
    }

    public void BlockUI()
    {
        // Only the flag and the title change; the prizes and bets already on the screen stay.
        isOpen = false;
        TextHelper.SetGeneralText(eventTitle, "EVENT_ENDED");
    }

    public void OnNoteableEvent(Noteable e)
    {
        // InitUI runs only for EventActive, because the other cases short-circuit before it. An
        // event that is announced but cannot be found blocks the screen as well.
        if (e == Noteable.EventInactive || (e == Noteable.EventActive && !InitUI()))
            BlockUI();
    }

    public override void ResetDismissedComponents() { }

    protected override void PerformInvoke()
    {
        if (!InitUI())
            BlockUI();
        Director.instance.Live()?.onNoteable += OnNoteableEvent;
        eventLeaderboard.Show();
        mainAnimator.SetBool(ShowParam, true);
        OnInvoked();
    }

    protected override void PerformDismiss()
    {
        // Must mirror the subscription in PerformInvoke, or a dismissed screen would go on
        // reacting and a second visit would handle each event twice.
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
        mainAnimator.SetBool(ShowParam, false);
        OnDismissed();
    }

    /// <summary>One line of prizes: who gets it, and what.</summary>
    public sealed record RewardInfo(Label text, Label prize)
    {
        /// <summary>Of the prize only its money is written out.</summary>
        public void Show(string who, Dictionary<string, int> what) =>
            (text.Text, prize.Text) = (
                who,
                what.TryGetValue("gold", out int gold) ? PriceTags.Gold(gold) : PriceTags.Cash(what.GetValueOrDefault("cash"))
            );
    }
}
