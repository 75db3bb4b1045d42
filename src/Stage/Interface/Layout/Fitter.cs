namespace Stage;

/// <summary>Decides the size of its own element in every layout pass.</summary>
public abstract class Fitter : Widget
{
    /// <summary>True when the size has changed.</summary>
    internal bool Fit()
    {
        Vector2 size = Element.Rect.Size;
        Vector2 wanted = WantedSize(size);
        if (Vector2.DistanceSquared(size, wanted) < 1e-4f)
            return false;

        Element.Size += wanted - size;
        return true;
    }

    private protected abstract Vector2 WantedSize(Vector2 size);
}
