/*
 * Builds the right-hand panel of the gadget screen and hands its labels, icons and animators over
 * to the store. AddInfo lays the panel out from top to bottom and calls AddStat, AddExperience and
 * AddTokens for the lower blocks. Some looks are polled instead of pushed: callbacks given to
 * Every read the shown gadget, an animator flag or the token bar and set a colour or visibility
 * from it. The level animator and the token bar made here are used again by AddShow and ShowReach,
 * so AddInfo has to run before AddShow.
 */
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

internal static partial class GadgetStoreScene
{
    private const float Inside = Theme.PanelPadding;
    private const float StatHeight = 36;

    private static readonly TextTable ParamText = new("gadget_param_text");

    /// <summary>
    /// Each read builds the list anew. AddStat splits it into two parallel arrays, texts and
    /// sprites, so a name and its icon stay matched by index as long as they are written here as
    /// one pair.
    /// </summary>
    private static (Words Name, string Icon)[] StatIcons =>
        [
            (ParamText["gp_level"], "star"),
            (ParamText["gp_charges"], "clip"),
            (ParamText["gp_cooldown"], "reload"),
            (ParamText["gp_duration"], "clock"),
            (ParamText["gp_health"], "shield"),
            (ParamText["gp_damage"], "burst"),
            (ParamText["gp_stamina"], "boot"),
            (ParamText["gp_healing"], "heart"),
            (ParamText["gp_adrenaline"], "bolt"),
            (ParamText["gp_saving"], "boot"),
            (ParamText["gp_speed"], "run"),
            (ParamText["gp_radius"], "target"),
            (ParamText["gp_parcels"], "chute"),
            (ParamText["gp_accuracy"], "cross"),
            (ParamText["gp_rate"], "rate"),
            (ParamText["gp_piercing"], "bullet"),
            (ParamText["gp_fuse"], "hourglass"),
        ];

    private static void AddInfo(GadgetStore store, SceneObject canvas)
    {
        SceneObject panel = canvas.AddPanel("Gadget info", Grid.Right(3, bottom: 480));
        store.selectedGadgetName = panel.AddLabel(Words.For("Gadget name"), Place.Row(14, 32, Inside), Theme.Subtitle.Left);

        SceneObject standing = panel.AddRow("Standing", Place.Row(48, 26, Inside), 8, Align.Start);
        Label rarity = store.selectedGadgetRarity = standing.AddTag(Words.For("Rarity"), default, Colour.White);
        Image tag = rarity.Object.Parent!.Get<Image>()!;
        // With no gadget shown the index falls back to 0, so the tag takes the first colour. The
        // rarity's number is the index, so the order of Rarities has to follow the enum.
        panel.Every(() => tag.Colour = GadgetCellLook.Rarities[(int)(store.shownGadget?.rarity ?? 0)]);
        store.qualitySprites = QualityEmblems;
        store.selectedGadgetQuality = standing.AddIcon("quality_bronze", Place.Square(26)).Named("Emblem");
        store.selectedGadgetLevelText = standing.AddLabel(Words.For("Gadget level"), default, Theme.Value.Sized(15));
        Animator motion = store.gadgetInfoLevelAnimator = standing.AddLevelMotion(
            store.selectedGadgetLevelText,
            store.selectedGadgetQuality
        );

        // The tile below names the next level already.
        Label gain = standing.AddNumber("Level gain", default, Theme.Value.Sized(15).In(Theme.Mint), "+1");
        // The label follows the animator's canUpgrade flag, so whoever sets that flag for the
        // level motion also decides whether the gain is seen.
        standing.Every(() => gain.Enabled = motion.GetBool("canUpgrade"));

        store.selectedGadgetDescription = panel.AddParagraph(
            Words.For("Description"),
            Place.Row(79, 72, Inside),
            Theme.Body.Left.Sized(14)
        );
        store.selectedGadgetDescription.LineSpacing = 1.2f;
        AddRule(panel, 152);
        // Four rows of 36 take 144, from 159 down to 303, which is where the second rule is drawn.
        // A taller or a fifth row would run into the rule, the experience line and the tokens
        // unless those move down too.
        SceneObject lines = panel.AddColumn("Stats", Place.Row(159, 4 * StatHeight, Inside), 0);
        // Experience comes first in the array although it is drawn below the others: index 0 is
        // experience, 1 to 4 are the stat rows.
        store.selectedGadgetStats = [AddExperience(store, panel), .. Enumerable.Range(1, 4).Select(i => AddStat(lines, $"Stat {i}"))];
        AddRule(panel, 303);
        AddTokens(store, panel);
    }

