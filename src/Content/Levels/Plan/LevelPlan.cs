namespace Content;

/// <summary>A built level, described for those who make a round of it. All places are in the world; nothing has entered it yet.</summary>
public sealed class LevelPlan
{
    /// <summary>Degrees that the sniper must be able to turn from <see cref="Nest"/> to either side, and up and down.</summary>
    public const float AimAside = 27;
    public const float AimUpDown = 9;

    /// <summary>The name of the level's scene.</summary>
    public required string Name { get; init; }

    /// <summary>Holds scenery, colliders, navigation, set pieces, scripted things and every object named here.</summary>
    public required SceneObject Root { get; init; }

    /// <summary>The sniper's eye, looking at the middle of all standing places.</summary>
    public required LevelView Nest { get; init; }

    /// <summary>The level at its best: from the nest, with landmark and moon in the picture.</summary>
    public required LevelView Postcard { get; init; }

    /// <summary>Starts, covers and exits. Their <see cref="CoverPlan.Next"/> never lead in a circle, and always to an exit.</summary>
    public required IReadOnlyList<CoverPlan> Covers { get; init; }

    public required IReadOnlyList<LinkPlan> Links { get; init; }

    /// <summary>The field as the thieves see it, the way out, the nest.</summary>
    public required IReadOnlyList<LevelView> IntroViews { get; init; }

    /// <summary>Each way out, and what looks at it when the round is over.</summary>
    public required IReadOnlyList<(Vector3 Exit, LevelView View)> ExitViews { get; init; }

    /// <summary>Where the bang that opens the round goes off: beside the middle start.</summary>
    public required Vector3 IntroExplosion { get; init; }

    /// <summary>At the getaway vehicle; its renderer draws the trim that takes the clan's colour.</summary>
    public required SceneObject Van { get; init; }

    /// <summary>In the vehicle's own space, the middle of a clan's badge on one flank.</summary>
    public Vector3 BadgeSpot { get; init; }

    /// <summary>What a thief who is out of the round may watch, each with its label.</summary>
    public required IReadOnlyList<(string Name, LevelView View)> Surveillance { get; init; }

    /// <summary>The name of the sound that fills the place.</summary>
    public string Ambience => "amb-" + Name;

    /// <summary>Five, each with a first cover of its own.</summary>
    public IEnumerable<CoverPlan> Starts => Covers.Where(cover => cover.Kind == CoverKind.Start);

    public IEnumerable<CoverPlan> Exits => Covers.Where(cover => cover.Kind == CoverKind.Exit);

    public CoverPlan Cover(int id) =>
        Covers.FirstOrDefault(cover => cover.Id == id) ?? throw new ArgumentException($"There is no cover {id}.");
}
