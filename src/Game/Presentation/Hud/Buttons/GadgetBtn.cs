/*
 * Shows one gadget slot and passes taps on to the local thief or sniper. SetUpButton binds the
 * slot; until then taps and OnStep do nothing. From then on OnStep reads the slot into disabled
 * and busy, and refreshes the count, the animator and the cooldown picture. OnPointerDown goes by
 * those flags: it calls UseGadget at once or, for ammunition and traps, Toggle, which sets or
 * clears selected.
 */
using FE;

namespace Heist;

/// <summary>One gadget slot of the local player. A tap uses the gadget, or arms ammunition or a trap for the next shot.</summary>
public sealed partial class GadgetBtn : Component, IPointerDown, IPointerUp
{
    public int gadgetIndex = -1;
    public Label count = null!;
    public Image image = null!;
    public SceneObject counterBG = null!;
    public Image cooldown = null!;
    public SceneObject activeText = null!;
    public SceneObject lockedIcon = null!;
    public Label requiredLevel = null!;

    /// <summary>The other buttons, of which none stays armed when this one is.</summary>
    public GadgetBtn[] selfToggleGroup = [];
    public Animator mainAnimator = null!;
    public Image qualityBadge = null!;
    public Sprite? goldQuality;
    public Sprite? silverQuality;
    public Sprite? bronzeQuality;
    public UISpotEffectOnCue? selectedSpot;
    public string selectedCue = "";

    /// <summary>
    /// True for ammunition and traps, where a tap arms the gadget instead of using it.
    /// </summary>
    private bool selfToggle;
    private bool disabled;
    /// <summary>
    /// Wider than disabled: it also covers a cooldown, a running timer, the thief's preparation and
    /// any state other than GameState.Play.
    /// </summary>
    private bool busy;
    private bool locked;
    /// <summary>
    /// The number last written to the label; OnStep compares it with the slot to rewrite the text
    /// only on a change.
    /// </summary>
    private int oldCount;
    private GameController? gameController;

    public GadgetSlot? gadget { get; private set; }

    /// <summary>It is armed for the next shot.</summary>
    public bool selected { get; private set; }

    private SniperPlayer? LocalSniper => gameController != null ? gameController.localSniper : null;

    public void SetUpButton(GadgetSlot? g, bool l, int index, SpriteBank? bank)
    {
        locked = lockedIcon.Active = l;
        bool usable = !locked && g != null;
        image.Object.Active = cooldown.Object.Active = counterBG.Active = usable;
        int level = Constants.LevelOfGadgetSlot(HudRules.LocalThief != null, index);
        requiredLevel.Text = Texts.Format(HudRules.GENERAL_TEXT, "LEVEL_SHORTEST", level);
        // An empty slot or any other quality gives null, which hides the badge below.
        qualityBadge.Sprite = g?.constData.quality switch
        {
            Constants.CommodityQuality.Bronze => bronzeQuality,
            Constants.CommodityQuality.Silver => silverQuality,
            Constants.CommodityQuality.Gold => goldQuality,
            _ => null,
        };
        qualityBadge.Object.Active = qualityBadge.Sprite != null;
        // The lock, the required level and the badge are already set, so they show on a locked
        // button too.
        if (!usable)
            return;

        (gadget, gadgetIndex) = (g, index);
        selfToggle = g!.type is GadgetType.Ammo or GadgetType.Trap;
        if (bank != null)
            image.Sprite = bank.FindSprite(g.constData.icon);

        // A button that was enabled before it had its gadget has greyed itself.
        mainAnimator.SetTrigger(HudParams.Normal);
        WriteCount(g);
    }

    public bool IsReady() => true;

    /// <summary>Has no effect: a button is always ready.</summary>
    public void SetReady(bool ready) { }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (gadget == null || locked || busy)
            return;
        // A tap on an armed button disarms it, so it gets neither the cue nor the pressed look.
        if (!selected && !disabled)
        {
            selectedSpot.Live()?.CueWithName(selectedCue);
            mainAnimator.SetTrigger(HudParams.Pressed);
        }

