namespace Content.Screens;

/// <summary>Shows its object's scenery, and what stands on it, once that is baked. On the very first start the curtain stays down for some seconds.</summary>
internal sealed class LateScenery : Component
{
    public Scenery Scenery { get; init; } = null!;

    public SceneObject Cast { get; init; } = null!;

    public Group Curtain { get; init; } = null!;

    protected override void OnEnable() => StartRoutine(Await());

    private IEnumerator Await()
    {
        Scenery.PrepareAhead();
        yield return Wait.Until(() => Scenery.IsBaked);
        Scenery.Enabled = true;
        yield return null;
        Cast.Active = true;
        while (Curtain.Alpha > 0)
        {
            Curtain.Alpha = Maths.MoveTowards(Curtain.Alpha, 0, Clock.Delta / Theme.Slow);
            yield return null;
        }
        Curtain.Object.Active = false;
    }
}
