namespace Desktop;

/// <summary>Takes numbered pictures of the window at a steady pace, while a script goes on.</summary>
internal sealed class Film(string folder, float interval) : Component
{
    private int taken;
    private float due;

    [Step("film _ _")]
    private static void Start(string folder, float interval)
    {
        if (!Screen.HasDisplay)
            return;

        var home = new SceneObject(nameof(Film));
        home.Add(new Film(Directory.CreateDirectory(folder).FullName, interval));
        home.KeepAcrossScenes();
    }

    protected override void OnStep()
    {
        due -= Clock.UnscaledDelta;
        if (due > 0)
            return;

        due += interval;
        World.Host.SaveNextFrame(Path.Combine(folder, $"{taken++:D4}.png"));
    }
}
