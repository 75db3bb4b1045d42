/*
 * Keeps at most one page in the scene: a turn destroys the shown page before its successor is
 * built afresh by a function from the list.
 */
namespace Content.Characters;

/// <summary>Shows one page after another, by the left and right keys.</summary>
internal sealed class PageTurner : Component
{
    private SceneObject? shown;
    private int number;

    public List<Func<Sheet>> Pages { get; init; } = [];

    protected override void OnStart() => Open(0);

    protected override void OnStep()
    {
        if (Input.Pressed(Key.Right))
            Open(number + 1);
        else if (Input.Pressed(Key.Left))
            Open(number + Pages.Count - 1);
    }

    private void Open(int page)
    {
        shown.Live()?.Destroy();
        // The remainder wraps both ends: with three pages, left from page 0 asks for 0 + 3 - 1 =
        // 2, and right from page 2 asks for 3, which becomes 0.
        number = page % Pages.Count;
        shown = Pages[number]().Root.Enter(Object.Scene);
    }
}
