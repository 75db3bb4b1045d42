/*
 * Builds the large and the small reward panel as two templates from one recipe. Build stacks a
 * variant for each kind of reward on the same spot, all hidden, and gives their roots, pictures
 * and labels to the RewardPanel, which can then show the one that fits. Measures inside a frame
 * are fractions of its side, so both sizes keep the same proportions.
 */
namespace Content.Screens;

/// <summary>One reward: its picture in a frame, and under it how many.</summary>
internal static class Rewards
{
    public static readonly Vector2 Size = new(124, 132);

    /// <summary>For rows.</summary>
    public static readonly Vector2 SmallSize = new(76, 82);

    private const string SmallTemplate = "SmallRewardPanel";

    /// <summary>
    /// Looks the template up by name at each access. SmallTemplate also names the builder below, so
    /// the two cannot drift apart.
    /// </summary>
    public static RewardPanel Small => Resources.Load<RewardPanel>(SmallTemplate)!;

    [Template(RewardPanel.TEMPLATE), Screen]
    private static SceneObject BuildLarge() => Build(Size, side: 100, Theme.Name.Size);

    [Template(SmallTemplate), Screen]
    private static SceneObject BuildSmall() => Build(SmallSize, side: 58, Theme.Caption.Size);

    private static SceneObject Build(Vector2 size, float side, float figures)
    {
        var caption = Place.BottomRow(0, figures + 4);
        TextStyle amount = Theme.Name.Sized(figures);
        // Amounts use the full figure size, but words are capped at the size of Theme.Value, since
        // names run longer than numbers.
        TextStyle words = amount.Sized(MathF.Min(figures, Theme.Value.Size));
        SceneObject root = ScreenKit.NewNode("Reward", Place.Sized(size.X, size.Y));
        RewardPanel panel = root.Add<RewardPanel>();

        (panel.wideReward, panel.wideImage) = AddVariant(root, "Gear", 1);

        (panel.maskReward, panel.maskImage) = AddVariant(root, "Mask", 4);
        panel.maskQuality = AddMark(panel.maskImage, "Quality");

        (panel.gadgetReward, panel.gadgetImage) = AddVariant(root, "Gadget", 1);
        (panel.gadgetQuality, panel.rarity) = (AddMark(panel.gadgetImage, "Quality"), AddMark(panel.gadgetImage, "Rarity"));
        panel.nicerGadgetAmount = panel.gadgetReward.AddLabel(Words.For("Amount"), caption, words).OfAnyLength();

        // Cash and gold have a fixed picture, so the panel gets just the root and the amount, and
        // no image to fill.
        panel.cashReward = AddVariant(root, "Cash", 3, "thing_cash").Root;
        panel.nicerCashAmount = panel.cashReward.AddNumber("Amount", caption, amount.In(Theme.Cash));

        panel.goldReward = AddVariant(root, "Gold", 2, "thing_gold").Root;
        panel.nicerGoldAmount = panel.goldReward.AddNumber("Amount", caption, amount.In(Theme.Gold));

        (panel.iapReward, panel.iapImage) = AddVariant(root, "Pack", 2);
        panel.iapDescription = panel.iapReward.AddLabel(Words.For("Pack"), caption, words).Literal();

        panel.common = Icons.Get("rarity_common");
        panel.rare = Icons.Get("rarity_rare");
        panel.epic = Icons.Get("rarity_epic");
        panel.BronzeQuality = Icons.Get("quality_bronze");
        panel.SilverQuality = Icons.Get("quality_silver");
        panel.GoldQuality = Icons.Get("quality_gold");
        return root;

        (SceneObject Root, Image Picture) AddVariant(SceneObject parent, string name, int frame, string? picture = null)
        {
            SceneObject root = parent.AddNode(name, Place.All).Hidden();
            return (
                root,
                root.AddShape("Frame", Place.Top(0, 2, side, side), Shapes.Tile(Theme.Qualities[frame]))
                    .Object.AddIcon(picture, Place.Inset(side * 0.06f))
            );
        }

        // Hangs the mark on the frame, the picture's parent, so that it is placed from the frame's
        // corner and drawn over the picture. With a side of 100 it is 30 wide and juts out by 9;
        // with 58 it is 17.4 and 5.22.
        Image AddMark(Image picture, string name) =>
            picture.Object.Parent!.AddIcon(null, Place.TopRight(side * -0.09f, side * -0.09f, side * 0.3f, side * 0.3f)).Named(name);
    }
}
