namespace Content.Levels;

/// <summary>The set builder's short words on top of the mesh builder.</summary>
internal static class Joinery
{
    public static readonly int[] Sides = [-1, 1];

    public static readonly (int X, int Z)[] Corners = [(-1, -1), (1, -1), (1, 1), (-1, 1)];

    /// <summary>Evenly spaced values, both ends included.</summary>
    public static IEnumerable<float> Row(int count, float from, float to) =>
        Enumerable.Range(0, count).Select(i => float.Lerp(from, to, count == 1 ? 0.5f : i / (count - 1f)));

    /// <summary>The degrees that cut a circle into equal parts.</summary>
    public static IEnumerable<float> Around(int count, float first = 0) => Enumerable.Range(0, count).Select(i => first + 360f * i / count);

    /// <summary>Points of a line that is asked from 0 to 1.</summary>
    public static List<T> Trace<T>(int points, Func<float, T> line) => [.. Row(points, 0, 1).Select(line)];

    public static Vector2 OnCircle(float degrees, float radius = 1) =>
        new Vector2(float.CosPi(degrees / 180), float.SinPi(degrees / 180)) * radius;

    /// <summary>The level direction so many degrees clockwise from z.</summary>
    public static Vector3 Heading(float degrees) => new(float.SinPi(degrees / 180), 0, float.CosPi(degrees / 180));

    public static float Bearing(Vector3 direction) => float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));

    public static Vector3 Up(float metres) => new(0, metres, 0);

    public static T Pick<T>(T[] choices, int seed, int salt = 0) => choices[(int)(Maths.Hash(seed, salt) * choices.Length)];

    public static Colour Blend(string from, string to, float share) => Colour.Lerp(Colour.Hex(from), Colour.Hex(to), share);

    /// <summary>The swell that makes a ball a cushion; the higher the power, the squarer.</summary>
    public static float Squarish(Vector3 direction, float power) =>
        MathF.Pow(
            MathF.Pow(MathF.Abs(direction.X), power) + MathF.Pow(MathF.Abs(direction.Y), power) + MathF.Pow(MathF.Abs(direction.Z), power),
            -1 / power
        );

    extension(MeshBuilder m)
    {
        /// <summary>Paint, and how far the brightness of each piece strays from it.</summary>
        public MeshBuilder Coat(Colour colour, float gloss = 0.1f, float jitter = 0)
        {
            m.Jitter = jitter;
            return m.Paint(colour, gloss);
        }

        public MeshBuilder Coat(string colour, float gloss = 0.1f, float jitter = 0) => m.Coat(Colour.Hex(colour), gloss, jitter);

        public MeshBuilder Pave(Colour colour, float gloss = 0.1f, float jitter = 0) =>
            m.Coat(colour, gloss, jitter).PaintFloor(colour, gloss);

        public MeshBuilder Pave(string colour, float gloss = 0.1f, float jitter = 0) => m.Pave(Colour.Hex(colour), gloss, jitter);

        /// <summary>Paint that gives its own light.</summary>
        public MeshBuilder Shine(Colour colour, float halo = 0.1f) => m.Coat(colour).Paint(colour, 0, emission: 1, halo);

        public MeshBuilder Shine(string colour, float halo = 0.1f) => m.Shine(Colour.Hex(colour), halo);

        /// <summary>Enters the space in which things are drawn as seen from their front: z comes towards the viewer.</summary>
        public MeshBuilder.Frame Fronted() => m.With(Matrix4x4.CreateScale(1, 1, -1));

        /// <summary>A box that also stops feet, bullets and light.</summary>
        public void Solid(Vector3 centre, Vector3 size, float bevel = 0.03f)
        {
            m.Occludes = true;
            m.Box(centre, size, bevel);
            m.Occludes = false;
        }

        /// <summary>An unseen solid with eight sides, for what is round and wide.</summary>
        public void RoundOccluder(Vector3 foot, float radius, float height)
        {
            foreach (float yaw in Row(4, 0, 135))
            {
                using (m.At(foot, yaw))
                    m.Occluder(Up(height / 2), new(radius * 1.92f, height, radius * 0.8f));
            }
        }

        public void Prism(Vector3 at, IReadOnlyList<Vector2> outline, float depth, float bevel = 0.02f, float yaw = 0)
        {
            using (m.At(at, yaw))
                m.Extrude(outline, depth, bevel);
        }

        /// <summary>A lathe whose axis points along z.</summary>
        public void Disc(Vector3 at, int segments, params ReadOnlySpan<(float Radius, float Height)> profile)
        {
            using (m.At(at, pitch: 90))
                m.Lathe(default, segments, profile);
        }

        public void Rod(Vector3 from, Vector3 to, float radius, int segments = 6) => m.Tube([from, to], radius, segments);

        /// <summary>A mast that stops feet and bullets but throws no shadow in the lamplight.</summary>
        public void Post(Vector3 foot, float height, float radius = 0.05f)
        {
            m.Rod(foot, foot + Up(height), radius, 8);
            m.SheerOccluder(foot + Up(height / 2), new(radius * 2, height, radius * 2));
        }

        /// <summary>An unseen solid that lamps shine through: round a lamp itself, or round what is mostly air.</summary>
        public void SheerOccluder(Vector3 centre, Vector3 size)
        {
            m.BlocksLamps = false;
            m.Occluder(centre, size);
            m.BlocksLamps = true;
        }

        public void TurnedBox(Vector3 centre, Vector3 size, float bevel, float yaw = 0, float pitch = 0, float roll = 0)
        {
            using (m.At(centre, yaw, pitch, roll))
                m.Box(default, size, bevel);
        }

        public void Girder(Vector3 from, Vector3 to, float width)
        {
            using (m.With(Matrix4x4.CreateFromQuaternion(Rotations.Look(to - from)) * Matrix4x4.CreateTranslation((from + to) / 2)))
                m.Box(default, new(width, width, Vector3.Distance(from, to)), width * 0.15f);
        }

        /// <summary>A flat rectangle that faces +z.</summary>
        public void Pane(Vector3 centre, float width, float height)
        {
            Vector3 across = new(width / 2, 0, 0);
            Vector3 up = Up(height / 2);
            m.Face(Vector3.UnitZ, centre - across - up, centre + across - up, centre + across + up, centre - across + up);
        }

        /// <summary>A flat rectangle that faces up.</summary>
        public void Patch(Vector3 centre, float width, float depth, float yaw = 0)
        {
            using (m.At(centre, yaw, pitch: -90))
                m.Pane(default, width, depth);
        }

        public void Bush(Vector3 centre, float radius, int seed) =>
            m.Coat(Palette.Foliage, 0.15f).LeafBall(centre, radius, seed, Colour.Hex(Palette.YoungFoliage));

        public void SnowCap(Vector3 centre, float width, float depth, float thickness, int seed = 0) =>
            m.Coat(Palette.Snow, 0.12f)
                .Ball(
                    centre,
                    new Vector3(width / 2 + 0.05f, thickness, depth / 2 + 0.05f),
                    16,
                    d => Squarish(d, 5) * (1 + 0.05f * MathF.Sin(d.X * 5 + seed)),
                    0.8f
                );

        /// <summary>Builds something under another role, such as backdrop.</summary>
        public void As(PieceRole role, Action build)
        {
            (PieceRole before, m.Role) = (m.Role, role);
            build();
            m.Role = before;
        }

        /// <summary>Whether to build what is too fine to be seen from afar.</summary>
        public bool ShowsFinery => m.Detail is Detail.Full or Detail.Near;
    }
}
