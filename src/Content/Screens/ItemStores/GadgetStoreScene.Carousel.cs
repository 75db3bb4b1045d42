/*
 * Builds the gadget store's filter pill and its carousel, and writes their parts into the
 * GadgetStore, which holds the behaviour. AddFilters makes a row of toggles, each with an on and
 * an off look. AddCarousel makes a single cell with NewCell and gives it to a recycling list to
 * repeat. In that cell a GadgetCell gets the parts and the numbers for its motion, a
 * GadgetCellLook dresses it each step, and a button reports clicks to the store.
 */
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

internal static partial class GadgetStoreScene
{
    private const float TileSide = 96;
    /// <summary>
    /// The tile's 96, and under it the progress bar, which starts at 99, and the rarity line, which
    /// starts at 117.
    /// </summary>
    private const float CellHeight = 132;
    /// <summary>
    /// Leaves room for the selected cell, which at 1.16 is about 8 wider on either side.
    /// </summary>
    private const float CellSpacing = 20;

    private static void AddFilters(GadgetStore store, SceneObject canvas)
    {
        // The order here is the order of the choices, for each of the two classes of player
        // gadgets separately.
        store.thiefFilters = [GadgetFilter.any, GadgetFilter.status, GadgetFilter.disguise, GadgetFilter.trap, GadgetFilter.support];
        store.sniperFilters = [GadgetFilter.any, GadgetFilter.status, GadgetFilter.ammo, GadgetFilter.trap];
        store.defaultThiefFilter = store.defaultSniperFilter = GadgetFilter.any;

        SceneObject pill = canvas.AddShape("Filters", Place.Bottom(0, 174, 584, 42), Shapes.Panel(Shapes.Round)).Object;
        pill.Add(new StackLayout { Padding = 5, Stretch = true });
        ToggleGroup group = pill.Add<ToggleGroup>();
        // One button for each thief filter, five in all, which also covers the four sniper
        // filters. If the sniper list becomes the longer one, the buttons have to be counted from
        // it instead.
        store.gadgetFilterButtons = [.. store.thiefFilters.Select((_, i) => AddFilter(pill, $"Filter {i + 1}", group))];
    }

    private static GadgetFilterButton AddFilter(SceneObject pill, string name, ToggleGroup group)
    {
        TextStyle style = Theme.Name.Sized(15);
        SceneObject root = pill.AddNode(name, default);
        // The off look is bare text without a ground, so the area that takes the pointer is laid
        // separately.
        root.Add<HitArea>();
        LayoutSize size = root.Add(new LayoutSize { Flexible = 1 });
        SceneObject up = root.AddShape("On", Place.All, Shapes.ButtonFace(Face.Plain, Shapes.Round)).Object.Hidden();
        SceneObject down = root.AddNode("Off", Place.All);
        SceneObject caption = up.AddRow("Caption", Place.Inset(new Edges(8, 0)), 6);
        // Each look needs a badge of its own, since the other look is hidden with everything in
        // it. The label's parent is the badge itself, which is why canUpgradeUp and canUpgradeDown
        // take the parent: switching the label alone would leave the ground standing.
        Label Count(SceneObject look) => look.AddBadge("", Place.TopRight(12, -12, 0, 21), Face.Buy);

        var button = new GadgetFilterButton
        {
            up = up,
            down = down,
            filterUpName = caption.AddLabel(Words.For("Name"), default, style.In(Theme.Ink)).Yielding(),
            filterCount = caption.AddNumber("Unlocked", default, style.Sized(13).In(Theme.Ink)),
            filterDownName = down.AddLabel(Words.For("Name"), Place.Inset(new Edges(6, 0)), style.In(Theme.Quiet)),
            upgradeUpCount = Count(up),
            upgradeDownCount = Count(down),
            toggle = root.Add(new Toggle { Group = group }),
        };
        (button.canUpgradeUp, button.canUpgradeDown) = (button.upgradeUpCount.Object.Parent!, button.upgradeDownCount.Object.Parent!);
        button.upgradeUpCount.Colour = button.upgradeDownCount.Colour = Theme.Ink;
        button.toggle.Changed.Bind(button.OnToggle);
        root.Add<ClickSound>();
        root.Every(() =>
        {
            button.filterDownName.Colour = button.toggle.IsHovered ? Theme.Text : Theme.Quiet;
            // The chosen filter grows to make room for its count: among five it gets 1.45 of 5.45
            // shares, about 27 percent of the width, and the others about 18 percent each.
            size.Flexible = button.toggle.IsOn ? 1.45f : 1;
        });
        return root.Add(button);
    }

    private static void AddCarousel(GadgetStore store, SceneObject canvas)
    {
        RecyclingList list = store.itemScroll = canvas.AddCarousel("Carousel", Place.BottomRow(-8, 180, 236), NewCell(store), CellSpacing);
        // The list's own snapping is off, as the store has its own centring, set by the three
        // values below; the two would pull against each other.
        list.Snaps = false;
        store.itemContainer = list.Content.Object;
        store.centerTime = 0.1f;
        store.centerSpeed = 20;
        store.minSnapSpeed = 400;

        // The selected cell always rests in the middle, so its ring can stand still behind the row.
        store.highlight = list.Object.AddNode("Highlight", Place.Sized(TileSide, CellHeight)).Hidden();
        // The node has the size of a whole cell and the ring only that of the tile at its top, so
        // that both scale about the same middle and the ring stays on the tile.
        store.highlight.AddShape("Ring", Place.Top(0, 0, TileSide, TileSide), Shapes.Chosen);
        store.highlight.MoveToFirst();
        // Follows the selected cell as it grows and shrinks, or rests at full size while no live
        // cell is selected.
        store.highlight.Every(() => store.highlight.LocalScale = store.selectedCell.Live()?.Object.LocalScale ?? Vector3.One);
    }

