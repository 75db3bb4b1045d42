namespace Heist;

/// <summary>A role's display is loaded asleep, and wakes when its player is there.</summary>
internal static class HudScene
{
    public static IEnumerator Show(string name, Action? shown = null)
    {
        Scene? scene;
        while ((scene = Scenes.Named(name)) is not { IsLoaded: true })
            yield return null;

        for (int i = 0; i < scene.Roots.Count; i++)
            scene.Roots[i].Active = true;
        shown?.Invoke();
    }
}
