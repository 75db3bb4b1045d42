namespace Stage;

/// <summary>Lets a key stand for a finger on the middle of its element, as long as nothing covers that.</summary>
public sealed class Hotkey : Widget
{
    private readonly Press press = new();

    public Key Key { get; set; }

    public bool IsHeld => press.IsHeld;

    protected override void OnStep()
    {
        if (press.IsHeld && !Input.Held(Key))
        {
            press.End(mayClick: true);
        }

        if (!press.IsHeld && Input.Pressed(Key))
        {
            var middle = Element.ScreenRect.Centre;
            var hit = Pointers.TopHit(middle);
            if (hit != null && hit.IsWithin(Object))
            {
                press.Begin(middle, hit);
            }
        }
    }

    protected override void OnDisable()
    {
        if (press.IsHeld)
        {
            press.End(mayClick: false);
        }
    }
}
