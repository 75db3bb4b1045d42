namespace Heist;

/// <summary>A button that opens a fan of further buttons. Its siblings are off while it is open.</summary>
public class VaultExpandButton : Component, IPointerDown, IPointerUp
{
    public const string EXPAND = "expand";
    public const string SELECTED = "selected";
    public const string DISABLED = "disabled";

    public Animator mainAnimator = null!;

    /// <summary>Covers the screen while the pointer slides.</summary>
    public SceneObject? fullScreenProtector;

    /// <summary>Covers the screen while the fan stands open by itself.</summary>
    public SceneObject? tapAnywhereCatcher;
    public VaultExpandButton[] siblings = [];

    /// <summary>True: the fan is open while the button is held, and a choice is made by letting go over it. False: it stays open.</summary>
    public bool autoClose;

    private bool expanding;
    private bool wasMultitouch;

    public VaultExpandSubButton? selectedButton { get; private set; }

    public bool expanded => !expanding && mainAnimator.GetBool(EXPAND);

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (mainAnimator.GetBool(DISABLED))
            return;
        if (autoClose || selectedButton != null)
        {
            Uncover();
            mainAnimator.SetBool(EXPAND, false);
            ActivateAmongSiblings(false);
        }
        mainAnimator.SetBool(SELECTED, selectedButton != null);
        selectedButton.Live()?.OnPressed();
    }

    public virtual void OnPointerDown(PointerEvent pointer) => OnSelect();

    public void OnSelect()
    {
        if (mainAnimator.GetBool(DISABLED))
            return;
        if (!autoClose && mainAnimator.GetBool(EXPAND))
        {
            OnCancelled(cancelAll: true);
            return;
        }

        if (autoClose)
            (wasMultitouch, Input.MultiTouch) = (Input.MultiTouch, true);
        (autoClose ? fullScreenProtector : tapAnywhereCatcher).Live()?.Active = true;
        mainAnimator.SetBool(EXPAND, true);
        Pointers.Renew(Object);
        mainAnimator.SetBool(SELECTED, false);
        (selectedButton, expanding) = (null, true);
        ActivateAmongSiblings(true);
    }

    public void OnSelectSubButton(VaultExpandSubButton? button)
    {
        if (expanded)
            selectedButton = button;
    }

    public void OnExpanded() => expanding = false;

    public void OnSiblingActivated(bool activated) => mainAnimator.SetBool(DISABLED, activated);

    public void OnCancelled(bool cancelAll)
    {
        Uncover();
        if (Object.ActiveInWorld)
        {
            mainAnimator.SetBool(DISABLED, false);
            mainAnimator.SetBool(EXPAND, false);
            mainAnimator.SetBool(SELECTED, false);
        }
        (selectedButton, expanding) = (null, false);
        if (!cancelAll)
            return;
        foreach (VaultExpandButton sibling in siblings)
            sibling.OnCancelled(cancelAll: false);
    }

    /// <summary>The screen may be left with the fan open; its cover must not be there at the next visit.</summary>
    protected override void OnDisable() => OnCancelled(cancelAll: false);

    private void Uncover()
    {
        if (fullScreenProtector != null && fullScreenProtector.Active)
            (Input.MultiTouch, fullScreenProtector.Active) = (wasMultitouch, false);
        tapAnywhereCatcher.Live()?.Active = false;
    }

    private void ActivateAmongSiblings(bool activated)
    {
        foreach (VaultExpandButton sibling in siblings)
            sibling.OnSiblingActivated(activated);
    }
}
