namespace Content.Screens;

/// <summary>
/// A place that screens share. Its middle is on the floor, x runs right and the camera looks along z. Its model is drawn as its
/// things are, facing +z, and mirrored towards the camera.
/// </summary>
/// <param name="Origin">Out of the sight of every other place.</param>
/// <param name="Eye">Where the camera stands unless a screen says otherwise.</param>
/// <param name="Lights">What lights figures and things besides the moon.</param>
public sealed record Venue(
    string Name,
    Vector3 Origin,
    Action<MeshBuilder> Model,
    Vector3 Eye,
    Vector3 Focus,
    float FieldOfView,
    Vector3 MoonLight,
    (Vector3 At, Vector3 Colour)[] Lights
)
{
    /// <summary>Its turntable is in the middle, 0.21 high.</summary>
    public static readonly Venue Workshop = new(
        nameof(Workshop),
        Origin: new(0, 0, -400),
        Model: Screens.Workshop.Build,
        Eye: new(0, 1.65f, -4.9f),
        Focus: new(0, 0.74f, 0),
        FieldOfView: 38,
        MoonLight: new(0.36f, 0.47f, 0.72f),
        Lights: [(new(1.6f, 2, -2.6f), new(2.1f, 1.65f, 1.2f)), (new(-1.8f, 1.4f, -2.2f), new(0.55f, 0.9f, 1.65f))]
    );

    /// <summary>The stall is seen on the left; its dealer stands at (0.2, 0, 0.92), half as large again.</summary>
    public static readonly Venue Market = new(
        nameof(Market),
        Origin: new(400, 0, -400),
        Model: MarketStall.Build,
        Eye: new(1.92f, 1.5f, -5.3f),
        Focus: new(1.62f, 1.22f, 0),
        FieldOfView: 36,
        MoonLight: new(0.26f, 0.32f, 0.53f),
        Lights: []
    );

    public static readonly Venue Roof = new(
        nameof(Roof),
        Origin: new(-400, 0, -400),
        Model: Rooftop.Build,
        Eye: new(0, 1.22f, -6.4f),
        Focus: new(0, 0.72f, 0),
        FieldOfView: 28.6f,
        MoonLight: new(0.36f, 0.45f, 0.68f),
        Lights: [(new(1.5f, 1.9f, -2.8f), new(2.6f, 1.8f, 1.1f))]
    );

    public static readonly Venue Booking = new(
        nameof(Booking),
        Origin: new(800, 0, -400),
        Model: BookingRoom.Build,
        Eye: new(0.6f, 1.02f, -4.2f),
        Focus: new(0.6f, 0.8f, 0),
        FieldOfView: 31,
        MoonLight: new(0.41f, 0.42f, 0.41f),
        Lights: [(new(-2.3f, 2, -1.2f), new(2, 0.17f, 0.35f)), (new(3.6f, 2, -1.2f), new(0.29f, 0.58f, 4.1f))]
    );

    internal static Venue[] All => [Workshop, Market, Roof, Booking];

    /// <summary>Scenery, air and lights, inactive. Built once, and kept so that the scenery is baked only once.</summary>
    internal SceneObject Set() => Scenes.Find(SetName, includeInactive: true) ?? NewSet();

    private string SetName => $"{Name} set";

    private SceneObject NewSet()
    {
        var set = new SceneObject(SetName) { Active = false };
        set.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.4f, 0.75f, -0.75f),
                MoonLight = MoonLight,
                MoonInSky = new(0.27f, 0.15f, 1),
                AmbientAbove = new(0.08f, 0.1f, 0.2f),
                AmbientBelow = new(0.06f, 0.045f, 0.07f),
                Exposure = 1.2f,
                Vignette = 0.6f,
                Fog = new Fog(0.02f, 0.1f, -6, 14),
                FogFromAfar = new Fog(0.02f, 0.1f, -6, 14),
                FogColour = new(0.06f, 0.1f, 0.27f),
            }
        );
        set.Add(
            new Scenery
            {
                Build = Build,
                Field = new(Origin + new Vector3(-8, -1, -8), Origin + new Vector3(8, 5, 4)),
                CacheName = $"venue-{Name}",
            }
        );
        foreach ((Vector3 at, Vector3 colour) in Lights)
        {
            set.AddChild("Light", Origin + at)
                .Add(
                    new Light
                    {
                        Colour = colour,
                        Range = 6,
                        ReachesScenery = false,
                    }
                );
        }

        set.Add<VenueView>();
        set.Enter().KeepAcrossScenes();
        return set;
    }

    private Model Build(Detail detail)
    {
        var m = new MeshBuilder(detail);
        using (m.At(Origin))
        {
            foreach ((Vector3 at, Vector3 colour) in Lights)
                m.Lamp(at, colour, 6);
            using (m.With(Matrix4x4.CreateScale(1, 1, -1)))
                Model(m);
        }
        return m.Model;
    }
}
