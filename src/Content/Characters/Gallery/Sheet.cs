/*
 * Builds one page as a tree of scene objects under Root: light, camera, figures and a canvas of
 * captions. The constructor sets up all that the page needs to be seen, then callers fill it
 * through Put, Floor, Caption and Picture, and Root is entered into a scene. Figures stand in the
 * world with the page's top left corner at the origin, while captions and pictures hang on the
 * canvas by fractions of the page. Both start from the same across and down, so they line up as
 * long as Width and Height describe what the camera sees.
 */
namespace Content.Characters;

/// <summary>A page of figures seen without perspective: metres across from the left and down from the top.</summary>
internal sealed class Sheet
{
    private const float Aspect = 16 / 9f;

    private static readonly Colour Paper = Colour.Hex("#2B3160");

    private readonly SceneObject captions;

    public Sheet(string name, float width)
    {
        (Root, Width) = (new SceneObject(name), width);
        Root.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.45f, 0.5f, -0.75f),
                MoonLight = new(0.9f, 0.92f, 1),
                MoonGlowStrength = 0,
                Fog = default,
                FogFromAfar = default,
                AmbientAbove = new(0.17f, 0.2f, 0.32f),
                AmbientBelow = new(0.11f, 0.09f, 0.13f),
                Exposure = 1.1f,
                Vignette = 0.15f,
                SkyTop = Paper,
                SkyMiddle = Paper,
                SkyHorizon = Paper,
                MoonInSky = -Vector3.UnitZ,
            }
        );
        // The camera stands before the page's middle and takes half its height as ParallelSize. A
        // page 16 wide is 9 high, which gives the position (8, -4.5) and the size 4.5.
        Root.AddChild("Camera", new Vector3(width / 2, -Height / 2, -12))
            .Add(
                new Camera
                {
                    ParallelSize = Height / 2,
                    Clear = CameraClear.Sky,
                    Far = 40,
                }
            );
        captions = Root.AddChild("Captions");
        captions.Add(new Canvas { TakesInput = false });
    }

    public SceneObject Root { get; }

    public float Width { get; }

    public float Height => Width / Aspect;

    public void Put(SceneObject thing, float across, float down, float yaw, float scale = 1)
    {
        // Down is negated because y grows upwards from the page's top edge. The pose is local, so
        // the thing must be a child of Root for it to count from the page's corner.
        Root.AddChild(thing).SetLocalPose(new Vector3(across, -down, 0), Rotations.Yaw(yaw));
        thing.LocalScale = new Vector3(scale);
    }

    /// <summary>
    /// The slab is 0.024 high about its own middle, so lowering it by half of that puts its top
    /// exactly at the given depth, where Put sets a figure's origin.
    /// </summary>
    public void Floor(float down) =>
        Root.AddChild("Floor", new Vector3(Width / 2, -down - 0.012f, 1))
            .Add(
                new MeshRenderer
                {
                    Mesh = MeshBuilder.Mesh("floor", builder =>
                        builder.Paint("#77748F", gloss: 0, emission: 1).Box(Vector3.Zero, new Vector3(Width, 0.024f, 0.1f), 0)
                    ),
                }
            );

    public void Caption(string text, float across, float down) =>
        Pin(text, across, down, new Vector2(200, 24)).Add(new Label { Text = text });

    public void Picture(string sprite, float across, float down, float pixels) =>
        Pin(sprite, across, down, new Vector2(pixels)).Add(new Image { Sprite = Resources.LoadOrStandIn<Sprite>(sprite) });

    private SceneObject Pin(string name, float across, float down, Vector2 size)
    {
        // Canvas anchors run from the bottom up, hence 1 minus the share. On a page of 16 by 9,
        // across 4 and down 2.25 give (0.25, 0.75). With both anchors at one point, only Size
        // decides how large the element is.
        var at = new Vector2(across / Width, 1 - down / Height);
        return captions
            .AddChild(name)
            .Add(
                new Element
                {
                    AnchorMin = at,
                    AnchorMax = at,
                    Size = size,
                }
            )
            .Object;
    }
}