    /// <summary>
    /// Makes the one cell that the list repeats. Badges, captions and glows that share a place are
    /// all built here, and the GadgetCell and its look choose among them later.
    /// </summary>
    private static SceneObject NewCell(GadgetStore store)
    {
        // The selected cell overshoots to 1.2 before it settles at 1.16, its width at half the
        // time and its height at 0.7, which makes it wobble. Shrinking starts from this same
        // value, so there is no jump.
        const float Large = 1.16f;
        SceneObject root = ScreenKit.NewNode("Gadget", Place.Sized(TileSide, CellHeight));
        root.Add<HitArea>();
        // This group fades the cell at the ends of the carousel, while the one on the body, given
        // to the cell as mainGroup, serves the cell's own alpha, as for locked gadgets. On two
        // nodes the alphas multiply; on one they would overwrite each other.
        Group edge = root.Add<Group>();
        SceneObject body = root.AddNode("Body", Place.All);
        Tile tile = body.AddTile("Tile", Place.Top(0, 0, TileSide, TileSide));
        tile.Marks.Enabled = false;

        Image bar = body.AddBar("Progress", Place.Row(TileSide + 3, 18, 2), Face.Plain, 0);
        // The captions lie on the track rather than on the fill, so they have the full width
        // however little is filled. Level, "not found" and "to unlock" share that place, and the
        // last two start hidden.
        SceneObject track = bar.Object.Parent!;
        TextStyle caption = Theme.OnScene.Sized(13) with { Outline = 2 };
        Label level = track.AddNumber("Level caption", Place.All, caption);
        var cell = new GadgetCell
        {
            gadgetStore = store,
            mainGroup = body.Add<Group>(),
            lockedAlpha = 0.75f,
            alphaSpeed = 10,
            raritySprites = GoodsParts.RaritySprites,
            qualitySprites = QualityEmblems,
            gadgetIcon = tile.Picture,
            coolDownWipe = tile.AddWipe(),
            coolDownTime = tile.Object.AddNumber("Wait", Place.Sized(TileSide - 12, 22), Theme.OnScene),
            cellBackground = tile.Object.AddIcon("rarity_common", Place.BottomLeft(-3, -1, 26, 26)),
            gadgetQuality = tile.Object.AddIcon("quality_bronze", Place.BottomRight(-3, -1, 26, 26)).Named("Emblem"),
            gadgetBar = bar,
            gadgetLevel = level,
            levelText = level.Object,
            lockedText = track.AddLabel(Text["NOT_FOUND"], Place.All, caption.In(Theme.Quiet)).Object.Hidden(),
            unlockText = track.AddLabel(Text["TO_UNLOCK"], Place.All, caption).Object.Hidden(),
            rarityText = body.AddLabel(Words.For("Rarity"), Place.Row(TileSide + 21, 16), caption),
            levelUpColor = Theme.Gold,
            outOfColor = Theme.Text,
            outOfSize = 1,
            equipped = tile.Object.AddSign("Packed", Place.TopLeft(-6, -7, 24, 24), "check", Face.Go).Object.Parent!.Hidden(),
            locked = tile.Object.AddSignBadge("Locked", Place.TopRight(-6, -7, 24, 24), "lock", Face.Off),
            unlockable = tile.Object.AddSignBadge("Unlockable", Place.TopRight(-6, -7, 26, 26), "unlock", Face.Buy),
            upgradable = tile.Object.AddSignBadge("Upgradable", Place.TopRight(-6, -7, 26, 26), "up", Face.Buy),
            celebrateUnlock = tile.Object.AddShape("Unlock glow", Place.All, Shapes.Chosen, Theme.Mint).Object.Hidden(),
            celebrateUpgrade = tile.Object.AddShape("Upgrade glow", Place.All, Shapes.Chosen, Theme.Gold).Object.Hidden(),
            selectedScale = Large,
            scaleUpTime = Theme.Normal,
            scaleDownTime = Theme.Quick,
            xScaleUpCurve = Curve.Smooth((0, 1), (0.5f, Large + 0.04f), (1, Large)),
            yScaleUpCurve = Curve.Smooth((0, 1), (0.7f, Large + 0.04f), (1, Large)),
            scaleDownCurve = Curve.Linear((0, Large), (1, 1)),
        };
        // Both glows were added after the picture and the badges, so they are moved behind them.
        cell.celebrateUnlock.MoveToFirst();
        cell.celebrateUpgrade.MoveToFirst();
        cell.levelAnimator = root.AddLevelMotion(level, cell.gadgetQuality);
        // Added only now, when its glows are in place and its animator is set, so that the
        // component is complete as it joins the node.
        root.Add(cell);
        root.Add<Button>().OnClick(() => cell.gadgetStore.OnGadgetCellClicked(cell));
        root.Add<ClickSound>();
        root.Add(
            new GadgetCellLook
            {
                Cell = cell,
                Tile = tile,
                Edge = edge,
                Order = root.Add<FE.ChangeSortPosition>(),
            }
        );
        return root;
    }
}
