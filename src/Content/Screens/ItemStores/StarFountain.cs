namespace Content.Screens;

/// <summary>While it is active, stars fly from its place to another.</summary>
public sealed class StarFountain : Component
{
    private const float Apart = 0.09f;

    private float wait;

    public Sparks Layer { get; set; } = null!;

    public Element Goal { get; set; } = null!;

    protected override void OnStep()
    {
        if ((wait -= Clock.Delta) > 0)
            return;
        wait = Apart;
        Layer.Fly(Object.Get<Element>()!, Goal, 1);
    }
}
