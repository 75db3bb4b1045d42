namespace Heist;

/// <summary>One emote of the panel. It only tells that the finger is on it; the press belongs to the panel.</summary>
public sealed class HUDEmoteButton : Component, IPointerEnter, IPointerExit
{
    public const int FREE_TEXT = -2;

    /// <summary>An index into the round's emote sprites, or <see cref="FREE_TEXT"/>.</summary>
    public int emote;
    public HUDEmotes emotes = null!;
    public Animator mainAnimator = null!;

    public void OnPressed() => ShowState(pressed: true, highlight: false);

    public void OnPointerEnter(PointerEvent pointer)
    {
        ShowState(pressed: false, highlight: true);
        emotes.selectedEmote = this;
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        ShowState(pressed: false, highlight: false);
        if (emotes.selectedEmote == this)
            emotes.selectedEmote = null;
    }

    protected override void OnEnable()
    {
        if (Object.Get<Image>() is not { } image)
            return;
        Sprite[] sprites = GameController.assets.emoteSprites;
        if ((uint)emote < sprites.Length)
            image.Sprite = sprites[emote];
        else
            image.Enabled = false;
    }

    private void ShowState(bool pressed, bool highlight)
    {
        mainAnimator.SetBool(HudParams.EmotePressed, pressed);
        mainAnimator.SetBool(HudParams.Highlight, highlight);
    }
}
