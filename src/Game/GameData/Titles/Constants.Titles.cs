namespace Heist;

public static partial class Constants
{
    public static Dictionary<string, TitleDef> KnownTitles { get; private set; } = [];

    /// <summary>Clans store their colour as an index into this list.</summary>
    public static List<ClanColor> ClanColours { get; private set; } = [];

    public static void LoadKnownTitles() => KnownTitles = IndexRows(LoadList<TitleDef>("titles"), "titles", "pid", row => row.productID);

    public static void LoadClanColours() => ClanColours = LoadList<ClanColor>("clan_colours");

    /// <summary>A known title travels as its id, so that each player reads it in his own language; any other as its text.</summary>
    public static string EncodeTitleStyling(Title? title) =>
        title == null ? ""
        : KnownTitles.ContainsKey(title.id) ? title.id
        : title.style;

    public static string DecodeTitleStyling(string id) => KnownTitles.GetValueOrDefault(id ?? "")?.style ?? id!;
}
