using Tutorial;

namespace Heist;

/// <summary>The emote panel: one tap opens it, a second one on an emote sends that to everybody.</summary>
public sealed class HUDEmotes : Component, IPointerDown, IPointerUp
{
    public Animator mainAnimator = null!;
    public UISpotEffectOnCue? onSelectSpot;
    public UISpotEffectOnCue? onActivateSpot;

    /// <summary>The button under the finger.</summary>
    [Fresh]
    public HUDEmoteButton? selectedEmote { get; set; }

    public bool open { get; private set; }

    public void SelectEmote(int emote)
    {
        if (emote == HUDEmoteButton.FREE_TEXT)
            TextPrompt.Open();
        else
            Emote.Show(emote);
        SetOpen(false);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (TutorialScreen.IsRunningScreen())
            return;
        SetOpen(!open);
        Pointers.Renew(Object);
        if (selectedEmote != null)
        {
            onActivateSpot.Live()?.Cue();
            mainAnimator.SetBool(HudParams.EmoteSelected, true);
            selectedEmote.OnPressed();
            SelectEmote(selectedEmote.emote);
        }
        onSelectSpot.Live()?.Cue();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!TutorialScreen.IsRunningScreen() && mainAnimator.CurrentState().IsNamed(HudParams.EmotesOpen) && selectedEmote == null)
            mainAnimator.SetBool(HudParams.EmoteSelected, false);
    }

    protected override void OnEnable() => SetOpen(open);

    // A press on the picture means the round again: while the panel is open, a sniper has no rifle.
    protected override void OnStep()
    {
        if (open && Pointers.Pressed && !Pointers.InterfaceHasPress)
            SetOpen(false);
    }

    private void SetOpen(bool value) => mainAnimator.SetBool(HudParams.EmotesExpand, open = value);
}
