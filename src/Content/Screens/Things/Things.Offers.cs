namespace Content.Screens;

// The pictures of the house adverts, which are shipped under the names of their bundles.
internal static partial class Things
{
    /// <summary>The bundle, the thing in the middle, and the two before it.</summary>
    private static readonly (string Bundle, string Middle, string Left, string Right)[] Offers =
    [
        ("offer_first_job", "gift", "cash", "token"),
        ("offer_lost_luggage", "safe_gold", "cash", "cash"),
        ("offer_night_shift", "safe_silver", "alarmclock", "token"),
        ("offer_both_sides", "safe_bronze", "oil", "token"),
        ("offer_clean_getaway", "decoy", "can", "token"),
        ("offer_lions_share", "safe_gold", "crown", "gold"),
        ("offer_deep_end", "safe_diamond", "gold", "crown"),
        ("offer_tools_of_trade", "safe_silver", "cash", "oil"),
        ("gold_stack", "gold", "gold", "cash"),
        ("gold_trolley", "crate", "gold", "gold"),
        ("gold_bathtub", "safe_platinum", "gold", "gold"),
        ("gold_reserve", "safe_diamond", "gold", "gold"),
    ];

    [Recipes]
    private static void RegisterOffers()
    {
        foreach ((string bundle, string middle, string left, string right) in Offers)
        {
            // Looked up at once, so that a wrong name shows in every run and not only where pictures are taken.
            Action<MeshBuilder> inTheMiddle = Models[middle];
            Action<MeshBuilder> onTheLeft = Models[left];
            Action<MeshBuilder> onTheRight = Models[right];
            void StillLife(MeshBuilder m)
            {
                using MeshBuilder.Frame mirrored = m.With(Matrix4x4.CreateScale(-1, 1, 1));
                m.Put(inTheMiddle, new(0, 0.1f, -0.1f), 0.85f, 20);
                m.Put(onTheLeft, new(-0.36f, -0.26f, 0.48f), 0.5f, 25);
                m.Put(onTheRight, new(0.38f, -0.26f, 0.48f), 0.5f, -20);
            }

            Resources.Register(bundle, () =>
                Studio
                    .Picture(
                        bundle,
                        MeshBuilder.Mesh(bundle, new Bounds(new(-0.8f), new(0.8f)), StillLife),
                        null,
                        Rotations.Euler(-11, 0, 0) * Rotations.Yaw(180)
                    )
                    .Texture
            );
        }
    }
}
