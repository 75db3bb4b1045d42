/*
 * Turns clan data into display strings, with rich-text tags for emphasis. Most methods only build
 * a string for the caller to place; ShowChallenge sets a label itself, and KeepValid guards an
 * input field. The player's own clan facts are read from PlayerProfile at each call, so a screen
 * must ask again to show a change.
 */
using FE;

namespace Heist;

/// <summary>The facts about clans as all their screens word them.</summary>
internal static class ClanTexts
{
    public const string AllRegions = "WW";
    public const string NoPrice = "???";

    public static string Privacy(bool isPrivate) =>
        isPrivate ? TextHelper.GetStoreText("CLAN_PRIVATE") : TextHelper.GetStoreText("CLAN_OPEN");

    public static string OwnID() =>
        TextHelper.FormatStoreText("CLAN_ID", $"<color=#E2EC61>{Markup.Escape(PlayerProfile.instance.clanID)}</color>");

    /// <summary>
    /// The figure goes in as it is, tags and all, so text that a player wrote must be escaped
    /// beforehand.
    /// </summary>
    public static string Stressed(object figure) => $"<color=#FFF36C><size=120%>{figure}</size></color>";

    public static string MinLevel(int level) => TextHelper.GetStoreText("CLAN_MIN_LEVEL_LABEL") + Stressed(level);

    public static string MemberCount(int count) =>
        TextHelper.FormatStoreText("ITEM_COUNT", $"<color=#D2F47A><size=120%>{count}</size></color>", Constants.GameGlobals.clanMaxMembers);

    /// <summary>
    /// A negative score is shown as plain 0.
    /// </summary>
    public static string Score(int score) => score < 0 ? "0" : Constants.FormatCurrency(score);

    public static string Role(PlayerProfile.ClanMemberLevel level) =>
        level switch
        {
            PlayerProfile.ClanMemberLevel.LEADER_MEMBER_LVL => TextHelper.GetStoreText("CLAN_LEADER_TITLE"),
            PlayerProfile.ClanMemberLevel.COLEADER_MEMBER_LVL => TextHelper.GetStoreText("CLAN_CO_LEADER_TITLE"),
            PlayerProfile.ClanMemberLevel.MEMBER_LVL => TextHelper.GetStoreText("CLAN_MEMBER_TITLE"),
            _ => TextHelper.GetStoreText("CLAN_NEW_MEMBER_TITLE"),
        };

    /// <summary>Hides the label while there is no challenge.</summary>
    public static void ShowChallenge(Label description)
    {
        string? effort = PlayerProfile.instance.currentClanEffortGlobal;
        description.Object.Active = !string.IsNullOrEmpty(effort);
        // The key is built from the effort's name, so "gold" looks up CLAN_EFFORT_GOLD. The
        // invariant upper case keeps the key the same in every system language.
        if (!string.IsNullOrEmpty(effort))
            TextHelper.SetStoreText(description, "CLAN_EFFORT_" + effort.ToUpperInvariant());
    }

    public static string ChallengeTimeLeft()
    {
        // Both times are in milliseconds: an end of 70000 at a now of 10000 leaves one minute. At
        // zero or below the challenge counts as done.
        var left = TimeSpan.FromMilliseconds(PlayerProfile.instance.clanEffortEndDate - TimeHelper.now);
        return left > TimeSpan.Zero
            ? Texts.Format("achievements_text", "FMT_DIFFERENCE", TextHelper.FormatTimer(left))
            : Constants.GetAchievementsText("PROGRESS_DONE");
    }

    /// <summary>Undoes an edit that has made the field's text invalid, and answers what it holds now. It may always be emptied.</summary>
    public static string KeepValid(this TextInput input, string previous, Func<string, bool> isValid)
    {
        if (input.Text != "" && !isValid(input.Text))
        {
            // Moves the caret back by what the edit added. Typing X into "abc" after the b gives
            // "abXc" with the caret at 3, and 3 - (4 - 3) = 2 puts it after the b again. The text
            // is set before the caret, so that the position refers to the restored text.
            int caret = input.CaretPosition - (input.Text.Length - previous.Length);
            (input.Text, input.CaretPosition) = (previous, caret);
        }
        return input.Text;
    }
}
