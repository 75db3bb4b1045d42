/*
 * Keeps the titles awarded to the player and the one on display, and formats names with them.
 * LoadTitle builds a title from its section and files it under the section's number, and LinkTitle
 * resolves titleIndex to one of them. A choice made by the player goes through ChooseTitle, which
 * writes the key into the profile section and switches currentTitle at once.
 */
using static Heist.Constants;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>By the number in the section's name.</summary>
    public Dictionary<int, Title> titles { get; set; } = [];

    public Title? currentTitle { get; private set; }

    /// <summary>The key that the server last named; 0 is no title.</summary>
    public int titleIndex { get; private set; }

    public static string GetFormattedTitle(string title) => $"<{title}>";

    /// <summary>
    /// "Ann" with the title "Boss" gives "Ann &lt;Boss&gt;" on a single line, else a line break
    /// parts them.
    /// </summary>
    public static string GetFormattedNameAndTitle(string nick, string? title, bool singleLine) =>
        string.IsNullOrEmpty(title) ? nick : $"{nick}{(singleLine ? ' ' : '\n')}{GetFormattedTitle(title)}";

    public string GetFormattedNameAndTitle(bool singleLine) => GetFormattedNameAndTitle(nick, currentTitle?.style, singleLine);

    public string GetTitleStyling() =>
        inClan && !string.IsNullOrEmpty(clanTag) ? clanTag : Texts.Get("general_text", "UNDEFINED_TITLE_STYLING");

    /// <summary>
    /// 0 passes without being a key, since it takes the title off; any other key must be held.
    /// </summary>
    public void SetTitle(int slot)
    {
        if (slot != 0 && !titles.ContainsKey(slot))
            return;
        ChooseTitle(slot);
        MetaAnalytics.OnSetTitle(currentTitle);
    }

    public void SetTitle(Title title)
    {
        // When nothing matches, FirstOrDefault yields a pair with key 0 and a null value, so the
        // value has to be tested or the title would be taken off.
        if (titles.FirstOrDefault(held => held.Value == title) is { Value: not null } found)
            ChooseTitle(found.Key);
    }

    /// <summary>
    /// A community title carries its own wording. Any other variety must name an id in KnownTitles,
    /// else it is logged and gives null.
    /// </summary>
    private static Title? MakeTitle(DataSection section, TitleVariety variety)
    {
        string text = section.Text("value", "");
        if (variety == TitleVariety.Community)
        {
            return new Title
            {
                id = $"{NameHash.Of(text)}",
                style = text,
                description = section.Text("description", ""),
            };
        }

        if (section.Text("productId") is not { Length: > 0 } id)
            Debug.LogErrorf("Title '{0}' has no ID (variety {1})", text, variety);
        else if (!KnownTitles.TryGetValue(id, out TitleDef? def))
            Debug.LogErrorf("Title ({0}) '{1}' is unknown", id, text);
        else
            return new Title { id = id, def = def };
        return null;
    }

    private void ChooseTitle(int key)
    {
        _userData.GetSection(ProfileSection)?.Set("title", key);
        currentTitle = titles.GetValueOrDefault(key);
    }

    private void LoadTitle(DataSection section)
    {
        var variety = (TitleVariety)section.Int("variety");
        // A section that makes no title leaves an earlier one under the same key in place.
        if (MakeTitle(section, variety) is not { } title)
            return;
        title.awarded = TimeHelper.MillisecondsSinceEpochToLocalTime(section.Long("dateAwarded"));
        title.variety = variety;
        title.quality = (CommodityQuality)section.Int("quality");
        titles[KeyOf(section)] = title;
    }

    private void DeleteTitle(DataSection section)
    {
        int key = KeyOf(section);
        if (key == titleIndex)
            (currentTitle, titleIndex) = (null, 0);
        titles.Remove(key);
    }

    /// <summary>
    /// Unlike the mask, a title that cannot be found is cleared and not kept.
    /// </summary>
    private void LinkTitle() => currentTitle = titleIndex > 0 ? titles.GetValueOrDefault(titleIndex) : null;
}
