namespace Stage;

/// <summary>A component that needs a rectangle; it gives its object one when there is none.</summary>
public abstract class Widget : Component
{
    private Element? element;

    public Element Element => ReferenceEquals(element, null) ? element = Object.GetOrAdd<Element>() : element;
}
