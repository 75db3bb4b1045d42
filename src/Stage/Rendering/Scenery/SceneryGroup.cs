namespace Stage;

/// <summary>Stands for a group of the scenery: switching this or its object off takes the group's pieces out of the picture.</summary>
public sealed class SceneryGroup : Component
{
    public Scenery? Scenery { get; set; }
    public int Group { get; set; }

    protected override void OnEnable() => Scenery.Live()?.Show(Group, true);

    protected override void OnDisable() => Scenery.Live()?.Show(Group, false);
}
