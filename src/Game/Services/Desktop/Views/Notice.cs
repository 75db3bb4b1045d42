namespace Heist;

/// <summary>A small card in a corner of the window. It waits until the player has had time to see it.</summary>
public sealed class Notice : PlatformView
{
    private const float SECONDS = 6;

    public Label title = null!;
    public Label text = null!;

    private Action? onClick;
    private float seen;

    public static Notice Show(string title, string text, Action? onClick)
    {
        Notice notice = Open<Notice>();
        notice.title.Text = title;
        notice.text.Text = text;
        notice.onClick = onClick;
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
