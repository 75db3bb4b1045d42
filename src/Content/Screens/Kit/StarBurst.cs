namespace Content.Screens;

/// <summary>Stars that burst from the middle of their parent, with a sound, whenever their object is activated.</summary>
public sealed class StarBurst : Component
{
    public int Count { get; init; }

    public float Reach { get; init; }

    /// <summary>It starts inactive.</summary>
    public static SceneObject AddTo(SceneObject parent, string sound, int count = 18, float reach = 150)
    {
        SceneObject layer = parent.AddSparks("star", 28).Object.Hidden();
        layer.Get<Sparks>()!.Colour = Theme.Gold;
        layer.Add(new StarBurst { Count = count, Reach = reach });
        layer.Sounding(sound);
        return layer;
    }

    protected override void OnEnable() => Object.Get<Sparks>()!.Burst(Object.Get<Element>()!, Count, Reach);
}
