namespace Heist;

/// <summary>A passing notice with a title and a second line.</summary>
public abstract class EngagePopup : BasicPopup
{
    public Label titleText = null!;
    public Label subtitleText = null!;

    public abstract bool CanShow();

    public virtual void Setup(string title, string subtitle)
    {
        Setup(onHide: null);
        (titleText.Text, subtitleText.Text) = (title, subtitle);
    }
}
