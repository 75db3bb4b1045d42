namespace Heist;

/// <summary>What the displays of both roles do alike.</summary>
internal static class HudRules
{
    public const string CORE_TEXT = "core_game_text";
    public const string GENERAL_TEXT = "general_text";

    /// <summary>The end of the round is counted down aloud from this second.</summary>
    public const int LAST_SECONDS = 10;

    /// <summary>The outcome line goes when less than this is left of the time after the round.</summary>
    public const float OUTCOME_MARGIN = 0.1f;

    /// <summary>Keeps the click that closes the options from reaching the game.</summary>
    private const int OPTIONS_BLOCK_FRAMES = 10;

    private static readonly string[] Digits = [.. Enumerable.Range(1, LAST_SECONDS).Select(second => second.ToString())];

    /// <summary>The local player's thief; none for the sniper and between rounds.</summary>
    public static Thief? LocalThief => GameController.instance.Live()?.localThief.Live()?.thief;

    public static int WholeSecondsLeft(GameController round) => (int)(GameController.parameters.duration - (round.gameIntroTimerIndex + 1));

    /// <summary>"1" to "10" in the last seconds, else nothing.</summary>
    public static string CountdownText(int secondsLeft) => secondsLeft is >= 1 and <= LAST_SECONDS ? Digits[secondsLeft - 1] : "";

    /// <summary>Shows one of the frames, the last one for any later step.</summary>
    public static void ShowFrame(int step, params ReadOnlySpan<SceneObject> frames)
    {
        for (int i = 0; i < frames.Length; i++)
            frames[i].Active = i == Math.Min(step, frames.Length - 1);
    }

    public static int NextOptionsBlock(int framesLeft, SceneObject? options) =>
        options != null && options.Active ? OPTIONS_BLOCK_FRAMES : Math.Max(0, framesLeft - 1);

    /// <summary>The name in the colour that a VIP has in a round.</summary>
    public static string DecoratedName(MatchPersona persona) =>
        Constants.GameGlobals.DecorateName(persona.name, Constants.GameGlobals.NameContext.HUD, persona.vip != 0);

    public static string WithClanTag(MatchPersona persona, string label) =>
        Texts.Format(GENERAL_TEXT, "PLAYER_CLAN_NAME_COMBINED", Markup.Escape(persona.clanTag), label);

    /// <summary>The rich label takes the text where there is one, and the plain one is emptied.</summary>
    public static void SetName(Label? rich, Label? plain, string text)
    {
        rich.Live()?.Text = text;
        plain.Live()?.Text = rich != null ? "" : text;
    }
}
