namespace FE;

/// <summary>The two looks of a tab, of which one shows.</summary>
[Copied]
public sealed class UITab
{
    public SceneObject? tabImageActive;
    public SceneObject? tabImageInactive;

    public void Show() => Toggle(true);

    public void Hide() => Toggle(false);

    public void Toggle(bool v)
    {
        tabImageActive.Live()?.Active = v;
        tabImageInactive.Live()?.Active = !v;
    }
}
