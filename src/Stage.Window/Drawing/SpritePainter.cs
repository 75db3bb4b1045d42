/*
 * Uploads a sorted batch of quads as one run of vertices, matter first and light behind it, and
 * draws it in slices. Draw relies on that layout: a quad's place in the two lists gives its place
 * in the index buffer. Corners are sent anew for a batch that is not empty, while the indices are
 * kept and sent again only when they grow.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Draws the particles, lines and glows of a picture: matter from far to near, then light.</summary>
internal sealed class SpritePainter(Workshop workshop) : IDisposable
{
    private const int IndicesPerQuad = 6;

    private static readonly PropertyId PictureInput = "uPicture";

    private readonly VertexArray array = new(VertexField.Floats(3), VertexField.Floats(3), VertexField.Shares);
    private readonly List<SpriteBatch.Corner> corners = [];
    private readonly List<int> indices = [];

    /// <summary>The glows from <paramref name="firstStill"/> on are the scenery's, which must never dim the lamp that they belong to.</summary>
    public void Draw(SpriteBatch batch, int firstStill, ShaderTraits traits)
    {
        (List<SpriteBatch.Quad> matter, List<SpriteBatch.Quad> light) = (batch.Matter, batch.Light);
        if (matter.Count + light.Count == 0)
            return;

        // Must come before Send, which copies the quads in list order.
        batch.SortFarToNear();
        Send(matter, light);
        // Neighbours that share a texture go out in one call, which keeps the depth order:
        // textures a, a, b give indices 0 to 11, then 12 to 17.
        for (int first = 0, end = 0; first < matter.Count; first = end)
        {
            Texture? texture = matter[first].Texture;
            while (end < matter.Count && ReferenceEquals(matter[end].Texture, texture))
                end++;

            ShaderProgram program = workshop.Shaders.Get("sprite-matter", new ShaderVariant(traits, Pass: texture != null ? 1 : 0)).Use();
            if (texture != null)
                program.Set(PictureInput, workshop.Copies.Of(texture));
            array.Draw(first * IndicesPerQuad, (end - first) * IndicesPerQuad);
        }

        ShaderProgram glow = workshop.Shaders.Get("sprite-light", new ShaderVariant(traits));
        glow.Use(glow.File.State with { Blend = Blend.Light });
        // With 10 matter quads, 5 lights and firstStill 3, this draws 12 indices from 78 on, and
        // the last call 18 from 60 on.
        array.Draw((matter.Count + firstStill) * IndicesPerQuad, (light.Count - firstStill) * IndicesPerQuad);
        glow.Use();
        array.Draw(matter.Count * IndicesPerQuad, firstStill * IndicesPerQuad);
    }

    public void Dispose() => array.Dispose();

    private void Send(List<SpriteBatch.Quad> matter, List<SpriteBatch.Quad> light)
    {
        corners.Clear();
        Append(matter);
        Append(light);
        array.Vertices.Fill<SpriteBatch.Corner>(CollectionsMarshal.AsSpan(corners), everyFrame: true);

        // Indices depend only on a quad's number, so old ones stay valid: 12 known ones mean 2
        // quads, and the third adds 8, 9, 10, 8, 10, 11.
        int known = indices.Count;
        for (int first = known / IndicesPerQuad * 4; first < corners.Count; first += 4)
            indices.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
        if (indices.Count > known)
            array.Indices.Fill<int>(CollectionsMarshal.AsSpan(indices));
    }

    private void Append(List<SpriteBatch.Quad> quads)
    {
        foreach (ref readonly SpriteBatch.Quad quad in CollectionsMarshal.AsSpan(quads))
            corners.AddRange(quad.A, quad.B, quad.C, quad.D);
    }
}
