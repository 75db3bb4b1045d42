namespace Heist;

/// <summary>The animator parameters and states that the displays write.</summary>
internal static class HudParams
{
    public static readonly AnimName Show = "show",
        Flash = "flash",
        Whiteout = "whiteout",
        Target = "target",
        Looping = "looping";
    public static readonly AnimName Fire = "fire",
        Reload = "reload",
        FadeOut = "fadeOut";
    public static readonly AnimName DrawerExpand = "Expand",
        Pressed = "Pressed",
        Normal = "Normal",
        Disabled = "Disabled";
    public static readonly AnimName EmotesExpand = "expand",
        EmoteSelected = "selected",
        EmotePressed = "pressed",
        Highlight = "highlight";
    public static readonly AnimName EmotesOpen = "emote_p_expand_idle",
        ShowChat = "showChat";
}
