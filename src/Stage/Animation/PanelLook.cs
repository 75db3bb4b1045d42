namespace Stage;

/// <summary>How a part of a panel or card stands when it is away. It comes in from there, and leaves the same way.</summary>
/// <param name="Child">The name of an object below the animator's, or "" for that one itself.</param>
/// <param name="Delay">The share of the entry that passes before this part sets out.</param>
public sealed record PanelLook(
    string Child = "",
    Vector2 Offset = default,
    float Scale = 1,
    bool Fades = true,
    float Delay = 0,
    Ease Ease = Ease.OutCubic
)
{
    public static readonly PanelLook Fade = new();
    public static readonly PanelLook Pop = new(Scale: 0.82f, Ease: Ease.OutBack);
    public static readonly PanelLook Rise = new(Offset: new(0, -48));

    internal static PropertyClip Clip(string name, float seconds, IEnumerable<PanelLook> looks, bool wasIn, bool isIn)
    {
        var clip = new PropertyClip(name, seconds);
        foreach (PanelLook look in looks)
        {
            float start = isIn ? look.Delay * seconds : 0;
            void Move(Property property, PropertyValue away, PropertyValue home, Ease ease) =>
                clip.Move(look.Child, property, ease, (start, wasIn ? home : away), (clip.Length, isIn ? home : away));

            if (look.Fades)
                Move(Property.Alpha, 0, 1, isIn ? Ease.OutCubic : Ease.InQuad);
            if (look.Offset != Vector2.Zero)
                Move(Property.Offset, look.Offset, Vector2.Zero, isIn ? look.Ease : Ease.InCubic);
            if (look.Scale != 1)
                Move(Property.Scale, look.Scale, 1, isIn ? look.Ease : Ease.InCubic);
        }
        return clip;
    }

    /// <summary>Gives the object an animator with the machine, and the fading parts their groups.</summary>
    internal static Animator Mount(SceneObject target, StateMachine machine, IEnumerable<PanelLook> looks)
    {
        foreach (PanelLook look in looks.Where(look => look.Fades))
            (look.Child.Length == 0 ? target : target.Find(look.Child)).Live()?.GetOrAdd<Group>();
        return target.Add(new Animator { Machine = machine });
    }
}
