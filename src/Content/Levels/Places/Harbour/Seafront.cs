/*
 * Builds the boat, the ship and the lighthouse, and sets the lighthouse beam and the fog horn
 * going. Boat, Ship and Lighthouse only add to a mesh, while SweepLight and FogHorn add live
 * objects to the plan. The two sorts are tied by position alone: the caller passes in the lantern
 * and the funnel, and has to keep them on the matching mesh. Boat hands over to Wheelhouse and
 * DeckGear, and the hull, deck, gunwale and bow rail all follow the curve of Rim.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>What floats, and what stands in the water.</summary>
internal static class Seafront
{
    /// <summary>
    /// Height of the deck above the boat's origin. Whoever places the boat adds it to the water
    /// level to lay a floor there.
    /// </summary>
    public const float BoatDeck = 1.25f;

    /// <summary>The getaway boat, on its waterline, bow towards +x, the open deck aft.</summary>
    public static void Boat(MeshBuilder m)
    {
        // One side from stern to bow, then its mirror image back again. Both halves hold the bow
        // point (3.6, 0), so the second skips it. The stern corners at z 1.05 and -1.05 differ,
        // and the edge between them closes the outline as a flat stern.
        List<Vector2> hull = [.. Trace(13, Rim), .. Trace(13, t => Rim(1 - t) * new Vector2(1, -1)).Skip(1)];
        using (m.At(Up(0.5f), pitch: 90))
            m.Coat(GetawayTeal, 0.7f).Extrude(hull, 1.4f, 0.12f);
        // The deck is 0.08 thick, so lowering it by half of that brings its top to BoatDeck.
        // Scaling by 0.9 leaves a margin inside the rim.
        using (m.At(Up(BoatDeck - 0.04f), pitch: 90))
            m.Coat(Plank, 0.4f).Extrude([.. hull.Select(point => point * 0.9f)], 0.08f);
        Wheelhouse(m);
        DeckGear(m);
        m.Coat(Rubber, 0.5f).Rod(new(0.4f, 2.7f, 0), new(0.4f, 4.4f, 0), 0.04f);
        m.Shine(TealGlow, 0.4f).Ball(new(0.4f, 4.5f, 0), 0.13f, 10);
        m.Glow(new(0.4f, 4.5f, 0), 1.4f, TealGlow, 0.5f);
        m.Lamp(new(-0.8f, 4.2f, 0.4f), new(2.2f, 2.8f, 2.4f), 7);
    }

    /// <summary>One side of the boat from above, from the stern at 0 to the bow at 1.</summary>
    private static Vector2 Rim(float t) => new(-3 + 6.6f * t, 1.05f * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(t, 5))));

    private static void Wheelhouse(MeshBuilder m)
    {
        m.Coat("#C9BFA8", 0.4f).Solid(new(1, 1.9f, 0), new(1.9f, 1.35f, 1.3f), 0.12f);
        m.Coat(GetawayTeal, 0.6f).Box(new(0.9f, 2.64f, 0), new(2.4f, 0.14f, 1.5f), 0.05f);
        // The windows are boxes pushed right through the cabin, each layer a little wider than the
        // last: cabin 1.3, frame 1.33, lit panes 1.36. The margins must remain, or the faces
        // coincide.
        m.Coat(DarkWood, 0.3f).Box(new(1, 2.2f, 0), new(1.56f, 0.5f, 1.33f), 0.01f);
        m.Box(new(1.5f, 2.2f, 0), new(0.93f, 0.5f, 1), 0.01f);
        m.Box(new(0.05f, 1.86f, 0), new(0.05f, 1.2f, 0.74f), 0.01f);
        m.Shine(LitPane, 0.08f).Box(new(1.5f, 2.2f, 0), new(0.96f, 0.38f, 0.88f), 0.01f);
        foreach (float x in Row(3, 0.5f, 1.5f))
            m.Box(new(x, 2.2f, 0), new(0.4f, 0.38f, 1.36f), 0.01f);
        m.Ball(new(0.02f, 2.14f, 0), new Vector3(0.03f, 0.17f, 0.17f), 12);
        m.Coat("#B8433C", 0.5f).Lathe(new(1.3f, 2.7f, 0), 12, (0.24f, 0), (0.21f, 0.5f));
        m.Coat(Rubber, 0.5f).Lathe(new(1.3f, 3.2f, 0), 12, (0.23f, 0), (0.23f, 0.14f), (0, 0.14f));
    }

    /// <summary>The middle of the after deck stays free: the thieves land there.</summary>
    private static void DeckGear(MeshBuilder m)
    {
        // Rim gives one side only; side mirrors it, and height lifts the flat outline into space.
        static Vector3 OnRim(float t, int side, float height) => new(Rim(t).X, height, Rim(t).Y * side);

        m.Coat(Rubber, 0.5f).Box(new(-3.1f, 1.3f, 0), new(0.4f, 0.6f, 0.5f), 0.1f);
        foreach (int side in Sides)
        {
            m.Coat(Cream, 0.5f).Tube(Trace(17, t => OnRim(t, side, BoatDeck)), 0.06f, 6);
            // The rail covers just the bow, from 0.72 of the length to the tip; the posts below
            // begin at the same 0.72.
            m.Coat(Chrome, 0.8f).Tube(Trace(8, t => OnRim(0.72f + t * 0.28f, side, BoatDeck + 0.5f)), 0.025f, 5);
            foreach (float t in Row(4, 0.72f, 0.98f))
                m.Rod(OnRim(t, side, BoatDeck), OnRim(t, side, BoatDeck + 0.5f), 0.022f);
            m.Coat(Rubber, 0.3f);
            foreach (float x in Row(3, -2.3f, 0.9f))
                m.Tube(Trace(11, t => (new Vector2(x, 0.85f) + OnCircle(t * 360, 0.2f)).WithZ(side * 1.13f)), 0.08f, 6);
            m.Coat("#C9A878").Ball(new(-2.6f, BoatDeck + 0.24f, side * 0.6f), new Vector3(0.26f, 0.28f, 0.24f), 10);
            m.Lathe(new(-2.6f, BoatDeck + 0.48f, side * 0.6f), 8, (0.06f, 0), (0.12f, 0.13f), (0, 0.11f));
        }
        m.Coat(DarkWood, 0.2f);
        foreach (float z in Row(5, -0.62f, 0.62f))
            m.Box(new(-1.35f, BoatDeck, z), new(2.7f, 0.012f, 0.02f), 0);
    }

    public static void Ship(MeshBuilder m)
    {
        // A profile in x and y, 9 deep around z -4.5, so the visible side lies at z 0. Stripes,
        // portholes and panes are placed just in front of that plane. The bottom at -2.2 should
        // stay below the water.
        m.Coat("#4A5D84", 0.3f)
            .Prism(new(0, 0, -4.5f), [new(27, 6.4f), new(23, -2.2f), new(-18, -2.2f), new(-19.5f, 4.6f), new(20, 4.6f)], 9, 0.25f);
        m.Coat("#7A4A45", 0.25f).Box(new(2.4f, -0.9f, 0.04f), new(41, 1.3f, 0.1f));
        m.Coat(PaleStone, 0.2f).Box(new(1.6f, 3.3f, 0.04f), new(41, 0.18f, 0.1f));
        // Either branch sets a coat and returns the builder, so lit and dark portholes share the
        // same disc.
        foreach ((int i, float x) in Row(15, -12, 20).Index())
            (Hash(i, 4) > 0.4f ? m.Shine(LitPane, 0.2f) : m.Coat(DarkPane, 0.8f)).Disc(new(x, 2.1f, 0.05f), 12, (0.26f, 0), (0, 0));
        for (int i = 0; i < 16; i++)
        {
            // Six to a layer, 4.7 apart for boxes of 4.6, each layer 2 higher. The last four are
            // shifted by half a box: i = 13 gives x = -8 + 4.7 + 2.3 = -1 and y = 4.6 + 4 = 8.6.
            using (m.At(new(-8 + i % 6 * 4.7f + i / 12 * 2.3f, 4.6f + i / 6 * 2, -2)))
                HarbourPieces.BuildContainer(m, Pick(HarbourPieces.Paints, i * 7 + 3, 4));
        }

        m.Coat("#9AA6BE", 0.2f).Box(new(-14.5f, 7.6f, -4), new(5.5f, 6, 7), 0.1f);
        m.Box(new(-14.5f, 11.6f, -4), new(4.8f, 2.2f, 8.4f), 0.1f);
        m.Coat(Rust, 0.25f).Box(new(-14.5f, 10.4f, -3.9f), new(5.7f, 0.3f, 7.2f), 0.05f);
        m.Shine(LitPane, 0.12f);
        foreach ((int i, float x) in Row(4, -16.2f, -12.8f).Index())
        {
            m.Pane(new(x, 11.9f, 0.24f), 1, 0.8f);
            m.Pane(new(x, i == 1 ? 8.6f : 6.4f, -0.46f), 0.55f, 0.7f);
        }
        m.Coat("#7A4A45", 0.3f).Lathe(new(-15.4f, 12.6f, -5.5f), 18, (1, 0), (1, 2.6f), (0.8f, 2.7f), (0, 2.4f));
        foreach (Vector3 top in new Vector3[] { new(-13, 17.5f, -4), new(23, 11, -4) })
        {
            m.Coat("#33465A", 0.3f).Rod(top - Up(6), top, 0.11f);
            m.Glow(top, 1, PaleGlow, 0.7f);
        }
        // Only the first lamp, at x -14.5 by the superstructure, gets the stronger light.
        foreach (float x in Row(4, -14.5f, 16))
            m.Lamp(new(x, 11, 4.5f), x < -10 ? new(16, 10, 5) : new(9, 5.4f, 2.6f), 14);
    }

    public static void Lighthouse(LevelKit kit, float x, float z)
    {
        MeshBuilder m = kit.Mesh;
        using MeshBuilder.Frame place = kit.At(x, z);
        m.Coat("#31506A").Lathe(default, 16, (7, -2), (5.5f, 1), (0, 1.2f));
        // Each band's top radius is the next one's foot: 1.7 for the first top and 1.9 - 0.2 for
        // the second foot. Five bands of 2.6 from height 1 end at 14, where the gallery begins.
        for (int i = 0; i < 5; i++)
            m.Coat(i % 2 == 0 ? "#9AA6BE" : Rust, 0.2f).Lathe(Up(1 + i * 2.6f), 20, (1.9f - i * 0.2f, 0), (1.7f - i * 0.2f, 2.6f));
        m.Coat(Iron, 0.4f).Lathe(Up(14), 16, (0.9f, -0.4f), (1.6f, 0), (1.6f, 0.3f), (0, 0.3f));
        m.Shine("#FFE9B8", 0.6f).Lathe(Up(14.3f), 12, (0.8f, 0), (0.8f, 1.4f));
        m.Coat(Rust, 0.3f).Lathe(Up(15.7f), 16, (1.2f, 0), (0.1f, 1.2f));
        m.Glow(Up(15), 7, PaleGlow, 0.6f);
    }

    public static void SweepLight(LevelPlan plan, Vector3 lantern)
    {
        SceneObject beams = SetPieces.Make("Lighthouse beam", m =>
        {
            // Both beams start at the object's origin, so the spin turns them about the lantern
            // instead of carrying them around it.
            foreach (int side in Sides)
                m.Beam(default, new(side * 48, 0, 0), 0.4f, 4.5f, Colour.Hex("#FFE3AE"), 0.22f);
        });
        beams.LocalPosition = lantern;
        plan.Animate(beams, 22, Clockwork.Spin);
    }

    /// <summary>The ship's horn sounds every forty seconds, and a bank of fog rolls over the quay.</summary>
    public static void FogHorn(LevelPlan plan, Vector3 funnel)
    {
        // Starts inactive, so no fog shows before the script switches it on.
        SceneObject bank = plan.Root.AddChild(new SceneObject("Fog bank") { Active = false });
        bank.SetLocalPose(new(0, 1.2f, 17), Rotations.Yaw(180));
        bank.Add(
            new Particles
            {
                Duration = 3,
                Rate = 4,
                Lifetime = (7, 9),
                Speed = (1.2f, 1.8f),
                Cone = 6,
                Volume = new(28, 0.4f, 1),
                Size = (6, 8),
                Growth = 1.4f,
                FadeIn = 0.3f,
                FadeOut = 0.5f,
                Colour = Colour.Hex("#6FAFC0").WithAlpha(0.16f),
            }
        );
        // The script sits on an object of its own, since one on the bank would be switched off
        // along with it. Link 0 is the bank, and the cue's name has to be in the list as well. The
        // first blast comes 12 seconds into play; after that 13 with fog and 27 without make up
        // each round.
        plan.Root.AddChild("Fog horn", funnel)
            .AddScript(
                """
                OnEnable: { StartCoroutine { WaitForGamePlay  WaitForSeconds 12  Do blow } }
                blow: { StartCoroutine { Cue "fog-horn"  SetActive (Link 0) yes  WaitForSeconds 13  SetActive (Link 0) no  WaitForSeconds 27  Do blow } }
                """,
                ["fog-horn"],
                bank
            );
    }
}
