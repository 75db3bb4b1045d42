namespace FE;

/// <summary>The base of the screens that sell for cash and gold, and of others on which a party can wait for its round.</summary>
public abstract partial class StoreScreen : UiScreen
{
    /// <summary>Follows the bools "show" and "purchase", and calls <see cref="OnAnimationShown"/> and <see cref="OnAnimationHidden"/>.</summary>
    public Animator mainAnimator = null!;

    protected bool _invoked;

    public virtual void OnAnimationShown() => OnInvoked();

    public void OnAnimationHidden() => ResetDismissedComponents();

    public void CloseStore() => Animate(show: false);

    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (TutorialScreen.IsRunningScreen() && !applicationBackButton)
        {
            if (!Core.instance.isShowingModal)
                ShowQuitModal();
            return true;
        }

        if (!_attemptingSale)
            return false;
        OnRefuseSale();
        return true;
    }

    /// <summary>Puts back those of the buttons that are active and have a motion of their own.</summary>
    protected internal static void ResetButtons(params ReadOnlySpan<Button> buttons)
    {
        foreach (Button button in buttons)
        {
            if (button.Object.ActiveInWorld)
                button.Object.Get<Animator>()?.SetTrigger("Reset");
        }
    }

    protected abstract void UpdateContents();

    protected override void OnCreate()
    {
        base.OnCreate();
        _invoked = false;
    }

    protected override void PerformInvoke()
    {
        if (_invoked)
            return;
        Animate(show: true);
        UpdateContents();
        MMVan.wasPartyStartedInEquip = Matchmaking.stayInPartyOnTransition = false;
        _invoked = true;
    }

    protected override void PerformDismiss()
    {
        CloseStore();
        LeavePartyUnlessKept();
        _invoked = false;
        OnLeaveCurrencyStore();
    }

    protected override void OnStep()
    {
        order.Step();
        if (!inParty)
            return;
        if (!wait.Step(this))
            AbandonParty();
        else if (PartyWait.IsOver)
            OnStartedReceivedFromParty();
    }

    private void Animate(bool show)
    {
        TakeSpeed(mainAnimator);
        mainAnimator.SetBool(ShowParam, show);
        mainAnimator.SetBool(PurchaseParam, false);
    }
}
