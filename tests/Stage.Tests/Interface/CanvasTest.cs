namespace Stage.Tests;

/// <summary>A world with one canvas of 1280 x 720, whose units are the screen's pixels.</summary>
public abstract class CanvasTest : IDisposable
{
    protected static readonly Vector2 Middle = new(640, 360);

    protected CanvasTest() => Root = Stage.Add("Canvas").Add<Canvas>().Object;

    protected TestStage Stage { get; } = new();

    protected SceneObject Root { get; }

    public void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A rectangle that is anchored in its parent's middle.</summary>
    protected static Element Box(SceneObject parent, float width, float height, float x = 0, string name = "box")
    {
        Element element = parent.AddChild(name).Add(new Element { Size = new Vector2(width, height) });
        element.AnchoredPosition = new Vector2(x, 0);
        return element;
    }

    /// <summary>The same, visible and in the pointer's way.</summary>
    protected static SceneObject Plate(SceneObject parent, string name, float x = 0, float side = 100) =>
        Box(parent, side, side, x, name).Object.Add(new Image { Shape = Shape.Plain }).Object;
}