    private static void AddRule(SceneObject panel, float top) =>
        panel.AddShape("Rule", Place.Row(top, 1, Inside), Shape.Plain, Theme.Edge.WithAlpha(0.7f));

    private static GadgetStat AddStat(SceneObject lines, string name)
    {
        StatRow row = lines.AddStatRow(Words.For(name), Place.Sized(0, StatHeight), "star");
        StateMachine machine = new StateMachine("Stat").Bool("highlight");
        // The resting clip keeps the number at scale 1. Clips find their target by the node's
        // name, so the same name goes to the pop below, which also names UpdateStatAmount as the
        // method to call.
        MachineState rest = machine.Base.Add("rest", new PropertyClip("rest", 1).Hold(row.Difference.Name, Property.Scale, 1));
        machine.AddPop(rest, "popStat", row.Difference.Name, nameof(GadgetStat.UpdateStatAmount));

        GadgetStat stat = row.Object.Add(
            new GadgetStat
            {
                statName = row.Title,
                statAmount = row.Difference,
                statIcon = row.Icon,
                statParams = [.. StatIcons.Select(each => each.Name.Text)],
                statParamSprites = Icons.GetAll(StatIcons.Select(each => each.Icon)),
                canvasGroup = row.Object.Add<Group>(),
                fadeSpeed = 6,
                mainAnimator = row.Object.Add(new Animator { Machine = machine }),
            }
        );
        row.Object.Add(new GadgetStatLook { Stat = stat, Row = row });
        return stat;
    }

    private static GadgetStat AddExperience(GadgetStore store, SceneObject panel)
    {
        SceneObject line = panel.AddNode("XP line", Place.Row(309, 22, Inside));
        Place caption = Place.All.Indented(30, 50);
        Label now = line.AddLabel(Text["XP_NOW"], caption, Theme.Body.Left.Sized(15));
        store.upgradeXPLabel = now.Object;
        // Both captions fill the same place, so they would overlap if shown together; the second
        // starts hidden.
        store.nextUpgradeXPLabel = line.AddLabel(Text["XP_NEXT"], caption, Theme.Body.Left.Sized(15)).Object.Hidden();
        // One label serves two fields, so a text written through either of them lands in the same
        // spot.
        store.upgradeXP = store.tutorialXPGain = line.AddNumber("XP", Place.Right(0, 0, 50, 22), Theme.Value.Right.Sized(16));

        // This machine has a single state and no transition, so it moves nothing. It takes the
        // same highlight flag and popStat trigger as the rows from AddStat, and the callback below
        // turns the flag into gold or plain text.
        Animator animator = line.Add(new Animator { Machine = new StateMachine("Experience").Bool("highlight").Trigger("popStat") });
        animator.Machine!.Base.Add("rest");
        line.Every(() => store.upgradeXP.Colour = animator.GetBool("highlight") ? Theme.Gold : Theme.Text);
        return line.Add(
            new GadgetStat
            {
                statName = now,
                statAmount = store.upgradeXP,
                statIcon = line.AddIcon("star", Place.Left(-2, 0, 25, 25), Theme.Gold),
                canvasGroup = line.Add<Group>(),
                mainAnimator = animator,
            }
        );
    }

    private static void AddTokens(GadgetStore store, SceneObject panel)
    {
        SceneObject line = panel.AddNode("Tokens", Place.Row(335, 42, Inside));
        store.tokenBacks = GoodsParts.RaritySprites;
        store.selectedGadgetTokenBack = line.AddIcon("rarity_common", Place.Left(-8, 2, 40, 40));
        store.selectedGadgetTokenIcon = line.AddIcon(null, Place.Left(-4, 2, 32, 32));
        line.AddLabel(Text["TOKENS"], Place.Row(0, 20).Indented(38, 100), Theme.Value.Left.Sized(16));
        store.selectedGadgetTokensCount = line.AddNumber("Token count", Place.TopRight(0, 0, 100, 20), Theme.Value.Right.Sized(16));
        // The bar starts empty. Its fill is more than display, since ShowReach takes a value below
        // 1 to mean too few tokens.
        Image bar = store.selectedGadgetLevelBar = line.AddBar("Token bar", Place.Row(23, 13).Indented(38), Face.Plain, 0);
        line.Every(() => GadgetCellLook.ShowFullness(bar));
        (store.enoughTokens, store.notEnoughTokens) = (Theme.Mint, Theme.TooDear);
    }
}
