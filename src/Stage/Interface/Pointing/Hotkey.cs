namespace Stage;

/// <summary>Lets a key stand for a finger on the middle of its element, as long as nothing covers that. Of several for one key, the last one enabled answers.</summary>
public sealed class Hotkey : Widget
{
    private static readonly List<Hotkey> Running = [];

    private readonly Press press = new();

    public Key Key { get; set; }

    /// <summary>Where the finger comes down, in shares of the element.</summary>
    public Vector2 Spot { get; set; } = new(0.5f);

    private Vector2 Point => Element.ScreenRect.Min + Element.ScreenRect.Size * Spot;

    private bool IsUncovered => Pointers.TopHit(Point).Live()?.IsWithin(Object) == true;

    internal static Hotkey? Answering(Key key) => Running.FindLast(hotkey => hotkey.Key == key && hotkey.IsUncovered);

    protected override void OnEnable() => Running.Add(this);

    protected override void OnStep()
    {
        if (press.IsHeld && !Input.Held(Key))
            press.End(mayClick: IsUncovered);

        if (!press.IsHeld && Input.Pressed(Key) && Answering(Key) == this)
            press.Begin(Point, Pointers.TopHit(Point)!);
    }

    protected override void OnDisable()
    {
        Running.Remove(this);
        if (press.IsHeld)
            press.End(mayClick: false);
    }
}
