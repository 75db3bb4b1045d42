/*
 * Builds the form for founding or changing a clan inside the content of a ClanEditingTab. AddTo
 * lays out the page and stores each control in the tab's fields, while the controls report back
 * through the tab's own methods, so the form keeps no state. AddEntry, AddTerms and AddPicker each
 * build one kind of block and AddMode one switch of the picker. BuildRegion supplies the region
 * row that RegionTemplate loads by name; the tab receives it together with an empty grid for the
 * regions.
 */
using static Content.Screens.ClanLayout;

namespace Content.Screens;

/// <summary>The page on which a clan is founded or changed: its words and terms above, the picker of its badge below.</summary>
internal static class ClanForm
{
    private const string RegionName = "ClanRegionEntry";
    private const float FormWidth = 580;
    private const float ModesWidth = 132;
    private const float PickerHeight = 116;
    private const float ChoiceSide = 88;

    /// <summary>
    /// Found by the name that BuildRegion's Template attribute carries, so both must go on using
    /// RegionName.
    /// </summary>
    public static ClanRegionEntry RegionTemplate => Resources.Load<ClanRegionEntry>(RegionName)!;

    public static void AddTo(ClanEditingTab tab)
    {
        SceneObject page = tab.content.AddNode("Page", Page);
        tab.nameInput = AddEntry(page, "Clan name", Place.TopLeft(0, 0, 400, 66), Text["NAME"], Text["NAME_HINT"], tab.OnClanNameChange);
        // The tag starts 12 after the name's 400 and takes the remaining 168, which ends both
        // lines of entries at FormWidth.
        tab.tagInput = AddEntry(
            page,
            "Clan tag",
            Place.TopLeft(412, 0, FormWidth - 412, 66),
            Text["TAG"],
            Text["TAG_HINT"],
            tab.OnClanTagChange
        );
        tab.descriptionInput = AddEntry(
            page,
            "Clan description",
            Place.TopLeft(0, 74, FormWidth, 66),
            Text["DESCRIPTION"],
            Text["DESCRIPTION_HINT"],
            tab.OnClanDescriptionChange
        );
        AddTerms(tab, page.AddNode("Terms", Place.TopLeft(0, 154, FormWidth, 44)));

        tab.regionTemplate = RegionTemplate;
        tab.regionContent = page.AddNode("Regions", Place.TopLeft(0, 218, FormWidth, 84));
        // Four cells of 139 and three gaps of 8 make 580, just FormWidth. Two rows of 38 and one
        // gap make 84, the height of the node, so eight regions fit.
        tab.regionContent.Add(
            new GridLayout
            {
                CellSize = new Vector2(139, 38),
                Spacing = new Vector2(8),
                Columns = 4,
            }
        );

        // Takes the width that the form leaves, less a gap of 16. Its foot, 4 + 298 = 302, is
        // level with that of the regions, 218 + 84.
        SceneObject preview = page.AddWell("Preview", Place.TopRight(0, 4, PageWidth - FormWidth - 16, 298));
        preview.AddShape("Glow", Place.Square(70, 0, 20), Shapes.Glow(35, 50), Theme.Violet.WithAlpha(0.35f));
        (tab.badgeTemplate, tab.clanBadgeParent) = (ClanBadges.Template, preview.AddNode("Badge", Place.Square(156, 0, 20)));
        tab.clanBadgeName = preview.AddPlayerText("Badge name", Place.BottomRow(52, 28, 8), Theme.Name);
        AddPicker(tab, page.AddWell("Picker", Place.BottomRow(0, PickerHeight)));
    }

    private static TextInput AddEntry(SceneObject page, string name, Place place, Words heading, Words hint, Action<string> onChange)
    {
        SceneObject entry = page.AddNode($"{name} entry", place);
        entry.AddLabel(heading, Place.Row(0, 20, 8), Theme.Heading.Left.Sized(13));
        TextInput field = entry.AddField(name, Place.BottomRow(0, 42), hint);
        field.Changed.Bind(onChange);
        // Checked again and again, because the field may be locked or opened after the form is
        // built.
        entry.Every(() => field.Label.Colour = field.Interactable ? Theme.Text : Theme.Dim);
        return field;
    }

    private static void AddTerms(ClanEditingTab tab, SceneObject row)
    {
        // The tab keeps the label and not the button, since the wording is what it has to change;
        // the words given here only hold the place.
        tab.privateLabel = row.AddButton(Words.For("Door"), Place.Left(3, 0, 220, 42), Face.Quiet, "key")
            .OnClick(tab.OnTogglePrivate)
            .Label;
        SceneObject level = row.AddWell("Level", Place.Right(0, -2, 320, 48));
        // The buttons pass a step of -1 or 1 and no level, so the form needs no knowledge of the
        // current number.
        level.AddRoundButton("Lower level", Place.Left(8, 3, 34, 34), "minus").OnClick(() => tab.OnIncrementMinLevel(-1));
        level.AddRoundButton("Higher level", Place.Right(8, 3, 34, 34), "plus").OnClick(() => tab.OnIncrementMinLevel(1));
        tab.minLevelLabel = level.AddLabel(Words.For("Least level"), Place.Inset(new Edges(50, 0)), Theme.Value);
    }

