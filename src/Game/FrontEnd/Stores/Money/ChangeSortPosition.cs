namespace FE;

/// <summary>Has its element drawn over or under its siblings.</summary>
public sealed class ChangeSortPosition : Component
{
    public void SortToTop() => Object.Get<Element>()?.Object.MoveToLast();

    public void SortToBottom() => Object.Get<Element>()?.Object.MoveToFirst();
}
