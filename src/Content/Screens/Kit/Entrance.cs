/*
 * Of gathers the moving parts below a root, gives each a delay and works out how long the whole
 * takes. After that only Progress is set, and each change makes Show place every part anew from
 * that one number. Nothing runs by itself between two changes.
 */
namespace Content.Screens;

/// <summary>
/// Moves the parts of a screen as its animator says: one after the other from their own edges, the main button last, and out all at once.
/// A part with a group or an animator of its own only fades with the whole.
/// </summary>
public sealed class Entrance : Component
{
    private const float Stagger = 0.04f;
    private const float WayIn = 40;
    private const float WayOut = 24;
    /// <summary>
    /// From the seventh part on, all start together at 6 * 0.04 = 0.24 seconds, so a crowded screen
    /// takes no longer.
    /// </summary>
    private const int LastInTurn = 6;

    [Copied]
    private List<Group> wholes = [];

    [Copied]
    private List<Part> parts = [];

    private bool isLeaving;
    /// <summary>
    /// Outside the range, so that even a first value of 0 counts as a change and puts the parts
    /// away.
    /// </summary>
    private float progress = -1;

    public float Seconds { get; set; }

    /// <summary>From 0, away, to 1. Turning back halfway keeps to the way that was begun, so nothing jumps.</summary>
    [Fresh]
    public float Progress
    {
        get => progress;
        set
        {
            if (progress == value)
                return;
            // Leaving begins at 1 and ends only at 0: from 1 to 0.6 and back to 0.8 is still the
            // way out, while 0 to 0.5 is the way in.
            isLeaving = value >= 1 || (isLeaving && value > 0);
            progress = value;
            Show();
        }
    }

    internal static Entrance Of(SceneObject root)
    {
        var entrance = new Entrance();
        IEnumerable<SceneObject> canvases =
            root.Get<Element>() != null ? [root] : root.Children.Where(child => child.Get<Element>() != null);
        foreach (SceneObject canvas in canvases)
        {
            entrance.wholes.Add(canvas.GetOrAdd<Group>());
            entrance.Collect(canvas);
        }

        int turn = 0;
        // Only parts with an edge take a turn. Three of them get 0, 0.04 and 0.08, and the main
        // button follows at 0.12.
        foreach (Part part in entrance.parts.Where(part => part.Edge != Vector2.Zero))
            part.Delay = Math.Min(turn++, LastInTurn) * Stagger;
        float last = Math.Min(turn, LastInTurn) * Stagger;
        foreach (Part part in entrance.parts.Where(part => part.ComesLast))
            part.Delay = last;
        entrance.Seconds = last + Theme.Normal;
        return entrance;
    }

    private static bool FillsParent(Element element) => element.AnchorMax - element.AnchorMin == Vector2.One;

    private static Vector2 EdgeOf(Element element)
    {
        // Runs from -1 to 1 on each axis, with 0 for the middle. A low bar at the top comes from
        // above, a tall panel at the top right from the right, and a centred part from below.
        Vector2 side = element.AnchorMin + element.AnchorMax - Vector2.One;
        return side.Y > 0 && element.Size.Y < Grid.Top ? Vector2.UnitY
            : side.X != 0 ? new Vector2(side.X, 0)
            : side.Y > 0 ? Vector2.UnitY
            : -Vector2.UnitY;
    }

    private void Collect(SceneObject holder)
    {
        foreach (SceneObject child in holder.Children)
        {
            Element? element = child.Get<Element>();
            if (element == null || child.Get<Group>() != null || child.Get<Animator>() != null)
                continue;
            if (FillsParent(element))
            {
                // A bare container that fills its parent is searched for parts; one that draws or
                // lays out its children is left to fade with the whole.
                if (child.Get<Graphic>() == null && child.Get<Layout>() == null)
                    Collect(child);
                continue;
            }

            var part = new Part { Element = element, Group = child.Add<Group>() };
            if (child.Get<ButtonLook>()?.Glow != null)
                (part.Scale, part.ComesLast) = (0.8f, true);
            else if (holder.Get<DialogBox>() != null)
                part.Scale = 0.9f;
            else
                part.Edge = EdgeOf(element);
            parts.Add(part);
        }
    }

    private void Show()
    {
        float gone = Ease.InCubic.At(1 - progress);
        foreach (Group whole in wholes)
        {
            whole.Alpha = isLeaving ? 1 - gone : progress * Seconds / Theme.Quick;
            whole.BlocksInput = progress > 0;
        }

        foreach (Part part in parts)
        {
            // The part's own share of the time: 0 until its delay is over, 1 after Theme.Normal
            // more. Seconds is the longest delay plus Theme.Normal, so the last part arrives just
            // at progress 1.
            float time = Math.Clamp((progress * Seconds - part.Delay) / Theme.Normal, 0, 1);
            if (isLeaving)
                part.Stand(1, gone * WayOut, part.Scale < 1 ? 1 - gone * 0.04f : 1);
            else
                part.Stand(Ease.OutCubic.At(time), (1 - Ease.OutCubic.At(time)) * WayIn, float.Lerp(part.Scale, 1, Ease.OutBack.At(time)));
        }
    }

    [Copied]
    private sealed class Part
    {
        public Element Element = null!;
        public Group Group = null!;
        public Vector2 Edge;
        public float Scale = 1;
        public float Delay;
        public bool ComesLast;
        public float Displaced;

        public void Stand(float alpha, float distance, float scale)
        {
            if (Element == null)
                return;
            Group.Alpha = alpha;
            // Moves by the difference to the last distance only: from 40 to 10 is a step of -30.
            // Whatever else has moved the element meanwhile is kept.
            Element.AnchoredPosition += Edge * (distance - Displaced);
            Displaced = distance;
            // Tests the part's starting scale, not the argument, so a part that slides never has
            // its scale touched.
            if (Scale != 1)
                Element.Object.LocalScale = new Vector3(scale);
        }
    }
}