    private static void AddPicker(ClanEditingTab tab, SceneObject well)
    {
        SceneObject modes = well.AddColumn("Modes", Place.Left(8, 0, ModesWidth - 8, PickerHeight), 2, Align.Middle);
        // The group must exist before the modes, because each toggle receives it when it is made.
        ToggleGroup group = modes.Add<ToggleGroup>();
        (tab.toggleOnColor, tab.toggleOffColor) = (Theme.Text, Theme.Quiet);
        tab.modeToggleMotif = AddMode(modes, "Motifs", group, tab.OnToggleMotifs);
        tab.modeTogglePattern = AddMode(modes, "Patterns", group, tab.OnTogglePatterns);
        tab.modeToggleColour = AddMode(modes, "Colours", group, tab.OnToggleColours);

        // The modes end at 8 + 124 = 132, and the choices begin 8 further on.
        SceneObject view = well.AddNode("Choices", Place.Inset(new Edges(ModesWidth + 8, 4, 8, 4))).Add<HitArea>().Object;
        // The strip starts with no width and gets it from the ContentFitter below. Its height of
        // 100 is one choice of 88 with the grid's padding of 6 above and below.
        SceneObject strip = tab.badgesContent = view.AddNode("Viewport", Place.All)
            .Add<Clip>()
            .Object.AddNode("Content", Place.Left(0, 0, 0, ChoiceSide + 12));
        // With the pivot on the left edge, the strip grows to the right as choices are added, and
        // its start stays in place.
        strip.Get<Element>()!.Pivot = new Vector2(0, 0.5f);
        // A column count that no list reaches keeps the choices in a single row, which is then
        // scrolled sideways.
        strip.Add(
            new GridLayout
            {
                CellSize = new Vector2(ChoiceSide),
                Spacing = new Vector2(10),
                Padding = 6,
                Columns = int.MaxValue / 2,
            }
        );
        strip.Add(new ContentFitter { Width = true });
        tab.badgesScroll = view.Add(
            new ScrollView
            {
                Content = strip.Get<Element>()!,
                Horizontal = true,
                Vertical = false,
            }
        );
    }

    private static Label AddMode(SceneObject modes, string name, ToggleGroup group, Action<bool> onToggle)
    {
        // Must be read before the node is added, or no mode would count as the first. The group is
        // a component and not a child, so it doesn't disturb the count.
        bool isFirst = modes.Children.Count == 0;
        SceneObject root = modes.AddNode(name, Place.Sized(0, 33)).Add<HitArea>().Object;
        Toggle toggle = root.Add(new Toggle { Group = group, Mark = root.AddShape("On", Place.All, ChosenRow).Object });
        // Set before Changed is bound, so that building the form doesn't call the tab's handler
        // for the first mode.
        toggle.SetSilently(isFirst);
        toggle.Changed.Bind(onToggle);
        root.Add<ClickSound>();
        return root.AddLabel(Words.For("Mode"), Place.Inset(new Edges(6, 0)), Theme.Value.Sized(15));
    }

    [Template(RegionName)]
    private static SceneObject BuildRegion()
    {
        SceneObject root = ScreenKit.NewNode(RegionName, Place.Sized(139, 40));
        // The handler is passed as a name, and nameof makes the compiler notice if the method on
        // ClanJoinTab is renamed.
        ClanRegionEntry entry = root.AsRow(new ClanRegionEntry(), nameof(ClanJoinTab.OnRegionClicked));
        // The two faces lie in the same place and each has its own label, so a region's name must
        // be written to both; only the unselected face shows at first.
        entry.unselectedInfo = root.AddShape("Off", Place.Sized(0, 39), Shapes.Row).Object;
        entry.selectedInfo = root.AddShape("On", Place.Sized(0, 39), Shapes.ButtonFace(Face.Crew, 14)).Object.Hidden();
        entry.unselectedRegionName = entry.unselectedInfo.AddLabel(Words.For("Region"), Place.Inset(new Edges(8, 0)), Theme.Body.Sized(15));
        entry.selectedRegionName = entry.selectedInfo.AddLabel(
            Words.For("Region"),
            Place.Inset(new Edges(8, 0)),
            Theme.Value.Sized(15).In(Theme.Ink)
        );
        return root;
    }
}
