/*
 * Builds the panel that compares a bag or a rifle with another, stat by stat. AddInfo creates the
 * heading, the caption and both sets of rows, then activates the set that fits the store's mode
 * and returns the panel's lower end. AddBagStats and AddRifleStats make their rows through
 * AddStat, which ties each row to a GearStat for the numbers and to a GearStatLook for the bar.
 * The mode has to be set on the store before AddInfo runs, since the height is worked out once.
 */
using FE;
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

internal static partial class GearStoreScene
{
    private const float Inside = Theme.PanelPadding;
    private const float StatsTop = 138;
    private const float StatHeight = 33;

    /// <summary>Answers where the panel ends.</summary>
    private static float AddInfo(BagRifleStore store, SceneObject canvas)
    {
        // Bags have four rows and rifles eight, each 33 high. For a bag the panel ends at 138 +
        // 132 + 10 = 280 below the grid's top, for a rifle at 138 + 264 + 10 = 412.
        float end = Grid.Top + StatsTop + (store.bagMode ? 4 : 8) * StatHeight + 10;
        SceneObject panel = canvas.AddPanel("Gear info", Grid.Right(3, bottom: end));
        store.title = panel.AddLabel(Words.For("Gear name"), Place.Row(14, 32, Inside), Theme.Subtitle.Left);
        store.description = panel.AddParagraph(Words.For("Description"), Place.Row(48, 56, Inside), Theme.Body.Left.Sized(14));
        store.description.LineSpacing = 1.2f;
        panel.AddShape("Rule", Place.Row(108, 1, Inside), Shape.Plain, Theme.Edge.WithAlpha(0.7f));
        Label against = panel.AddPlayerText("Against", Place.Row(113, 20, Inside), Theme.Note.Right);
        panel.Add(new ComparisonCaption { Store = store, Label = against });

        (store.modifiedValueColor, store.unmodifiedValueColor) = (Theme.Gold, Theme.Text);
        // Both sets are built whatever the mode, so the store's fields for either are filled; the
        // inactive one merely stays hidden.
        AddBagStats(store, panel);
        AddRifleStats(store, panel);
        (store.bagComparison.Active, store.rifleComparison.Active) = (store.bagMode, !store.bagMode);
        return end;
    }

    private static void AddBagStats(BagRifleStore store, SceneObject panel)
    {
        SceneObject rows = store.bagComparison = panel.AddColumn("Bag stats", Place.Row(StatsTop, 4 * StatHeight, Inside), 0);
        store.bagLayout = rows.Get<Layout>()!;
        // Returns a function, not a number: the catalogue is searched when GearStatLook first
        // needs the maximum, not while the scene is built. With a best value of 100 the bar's full
        // length stands for 115.
        static Func<float> Most(Func<UpgradableBag, float> stat) => () => Constants.Thief.bags.Values.Max(stat);

        store._bagCapacity = AddStat(rows, StoreText["CAPACITY"], "bag", Most(bag => bag.baseCapacity));
        // Toughness takes its maximum from a constant instead of searching the bags, so that
        // constant has to keep up with the catalogue.
        store._bagToughness = AddStat(rows, StoreText["TOUGHNESS"], "shield", () => Constants.maxBagToughness);
        store._bagDripRate = AddStat(rows, StoreText["DRIP_RATE"], "drop", Most(bag => bag.baseDripRate), lessIsBetter: true);
        store._bagWeight = AddStat(rows, Text["WEIGHT"], "weight", Most(bag => bag.baseWeight), lessIsBetter: true);
    }

    /// <summary>
    /// The eight rows are split over two columns stacked on each other, the lower one starting at 4
    /// × 33 = 132. The store's fields speak of left and right, but here they mean upper and lower.
    /// </summary>
    private static void AddRifleStats(BagRifleStore store, SceneObject panel)
    {
        store.rifleComparison = panel.AddNode("Rifle stats", Place.Row(StatsTop, 8 * StatHeight, Inside));
        SceneObject upper = store.rifleComparison.AddColumn("Upper", Place.Row(0, 4 * StatHeight), 0);
        SceneObject lower = store.rifleComparison.AddColumn("Lower", Place.Row(4 * StatHeight, 4 * StatHeight), 0);
        (store.rifleLayoutLeft, store.rifleLayoutRight) = (upper.Get<Layout>()!, lower.Get<Layout>()!);
        static Func<float> Most(Func<UpgradableRifle, float> stat) => () => Constants.Sniper.rifles.Values.Max(stat);

        store._rifleDamage = AddStat(upper, StoreText["DAMAGE"], "burst", Most(rifle => rifle.baseDamage));
        store._rifleAccuracy = AddStat(upper, StoreText["ACCURACY"], "target", Most(rifle => rifle.baseAccuracy));
        store._rifleClipSize = AddStat(upper, Text["CLIP_SIZE"], "clip", Most(rifle => rifle.baseAmmoClip));
        store._rifleReloadTime = AddStat(upper, Text["RELOAD_TIME"], "reload", Most(rifle => rifle.baseReloadTime), lessIsBetter: true);
        store._rifleReloadStability = AddStat(
            lower,
            Text["RELOAD_STABILITY"],
            "steady",
            Most(rifle => rifle.baseReloadDrift),
            lessIsBetter: true
        );
        store._rifleRecoil = AddStat(lower, Text["RECOIL"], "recoil", Most(rifle => rifle.baseRecoil), lessIsBetter: true);
        store._rifleZoom = AddStat(lower, Text["ZOOM"], "zoom", Most(rifle => rifle.baseZoom));
        store._rifleFireRate = AddStat(lower, StoreText["FIRE_RATE"], "rate", Most(rifle => rifle.baseFireRate));
    }

    /// <summary>
    /// The store writes to the GearStat, and the GearStatLook on the same row reads its values for
    /// the meter. The lessIsBetter flag reaches the meter alone; the coloured difference is not
    /// told about it.
    /// </summary>
    private static GearStat AddStat(SceneObject rows, Words name, string icon, Func<float> most, bool lessIsBetter = false)
    {
        StatRow row = rows.AddStatRow(name, Place.Sized(0, StatHeight), icon);
        // Green stands for what ObjectDifference counts as positive and red for negative. It
        // writes into the row's own difference label, to which it is also attached.
        var difference = new ObjectDifference
        {
            diffText = row.Difference,
            positiveColor = Theme.Mint,
            negativeColor = Theme.Red,
        };
        GearStat stat = row.Object.Add(
            new GearStat
            {
                _label = row.Title,
                _stat = row.Value,
                _difference = row.Difference.Object.Add(difference),
            }
        );

        row.Object.Add(
            new GearStatLook
            {
                Stat = stat,
                Meter = row.Meter,
                Most = most,
                LessIsBetter = lessIsBetter,
            }
        );
        return stat;
    }
}
