/*
 * Checks the static Physics queries against distances worked out by hand, or found by asking the
 * shapes one by one. Place puts a collider on a new object and enters it into the scene, and the
 * tests then query at once, without stepping the stage. xUnit makes a new instance for each case,
 * so the stage is created before it and disposed after it.
 */
namespace Stage.Tests.Bodies;

public sealed class QueryTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Null stands for a miss. At height 0.3 the ray enters the sphere, radius 0.5, sqrt(0.25 -
    /// 0.09) = 0.4 before its centre, so at 99.6. The capsule's side is still straight at 0.4,
    /// while at 0.8 the ray runs 0.3 above the centre of the round cap, which gives 99.6 again.
    /// </summary>
    [Theory]
    [InlineData("box", 0, 99.5f)]
    [InlineData("box", 0.51f, null)]
    [InlineData("sphere", 0.3f, 99.6f)]
    [InlineData("sphere", 0.51f, null)]
    [InlineData("capsule", 0.4f, 99.5f)]
    [InlineData("capsule", 0.8f, 99.6f)]
    [InlineData("capsule", 1.01f, null)]
    public void ALongShotMeetsTheShapeWhereItsSurfaceIs(string shape, float height, float? distance)
    {
        Collider target = shape switch
        {
            "box" => new BoxCollider(),
            "sphere" => new SphereCollider(),
            _ => new CapsuleCollider(),
        };
        Place(target, new(0, 0, 100));

        // The direction is seven units long, yet the expected distances are in world units, so the
        // query must not measure in multiples of it.
        bool hits = Physics.Raycast(new(0, height, 0), new(0, 0, 7), out RayHit hit);

        Assert.Equal(distance is not null, hits);
        if (hits)
        {
            Assert.Equal(distance!.Value, hit.Distance, 0.001f);
            Assert.Equal(1, hit.Normal.Length(), 0.001f);
            Assert.True(hit.Normal.Z < 0);
        }
    }

    /// <summary>
    /// The ball has radius 1 and the face lies at z = 9.5, so its centre travels 8.5. At height 1.1
    /// it meets the edge 0.6 below its centre: sqrt(1 - 0.36) = 0.8, hence 8.7. Started at z = 9 it
    /// already overlaps the box, which counts as no hit.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 8.5f)]
    [InlineData(1.1f, 0, 8.7f)]
    [InlineData(1.51f, 0, null)]
    [InlineData(0, 9, null)]
    public void ABallTouchesAFaceOrAnEdgeUnlessItStartsInTheBox(float height, float start, float? distance)
    {
        Place(new BoxCollider(), new(0, 0, 10), isStatic: true);

        Assert.Equal(distance is not null, Physics.SphereCast(new(0, height, start), 1, Vector3.UnitZ, out RayHit hit, 50));
        if (distance is not null)
        {
            Assert.Equal(distance.Value, hit.Distance, 0.001f);
            Assert.Equal(0, Vector3.Distance(new(0, MathF.Min(height, 0.5f), 9.5f), hit.Point), 0.001f);
        }
    }

    [Theory]
    [InlineData(-0.4f, 1, true)]
    [InlineData(0.4f, 1, false)]
    [InlineData(-0.4f, -1, false)]
    public void ARayMeetsOnlyTheFrontsOfAMeshsTriangles(float x, float forward, bool hits)
    {
        var half = Mesh.Quad();
        // The triangle that stays covers x = -0.4 but not x = 0.4; the last case reaches it from
        // behind.
        half.SetTriangles([0, 1, 2]);
        Place(new MeshCollider { Mesh = half }, Vector3.Zero);

        Assert.Equal(hits, Physics.Raycast(new(x, 0, -5 * forward), new(0, 0, forward), out _));
    }

    [Fact]
    public void ARayPassesWhatHoldsItsOriginAndWhatItIsToldToIgnore()
    {
        Place(new BoxCollider(), Vector3.Zero);
        SphereCollider trigger = Place(new SphereCollider { IsTrigger = true }, new(0, 0, 2));
        BoxCollider pawn = Place(new BoxCollider(), new(0, 0, 4), layer: Layers.Pawn);
        BoxCollider wall = Place(new BoxCollider(), new(0, 0, 6), isStatic: true);
        Collider? First(LayerMask mask, bool triggers, float length = 100) =>
            Physics.Raycast(default, Vector3.UnitZ, out RayHit hit, length, mask, triggers) ? hit.Collider : null;

        Assert.Same(trigger, First(LayerMask.All, triggers: true));
        Assert.Same(pawn, First(LayerMask.All, triggers: false));
        Assert.Same(wall, First(LayerMask.All.Without(Layers.Pawn), triggers: false));
        // The pawn's front is at 3.5, just out of reach.
        Assert.Null(First(LayerMask.All, triggers: false, length: 3));

        // No step runs after the move or the switching off, so queries must follow such changes
        // immediately.
        pawn.Object.Position = new(5, 0, 4);
        Assert.Same(wall, First(LayerMask.All, triggers: false));
        wall.Object.Active = false;
        Assert.Null(First(LayerMask.All, triggers: false));
    }

    [Fact]
    public void FiledCollidersAnswerAsIfEachHadBeenAsked()
    {
        var random = new Random(5);
        Vector3 Any(float reach) =>
            new Vector3(random.NextSingle() - 0.5f, (random.NextSingle() - 0.5f) / 20, random.NextSingle() - 0.5f) * reach;
        List<Collider> all = [];
        List<Collider> found = [];
        for (int i = 0; i < 400; i++)
        {
            // Boxes are at most about 7 wide, but each fiftieth can reach 46, so that both small
            // and far-reaching colliders are filed.
            Vector3 size = Vector3.One + Vector3.Abs(Any(i % 50 == 0 ? 90 : 12));
            all.Add(Place(new BoxCollider { Size = size }, Any(300), isStatic: true, yaw: i * 31));
        }

        for (int i = 0; i < 500; i++)
        {
            Vector3 origin = Any(400);
            Vector3 direction = (Any(200) - origin).Normalized;
            // A miss counts as 1000 on both sides, so hits and misses go through one comparison.
            float nearest = all.Min(each => each.Shape.Raycast(origin, direction, 1000, out float distance, out _) ? distance : 1000);
            Assert.Equal(nearest, Physics.Raycast(origin, direction, out RayHit hit) ? hit.Distance : 1000, 0.01f);
            Assert.Equal(all.Count(each => each.Shape.Distance(origin) <= 9), Physics.OverlapSphere(origin, 9, found));
        }
    }

    private static T Place<T>(T collider, Vector3 at, bool isStatic = false, int layer = 0, float yaw = 0)
        where T : Collider
    {
        var holder = new SceneObject
        {
            IsStatic = isStatic,
            Layer = layer,
            LocalPosition = at,
            LocalRotation = Rotations.Yaw(yaw),
        };
        holder.Add(collider);
        holder.Enter();
        return collider;
    }
}
