namespace Heist;

// The scope's picture: its materials, the thermal view, and where a point of the level lies in it.
public sealed partial class SniperUI
{
    private const int WIDEST_SMALL_SCREEN = 1280;

    /// <summary>An x far off the overlay, where things wait that are not to be seen.</summary>
    private const float OUT_OF_SIGHT = 1_000_000;

    /// <summary>A sheet in its own x-z plane: its scale is the picture's size in overlay units, its position the picture's centre.</summary>
    public SceneObject renderMesh = null!;

    public MeshRenderer sniperScopeRender = null!;
    public string sniperRenderMaterial = "";
    public string sniperRenderMaterialSmall = "";
    public Material? sixteenBit;
    public Material? eightBit;
    public Material? blackout;

    private int showThermalCount;
    private Material? renderMaterial;

    private RenderTexture? ScopePicture => (sniperScopeRender.Material.Live()?.MainTexture as RenderTexture).Live();

    public void SwitchToSixteenBitRender() => SwitchRender(sixteenBit);

    public void SwitchToEightBitRender() => SwitchRender(eightBit);

    public void SwitchToNormalRender()
    {
        if (sniperScopeRender.Material != renderMaterial)
            SwitchRender(renderMaterial);
    }

    public void ShowThermal(bool show) => showThermalCount += show ? 1 : -1;

    /// <summary>Turns a point of the level into one of the overlay; true when it lies within the radius, or the radius is 0.</summary>
    public bool ComputeWorldToScreen(ref Vector3 position, float radius, bool moveOutOfSight)
    {
        position = Project(position);
        bool inside = radius <= 0 || position.Length() <= radius;
        if (!inside && moveOutOfSight)
            position.X = OUT_OF_SIGHT;
        return inside;
    }

    /// <summary>Turns a point of the level into one of the overlay; true when it had to be moved onto the rim.</summary>
    public bool ComputeWorldToScreenClamped(ref Vector3 position, float radius)
    {
        Vector3 projected = Project(position);
        position = projected.Limited(radius);
        return position != projected;
    }

    private Vector3 Project(Vector3 point)
    {
        Vector3 onScreen = sniperUICam.ViewportToScreen(GameController.instance.gameCamera.mainCamera.WorldToViewport(point));
        return new Vector3((onScreen.XY - Screen.Size / 2) * renderMesh.LocalScale.XZ / Screen.Size + renderMesh.LocalPosition.XY, 0);
    }

    private void EnsureRenderMaterial()
    {
        if (renderMaterial == null)
        {
            renderMaterial = Resources.Load<Material>(
                Screen.Width <= WIDEST_SMALL_SCREEN ? sniperRenderMaterialSmall : sniperRenderMaterial
            );
        }

        if (sniperScopeRender.Material == null)
            sniperScopeRender.Material = renderMaterial;
        ScopePicture.Live()?.Create();
    }

    private void SwitchRender(Material? material)
    {
        if (material == null)
            return;
        sniperScopeRender.Material = material;
        gameController.Live()?.gameCamera.ChangeRenderTarget(ScopePicture);
    }

    private void UpdateThermal(GameCamera camera)
    {
        bool wanted = showThermalCount > 0;
        if (wanted == camera.UsingNightVision)
            return;

        camera.EnableNightVision(wanted);
        camera.EnableOverlay(wanted);
        foreach (Thief thief in Thief.thieves)
            thief.ShowHeat(wanted);
    }
}
