/*
 * Shows or hides the bomb and its optional fuse together and steps both through bombColor,
 * starting from the first colour whenever the component is enabled.
 */
namespace Heist;

/// <summary>The bomb that is seen on a thief's back.</summary>
public sealed class BombAttachment : Component
{
    private static readonly PropertyId _colourPropertyId = "_Color";

    public MeshRenderer bombMesh = null!;
    public MeshRenderer? fuseMesh;
    public Colour[] bombColor = [Colour.White];

    private int currentColor;

    /// <summary>
    /// Wraps at the end, so three colours go 0, 1, 2, 0. The array must not be empty, and with a
    /// single colour the blink cannot be seen.
    /// </summary>
    public void CycleColour() => SetColour((currentColor + 1) % bombColor.Length);

    public void Show(bool show)
    {
        bombMesh.Object.Active = show;
        fuseMesh.Live()?.Object.Active = show;
    }

    protected override void OnEnable()
    {
        SetColour(0);
        Show(true);
    }

    private void SetColour(int index)
    {
        currentColor = index;
        bombMesh.Properties.Set(_colourPropertyId, bombColor[index]);
        fuseMesh.Live()?.Properties.Set(_colourPropertyId, bombColor[index]);
    }
}
