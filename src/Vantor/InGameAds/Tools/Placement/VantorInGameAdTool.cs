/*
 * Turns the settings into a bent mesh with a matching collider, and keeps the object's group
 * membership up to date. Edits only set a dirty flag, and only while an authoring environment is
 * open; the next OnStep then rebuilds the mesh and refreshes the group from the same FormatData,
 * so several edits in one frame cost one rebuild. RebuildMesh and TrySnapToSurface can also be
 * called directly and do not ask for that environment.
 */
namespace CorvaneVantorSDK;

/// <summary>Shapes its object into a flat or bent ad surface, keeps it in the group of its texture, and snaps it onto walls.</summary>
public sealed partial class VantorInGameAdTool : Component
{
    // For the controls that edit the settings; the mesh takes what it is given.
    public const float MinSize = 1;
    public const float MaxSize = 20;
    public const float MinRadius = 0;
    public const float MaxRadius = 0.5f;
    public const float MinAngle = 0;
    public const float MaxAngle = 90;
    public const int MinSmoothness = 1;
    public const int MaxSmoothness = 128;

    private const float MaxSnapAngle = 45;

    /// <summary>
    /// Shared by the tools and overwritten by each snap: slot 0 takes the object's position, the
    /// others the corners of the mesh bounds.
    /// </summary>
    private static readonly Vector3[] TempCastOrigins = new Vector3[1 + MathUtils.CornerCount];

    public VantorInGameAdFormat _format;
    public FormatData _customFormatData;

    /// <summary>Of the longer side.</summary>
    public float _size;

    public float _radius;
    public float _angle;
    public int _smoothness;
    public VantorInGameAdBend _bend;
    public float _maxSnapToSurfaceDistance;
    public float _snapToSurfaceOffset;

    private Mesh? _mesh;
    private bool _dirty;

    public VantorInGameAdTool() => SetDefaults();

    /// <summary>What holds the object's mesh; added when there is none.</summary>
    public MeshRenderer MeshFilter => Object.GetOrAdd<MeshRenderer>();

    public static bool IsAllowed() => VantorAuthoringEnvironment.IsOpen;

    /// <summary>To be called after editing a setting: mesh and group follow in the next frame.</summary>
    public void OnSettingsEdited() => _dirty |= IsAllowed();

    public void Reset()
    {
        SetDefaults();
        OnSettingsEdited();
    }

    public void RebuildMesh() => RebuildMesh(GetFormatData());

    public void RebuildMesh(FormatData formatData)
    {
        Rect uvRegion = formatData.PreviewMaterial.Live()?.MainTexture.Live() is { } preview
            ? TextureUtils.ConvertToUVRegion(preview.Size, formatData.TextureRegion)
            : Rect.Unit;

        // This mesh was made by the tool, which has to destroy it itself; otherwise each rebuild
        // would leave one behind.
        _mesh.Live()?.Destroy();
        _mesh = MeshUtils.CreateBentMesh(
            GetExtents(formatData),
            uvRegion,
            _radius,
            _angle,
            _smoothness,
            _bend == VantorInGameAdBend.Convex ? 1 : -1
        );
        MeshFilter.Mesh = _mesh;
        MeshFilter.Material = formatData.PreviewMaterial;
        Object.GetOrAdd<MeshCollider>().Mesh = _mesh;
    }

    /// <summary>Moves the object forward onto the first surface before it, without turning it.</summary>
    public TrySnapToSurfaceResult TrySnapToSurface()
    {
        // Reading MeshFilter adds a renderer when there is none, so the object can gain a
        // component even when the result is MissingMesh.
        if (MeshFilter.Mesh.Live() is not { } mesh)
            return TrySnapToSurfaceResult.MissingMesh;

        TempCastOrigins[0] = Object.Position;
        // The corners arrive in local space from index 1 on, and the loop below turns them into
        // world points for the casts.
        MathUtils.GetBoundsCorners(mesh.Bounds, TempCastOrigins, 1);
        for (int i = 1; i < TempCastOrigins.Length; i++)
            TempCastOrigins[i] = Object.ToWorldPoint(TempCastOrigins[i]);

        // The object's own collider would be the first thing in the way.
        List<Collider> own = Object.GetAll<Collider>().FindAll(collider => collider.Enabled);
        // Only colliders that were enabled are in the list, so one that was off before the snap is
        // not switched on after it.
        own.ForEach(collider => collider.Enabled = false);
        RayHit? found = FindSurface();
        own.ForEach(collider => collider.Enabled = true);
        if (found is not { } hit)
            return TrySnapToSurfaceResult.SurfaceNotFound;

        // The object's own position goes to the hit point, even when the cast from a corner found
        // it. The default offset leaves it 0.01 off the surface along the normal.
        Object.Position = hit.Point + hit.Normal.Normalized * _snapToSurfaceOffset;
        return TrySnapToSurfaceResult.Success;
    }

    protected override void OnStep()
    {
        if (!_dirty)
            return;

        // Cleared before the work, so that an edit made during the rebuild marks the tool again
        // for the next frame.
        _dirty = false;
        FormatData formatData = GetFormatData();
        RebuildMesh(formatData);
        RefreshAdGroup(formatData);
    }

    protected override void OnDestroy()
    {
        if (!IsAllowed())
            return;

        _mesh.Live()?.Destroy();
        FindAdGroupsHoldingObject().ForEach(RemoveFrom);
    }

    private void SetDefaults()
    {
        _format = VantorInGameAdFormat.Landscape;
        _customFormatData = new FormatData(null, true, "MyTextureID", new IntRect(0, 0, 128, 128));
        _size = 5;
        _radius = 0;
        _angle = 90;
        _smoothness = 32;
        _bend = VantorInGameAdBend.Convex;
        _maxSnapToSurfaceDistance = 50;
        _snapToSurfaceOffset = 0.01f;
    }

    private Vector2 GetExtents(FormatData formatData)
    {
        // A side of 0, as in the region of a format without a preview, counts as 1. A region of
        // 200 by 100 with size 5 has an aspect of 2 and measures 5 by 2.5, which is returned
        // halved as 2.5 and 1.25.
        float aspect = (float)Math.Max(formatData.TextureRegion.Width, 1) / Math.Max(formatData.TextureRegion.Height, 1);
        return (aspect < 1 ? new Vector2(aspect * _size, _size) : new Vector2(_size, _size / aspect)) / 2;
    }

    private RayHit? FindSurface()
    {
        Vector3 direction = Object.Forward;
        Vector2 extents = GetExtents(GetFormatData());
        float radius = _size * MathF.Max(extents.X, extents.Y);
        // The object's position is tried before the corners, and the first accepted hit wins even
        // if a later origin has a nearer surface.
        foreach (Vector3 origin in TempCastOrigins)
        {
            // Starting one radius further back puts the front of the sphere at the origin.
            bool isHit = Physics.SphereCast(origin - direction * radius, radius, direction, out RayHit hit, _maxSnapToSurfaceDistance);
            // A wide sphere also touches things beside the path. A hit 1 ahead and 2 to the side
            // lies at about 63 degrees, so it is passed over and the next origin is tried.
            if (isHit && Vectors.Angle(direction, hit.Point - origin) <= MaxSnapAngle)
                return hit;
        }
        return null;
    }
}
