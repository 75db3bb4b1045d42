/*
 * Times how long the graphics card takes over a hilly mesh drawn twice under a row of lamps in
 * high quality. Frame fills a picture, starts the clock, draws and waits for the card. The mesh is
 * built on the first call, before the clock starts, and kept for later frames until Dispose
 * destroys it with the target.
 */
using System.Diagnostics;

namespace Stage.Window;

/// <summary>A picture about as costly as a round in the full look, drawn out of sight to learn what the graphics card can carry.</summary>
internal sealed class QualityTrial : IDisposable
{
    private const int Side = 400;
    private const int Layers = 2;
    private const float Metres = 40;

    private readonly GraphicsDevice device;
    private readonly RenderTexture target = new(Screen.Width, Screen.Height);
    private readonly Lazy<SceneObject> hills = new(Hills);

    public QualityTrial(GraphicsDevice device) => this.device = device;

    /// <summary>Milliseconds until the card is done with one frame.</summary>
    public unsafe double Frame()
    {
        var picture = new Picture
        {
            Target = target,
            Area = (0, 0, target.Width, target.Height),
            Clear = CameraClear.Sky,
        };
        picture.Look(
            new Vector3(0, 6, -12),
            new Vector3(0, -0.6f, 1),
            Vector3.UnitY,
            Lens.Perspective(44, Screen.Size.X / Screen.Size.Y, 0.3f, 200)
        );
        picture.Meshes.AddRange(Enumerable.Repeat(hills.Value.Get<MeshRenderer>()!, Layers));
        picture.Lamps.AddRange(
            Enumerable.Range(0, LampChoice.Most / 2).Select(i => new Lamp(new Vector3(i * 3 - 8, 3, 0), Vector3.One, 10))
        );

        long start = Stopwatch.GetTimestamp();
        device.Quality = Quality.High;
        device.DrawOpaque(picture);
        device.Finish();
        // Draw calls can return before the card has done their work, so without this wait the time
        // would come out too short.
        Gl.Finish();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose()
    {
        target.Destroy();
        // Asking for the value would build the hills just to destroy them.
        if (!hills.IsValueCreated)
            return;

        hills.Value.Get<MeshRenderer>()!.Mesh!.Destroy();
        hills.Value.Destroy();
    }

    private static SceneObject Hills()
    {
        var vertices = new Vertex[Side * Side];
        var indices = new List<int>();
        for (int i = 0; i < vertices.Length; i++)
        {
            (float x, float z) = (i % Side * Metres / Side - Metres / 2, i / Side * Metres / Side - Metres / 2);
            vertices[i] = new Vertex(new Vector3(x, MathF.Sin(x) * MathF.Sin(z), z), Vector3.UnitY, Vertex.White, Surface.Solid(0.4f));
            // The first row and column have no neighbours to join. Vertex 401 closes the square
            // behind it with the triangles 401, 1, 400 and 400, 1, 0.
            if (i >= Side && i % Side > 0)
                indices.AddRange(i, i - Side, i - 1, i - 1, i - Side, i - Side - 1);
        }

        var model = new SceneObject("quality trial");
        model.Add(new MeshRenderer { Mesh = new Mesh("hills", new MeshData(vertices, [.. indices])) });
        return model;
    }
}
