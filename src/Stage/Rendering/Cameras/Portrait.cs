using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>Takes pictures of models for the interface: heads, masks, rifles.</summary>
public static class Portrait
{
    private const int Oversampling = 3;

    private static readonly Atmosphere Studio = new()
    {
        MoonLight = new(0.62f, 0.66f, 0.80f),
        AmbientAbove = new(0.16f, 0.19f, 0.30f),
        AmbientBelow = new(0.10f, 0.08f, 0.12f),
        Exposure = 1.15f,
        Fog = default,
    };

    /// <summary>
    /// The meshes of an object and its active children, which may be asleep, in studio light on a clear ground. Eye and focus are in
    /// the object's own space. Without a window the picture is empty and costs nothing.
    /// </summary>
    public static Texture Take(SceneObject model, Vector3 eye, Vector3 focus, float fieldOfView = 24, int width = 256, int height = 256)
    {
        if (Graphics.Device is not { } device)
            return new Texture(width, height) { Name = model.Name };

        (eye, focus) = (model.ToWorldPoint(eye), model.ToWorldPoint(focus));
        float distance = Vector3.Distance(eye, focus);
        var large = RenderTexture.Borrow(width * Oversampling, height * Oversampling, 24);
        var picture = new Picture
        {
            Target = large,
            Area = (0, 0, large.Width, large.Height),
            Clear = CameraClear.Colour,
            Atmosphere = Studio,
            IsStill = true,
        };
        picture.Look(eye, focus - eye, Vector3.UnitY, Lens.Perspective(fieldOfView, (float)width / height, distance / 20, distance * 20));
        Studio.MoonDirection = picture.Up * 0.65f - picture.Right * 0.5f - picture.Forward * 0.6f;
        picture.Lamps.Add(new Lamp(focus + picture.Right * 1.2f + picture.Up * 0.3f - picture.Forward * 1.4f, new(1.1f, 0.8f, 0.5f), 8));
        Gather(model, picture);

        device.DrawOpaque(picture);
        device.DrawBlended();
        device.Finish();
        byte[] pixels = Shrink(device.ReadPixels(large), width, height);
        large.GiveBack();
        return new Texture(width, height, pixels) { Name = model.Name, Mips = true };
    }

    private static void Gather(SceneObject part, Picture picture)
    {
        foreach (Renderer renderer in part.GetAll<Renderer>().Where(renderer => renderer.Enabled))
            renderer.AddTo(picture);
        foreach (SceneObject child in part.Children.Where(child => child.Active))
            Gather(child, picture);
    }

    /// <summary>Averages blocks of pixels, each counting by its alpha, so that the clear ground leaves no fringe.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Shrink(byte[] large, int width, int height)
    {
        byte[] small = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++)
        {
            Vector4 sum = Vector4.Zero;
            for (int k = 0; k < Oversampling * Oversampling; k++)
            {
                int x = i % width * Oversampling + k % Oversampling;
                int y = i / width * Oversampling + k / Oversampling;
                Vector4 pixel = Vertex.Unpack(BitConverter.ToUInt32(large, (y * width * Oversampling + x) * 4));
                sum += pixel with { W = 1 } * pixel.W;
            }

            Vector4 colour = sum / MathF.Max(sum.W, 1e-4f);
            BitConverter.TryWriteBytes(
                small.AsSpan(i * 4),
                Vertex.Pack(colour.X, colour.Y, colour.Z, sum.W / (Oversampling * Oversampling))
            );
        }
        return small;
    }
}
