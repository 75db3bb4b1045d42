/*
 * Turns the renderers of a picture into items and draws them as surfaces, ink lines and shadows.
 * Gather comes first: it sets the picture, profile and lamps that the draws read, and splits the
 * items into an opaque and a blended list. Each draw then runs Begin, which chooses and fills a
 * shader variant, sets its own inputs on the program returned, and ends with Submit, which sends
 * the triangles. Traits must suit the bound target before surfaces are drawn. Forget empties the
 * lists between pictures.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Draws the meshes of a picture: themselves, their ink lines and their shadows.</summary>
internal sealed partial class MeshPainter(Workshop workshop)
{
    /// <summary>How many pixels a figure of 1.25 m must be high for the close, the near and the middle detail.</summary>
    private const float CloseUp = 380;
    private const float Near = 120;
    private const float Middle = 55;
    private const float FigureHeight = 1.25f;
    private const int Coarsest = 4;

    private static readonly PropertyId Model = "uModel";
    private static readonly PropertyId Bones = "uBones";
    private static readonly PropertyId HiddenBones = "uHiddenBones";
    private static readonly PropertyId OutlineInput = "uOutline";
    private static readonly PropertyId Concealment = "_ConcealmentMask";
    private static readonly PropertyId OutlineWidth = "_OutlineWidth";

    private readonly List<Item> opaque = [];
    private readonly List<Item> blended = [];
    /// <summary>
    /// Scratch space shared by SetBones, with three rows a bone, and SetHiddenBones, with one. Each
    /// hands its rows to the program before the other overwrites them.
    /// </summary>
    private readonly Vector4[] rows = new Vector4[SkinnedRenderer.MostBones * 3];
    private readonly LampChoice lamps = new();
    private Picture picture = new();
    private Lamp[] stillLamps = [];
    private QualityProfile profile = QualityProfile.Of(Quality.Low);

    /// <summary>What every shader is compiled with for the target that is bound.</summary>
    public ShaderTraits Traits { get; set; }

    public bool NeedsBackdrop { get; private set; }

    /// <summary>
    /// The number is part of the shader variant and also the length of the lamp array handed over,
    /// so both must come from here. Without the fine trait, a profile with 6 mesh lamps still gets
    /// 4 places.
    /// </summary>
    private int LampPlaces => Traits == ShaderTraits.Fine ? LampChoice.Most : Math.Min(profile.MeshLamps, 4);

    /// <summary>
    /// Adds to the lists without emptying them, so Forget must have run, or the items of the last
    /// picture are drawn again.
    /// </summary>
    public void Gather(Picture next, QualityProfile quality, Lamp[] sceneryLamps)
    {
        picture = next;
        profile = quality;
        stillLamps = sceneryLamps;
        NeedsBackdrop = false;
        foreach (MeshRenderer renderer in picture.Meshes)
            Add(renderer);

        // Small near things first, so that the walls around them are not shaded where they are hidden.
        opaque.Sort(static (a, b) => a.Reach.CompareTo(b.Reach));
        // Farthest first, so that nearer surfaces blend over those behind them.
        blended.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        ComputeMeshes();
    }

    public void Forget()
    {
        opaque.Clear();
        blended.Clear();
    }

    public void DrawOpaque()
    {
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(opaque))
            DrawSurface(item);
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(opaque))
        {
            // DrawSurface checks the view itself but DrawOutline does not. A shader file without
            // an Outline value gets no line, even where a property sets a width.
            if (item.IsInView && item.File.Outline is { } usual)
                DrawOutline(item, Workshop.Find(OutlineWidth, item.Properties, item.Material.Properties)?.Value.X ?? usual);
        }
    }

    public void DrawBlended()
    {
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(blended))
            DrawSurface(item);
    }

    /// <summary>
    /// Draws at once, past the lists: the mesh gets no ink line or shadow and is not tested against
    /// the view. Its detail and lamps follow the picture gathered last.
    /// </summary>
    public void Draw(Mesh mesh, in Matrix4x4 pose, Material material)
    {
        Bounds box = mesh.Bounds.Transformed(pose);
        ShaderFile file = workshop.Shaders.File(material.Shader.Name);
        DrawSurface(new Item(mesh, LevelAt(box, out _), -1, material, file, null, null, pose, box) { IsInView = true });
    }

    private void Add(MeshRenderer renderer)
    {
        (Mesh mesh, Bounds box, ISkin? skin) = (renderer.Mesh!, renderer.Bounds, (renderer as SkinnedRenderer).Live()?.Skin);
        // A skinned mesh is measured to the centre of its skin, as a box without size, and not to
        // its bounds.
        int level = LevelAt(skin != null ? new Bounds(skin.Centre, skin.Centre) : box, out float distance);
        // PartStarts leaves out the first part, which begins at 0, so two starts mean three parts.
        // A mesh of one part is marked -1, which lets Submit use its coarser levels.
        int parts = mesh.PartStarts.Length + 1;
        for (int part = 0; part < parts; part++)
        {
            Material material = renderer.MaterialOf(part);
            ShaderFile file = workshop.Shaders.File(material.Shader.Name);
            // Items out of view are kept as well, because the shadow passes go by CastsShadow and
            // not by IsInView.
            var item = new Item(
                mesh,
                level,
                parts > 1 ? part : -1,
                material,
                file,
                renderer.Properties,
                skin,
                renderer.Object.LocalToWorld,
                box
            )
            {
                Distance = distance,
                IsInView = picture.IsStill || picture.Frustum.Touches(box),
                CastsShadow = renderer.CastsShadow,
            };
            (file.State.Blend == Blend.Opaque ? opaque : blended).Add(item);
            NeedsBackdrop |= file.NeedsBackdrop && item.IsInView;
        }
    }

    private int LevelAt(Bounds box, out float distance)
    {
        distance = Vector3.Distance(picture.Eye, box.NearestPoint(picture.Eye));
        // At 100 pixels per metre a figure is 125 pixels high, which gives 0 and so the profile's
        // own coarseness; at 60 it is 75 high and one level coarser. Close up it is one level
        // finer, but never below 0.
        int farther = (picture.PixelsPerMetre(distance) * FigureHeight) switch
        {
            > CloseUp => -1,
            > Near => 0,
            > Middle => 1,
            _ => 2,
        };
        return picture.IsStill ? 0 : Math.Max(0, profile.Coarseness + farther);
    }

    private void DrawSurface(in Item item)
    {
        if (!item.IsInView)
            return;

        ShaderProgram program = Begin(item, item.File.Name, Traits, LampPlaces);
        lamps.Begin(item.Skin != null ? new Bounds(item.Skin.Centre, item.Skin.Centre) : item.Box, LampPlaces);
        lamps.Offer(CollectionsMarshal.AsSpan(picture.Lamps), areLive: true);
        lamps.Offer(CollectionsMarshal.AsSpan(picture.MeshLamps), areLive: true);
        // Offered as live, the scenery's lamps light meshes in full; otherwise they would count
        // for a hundredth and be marked as baked.
        lamps.Offer(stillLamps, areLive: true);
        lamps.HandTo(program, LampPlaces);
        Submit(item, item.Level);
    }

    private void DrawOutline(in Item item, float width)
    {
        if (width <= 0)
            return;

        // A picture that is shown small needs a line that is a larger share of it.
        Begin(item, "outline", Traits | ShaderTraits.Outline).Set(OutlineInput, picture.IsStill ? width * 3 : width);
        // With a coarseness of 1, an item at level 1 has its line drawn from the same mesh, and
        // one at level 2 from level 3.
        Submit(item, item.Level > profile.Coarseness ? item.Level + 1 : item.Level);
    }

    private ShaderProgram Begin(in Item item, string shader, ShaderTraits traits, int lampPlaces = 0)
    {
        // Only skinned items can be concealed. A mask of zero keeps them on the plain variant and
        // spares the upload of hidden bones.
        Vector3 hidden =
            item.Skin != null
                ? Workshop.Find(Concealment, item.Properties, item.Material.Properties)?.Value.AsVector3() ?? default
                : default;
        traits |= (item.Skin != null ? ShaderTraits.Skinned : 0) | (hidden != default ? ShaderTraits.Concealed : 0);
        ShaderProgram program = workshop.Shaders.Get(shader, new ShaderVariant(traits, lampPlaces)).Use();
        workshop.Fill(program, item.Properties, item.Material.Properties);
        if (item.Skin == null)
            program.Set(Model, item.Pose);
        else
            SetBones(program, item.Skin.BoneMatrices());
        if (hidden != default)
            SetHiddenBones(program, item.Skin!.BoneParts, hidden);
        return program;
    }

    private void SetBones(ShaderProgram program, ReadOnlySpan<Matrix4x4> bones)
    {
        int count = Math.Min(bones.Length, SkinnedRenderer.MostBones);
        for (int i = 0; i < count; i++)
        {
            // After transposing, the translation sits in the last component of X, Y and Z. The
            // fourth row of a bone matrix is then 0, 0, 0, 1 and need not be sent.
            var columns = Matrix4x4.Transpose(bones[i]);
            rows[i * 3] = columns.X;
            rows[i * 3 + 1] = columns.Y;
            rows[i * 3 + 2] = columns.Z;
        }
        program.Set(Bones, rows.AsSpan(0, count * 3));
    }

    private void SetHiddenBones(ShaderProgram program, ReadOnlySpan<BodyPart> parts, Vector3 hidden)
    {
        // Runs over all places and not just the known parts, since the rows still hold bone
        // matrices from SetBones. A part picks its mask component by its distance from Lower.
        for (int i = 0; i < SkinnedRenderer.MostBones; i++)
            rows[i] = new Vector4(i < parts.Length && parts[i] != BodyPart.None ? hidden[parts[i] - BodyPart.Lower] : 0);
        program.Set(HiddenBones, rows.AsSpan(0, SkinnedRenderer.MostBones));
    }

    private void Submit(in Item item, int level)
    {
        // The parts of a mesh are known for its finest detail only.
        Mesh mesh = item.Part < 0 ? item.Mesh.AtLevel(level) : item.Mesh;
        // With starts 300 and 900 in 1200 indices, part 0 is 0 to 300, part 1 is 300 to 900 and
        // part 2 runs to the end.
        int first = item.Part > 0 ? mesh.PartStarts[item.Part - 1] : 0;
        int end = item.Part >= 0 && item.Part < mesh.PartStarts.Length ? mesh.PartStarts[item.Part] : mesh.Indices.Length;
        // A negative determinant, such as from a scale of -1 along one axis, reverses the winding
        // of the triangles. Skinned items are left out because Begin places them by their bones
        // and not by Pose.
        bool isMirrored = item.Skin == null && item.Pose.GetDeterminant() < 0;
        if (isMirrored)
            RenderState.Mirror(true);
        workshop.Copies.Of(mesh).Draw(first, end - first);
        if (isMirrored)
            RenderState.Mirror(false);
    }

    /// <param name="Part">-1 is the whole mesh.</param>
    private readonly record struct Item(
        Mesh Mesh,
        int Level,
        int Part,
        Material Material,
        ShaderFile File,
        PropertyBlock? Properties,
        ISkin? Skin,
        Matrix4x4 Pose,
        Bounds Box
    )
    {
        public float Distance { get; init; }

        /// <summary>About how far away its far side is.</summary>
        public float Reach => Distance + Box.Size.Length();
        /// <summary>
        /// False unless set, and DrawSurface then draws nothing, so items made outside Add must set
        /// it.
        /// </summary>
        public bool IsInView { get; init; }
        public bool CastsShadow { get; init; }
    }
}
