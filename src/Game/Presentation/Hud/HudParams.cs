/*
 * Gathers the names by which displays address their animators; each must match the name in the
 * animator itself, so a change here needs the same change there.
 */
namespace Heist;

/// <summary>The animator parameters and states that the displays write.</summary>
internal static class HudParams
{
    public static readonly AnimName Show = "show";
    public static readonly AnimName Flash = "flash";
    public static readonly AnimName Whiteout = "whiteout";
    /// <summary>
    /// Passed to Play as a state by the reticles, as Looping is, and not set as a flag.
    /// </summary>
    public static readonly AnimName Target = "target";
    public static readonly AnimName Looping = "looping";
    public static readonly AnimName Fire = "fire";
    public static readonly AnimName Reload = "reload";
    public static readonly AnimName FadeOut = "fadeOut";
    public static readonly AnimName DrawerExpand = "Expand";
    public static readonly AnimName Pressed = "Pressed";
    public static readonly AnimName Normal = "Normal";
    public static readonly AnimName Disabled = "Disabled";
    /// <summary>
    /// Differs from DrawerExpand only in the case of its first letter.
    /// </summary>
    public static readonly AnimName EmotesExpand = "expand";
    public static readonly AnimName EmoteSelected = "selected";
    public static readonly AnimName EmotePressed = "pressed";
    public static readonly AnimName Highlight = "highlight";
    /// <summary>
    /// A state that HUDEmotes compares with the current one.
    /// </summary>
    public static readonly AnimName EmotesOpen = "emote_p_expand_idle";
    public static readonly AnimName ShowChat = "showChat";
}
