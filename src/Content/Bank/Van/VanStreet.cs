/*
 * Models the road and the row of houses that slide past the van. VanMotion.Passing moves each
 * strip back by its length and then starts again, so whatever is drawn must look the same one
 * length further on. Colours, house shapes and lit windows are therefore chosen from an index
 * within the repeat, and the strips are drawn longer than one repeat to keep the picture filled.
 */
using Content.Levels;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>The street that passes the van. Each strip repeats after its length, so that it can be moved back unseen.</summary>
internal static class VanStreet
{
    public const float RoadLength = 3.6f;
    public const float BlockLength = 21;

    /// <summary>
    /// Must be a power of two, because Road uses it as a bit mask.
    /// </summary>
    private const int StonesInRoad = 4;
    /// <summary>
    /// Walls needs one colour for each of these houses.
    /// </summary>
    private const int HousesInBlock = 6;

    private static readonly string[] Walls = ["#3C4580", "#4A4278", "#35507F", "#514A86", "#394676", "#463E70"];

    public static void Road(MeshBuilder m)
    {
        const float Stone = RoadLength / StonesInRoad;
        m.Coat("#171A33").Patch(new(2, -0.04f, 2.4f), 28, 12.3f);
        for (int x = -12; x < 16; x++)
        {
            // The mask also wraps negative numbers upwards, so -1 gives 3, where % would give -1.
            int kind = x & (StonesInRoad - 1);
            for (int z = -2; z <= 9; z++)
            {
                // Odd rows are shifted by half a stone. The gaps of 0.02 show the dark patch
                // below.
                m.Coat(Blend("#3B4062", "#4D5278", Maths.Hash(kind, z)), 0.45f)
                    .Slab(new((x + (z & 1) / 2f) * Stone, -0.05f, z * Stone), new(Stone - 0.02f, 0.1f, Stone - 0.02f));
            }
            m.Coat(Blend("#6C6A88", "#85829E", Maths.Hash(kind, 9)), 0.2f)
                .Slab(new(x * Stone, 0.05f, -3.05f), new(Stone - 0.02f, 0.2f, 1.6f), 0.04f);
        }
    }

    public static void Houses(MeshBuilder m)
    {
        const float Plot = BlockLength / HousesInBlock;
        for (int plot = -5; plot < HousesInBlock + 6; plot++)
        {
            // Adding one block keeps the result positive: plot -5 becomes house 1, the same as
            // plot 1. This holds for plots from -6 up.
            int number = (plot + HousesInBlock) % HousesInBlock;
            using MeshBuilder.Frame front = m.At(new(plot * Plot, 0, -9));
            House(m, number, Plot);
        }
        m.Coat("#262C52").Box(new(BlockLength / 2, -0.05f, -6.4f), new(BlockLength * 3, 0.2f, 5.2f), 0);
        // Lanterns stand half a block apart, 10.5, so they too repeat with the block. The post's
        // foot is on the pavement's top at 0.15, and 0.6 to the side of the flame.
        foreach (Vector3 lantern in Lanterns())
        {
            using MeshBuilder.Frame post = m.At(lantern with { X = lantern.X - 0.6f, Y = 0.15f });
            Props.StreetLamp(m, 0);
        }
    }

    /// <summary>Where the lamps' flames are.</summary>
    public static IEnumerable<Vector3> Lanterns() =>
        Enumerable.Range(-1, 5).Select(i => new Vector3(-4.1f + i * BlockLength / 2, 2.67f, -2.9f));

    private static void House(MeshBuilder m, int number, float width)
    {
        // Evaluated from left to right in whole numbers: houses 1 and 4 get three floors, the
        // others two.
        int floors = 2 + number * 5 % 3 / 2;
        float height = floors * 1.25f + 0.5f;
        m.Coat(Walls[number]).Box(new(0, height / 2, -1), new(width - 0.3f, height, 2), 0);
        m.Coat("#5F6AA4").Box(new(0, height, -1), new(width - 0.1f, 0.14f, 2.2f), 0);
        m.Coat("#232A56")
            .Prism(
                new(0, height, -1),
                number % 2 == 0 ? Props.Gable(width / 2 - 0.1f, 1.1f) : Props.Mansard(width / 2 - 0.15f, width / 2 - 0.6f, 0.7f),
                2,
                0
            );
        m.Box(new(width / 4, height + 0.8f, -1), new(0.3f, 0.8f, 0.3f), 0);
        for (int window = 0; window < floors * 3; window++)
        {
            // Three windows to a floor. Window 5 is in the right column of the second row: x 0.91,
            // y 2.25.
            var at = new Vector3((window % 3 - 1) * width * 0.26f, 1 + window / 3 * 1.25f, 0.01f);
            m.Coat("#6672AE").Pane(at, 0.52f, 0.78f);
            // The hash uses the house's number and not its plot, so the same windows are lit in
            // each repeat.
            m.Shine(Maths.Hash(number, window) < 0.38f ? "#FFBE66" : "#18204A", Maths.Hash(number, window) < 0.38f ? 0.12f : 0);
            foreach ((int x, int y) in Corners)
                m.Pane(at + new Vector3(x * 0.11f, y * 0.175f, 0.01f), 0.19f, 0.32f);
        }
    }
}