        if (!selfToggle)
            UseGadget();
        else if (!disabled && gadget.coolDownPCT <= 0)
            Toggle(gadget);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        // An armed button keeps its pressed look after the release, until DisableSelfToggle sends
        // it back to Normal.
        if (gadget is { numRemaining: > 0 } && !locked && !selected && !busy)
            mainAnimator.SetTrigger(HudParams.Normal);
    }

    public void UseGadget()
    {
        if (disabled || busy || gadget == null || gadget.isActive || gadget.coolDownPCT > 0)
            return;
        // A thief only starts to prepare the gadget here, while a sniper activates it at once.
        if (HudRules.LocalThief != null)
            HudRules.LocalThief.thiefController!.PrepareGadget(gadgetIndex);
        else
            LocalSniper.Live()?.ActivateGadget(gadgetIndex, GadgetActivationFlags.None);

        // Blocks a second use before the next OnStep reads the slot anew.
        disabled = true;
        WriteCount(gadget);
        TutorialRules.Raise(TutorialEvent.TAPPED_GADGET);
        // A sniper's gadget that is neither armed nor a scope is fired within the same tap.
        if (!selfToggle && gadget.type != GadgetType.Scope)
            LocalSniper.Live()?.DoFire(out _);
    }

    protected override void OnEnable()
    {
        cooldown.Object.Active = false;
        if (gadget != null)
            WriteCount(gadget);
        if (locked || gadget == null)
            mainAnimator.SetTrigger(HudParams.Disabled);
    }

    protected override void OnStart() => gameController = GameController.instance;

    protected override void OnStep()
    {
        if (gadget == null || locked)
            return;
        // Kept from the step before, so that Normal is triggered once, in the step in which busy
        // ends.
        bool wasBusy = busy;
        Thief? thief = HudRules.LocalThief;
        ReadAvailability(gadget, isPreparing: thief != null && thief.preparation.prepTimer > 0);
        if (gadget.numRemaining != oldCount)
            WriteCount(gadget);
        if (wasBusy && !busy && !selected)
            mainAnimator.SetTrigger(HudParams.Normal);
        else if (oldCount == 0)
            mainAnimator.SetTrigger(HudParams.Disabled);
        ShowCooldown(gadget, thief != null ? thief.preparation.prepTimePCT : 0);
    }

    private void ReadAvailability(GadgetSlot slot, bool isPreparing)
    {
        // A gadget that is running disables its button unless its mode is Timeboxed or Transient;
        // one that is not does so when it cannot be activated.
        disabled = slot.isActive ? (slot.mode & (GadgetMode.Timeboxed | GadgetMode.Transient)) == 0 : !slot.canActivate;
        // Without a live controller the pattern does not match either, and the button counts as
        // busy.
        busy = disabled || slot.coolDownPCT > 0 || slot.timer > 0 || isPreparing || gameController.Live() is not { state: GameState.Play };
    }

    private void ShowCooldown(GadgetSlot slot, float preparation)
    {
        // The test of the duration also guards the division below.
        bool runsOut = slot.isActive && (slot.mode & GadgetMode.Timeboxed) != 0 && slot.duration > 0;
        // A timer of 3 in a duration of 12 fills 0.75. In other cases the larger of cooldown and
        // preparation shows, so neither hides the other.
        cooldown.FillAmount = runsOut ? 1 - slot.timer / slot.duration : MathF.Max(slot.coolDownPCT, preparation);
        bool filled = cooldown.FillAmount > 0;
        // Acts only when the fill starts or ends. While disabled, the picture is not switched on,
        // but one already shown stays.
        if (filled != cooldown.Object.Active)
            cooldown.Object.Active = filled && !disabled;
        activeText.Active = slot.isActive && (cooldown.Object.Active || busy);
    }

    private void WriteCount(GadgetSlot slot) => count.Text = (oldCount = slot.numRemaining).ToString();
}
