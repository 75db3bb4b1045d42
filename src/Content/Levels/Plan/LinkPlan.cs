namespace Content;

/// <summary>The ways over what cannot be walked; the numbers are their navigation areas.</summary>
public enum LinkKind
{
    Drop2m = 2,
    Scramble2m,
    Zipline,
    Vault1m,
    JumpAcross,
    SpringJump,
    Jump2m,
    ExitLevelDive,
}

/// <summary>One direction of a link. Its object carries the <see cref="NavLink"/>; cables are part of the scenery.</summary>
public sealed record LinkPlan(LinkKind Kind, Vector3 Start, Vector3 End)
{
    public SceneObject Object { get; set; } = null!;

    /// <summary>Of a vault, the cover that it leads over, and without which there is nothing to vault.</summary>
    public CoverPlan? Over { get; init; }

    /// <summary>Of a zip line, the ends of its cable as seen from <see cref="Start"/>.</summary>
    public Vector3[]? Cable { get; set; }
}
