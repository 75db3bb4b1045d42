/*
 * Moves, fades and places one pop-up from Launch until its time runs out. Launch resets the state
 * for reuse, ShowText or ShowIcon fills in the content, and OnLateStep does the rest while running
 * is set. At the end it hands itself back through the owner's OnFinished.
 */
namespace Heist;

/// <summary>One pooled pop-up: it rises from a point of the world, slows down and fades within a second.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class DamagePopup : Component
{
    public Group group = null!;
    public Label text = null!;
    public Image image = null!;
    public Element rectTransform = null!;
    public float driftSpeed = 35;
    public Sprite[] sprites = [];
    public SceneObject?[] banners = [];
    public float DRIFT_TIME = 1;

    private float time;
    private Vector3 position;
    private Camera? cam;
    private Vector2 offset;
    private DamagePopups _popups = null!;
    private bool running;

    /// <summary>
    /// The values index sprites and banners, so their order must match both arrays.
    /// </summary>
    public enum SpriteType
    {
        Headshot,
        Killed,
        Contained,
        Escaped,
        Diseased,
        Frozen,
        Poisoned,
        Thumped,
        Stunned,
        timeBombed,
        motionBombed,
        trapAvoid,
    }

    public bool isImage { get; private set; }

    public void OnDestroyed() => running = false;

    /// <summary>
    /// Must come before ShowIcon, whose banner it would otherwise hide again.
    /// </summary>
    internal void Launch(DamagePopups owner, Vector3 from, float lift, bool asImage)
    {
        HideBanners();
        _popups = owner;
        position = from;
        offset = new Vector2(0, lift);
        isImage = asImage;
        time = DRIFT_TIME;
        cam = GameController.instance.gameCamera.mainCamera;
        // Both stay hidden until OnLateStep has placed the pop-up, so it does not flash where it
        // last was.
        text.Enabled = image.Enabled = false;
        running = true;
    }

    internal void ShowText(string words, Colour colour)
    {
        text.Text = words;
        text.Colour = colour;
    }

    internal void ShowIcon(SpriteType type, bool isPlayer)
    {
        image.Sprite = sprites[(int)type];
        // The list of banners may be shorter than the enum or have gaps; such a type shows no
        // banner.
        if (isPlayer && TutorialManager.inTutorial)
            banners.ElementAtOrDefault((int)type).Live()?.Active = true;
    }

    protected override void OnCreate() => HideBanners();

    protected override void OnLateStep()
    {
        if (cam == null || !running)
            return;

        time -= Clock.Delta;
        float left = time / DRIFT_TIME;
        // With half the time left the speed is 35 * 0.0625, about 2.2 units a second.
        position.Y += driftSpeed * Clock.Delta * MathF.Pow(left, 4);
        Vector3 seen = cam.WorldToViewport(position);
        // A point behind the camera ends the pop-up early, but only when it is drawn on the canvas
        // and not on a render mesh.
        if (time <= 0 || (seen.Z < 0 && _popups.renderMesh == null))
        {
            running = false;
            _popups.OnFinished(this);
            return;
        }

        // The viewport runs from 0 to 1, so its centre becomes (0, 0).
        Place(new Vector2(seen.X - 0.5f, seen.Y - 0.5f));
        text.Enabled = !isImage;
        image.Enabled = isImage;
        // Fades late: half the time left gives an alpha of 0.94, a tenth gives 0.34.
        group.Alpha = 1 - MathF.Pow(1 - left, 4);
    }

    private void Place(Vector2 fromCentre)
    {
        SceneObject? mesh = _popups.renderMesh;
        if (mesh == null)
        {
            rectTransform.AnchoredPosition = fromCentre * _popups.uiCanvas.Element.Rect.Size + offset;
            return;
        }
        // The mesh's X and Z scales serve as the width and height of the picture: 0.25 right of
        // centre on a scale of 8 is 2 units.
        Vector2 onMesh = fromCentre * new Vector2(mesh.LocalScale.X, mesh.LocalScale.Z) + mesh.LocalPosition.AsVector2();
        Object.LocalPosition = new Vector3(onMesh + offset, 0);
    }

    private void HideBanners()
    {
        foreach (SceneObject? banner in banners)
            banner.Live()?.Active = false;
    }
}
