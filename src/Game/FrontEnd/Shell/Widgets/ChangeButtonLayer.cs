namespace Heist;

/// <summary>Comes before its siblings when the pointer enters it.</summary>
public sealed class ChangeButtonLayer : Component, IPointerEnter
{
    public void OnPointerEnter(PointerEvent pointer)
    {
        // A layout would move it to the end of the row as well.
        Object.Parent.Live()?.Get<Layout>()?.Enabled = false;
        Object.MoveToLast();
    }
}
