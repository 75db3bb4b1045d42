/*
 * Draws the sky as two meshes, a dome that also holds the stars, and a quad for the moon. Both
 * meshes are built once; the private Draw hands the atmosphere's colours and the moon's place to
 * the shader at each call, so a changing atmosphere needs no new mesh. GroundColour works out on
 * the processor what the horizon looks like after grading.
 */
namespace Stage.Window;

/// <summary>The night sky: a dome, its stars and the moon.</summary>
internal sealed class SkyPainter(Workshop workshop)
{
    private const int Rings = 12;
    private const int Sectors = 24;
    private const int Stars = 260;

    /// <summary>In radians. What lies lower has the horizon's colour, with which a picture is cleared.</summary>
    private const float LowestRing = -0.42f;

    private static readonly PropertyId Top = "uTop";
    private static readonly PropertyId Middle = "uMiddle";
    private static readonly PropertyId Horizon = "uHorizon";
    private static readonly PropertyId GlowInput = "uGlow";
    private static readonly PropertyId MoonInSky = "uMoonInSky";

    private readonly Mesh dome = Dome();
    private readonly Mesh moon = Mesh.Quad();

    /// <summary>The horizon as the shaders' quick grade shows it.</summary>
    public static Colour GroundColour(Atmosphere air)
    {
        // Raises the colour to linear light, applies the exposure and puts its root through a
        // curve, a cubic over a cubic. Black comes out as 0.1374, not 0. A negative colour would
        // give no number.
        float Graded(float colour)
        {
            float root = MathF.Sqrt(MathF.Pow(colour, 2.2f) * air.Exposure);
            return (0.1374f + root * (-0.1955f + root * (3.2161f + 7.5511f * root))) / (1 + root * root * (3.4309f + 7.3993f * root));
        }

        return new Colour(Graded(air.SkyHorizon.R), Graded(air.SkyHorizon.G), Graded(air.SkyHorizon.B));
    }

    public void Draw(Atmosphere air, ShaderTraits traits)
    {
        Draw("sky", dome, air, traits);
        Draw("moon", moon, air, traits);
    }

    private static Mesh Dome()
    {
        List<Vertex> vertices = [];
        List<int> indices = [];
        void Join(int a, int b, int c, int d) => indices.AddRange(a, b, c, a, c, d);

        for (int ring = 0; ring <= Rings; ring++)
        {
            // The power crowds the rings towards the bottom: the first step is about 0.05 radians,
            // the last about 0.24.
            float elevation = float.Lerp(LowestRing, MathF.PI / 2, MathF.Pow((float)ring / Rings, 1.5f));
            // The last sector repeats the first to close the seam, so a ring has 25 vertices and
            // the same sector one ring lower is 25 back.
            for (int sector = 0; sector <= Sectors; sector++)
            {
                int index = vertices.Count;
                vertices.Add(new Vertex(Direction((float)sector / Sectors, MathF.Sin(elevation)), default, Vertex.White));
                if (ring > 0 && sector > 0)
                    Join(index, index - 1, index - Sectors - 2, index - Sectors - 1);
            }
        }

        for (int star = 0; star < Stars; star++)
        {
            // Multiplying two hashes draws the stars towards the horizon: two halves give a height
            // of 0.31.
            Vector3 direction = Direction(Maths.Hash(star, 1), 0.1f + 0.85f * Maths.Hash(star, 2) * Maths.Hash(star, 3));
            // The sixth power keeps nearly all stars small; a hash of 0.5 gives a size of 1.016.
            float size = 1 + MathF.Pow(Maths.Hash(star, 4), 6);
            Colour colour = Colour
                .Lerp(Colour.White, Colour.Hex("#9FB8FF"), Maths.Hash(star, 5))
                .Shaded(0.45f + 0.5f * Maths.Hash(star, 6));
            // The four vertices share one position and differ in their second value, where the
            // dome's vertices hold zero.
            foreach (Vector3 corner in (Vector3[])[Vector3.UnitX, Vector3.UnitY, -Vector3.UnitX, -Vector3.UnitY])
                vertices.Add(new Vertex(direction, corner * size, Vertex.Pack(colour.WithAlpha(0))));
            Join(vertices.Count - 4, vertices.Count - 3, vertices.Count - 2, vertices.Count - 1);
        }
        return new Mesh("sky", new MeshData([.. vertices], [.. indices]));
    }

    private static Vector3 Direction(float turns, float height)
    {
        (float sin, float cos) = MathF.SinCos(turns * MathF.Tau);
        // Rounding may bring the height just past 1 at the top of the dome; the limit keeps the
        // root a number.
        float ring = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        return new Vector3(sin * ring, height, cos * ring);
    }

    private void Draw(string shader, Mesh mesh, Atmosphere air, ShaderTraits traits)
    {
        ShaderProgram program = workshop.Shaders.Get(shader, new ShaderVariant(traits)).Use();
        program.Set(Top, air.SkyTop.Rgba);
        program.Set(Middle, air.SkyMiddle.Rgba);
        program.Set(Horizon, air.SkyHorizon.Rgba);
        program.Set(GlowInput, air.MoonGlow.WithAlpha(air.MoonGlowStrength).Rgba);
        // The moon's place must not be zero, as that has no direction to normalise.
        program.Set(MoonInSky, new Vector4(Vector3.Normalize(air.MoonInSky), 0));
        workshop.Copies.Of(mesh).Draw(0, mesh.Indices.Length);
    }
}
