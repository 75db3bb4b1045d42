namespace Stage;

/// <summary>
/// Hears when a collider of its object, or of the body on its object, begins or ceases to touch another.
/// One of the two must belong to a simulated body, or to one that <see cref="Body.Rams"/>.
/// </summary>
public interface IContactListener
{
    void OnContactBegin(Contact contact) { }

    /// <summary>The contact has no points any more.</summary>
    void OnContactEnd(Contact contact) { }
}
