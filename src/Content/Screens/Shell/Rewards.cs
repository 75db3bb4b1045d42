namespace Content.Screens;

/// <summary>One reward: its picture in a frame, and under it how many.</summary>
internal static class Rewards
{
    public static readonly Vector2 Size = new(124, 132);

    private static readonly Place Frame = Place.Top(0, 2, 100, 100),
        Caption = Place.BottomRow(0, 24),
        Mark = Place.TopRight(-9, -9, 30, 30);

    [Template(RewardPanel.TEMPLATE), Screen]
    private static SceneObject Build()
    {
        SceneObject root = ScreenKit.NewNode("Reward", Place.Sized(Size.X, Size.Y));
        var panel = root.Add<RewardPanel>();

        (panel.wideReward, panel.wideImage) = AddVariant(root, "Gear", 1);

        (panel.maskReward, panel.maskImage) = AddVariant(root, "Mask", 4);
        panel.maskQuality = AddMark(panel.maskImage, "Quality");

        (panel.gadgetReward, panel.gadgetImage) = AddVariant(root, "Gadget", 1);
        (panel.gadgetQuality, panel.rarity) = (AddMark(panel.gadgetImage, "Quality"), AddMark(panel.gadgetImage, "Rarity"));
        panel.nicerGadgetAmount = panel.gadgetReward.AddLabel(Words.For("Amount"), Caption, Theme.Value);

        panel.cashReward = AddVariant(root, "Cash", 3, "thing_cash").Root;
        panel.nicerCashAmount = panel.cashReward.AddNumber("Amount", Caption, Theme.Name.In(Theme.Cash));

        panel.goldReward = AddVariant(root, "Gold", 2, "thing_gold").Root;
        panel.nicerGoldAmount = panel.goldReward.AddNumber("Amount", Caption, Theme.Name.In(Theme.Gold));

        (panel.iapReward, panel.iapImage) = AddVariant(root, "Pack", 2);
        panel.iapDescription = panel.iapReward.AddLabel(Words.For("Pack"), Caption, Theme.Value);

        (panel.common, panel.rare, panel.epic) = (Icons.Get("rarity_common"), Icons.Get("rarity_rare"), Icons.Get("rarity_epic"));
        (panel.BronzeQuality, panel.SilverQuality, panel.GoldQuality) = (
            Icons.Get("quality_bronze"),
            Icons.Get("quality_silver"),
            Icons.Get("quality_gold")
        );
        return root;
    }

    private static (SceneObject Root, Image Picture) AddVariant(SceneObject parent, string name, int frame, string? picture = null)
    {
        SceneObject root = parent.AddNode(name, Place.All).Hidden();
        return (root, root.AddShape("Frame", Frame, Shapes.Tile(Theme.Qualities[frame])).Object.AddIcon(picture, Place.Inset(6)));
    }

    private static Image AddMark(Image picture, string name) => picture.Object.Parent!.AddIcon(null, Mark).Named(name);
}
