using static Content.Levels.Joinery;

namespace Content.Levels;

public sealed partial class LevelKit
{
    private const float StandOff = 0.38f;

    /// <summary>How far from the end of a piece a thief stands at the least, and behind a long one at the most.</summary>
    private const float LeastFromEnd = 0.45f;
    private const float MostFromEnd = 1.4f;

    internal List<CoverPlan> Covers { get; } = [];

    /// <summary>The pose of each breakable cover's piece, by its group in the scenery.</summary>
    internal Dictionary<int, (CoverPlan Cover, Vector3 Position, Quaternion Rotation)> Breakables { get; } = [];

    /// <summary>A piece with a place behind it, as the nest sees it. Low ones can be vaulted; behind long ones one keeps to the given end.</summary>
    public void Cover(int id, Piece piece, float x, float z, float yaw = 0, float y = 0, int end = 1)
    {
        Vector3 at = new(x, y, z);
        Vector3 away = (at - Nest).Flat.Normalized;
        Vector3 back = piece.IsRound ? away : Heading(yaw);
        Vector3 right = new(back.Z, 0, -back.X);
        float behind = piece.Depth / 2 + StandOff;
        float room = MathF.Max(0, piece.Width / 2 - LeastFromEnd);
        float aside = Vector3.Dot(away, right) * behind / Vector3.Dot(away, back) + end * MathF.Max(0, piece.Width / 2 - MostFromEnd);
        Vector3 stand = at + back * behind + right * Math.Clamp(aside, -room, room);
        var cover = new CoverPlan
        {
            Id = id,
            Shelter = piece.Shelter,
            Piece = piece.Name,
            Debris = piece.Debris,
            Position = stand,
            Facing = Bearing(-back),
        };
        Covers.Add(cover);

        if (piece.Debris is { } debris)
        {
            Scatter(piece, debris, at, yaw);
            m.Group = Breakables.Count + 1;
            Breakables[m.Group] = (cover, at, Rotations.Yaw(yaw));
        }
        Put(piece, x, z, yaw, y);
        m.Group = 0;
        if (piece.Shelter == Shelter.Low && piece.Depth < 1.6f)
            Link(LinkKind.Vault1m, at - back * (behind + 0.35f), at + back * (behind + 0.35f), cover);
    }

    /// <summary>A place to stand at something that is built otherwise: a vault door, a block, a long hedge.</summary>
    public void Spot(int id, Shelter shelter, float x, float z, float facing, float y = 0, string tag = "") =>
        Covers.Add(
            new CoverPlan
            {
                Id = id,
                Shelter = shelter,
                Position = new(x, y, z),
                Facing = facing,
                Tag = tag,
            }
        );

    /// <summary>The view of a thief in this cover, where none over his shoulder is good.</summary>
    public void View(int cover, Vector3 eye, Vector3 target) => Find(cover).Camera = LevelView.Towards(eye, target, 60);

    /// <summary>Where a thief begins, and the cover that it runs to by itself.</summary>
    public void Start(int id, float x, float z, int first, float y = 0)
    {
        var at = new Vector3(x, y, z);
        CoverPlan cover = Find(first);
        Covers.Add(
            new CoverPlan
            {
                Id = id,
                Kind = CoverKind.Start,
                Position = at,
                Facing = Bearing(cover.Position - at),
                Next = { cover },
            }
        );
    }

    public void Exit(int id, float x, float z, float facing, string tag, float y = 0) =>
        Covers.Add(
            new CoverPlan
            {
                Id = id,
                Kind = CoverKind.Exit,
                Position = new(x, y, z),
                Facing = facing,
                Tag = tag,
            }
        );

    /// <summary>Lanes of covers in the order in which they are run; each hop can be run back.</summary>
    public void Lanes(params int[][] lanes)
    {
        foreach (int[] lane in lanes)
        {
            foreach ((int from, int to) in lane.Zip(lane.Skip(1)))
            {
                OneWay(from, to);
                if (Find(to).Kind != CoverKind.Exit)
                    Find(to).Previous.Add(Find(from));
            }
        }
    }

    /// <summary>A hop without a way back.</summary>
    public void OneWay(int from, int to) => Find(from).Next.Add(Find(to));

    private CoverPlan Find(int id) => Covers.Find(cover => cover.Id == id) ?? throw new ArgumentException($"There is no cover {id} yet.");

    /// <summary>Shards inside the piece, which come to light when it is gone.</summary>
    private void Scatter(Piece piece, string colour, Vector3 at, float yaw)
    {
        int seed = SeedAt(at.X, at.Z);
        using MeshBuilder.Frame place = At(at.X, at.Z, yaw, at.Y);
        m.Coat(colour, 0.1f, jitter: 0.2f);
        foreach ((int i, float x) in Row(7, -0.32f, 0.32f).Index())
        {
            var lying = new Vector3(x * piece.Width, 0.06f + 0.05f * (i % 3), (Maths.Hash(i, seed) - 0.5f) * piece.Depth * 0.2f);
            m.TurnedBox(lying, new(0.55f, 0.07f, 0.2f), 0.015f, Maths.Hash(i, seed, 2) * 180, roll: i % 3 * 12);
        }
    }
}
