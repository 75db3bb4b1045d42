using Content.Levels;
using Content.Round;

namespace Content;

/// <summary>
/// A place to play in. Space: x right, y up, z away from the sniper; angles clockwise from above, 0 looks along z.
/// Every level of this assembly is a scene of its name.
/// </summary>
public abstract class Level
{
    public static IReadOnlyList<Level> All { get; } =
    [
        .. typeof(Level)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Level)) && !type.IsAbstract)
            .Select(type => (Level)Activator.CreateInstance(type)!)
            .OrderBy(level => level.Name, StringComparer.Ordinal),
    ];

    public abstract string Name { get; }

    /// <summary>From the sniper's eye to the landmark.</summary>
    public abstract LevelView Postcard { get; }

    public abstract PosterSitting Sitting { get; }

    public abstract Atmosphere MakeAtmosphere();

    /// <summary>Runs once for the plan and once for each detail of the picture, on any thread, and must do the same each time.</summary>
    public abstract void Build(LevelKit kit);

    public LevelPlan Plan() => new LevelAssembly(this).Finish();

    /// <summary>On its first visit a level takes a second to bake; that can be over before its loading screen comes.</summary>
    public void BakeAhead() => new LevelAssembly(this).MakeScenery().FillCache();

    internal LevelKit Run(Detail detail)
    {
        var kit = new LevelKit(Postcard.Position, detail);
        Build(kit);
        return kit;
    }

    [Recipes]
    private static void Register()
    {
        foreach (Level level in All)
            Scenes.Register(level.Name, level.Open);
    }

    /// <summary>In pieces, so that the loading screen moves in between.</summary>
    internal void Open(Scene scene)
    {
        LevelPlan plan = null!;
        scene.AddPiece(() => plan = Plan());
        scene.AddPiece(() =>
        {
            if (RoundSetup.IsWanted(scene))
                RoundSetup.Furnish(scene, plan);
            else
                LevelTour.Furnish(scene, plan);
        });
    }
}
