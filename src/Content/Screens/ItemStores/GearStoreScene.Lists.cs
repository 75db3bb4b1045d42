/*
 * Builds the two scrolling lists, one for gear and one for parts, which share the same area, and
 * the row templates the store gets for them. NewRow makes what both kinds of row have in common;
 * NewGearRow and NewPartRow call it first, then add the line of text and fill the cell's remaining
 * fields. The cell carries what the store writes to, the RowLook what is shown beside it.
 */
using FE;
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

internal static partial class GearStoreScene
{
    private const float RowHeight = 104;
    private const float RowText = 108;

    private static void AddLists(BagRifleStore store, SceneObject canvas)
    {
        SceneObject lists = canvas.AddNode("Lists", new Place(Vector2.Zero, Vector2.UnitY, new(174, -42), new(316, -108)));
        (store.gearScroll, store.modScroll) = (AddList(lists, "Gear list"), AddList(lists, "Parts list"));
        (store.gearContent, store.modContent) = (store.gearScroll.Content.Object, store.modScroll.Content.Object);
        // Both lists fill the same area, so the parts list starts hidden and the gear list is the
        // one seen first.
        store.modScroll.Object.Hidden();
        (store.gearCellTemplate, store.modCellTemplate) = (NewGearRow(store), NewPartRow(store));

        store.noMods = lists.AddPanel("No parts", Place.Row(8, 240, 8)).Hidden();
        store.noMods.AddEmptyNotice(Place.All, "gear", Text["NO_PARTS"], Text["NO_PARTS_HINT"]);
    }

    private static ScrollView AddList(SceneObject parent, string name)
    {
        ScrollView list = parent.AddScrollView(name, Place.All, 10);
        list.Content.Object.Get<StackLayout>()!.Padding = new Edges(8, 8, 4, 8);
        return list;
    }

    /// <summary>What the rows of both lists have: a tile, a name and a grade.</summary>
    private static RowLook NewRow(BagRifleStore store, FE.Cell cell)
    {
        // The row is made without a parent, as it serves as a template and not as an entry of a
        // list. The click handler below captures this very cell.
        SceneObject root = ScreenKit.NewNode("Row", Place.Sized(0, RowHeight));
        root.AddShape("Ground", Place.All, Shapes.Panel(18)).Catching();
        cell.selected = root.AddShape("Selected", Place.All, Shapes.Panel(18, Colour.White, 1)).Object.Hidden();
        Tile tile = root.AddTile("Tile", Place.Left(10, 0, 86, 86));
        cell.icon = tile.Picture;
        cell.newBadge = root.AddNewBadge("New", Place.TopRight(2, -4, 22, 22), out _);
        root.Add(cell);
        root.Add<Button>().OnClick(() => store.OnCellClick(cell));
        root.Add<ClickSound>();
        // Line is left unset here, because the two kinds of row place and style it differently;
        // each caller has to fill it. The grade starts at 130, clear of the emblem, which reaches
        // from 106 to 126.
        return root.Add(
            new RowLook
            {
                Store = store,
                Cell = cell,
                Tile = tile,
                Title = root.AddLabel(Words.For("Name"), Place.Row(14, 24).Indented(RowText, 12), Theme.Value.Left),
                Grade = root.AddLabel(Words.For("Grade"), Place.Row(39, 20).Indented(RowText + 22, 12), Theme.Caption.Left),
                Emblem = root.AddIcon("quality_bronze", Place.TopLeft(RowText - 2, 39, 20, 20)),
            }
        );
    }

    private static GearCell NewGearRow(BagRifleStore store)
    {
        var cell = new GearCell();
        RowLook row = NewRow(store, cell);
        row.Line = row.Object.AddLabel(Words.For("Standing"), Place.Row(66, 24).Indented(RowText, 72), Theme.Value.Left.Sized(16));
        cell.equipped = row.Tile.Worn;
        cell.owned = row.Object.AddNode("Owned", Place.All).Hidden();
        cell.gearLock = row.Tile.Object.AddSignBadge("Too early", Place.Square(34), "lock", Face.Off);

        cell.iconTier = row.Emblem;
        // Tiers pick their picture by position, so the order from bronze to platinum matters. The
        // emblem and the watermark share this one array, and a change to it shows in both.
        cell.tierIcon = Icons.GetAll("rank_bronze", "rank_silver", "rank_gold", "rank_platinum");
        cell.tierBackground = cell.tierIcon;
        cell.background = row.Object.AddIcon("rank_bronze", Place.Right(6, 0, 92, 92), Colour.White.WithAlpha(0.07f)).Named("Watermark");
        // Added last, the watermark would lie over the tile and the texts. Taking the tile's index
        // puts it before them in the row.
        cell.background.Object.SiblingIndex = row.Tile.Object.SiblingIndex;

        SceneObject pips = row.Object.AddRow("Places", Place.BottomRight(12, 16, 64, 18), -1, Align.End);
        (cell.emptyMod, cell.fullMod) = (Icons.Get("socket"), Icons.Get("gear"));
        // Each place gets a socket picture from the start, MostPlaces in all, so the cell only has
        // to swap sprites between empty and full or hide the surplus.
        cell.mods = [.. Enumerable.Range(0, MostPlaces).Select(_ => pips.AddIcon("socket", Place.Square(17), Theme.Quiet))];
        return cell;
    }

    private static ModCell NewPartRow(BagRifleStore store)
    {
        var cell = new ModCell();
        RowLook row = NewRow(store, cell);
        row.Line = row
            .Object.AddParagraph(Words.For("Effect"), Place.Row(61, 36).Indented(RowText, 10), Theme.Note.Left.Sized(13))
            .Literal();
        row.Line.LineSpacing = 1.15f;
        cell._quality = row.Emblem;
        // The emblems are taken by index, so QualityEmblems has to stay in the order bronze,
        // silver, gold.
        cell._bronzeQuality = QualityEmblems[0];
        cell._silverQuality = QualityEmblems[1];
        cell._goldQuality = QualityEmblems[2];
        cell._quantityLabel = row.Tile.Object.AddBadge("", Place.TopRight(6, -5, 0, 21), Face.Plain).Named("Held");
        // The root is the badge around the label, so hiding it removes the ground along with the
        // number.
        cell._quantityRoot = cell._quantityLabel.Object.Parent!;
        return cell;
    }
}
