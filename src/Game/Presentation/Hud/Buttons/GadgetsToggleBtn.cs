/*
 * Remembers in activeGadget which button was last reported, and uses that gadget when the pointer
 * is released. UseGadget and DontUseGadget only set and clear this choice; the use itself happens
 * in OnPointerUp. The drawer is opened and closed through one animator flag.
 */
namespace Heist;

/// <summary>The thief's gadget drawer as press, slide and release: the gadget under the finger is used.</summary>
public sealed class GadgetsToggleBtn : Component, IPointerDown, IPointerUp
{
    public Animator mainAnimator = null!;
    public GameController? gameController;

    private GadgetBtn? activeGadget;

    public bool pressed { get; private set; }

    public void UseGadget(GadgetBtn gadgetBtn) => activeGadget = gadgetBtn;

    public void DontUseGadget(GadgetBtn gadgetBtn)
    {
        // If the next button reports before the last one is left, the late call must not clear the
        // new choice.
        if (activeGadget == gadgetBtn)
            activeGadget = null;
    }

    public void OnPointerDown(PointerEvent pointer) => mainAnimator.SetBool(HudParams.DrawerExpand, pressed = true);

    public void OnPointerUp(PointerEvent pointer)
    {
        // A gadget that is already running is not used again.
        if (activeGadget != null && activeGadget.gadget is { isActive: false })
        {
            activeGadget.UseGadget();
            activeGadget = null;
        }
        mainAnimator.SetBool(HudParams.DrawerExpand, pressed = false);
    }

    /// <summary>
    /// A controller that was assigned beforehand is kept as long as it is live.
    /// </summary>
    protected override void OnStart() => gameController = gameController.Live() ?? GameController.instance;

    protected override void OnStep()
    {
        if (gameController != null && gameController.localThief != null)
            mainAnimator.SetBool(HudParams.DrawerExpand, gameController.localThief.canUseGadgets);
    }
}
