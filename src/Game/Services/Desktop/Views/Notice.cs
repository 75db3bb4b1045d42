namespace Heist;

/// <summary>A small card in a corner of the window. It waits until the player has had time to see it.</summary>
public sealed class Notice : PlatformView
{
    private const float SECONDS = 6;

    public Label title = null!;
    public Label text = null!;
    public FoleySound? chime;

    private Action? onClick;
    private float seen;

    /// <param name="sound">The name of a sound of the game; the usual chime when there is none of that name.</param>
    public static Notice Show(string title, string text, string sound, Action? onClick)
    {
        Notice notice = Open<Notice>();
        notice.title.Text = title;
        notice.text.Text = text;
        notice.onClick = onClick;
        AudioController.FindOrLoad().PlayDub(Resources.Has<FoleySound>(sound) ? Resources.Load<FoleySound>(sound) : notice.chime);
        return notice;
    }

    public void OnClick()
    {
        if (Close())
            onClick?.Invoke();
    }

    /// <summary>Called for the time in which somebody is looking.</summary>
    public void Age(float seconds)
    {
        seen += seconds;
        if (seen >= SECONDS)
            Close();
    }
}
