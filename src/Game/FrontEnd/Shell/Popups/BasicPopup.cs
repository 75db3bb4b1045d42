namespace Heist;

/// <summary>A popup that comes in when it is activated, and leaves when the player goes on or its time is up.</summary>
public class BasicPopup : Component
{
    /// <summary>0 or less: it never leaves by itself.</summary>
    public float autoHideTime = 5;
    public Animator mainAnimator = null!;

    private Action? onHideCallback;
    private float autoHideTimer;

    public virtual bool canContinue => true;

    public void Setup(Action? onHide)
    {
        onHideCallback = onHide;
        mainAnimator.ResetTrigger("hide");
        Object.Active = true;
        autoHideTimer = autoHideTime;
    }

    /// <summary>Pressed too early, it leaves as soon as it can.</summary>
    public virtual void OnContinue()
    {
        autoHideTimer = 0;
        if (canContinue && Object.ActiveInWorld)
            mainAnimator.SetTrigger("hide");
    }

    /// <summary>The end of the hide animation.</summary>
    public void OnPopupHiden()
    {
        Object.Active = false;
        onHideCallback?.Invoke();
    }

    protected override void OnStep()
    {
        bool isSeen = FE.Core.instance.Live()?.isShowingModal != true;
        if (isSeen && canContinue && autoHideTime > 0 && (autoHideTimer -= Clock.Delta) <= 0)
            OnContinue();
    }
}
