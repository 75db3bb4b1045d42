/*
 * Registers a builder for each look in the wardrobe, under "Mask_" or "Bag_" and the look's key,
 * so a look added there needs no change here. A mask is a record filled from Figures and the
 * look's taunt. A bag is a scene object from Figures, on which Bag puts a ThiefBag with its
 * dripping coins and its burst of money.
 */
using Content.Characters;

namespace Content.Pawns;

/// <summary>The wardrobe's masks and bags under the names that the tables give them.</summary>
internal static class GearTemplates
{
    [Recipes]
    private static void Register()
    {
        foreach (string look in Wardrobe.Masks.Keys)
            Resources.Register("Mask_" + look, () => Mask(look));
        foreach (string look in Wardrobe.Bags.Keys)
            Resources.Register("Bag_" + look, () => Bag(look));
    }

    private static MaskAsset Mask(string look) =>
        new()
        {
            Name = "Mask_" + look,
            mesh = Figures.MaskMesh(look),
            baseMaterial = Figures.MaskMaterial(look),
            showHead = false,
            animOverrides = ThiefMachine.TauntingWith(Wardrobe.Masks[look].Taunt),
        };

    /// <summary>
    /// Figures.Bag has to return an object that already carries a skinned renderer and a collider:
    /// both are read from it below, and the ! only quiets the compiler.
    /// </summary>
    private static SceneObject Bag(string look)
    {
        SceneObject bag = Figures.Bag(look);
        bag.Add<Collidable>();
        bag.Add(
            new ThiefBag
            {
                _renderer = bag.Get<SkinnedRenderer>()!,
                _collider = bag.Get<Collider>()!,
                _moneyDrip = bag.AddChild("Drip", new Vector3(0, -0.3f, -0.2f))
                    .Add(
                        new Particles
                        {
                            Shape = SpriteShape.Coin,
                            Loops = true,
                            Most = 24,
                            Lifetime = (0.6f, 0.9f),
                            Speed = (0.5f, 1.4f),
                            Size = (0.09f, 0.13f),
                            Spin = (-360, 360),
                            Gravity = 5,
                            Colour = Colour.Hex("#FFCB47"),
                        }
                    ),
                _moneyShower = Resources.TryLoad<SceneObject>("MoneyBurst"),
            }
        );
        return bag;
    }
}
