/*
 * Builds the harbour's cranes and sets one of them travelling. SetGoing makes the moving crane
 * from Portal and a hanging container, hangs Bogies below it as a child, and animates the parent
 * so that everything moves together. Portal and Bogies can also be built straight into a level's
 * mesh for a crane that stands still, while Distant is a plain silhouette with measurements of its
 * own. The meshes negate the rail constants, but SweptByLegs and the vehicle bounds use them as
 * they are, so a change of rail has to keep both in step.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The portal cranes. One travels along the quay: who keeps level with its load is not seen.</summary>
internal static class Cranes
{
    public const float NearRail = -10.9f;
    public const float FarRail = 10.3f;
    /// <summary>
    /// The ends of travel for the crane's middle; the legs reach Track further, to -20.4 and 14.4.
    /// </summary>
    public const float Westmost = -17;
    public const float Eastmost = 11;

    private const float Track = 3.4f;
    private const float Deck = 13;
    private const float LoadLift = 1.6f;
    private const float LoadZ = -3.5f;
    private const float RoundTrip = 36;
    private const string Paint = "#56708A";
    private const string DarkPaint = "#33465A";

    /// <summary>The room through which the travelling crane's legs pass, at the height of a camera.</summary>
    public static IEnumerable<Convex> SweptByLegs =>
        ((float[])[NearRail, FarRail]).Select(rail =>
            Convex.Box(new((Westmost + Eastmost) / 2, 4.5f, rail), new(Eastmost - Westmost + 2 * Track, 4, 1), Quaternion.Identity)
        );

    public static void SetGoing(LevelPlan plan)
    {
        SceneObject crane = SetPieces.Make("Crane", m =>
        {
            // The hook hangs at LoadLift + 2 because the container is 2 high: its top is at 3.6,
            // right under the spreader. The container shares the trolley's z, so both must change
            // together.
            Portal(m, -LoadZ, LoadLift + 2);
            using (m.At(new(0, LoadLift, -LoadZ)))
                HarbourPieces.BuildContainer(m, "#8A5A3E");
        });
        // As a child of the crane the bogies follow its movement, yet they keep a layer and
        // collision bounds of their own.
        SceneObject bogies = crane.AddChild(SetPieces.Make("Bogies", Bogies, Layers.Vehicle));
        IEnumerable<Bounds> rooms = Corners.Select(at =>
            Bounds.Around(new(at.X * Track, 0.5f, at.Z < 0 ? NearRail : FarRail), new(3.2f, 2, 1.9f))
        );
        SetPieces.MakeVehicle(bogies, [.. rooms]);
        plan.Animate(
            crane,
            RoundTrip,
            (piece, share) => piece.LocalPosition = new(Lerp(Westmost, Eastmost, Ease(Bounce(share * 2, 1))), 0, 0),
            head: 0.1f
        );
        crane.Hum("crane");
    }

    /// <summary>Stands with its middle on the line z = 0 of the level.</summary>
    public static void Portal(MeshBuilder m, float trolleyZ, float hookHeight)
    {
        foreach (int side in Sides)
        {
            foreach (float z in (float[])[-NearRail, -FarRail])
                Leg(m, new(side * Track, 1.1f, z), new(side * 2.4f, Deck, z * 0.9f));
            m.Coat(Paint, 0.35f).Girder(new(side * 2.4f, Deck, 12), new(side * 2.4f, Deck, -30), 0.8f);
            m.Coat(DarkPaint, 0.35f).Girder(new(side * 2.9f, 7, 10.2f), new(side * 2.4f, Deck - 0.3f, 1), 0.26f);
            m.Girder(new(side * 2.9f, 7, -9.7f), new(side * 2.4f, Deck - 0.3f, -1), 0.26f);
            m.Rod(new(side * 2.4f, Deck + 1.4f, 11.5f), new(side * 2.4f, Deck + 1.4f, -29.5f), 0.05f, 4);
            foreach (float z in Row(12, 11.5f, -29.5f))
                m.Rod(new(side * 2.4f, Deck + 0.4f, z), new(side * 2.4f, Deck + 1.4f, z), 0.045f, 4);
        }
        foreach (float z in (float[])[9.8f, -0.5f, -9, -20, -29])
            m.Girder(new(-2.4f, Deck, z), new(2.4f, Deck, z), 0.45f);

        var peak = new Vector3(0, 20, -9);
        m.Girder(peak, new(0, Deck, -29), 0.18f);
        m.Girder(peak, new(0, Deck, 9.8f), 0.18f);
        m.Coat(Paint, 0.35f).Girder(new(0, Deck, -9), peak, 0.5f);
        m.Shine("#FF5040", 0.4f).Ball(peak + Up(0.3f), 0.2f, 10);
        m.Glow(peak + Up(0.3f), 1.2f, RedGlow, 0.8f);
        using (m.At(new(0, 0, trolleyZ)))
            Trolley(m, hookHeight);
    }

    public static void Bogies(MeshBuilder m)
    {
        foreach ((int x, int z) in Corners)
        {
            using MeshBuilder.Frame place = m.At(new(x * Track, 0, z < 0 ? -FarRail : -NearRail));
            m.Coat(DarkPaint, 0.4f).Solid(Up(0.68f), new(2.2f, 0.9f, 0.8f), 0.08f);
            foreach (int end in Sides)
                Vehicles.Wheel(m, new(end * 0.65f, 0.3f, 0), 0.3f, 0.9f, 1);
            foreach (float stripe in Row(3, -0.7f, 0.7f))
                m.Paint(Brass, 0.3f, emission: 0.15f).Box(new(stripe, 0.85f, 0), new(0.26f, 0.4f, 0.84f), 0.01f);
        }
    }

    public static void Distant(MeshBuilder m)
    {
        m.Coat("#2C5064");
        foreach ((int x, int z) in Corners)
            m.Box(new(x * 4, 8, z * 4), new(1.1f, 20, 1.1f), 0.1f);
        m.Box(Up(18), new(10, 1.4f, 9.4f), 0.1f);
        m.TurnedBox(new(0, 21, 8), new(1.6f, 1.2f, 28), 0.1f, pitch: -20);
        m.Glow(new(0, 26.5f, 21), 1.6f, RedGlow, 0.7f);
    }

    private static void Leg(MeshBuilder m, Vector3 foot, Vector3 top)
    {
        m.Coat(Paint, 0.35f);
        // The switch covers this one girder and must go off again, or the parts built after it
        // would occlude too.
        m.Occludes = true;
        m.Girder(foot, top, 0.56f);
        m.Occludes = false;
    }

    private static void Trolley(MeshBuilder m, float hookHeight)
    {
        m.Coat(DarkPaint, 0.3f).Box(Up(Deck - 0.5f), new(4.6f, 0.6f, 2.2f), 0.08f);
        // The ropes end inside the spreader, whose underside is 0.03 above hookHeight and so just
        // clears the load.
        foreach ((int x, int z) in Corners)
            m.Rod(new(x * 1.8f, Deck - 0.6f, z * 0.6f), new(x * 1.9f, hookHeight + 0.2f, z * 0.7f), 0.035f, 5);
        m.Coat(Paint, 0.4f).Box(new(0, Deck - 1.3f, 2.1f), new(1.9f, 1.7f, 2), 0.12f);
        m.Shine(LitPane, 0.15f).Box(new(0, Deck - 1.4f, 2.2f), new(1.5f, 0.8f, 1.86f), 0.02f);
        m.Coat(Brass, 0.4f).Box(Up(hookHeight + 0.14f), new(4.5f, 0.22f, 1.8f), 0.05f);

        // The floodlight has a fixed height and does not follow Deck.
        var flood = new Vector3(0, 10.6f, 3.4f);
        m.Lamp(flood, new(52, 31, 15), 15, cone: 0.8f);
        m.Glow(flood, 1.6f, Colour.Hex("#FFB060"), 0.6f);
        m.Beam(flood, flood.WithY(0.5f), 0.3f, 4, Colour.Hex("#FFB060"), 0.05f);
    }
}
