namespace Heist;

/// <summary>A line of praise that sweeps in and out during the tutorial.</summary>
public sealed class EncouragementBanner : Component
{
    public Animator mainAnimator = null!;
    public Image background = null!;
    public Label text = null!;

    public void Encourage() => mainAnimator.SetTrigger(HudParams.Show);

    public void Encourage(string s)
    {
        text.Text = s;
        Encourage();
    }

    protected override void OnEnable() => background.Enabled = text.Enabled = false;
}
