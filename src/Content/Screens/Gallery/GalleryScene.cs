/*
 * Builds the gallery scene: a backdrop, a bar of tabs and one page for each entry in a table of
 * names and fill methods. Every page is filled when the scene is built, and from then on its tab
 * only switches it on or off, so a page keeps its state while another is shown. Fill methods get
 * an empty page node and usually divide it with Section. A new page needs just a fill method and
 * an entry in the table.
 */
namespace Content.Screens;

/// <summary>Every part of the interface at work, a page for each family.</summary>
internal static partial class GalleryScene
{
    [Scene("gallery"), Screen]
    private static void Build(Scene scene)
    {
        // Offline game data is started before any page is filled, so that the fill methods run
        // after it.
        GameData.StartOffline();
        SceneObject canvas = scene.AddCanvas("Gallery");
        canvas.AddShape("Backdrop", Place.All, Shapes.Backdrop);
        canvas.AddLabel("Gallery", Place.TopLeft(Theme.Margin, 24, 200, 40), Theme.Title.Left);
        (string Name, Action<SceneObject> Fill)[] pages =
        [
            ("Kit", Kit),
            ("Controls", Controls),
            ("Texts", Texts),
            ("Lists", Lists),
            ("Motion", Motion),
            ("Widgets", Widgets),
            ("Rankings", Rankings),
            ("Panels", Panels),
            ("Goods", Goods),
            ("Helpers", Helpers),
            ("Icons", AllIcons),
            ("Clans", ClanGallery.Fill),
        ];
        Tab[] tabs = canvas.AddTabs("Pages", Place.Top(70, 20, 960, 48), Face.Crew, [.. pages.Select(page => (Words)page.Name)]);
        // Tabs are made from the same table in the same order, so pairing them by position matches
        // each page to its own tab.
        foreach (((string name, Action<SceneObject> fill), Tab tab) in pages.Zip(tabs))
        {
            SceneObject page = canvas.AddNode($"{name} page", Place.Middle(0, -34, 1232, 604));
            fill(page);
            // The page is filled while still active and takes its first state from the tab
            // afterwards. The subscription reports only later changes, so without this line the
            // pages would all start visible on top of each other.
            page.Active = tab.IsOn;
            tab.Changed.Add(isOn => page.Active = isOn);
        }
    }

    /// <summary>
    /// Columns are 400 wide and start 416 apart, which leaves gaps of 16. Column 2 starts at 832
    /// and ends at 1232, exactly the width of a page, so there is room for columns 0 to 2.
    /// </summary>
    private static SceneObject Section(SceneObject page, string heading, int column, float top, float height) =>
        page.AddPanel(heading, Place.TopLeft(column * 416, top, 400, height), heading);

    private static void Texts(SceneObject page)
    {
        const string Sentence =
            "Four thieves run from cover to cover with the loot on their backs, and one sniper waits for the first of them to grow careless.";
        const string Gold = "<sprite=\"InlineCurrencySprites\" index=0>";
        const string Cash = "<sprite=\"InlineCurrencySprites\" index=1>";
        SceneObject sizes = Section(page, "SIZES", 0, 0, 604).AddColumn("Sizes", Place.Inset(new Edges(20, 48, 20, 20)), 10);
        // One label for each size, including the fractional 12.5, with the size in its own text so
        // that a wrong one can be recognised.
        foreach (float size in (float[])[12.5f, 14, 17, 20, 25, 30, 44])
            sizes.AddLabel($"Nightjar {size}", default, Theme.Name.Left.Sized(size));
        sizes.AddLabel("PLAY", default, Theme.Display.Left.In(Theme.Gold)).Lean = 0.08f;
        sizes.AddLabel("AVATAR Type, Wave", default, Theme.Title.Left);
        sizes.AddLabel("Ærø Łódź Привет Ωμέγα × – … “”", default, Theme.Body.Left);

        SceneObject tags = Section(page, "TAGS", 1, 0, 604).AddColumn("Tags", Place.Inset(new Edges(20, 48, 20, 20)), 18);
        // Each line tries a different duty of the markup reader: colours by hex, name and
        // transparency, bold, relative sizes, inline sprites, badly nested and unclosed tags,
        // angle brackets that are no tags, and a guest's text whose own tag is escaped and so
        // should appear as written.
        string[] lines =
        [
            "<color=#3CE6B4>hex</color> <color=red>named</color> <color=#FFFFFF55>faint</color>",
            "plain <b>bold</b> plain",
            "<size=70%>small</size> usual <size=150%>large</size>",
            $"{Gold}365  <size=95%>{Cash}</size>18,420",
            "<color=yellow>one <b>in <color=blue>the</color> other</b> unclosed",
            "<Title> and <<TAG>> and 3 < 4",
            $"<color=green>{Markup.Escape("<size=900>a guest")}</color>",
        ];
        foreach (string line in lines)
            tags.AddLabel(line, default, Theme.Body.Left.Sized(22).In(Theme.Text));

        SceneObject room = Section(page, "ROOM", 2, 0, 604);
        // Wells of different heights hold the same kinds of text, so that wrapping, shrinking to
        // fit and plain overflow can be compared side by side.
        SceneObject Well(float top, float height) => room.AddShape("Well", Place.Row(top, height, 20), Shapes.Well).Object;
        Well(48, 130).AddParagraph(Sentence, Place.Inset(12), Theme.Body.Left);
        Well(190, 66).AddParagraph(Sentence, Place.Inset(12), Theme.Body.Left).Literal();
        Well(268, 48).AddLabel("A title that has to get smaller to fit", Place.Inset(12), Theme.Title).Fitted();
        Well(328, 48).AddLabel("Old Marrow of the Seven Marshes and Beyond", Place.Inset(12), Theme.Name).Fitted(1).Literal();
        SceneObject sheet = room.AddShape("Sheet", Place.Row(396, 184, 20), Shapes.Sheet).Object;
        sheet.AddParagraph(Sentence, Place.Inset(new Edges(20, 44, 20, 12)), Theme.Body.In(Theme.Track));
    }

    private static void AllIcons(SceneObject page)
    {
        page.Add(new GridLayout { CellSize = new Vector2(58, 66), AlignX = Align.Middle });
        Colour[] colours = [Theme.Mint, Theme.Red.Lighter(0.2f), Theme.Blue, Theme.Gold, Colour.White];
        foreach ((int index, string name) in Icons.Names.Index())
        {
            SceneObject cell = page.AddNode("Cell", default);
            // Colours change after every 14 icons: 0 to 13 are mint, 14 to 27 red, and from 56 on
            // all are white. The Math.Min keeps a longer list of icons from running past the last
            // colour.
            cell.AddIcon(name, Place.Top(0, 0, 46, 46), colours[Math.Min(index / 14, colours.Length - 1)]);
            cell.AddLabel(name, Place.Bottom(0, 6, 56, 14), Theme.Note.Sized(Theme.LeastTextSize)).Literal();
        }
    }
}
