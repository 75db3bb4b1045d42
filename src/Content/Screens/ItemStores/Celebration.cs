namespace Content.Screens;

/// <summary>Stars burst from its place whenever it is activated.</summary>
public sealed class Celebration : Component
{
    public Sparks Layer { get; set; } = null!;

    public float Reach { get; set; } = 260;

    protected override void OnEnable() => Layer.Burst(Object.Get<Element>()!, 26, Reach);
}
